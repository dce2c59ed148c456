using System.Numerics;

namespace Fletchwise.Engine.Canvases;

/// <summary>A ring or a part of it: a clock that runs out, a turning sign for waiting.</summary>
public sealed class Arc : Graphic
{
    private float width = 6, share = 1, startDegrees;
    private bool hasRoundEnds;

    public float Width { get => width; set => Set(ref width, value); }

    public float Share { get => share; set => Set(ref share, value); }

    /// <summary>Clockwise from the top.</summary>
    public float StartDegrees { get => startDegrees; set => Set(ref startDegrees, value); }

    public bool HasRoundEnds { get => hasRoundEnds; set => Set(ref hasRoundEnds, value); }

    public override bool IsHitAt(Vector2 local)
        => Vector2.Distance(local, Rect.Rect.Centre) <= MathF.Min(Rect.Width, Rect.Height) / 2;

    protected override void Fill(CanvasMesh mesh)
    {
        if (share <= 0) return;
        var white = Stage.Canvases.Atlas.White;
        mesh.Texture = white.Texture;
        var rect = Rect.Rect;
        var radius = MathF.Min(rect.Width, rect.Height) / 2;
        mesh.AddArc(rect.Centre, radius, width, startDegrees, share, Color, white.Uv.Min, PixelsPerUnit);
        if (!hasRoundEnds || share >= 1) return;
        AddEnd(startDegrees);
        AddEnd(startDegrees + 360 * share);

        void AddEnd(float degrees)
        {
            var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
            var centre = rect.Centre + new Vector2(sin, cos) * (radius - width / 2);
            var disc = new Rect(centre.X - width / 2, centre.Y - width / 2, width, width);
            mesh.AddRounded(disc, width / 2, white.Uv, Color, Color, PixelsPerUnit);
        }
    }
}
