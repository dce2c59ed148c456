using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Ui.Widgets.Jigsaw;

/// <summary>The picture of the puzzle.</summary>
internal sealed class JigsawPicture : Element
{
    private const string Drawing = "art/scene-range";
    private const float HeightOfWidth = 9f / 16;

    public ValidateJigsaw Jigsaw { get; } = new() { gapSize = 64, gapBorderWidth = 3, gapColor = "#10282BB0" };

    public override Extent Wants(Axis axis)
    {
        var height = Rect.Width * HeightOfWidth;
        return axis == Axis.Across ? Extent.None : new Extent(height, height, -1);
    }

    protected override void Compose(Surround surround)
        // On an object of its own: a picture would want its own size.
        => Add("Picture", RectTransform.Filling(),
            new Image { Sprite = Stage.Resources.Sprite(Drawing), Radius = 14, IsHitTarget = false }, Jigsaw);
}
