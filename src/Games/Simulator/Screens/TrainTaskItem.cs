using Fletchwise.Engine.Canvases;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>A drill in the list: its picture and its name, and what it is about where there is room.</summary>
internal sealed class TrainTaskItem(BaseTrainInfo info, TrainTaskItem.Shape shape) : Section
{
    // For a drill without a picture of its own.
    private const string OtherPicture = "art/lab";

    private const float LeastPictureUnits = 110, PictureWidth = 270, SmallPictureWidth = 170;

    /// <summary>How much room it has: a corner of the list, a column or a line of it.</summary>
    public enum Shape { Small, Tall, Wide }

    protected override Element Build()
    {
        // On a long phone a picture above its name would be a slit.
        var isBeside = shape == Shape.Wide || (shape == Shape.Small && Margins.Of(Stage.Screen) == Margins.Long);
        var icon = new Picture
        {
            Sprite = Stage.Resources.Sprite(info.detail.iconAssetPath) ?? Stage.Resources.Sprite(OtherPicture), Radius = 18,
            Width = !isBeside ? null : shape == Shape.Wide ? PictureWidth : SmallPictureWidth,
            Height = LeastPictureUnits, Share = isBeside ? 0 : 1,
        };
        var words = new Column
        {
            Spacing = 4, Padding = new Edges(12, 6), Share = isBeside ? 1 : 0,
            Children =
            [
                new Heading { Key = info.detail.nameID, Wraps = isBeside },
                new Body { Key = info.detail.detailID, Tone = Tone.Soft, IsVisible = shape != Shape.Small },
            ],
        };
        return new CardButton
        {
            Name = info.detail.nameID, Clicked = Open,
            Children = isBeside ? [new Row { Share = 1, Stretches = true, Children = [icon, words] }] : [icon, words],
        };
    }

    private void Open() => UIManager.GetInstance().ShowUIView(nameof(TrainTaskDetailUIView), info);
}
