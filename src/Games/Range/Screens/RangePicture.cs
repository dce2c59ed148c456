using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Games.Range.Screens;

/// <summary>A target on a lawn, the smaller the farther away.</summary>
internal sealed class RangePicture : Element
{
    private const float NearestMeters = 10, NearestSize = 150;

    // True to scale, the farthest would be a dot.
    private const float Shrinking = 0.7f;

    public required int Meters { get; init; }

    protected override void Compose(Surround surround)
    {
        var size = NearestSize * MathF.Pow(NearestMeters / Meters, Shrinking);
        var (lawn, target) = (Stage.Resources.Sprite("art/lawn"), Stage.Resources.Sprite("art/target-face"));
        GameObject.Add(new Image { Sprite = lawn, Covers = true, Radius = 18, IsHitTarget = false });
        var middle = RectTransform.Standing(Alignment.MiddleCenter, size, size);
        Add("Target", middle, new Image { Sprite = target, IsHitTarget = false });
    }
}
