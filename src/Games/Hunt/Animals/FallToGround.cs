/*
 * Brings a struck bird down frame by frame, faster as gravity adds up, and shifts it sideways
 * while another one of Yeji.yejiSet is too near. At GroundHeight it marks the bird as landing and
 * removes itself.
 */
using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Hunt.Animals;

/// <summary>Lets a bird that was hit in the air come down, beside whoever is there.</summary>
internal sealed class FallToGround : Component
{
    private const float BodyMeters = 0.9f, AsidePerSecond = 2.2f;

    private float metersPerSecond;

    public float GroundHeight { get; init; }

    protected override void OnFrame()
    {
        // The speed counts downwards, so a negative Gravity.Y makes it grow.
        metersPerSecond -= Stage.Space.Gravity.Y * Clock.FrameSeconds;
        var place = Transform.Position + Aside() * (AsidePerSecond * Clock.FrameSeconds);
        var height = MathF.Max(place.Y - metersPerSecond * Clock.FrameSeconds, GroundHeight);
        Transform.Position = place with { Y = height };
        if (height > GroundHeight) return;
        if (Get<Yeji>() is { } bird) bird.state.landing = true;
        Destroy();
    }

    /// <returns>zero: nobody is in its way</returns>
    private Vector3 Aside()
    {
        foreach (var other in Yeji.yejiSet)
        {
            if (other.GameObject == GameObject) continue;
            var way = (Transform.Position - other.Transform.Position) with { Y = 0 };
            // Two at the very same spot have no direction between them, so Transform.Right serves
            // instead.
            if (way.Length() < BodyMeters) return way == Vector3.Zero ? Transform.Right : way.Unit();
        }

        return Vector3.Zero;
    }
}
