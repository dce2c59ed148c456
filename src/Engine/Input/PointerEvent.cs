using System.Numerics;
using Fletchwise.Engine.Canvases;

namespace Fletchwise.Engine.Input;

/// <summary>
/// What a pointer does, as the things under it are told. Code may deliver one of its own: so a shot presses a button.
/// </summary>
public sealed class PointerEvent
{
    public int FingerId { get; set; }

    public MouseButton Button { get; set; }

    /// <summary>In pixels from the lower left corner of the window.</summary>
    public Vector2 Position { get; set; }

    /// <summary>Since the last frame, in pixels.</summary>
    public Vector2 Movement { get; set; }

    public Vector2 PressPosition { get; set; }

    /// <summary>What it is over; null: nothing.</summary>
    public CanvasHit? Hit { get; set; }

    /// <summary>What it was over when it was pressed; null: nothing.</summary>
    public CanvasHit? PressHit { get; set; }

    public bool IsDragging { get; set; }
}
