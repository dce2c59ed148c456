namespace Fletchwise.Engine.Canvases;

/// <summary>A ring or a part of it: a clock that runs out, a turning sign for waiting.</summary>
public sealed class Arc : Graphic
{
    private float width = 6, share = 1, startDegrees;

    public float Width { get => width; set => Set(ref width, value); }

    public float Share { get => share; set => Set(ref share, value); }

    /// <summary>Clockwise from the top.</summary>
    public float StartDegrees { get => startDegrees; set => Set(ref startDegrees, value); }

    public override bool IsHitAt(System.Numerics.Vector2 local)
        => System.Numerics.Vector2.Distance(local, Rect.Rect.Centre) <= MathF.Min(Rect.Width, Rect.Height) / 2;

    protected override void Fill(CanvasMesh mesh)
    {
        if (share <= 0) return;
        var white = Stage.Canvases.Atlas.White;
        mesh.Texture = white.Texture;
        var rect = Rect.Rect;
        mesh.AddArc(rect.Centre, MathF.Min(rect.Width, rect.Height) / 2, width, startDegrees, share, Color, white.Uv.Min, PixelsPerUnit);
    }
}
