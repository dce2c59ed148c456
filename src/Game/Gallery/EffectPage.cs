/*
 * Lays out twelve effects in a grid on the floor page and makes them loop. An inner array is one
 * effect, which may consist of several particle systems on the same object.
 */
using Fletchwise.Content.Models;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Game.Gallery;

/// <summary>All bursts, again and again.</summary>
internal static class EffectPage
{
    public static GameObject Build()
    {
        Particles[][] effects =
        [
            [Effects.Straw()], [Effects.Feathers()], [Effects.Dust("#F3DDA2")], [Effects.Leaves()], [Effects.Sparks()],
            [Effects.Confetti()], [Effects.Ripple("#FFD51F")], Effects.Explosion(0.5f, "#D63A2C", "#8A5C34", "#3B4148"),
            [Effects.Smoke(0.5f)], Effects.Splash("#3EC1C9"), Effects.Splash("#E8344E"), Effects.Freeze(),
        ];
        var spots = new GameObject[effects.Length];
        for (var i = 0; i < effects.Length; i++)
        {
            // Set before the systems go onto their object; the shared length of 2 seconds keeps
            // the bursts in step.
            foreach (var effect in effects[i]) (effect.IsLooping, effect.DurationSeconds) = (true, 2);
            // Seven to a row, by whole-number division: i = 9 stands at x = -1 and y = 0.2.
            spots[i] = new GameObject("Effect")
            {
                At = new(-3 + i % 7, 1.7f - i / 7 * 1.5f, 0), Turned = new(0, 180, 0), With = effects[i],
            };
        }
        return Floor.Build(new(0, 1.3f, -7), 0, 36, spots);
    }
}
