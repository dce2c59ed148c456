using System.Numerics;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Displays;

/// <summary>Lets a display jump when what it shows has changed, so that it is seen out of the corner of an eye.</summary>
public sealed class Jump : Component
{
    private const float Seconds = 0.3f, Height = 0.3f;

    private float left;

    public void Play() => left = Seconds;

    protected override void OnFrame()
    {
        if (left <= 0) return;
        left = MathF.Max(left - Clock.UnscaledFrameSeconds, 0);
        var share = left / Seconds;
        // Wide and flat at first, then high.
        var stretch = Height * share * MathF.Cos((1 - share) * 9);
        Transform.LocalScale = new Vector3(1 + Height * share + stretch * 0.4f, 1 + Height * share - stretch * 0.4f, 1);
    }
}
