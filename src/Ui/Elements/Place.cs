using System.Numerics;
using Fletchwise.Engine.Canvases;

namespace Fletchwise.Ui.Elements;

/// <summary>
/// Where an element stands in an <see cref="Area"/>. Along a side that it does not fill, it is as large as its content.
/// </summary>
public readonly record struct Place
{
    private readonly Alignment at;
    private readonly Edges margin;
    private readonly bool isFreeAcross, isFreeUpright;

    private Place(Alignment at, Edges margin, bool isFreeAcross, bool isFreeUpright)
        => (this.at, this.margin, this.isFreeAcross, this.isFreeUpright) = (at, margin, isFreeAcross, isFreeUpright);

    /// <summary>Covers everything, but for a margin.</summary>
    public static Place Filling(Edges margin = default) => new(Alignment.MiddleCenter, margin, false, false);

    /// <summary>At a corner, in the middle of an edge or of everything.</summary>
    public static Place At(Alignment at, Edges margin = default) => new(at, margin, true, true);

    public static Place Top(Edges margin = default) => new(Alignment.UpperCenter, margin, false, true);

    public static Place Bottom(Edges margin = default) => new(Alignment.LowerCenter, margin, false, true);

    public static Place Left(Edges margin = default) => new(Alignment.MiddleLeft, margin, true, false);

    public static Place Right(Edges margin = default) => new(Alignment.MiddleRight, margin, true, false);

    /// <param name="width">null: that of its content</param>
    /// <param name="height">null: that of its content</param>
    internal void Give(RectTransform rect, float? width, float? height)
    {
        var point = new Vector2(at.Across(), at.Upright());
        rect.Pivot = point;
        rect.AnchorMin = new Vector2(isFreeAcross ? point.X : 0, isFreeUpright ? point.Y : 0);
        rect.AnchorMax = new Vector2(isFreeAcross ? point.X : 1, isFreeUpright ? point.Y : 1);
        rect.SizeDelta = new Vector2(isFreeAcross ? width ?? 0 : -margin.Across, isFreeUpright ? height ?? 0 : -margin.Upright);
        rect.AnchoredPosition = new Vector2(
            margin.Left * (1 - point.X) - margin.Right * point.X, margin.Bottom * (1 - point.Y) - margin.Top * point.Y);

        if (!isFreeAcross && !isFreeUpright) return;
        rect.GameObject.Add(new FitToContent
        {
            Width = isFreeAcross && width is null ? FitMode.Preferred : FitMode.Free,
            Height = isFreeUpright && height is null ? FitMode.Preferred : FitMode.Free,
        });
    }
}
