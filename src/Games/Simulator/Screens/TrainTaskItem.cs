using Fletchwise.Engine.Canvases;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>A drill in the list.</summary>
/// <param name="hasRoom">it can say what the drill is about</param>
internal sealed class TrainTaskItem(BaseTrainInfo info, bool hasRoom) : Section
{
    // For a drill without a picture of its own.
    private const string OtherPicture = "art/lab";

    protected override Element Build() => new CardButton
    {
        Name = info.detail.nameID, Clicked = Open,
        Children =
        [
            new Picture
            {
                Sprite = Stage.Resources.Sprite(info.detail.iconAssetPath) ?? Stage.Resources.Sprite(OtherPicture), Radius = 18,
                Height = 120, Share = 1,
            },
            new Column
            {
                Spacing = 4, Padding = new Edges(12, 6),
                Children =
                [
                    new Heading { Key = info.detail.nameID, Wraps = false },
                    new Body { Key = info.detail.detailID, Tone = Tone.Soft, IsVisible = hasRoom },
                ],
            },
        ],
    };

    private void Open() => UIManager.GetInstance().ShowUIView(TrainTaskDetailUIView.ViewName, info);
}
