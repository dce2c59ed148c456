using Fletchwise.App.Sound;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Simulator.Drills;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>Counts down to the start of a drill, and says what to do in it.</summary>
internal sealed class StartCountdown : Section
{
    private const float PictureUnits = 220, WordUnits = 680, FirstSize = 1.25f, SettleSeconds = 0.35f;

    private static readonly string[] pictures = ["art/drills/count-1", "art/drills/count-2", "art/drills/count-3"];

    private readonly Picture picture = new() { Name = "Count", Width = PictureUnits, Height = PictureUnits, IsWhole = true };
    private readonly Heading title = new() { Name = "Name", Align = Alignment.MiddleCenter };
    private readonly Strong detail = new() { Name = "Detail", Align = Alignment.MiddleCenter, MostWidth = WordUnits };

    /// <summary>A second for each picture, and then the drill begins. A pause holds it.</summary>
    public IEnumerator<Wait> Run(BaseTrainHandle drill)
    {
        (title.Key, detail.Key) = (drill.TrainInfo.detail.nameID, drill.TrainInfo.detail.detailID);
        IsVisible = true;
        for (var i = pictures.Length - 1; i >= 0; i--)
        {
            picture.Path = pictures[i];
            AudioMgr.ins.PlayTick();
            picture.Transform.LocalScale = new(FirstSize);
            picture.Transform.ScaleTo(1, SettleSeconds).Eased(Ease.OutCubic);
            // Rounded: sixty frames of a sixtieth are a second.
            for (var left = 1.0; Math.Round(left, 3) > 0;)
            {
                yield return Wait.NextFrame;
                // Its words would look out on both sides of the pause.
                IsVisible = !drill.IsPause;
                if (!drill.IsPause) left -= Clock.FrameSeconds;
            }
        }

        IsVisible = false;
        TrainTaskLoader.GetInstance().StartTrainTask();
    }

    protected override Element Build() => new Column
    {
        Spacing = 20, Align = Alignment.MiddleCenter,
        Children =
        [
            picture,
            new Glass
            {
                Padding = new Edges(36, 20),
                Children = [new Column { Spacing = 4, Align = Alignment.MiddleCenter, Children = [title, detail] }],
            },
        ],
    };
}
