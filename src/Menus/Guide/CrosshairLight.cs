using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Menus.Guide;

/// <summary>A golden ring round the crosshair, so that it is found in the dark.</summary>
internal sealed class CrosshairLight : Element
{
    private const float Units = 84, LineUnits = 5;

    private readonly Arc ring = new() { Width = LineUnits, Color = Theme.Gold, IsHitTarget = false, Enabled = false };

    public CrosshairLight() => (Width, Height, Place) = (Units, Units, Place.At(Alignment.MiddleCenter));

    /// <param name="place">in pixels; null: nothing is aimed with</param>
    public void Show(Vector2? place)
    {
        ring.Enabled = place is not null;
        if (place is { } aim && Rect.Parent is RectTransform room && room.TryToLocal(aim, null, out var local))
            Rect.AnchoredPosition = local - room.Rect.Centre;
    }

    protected override void Compose(Surround surround) => GameObject.Add(ring);
}
