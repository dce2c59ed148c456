using System.Numerics;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Canvases;

/// <summary>A picture; without one, plain colour.</summary>
public sealed class Image : Graphic
{
    private Sprite? sprite, overrideSprite;
    private float fillShare = 1, radius;
    private FillKind fillKind;
    private bool keepsAspect, covers;

    /// <summary>null: plain colour</summary>
    public Sprite? Sprite { get => sprite; set => Set(ref sprite, value); }

    /// <summary>Shown instead for a while; null: nothing overrides.</summary>
    public Sprite? OverrideSprite { get => overrideSprite; set => Set(ref overrideSprite, value); }

    /// <summary>How much of it is shown along its <see cref="FillKind"/>.</summary>
    public float FillShare { get => fillShare; set => Set(ref fillShare, Math.Clamp(value, 0, 1)); }

    public FillKind FillKind { get => fillKind; set => Set(ref fillKind, value); }

    /// <summary>Stands undistorted in the middle of its rectangle.</summary>
    public bool KeepsAspect { get => keepsAspect; set => Set(ref keepsAspect, value); }

    /// <summary>Covers its rectangle undistorted; what lies beyond is not shown.</summary>
    public bool Covers { get => covers; set => Set(ref covers, value); }

    /// <summary>Of its round corners; half its size makes a round picture.</summary>
    public float Radius { get => radius; set => Set(ref radius, value); }

    // A drawing is made for the very pixels that it covers.
    internal override bool SnapsToPixels => (overrideSprite ?? sprite) is VectorSprite;

    /// <summary>Gives its rectangle the size of the picture.</summary>
    public void SetNativeSize()
    {
        if (sprite is not null) Rect.Resize(sprite.Size);
    }

    public override Extent Wants(Axis axis)
    {
        if ((overrideSprite ?? sprite) is not { } shown) return Extent.None;
        return new Extent(-1, axis == Axis.Across ? shown.Size.X : shown.Size.Y, -1);
    }

    protected override void Fill(CanvasMesh mesh)
    {
        var rect = Rect.Rect;
        if (rect.Width <= 0 || rect.Height <= 0 || fillShare <= 0) return;

        var shown = overrideSprite ?? sprite;
        var isAlone = Material is not null;
        if (shown is not null && keepsAspect) rect = Fitting(rect, shown.Size);
        var whole = shown is not null && covers ? Covering(rect, shown) : rect;
        var slot = shown?.Show(Stage.Canvases.Atlas, whole.Size, PixelsPerUnit, isAlone) ?? Stage.Canvases.Atlas.White;

        var uv = shown is null && isAlone ? new Rect(0, 0, 1, 1) : slot.Uv;
        if (whole != rect)
            uv = Canvases.Rect.Between(
                uv.Min + uv.Size * (rect.Min - whole.Min) / whole.Size, uv.Max - uv.Size * (whole.Max - rect.Max) / whole.Size);
        mesh.Texture = shown is null && isAlone ? null : slot.Texture;
        if (radius > 0) mesh.AddRounded(rect, radius, uv, Color, Color, PixelsPerUnit);
        else if (shown is not null && shown.Border != default) AddSlices(mesh, rect, uv, shown);
        else if (fillShare >= 1) mesh.AddQuad(rect, uv, (Tint)Color, (Tint)Color);
        else if (fillKind == FillKind.Radial) AddFan(mesh, rect, uv);
        else AddPart(mesh, rect, uv);
    }

    private static Rect Fitting(Rect rect, Vector2 size)
        => Scaled(rect, size, MathF.Min(rect.Width / size.X, rect.Height / size.Y));

    /// <summary>Where all of it lies when it covers a place: its middle there, or as far aside as its subject needs.</summary>
    public static Rect Covering(Rect rect, Sprite shown)
    {
        var size = shown.Size;
        var whole = Scaled(rect, size, MathF.Max(rect.Width / size.X, rect.Height / size.Y));
        var subject = shown.Subject;
        var (least, most) = (rect.Min - whole.Min - subject.Min * whole.Size, rect.Max - whole.Min - subject.Max * whole.Size);
        var way = new Vector2(Way(least.X, most.X), Way(least.Y, most.Y));
        way = Vector2.Clamp(way, rect.Max - whole.Max, rect.Min - whole.Min);
        return whole with { X = whole.X + way.X, Y = whole.Y + way.Y };

        // What is larger than its place is cut off alike on both sides.
        static float Way(float least, float most) => least <= most ? Math.Clamp(0, least, most) : (least + most) / 2;
    }

    private static Rect Scaled(Rect rect, Vector2 size, float factor)
    {
        if (size.X <= 0 || size.Y <= 0) return rect;
        var scaled = size * factor;
        return new Rect(rect.Centre.X - scaled.X / 2, rect.Centre.Y - scaled.Y / 2, scaled.X, scaled.Y);
    }

    private void AddPart(CanvasMesh mesh, Rect rect, Rect uv)
    {
        var share = fillKind == FillKind.Horizontal ? new Vector2(fillShare, 1) : new Vector2(1, fillShare);
        mesh.AddQuad(PartOf(rect), PartOf(uv), (Tint)Color, (Tint)Color);

        Rect PartOf(Rect whole) => whole with { Width = whole.Width * share.X, Height = whole.Height * share.Y };
    }

    /// <summary>The rectangle as far as a hand that starts at the top has passed over it.</summary>
    private void AddFan(CanvasMesh mesh, Rect rect, Rect uv)
    {
        var centre = mesh.VertexCount;
        AddPoint(new Vector2(0.5f));
        AddPoint(new Vector2(0.5f, 1));
        // Corners lie at an eighth, three eighths and so on.
        for (var next = 0.125f; next < fillShare; next += 0.25f) AddPoint(Rim(next));
        AddPoint(Rim(fillShare));
        for (var i = centre + 2; i < mesh.VertexCount; i++) mesh.AddTriangle(centre, i - 1, i);

        void AddPoint(Vector2 share) => mesh.AddVertex(rect.Min + rect.Size * share, Color, uv.Min + uv.Size * share);

        static Vector2 Rim(float turn)
        {
            var (sin, cos) = MathF.SinCos(turn * 2 * MathF.PI);
            return new Vector2(0.5f) + new Vector2(sin, cos) / MathF.Max(MathF.Abs(sin), MathF.Abs(cos)) / 2;
        }
    }

    private void AddSlices(CanvasMesh mesh, Rect rect, Rect uv, Sprite shown)
    {
        var border = shown.Border;
        var room = Vector2.Min(Vector2.One, rect.Size / Vector2.Max(new(border.Across, border.Upright), new(1e-3f)));
        var kept = border * MathF.Min(room.X, room.Y);
        ReadOnlySpan<float> x = [rect.X, rect.X + kept.Left, rect.X + rect.Width - kept.Right, rect.X + rect.Width];
        ReadOnlySpan<float> y = [rect.Y, rect.Y + kept.Bottom, rect.Y + rect.Height - kept.Top, rect.Y + rect.Height];
        var (across, upright) = (uv.Width / shown.Size.X, uv.Height / shown.Size.Y);
        ReadOnlySpan<float> u = [uv.X, uv.X + border.Left * across, uv.X + uv.Width - border.Right * across, uv.X + uv.Width];
        ReadOnlySpan<float> v = [uv.Y, uv.Y + border.Bottom * upright, uv.Y + uv.Height - border.Top * upright, uv.Y + uv.Height];

        var color = (Tint)Color;
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
                if (x[column + 1] > x[column] && y[row + 1] > y[row])
                    mesh.AddQuad(
                        new Rect(x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]),
                        new Rect(u[column], v[row], u[column + 1] - u[column], v[row + 1] - v[row]), color, color);
    }
}
