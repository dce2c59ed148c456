using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Hunt.Animals;

/// <summary>Lets a bird that was hit in the air come down.</summary>
internal sealed class FallToGround : Component
{
    private float metersPerSecond;

    public float GroundHeight { get; init; }

    protected override void OnFrame()
    {
        metersPerSecond -= Stage.Space.Gravity.Y * Clock.FrameSeconds;
        var place = Transform.Position;
        var height = MathF.Max(place.Y - metersPerSecond * Clock.FrameSeconds, GroundHeight);
        Transform.Position = place with { Y = height };
        if (height > GroundHeight) return;
        if (Get<Yeji>() is { } bird) bird.state.landing = true;
        Destroy();
    }
}
