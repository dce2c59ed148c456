/*
 * Puts dust, sparks and a ripple on one new object at each call, together with a BaseBroken that
 * holds its time limit of 1.2 seconds.
 */
using Fletchwise.Content.Models;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Simulator.Targets;

/// <summary>What a shot leaves that met nothing: a spark, and dust.</summary>
internal static class ImpactTemplate
{
    public const string Path = "BulletImpactStoneEffect";

    private const float Seconds = 1.2f;

    public static GameObject Build()
    {
        // The sparks are made first and tuned before they join the object.
        var (dust, sparks) = (Effects.Dust("#D8DCDC", 0.05f), Effects.Sparks());
        (sparks.Burst, sparks.Size, sparks.Scatter) = (12, 0.011f, 1.8f);
        return new GameObject("BulletImpactStoneEffect")
        {
            With = [dust, sparks, Effects.Ripple("#FFFFFF90"), new BaseBroken { EndsAfterSeconds = Seconds }],
        };
    }
}
