using System.Numerics;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Canvases;

/// <summary>Lets the canvas on its object be designed for one size of window and shown in any.</summary>
public sealed class CanvasScaler : Component
{
    public ScaleMode Mode { get; set; } = ScaleMode.Expand;

    public Vector2 ReferenceResolution { get; set; } = new(1280, 720);

    /// <summary>0: the width counts, 1: the height.</summary>
    public float Match { get; set; }

    /// <summary>Pixels for each unit.</summary>
    public float FactorFor(Vector2 screen)
    {
        var (x, y) = (screen.X / ReferenceResolution.X, screen.Y / ReferenceResolution.Y);
        return Mode switch
        {
            ScaleMode.Expand => MathF.Min(x, y),
            ScaleMode.Match => x * (1 - Match) + y * Match,
            _ => 1,
        };
    }
}
