/*
 * Presents one drill before it starts: its picture, text, length, rounds and metrics, and the
 * choice of difficulty. UpdateArguments keeps the drill, and UpdateViewCallBack writes it into
 * elements that were made once and are reused for the next drill. Whether the drill can start is
 * decided there first, and the text, the levels and the list of metrics follow from it. Begin
 * passes drill and level to the TrainTaskLoader, which prepares the run.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Games.Simulator.Drills;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>What a drill is about, and how hard it is to be.</summary>
public sealed class TrainTaskDetailUIView : BaseUIView
{
    private const float CardUnits = 540;
    private const int MetricsPerRow = 2;

    private readonly Title title = new() { Name = "Name", Wraps = false };
    private readonly Strong detail = new() { Name = "Detail" };
    private readonly Picture picture = new() { Name = "Picture", Radius = 28 };
    private readonly Chip kind = new()
    {
        Name = "Kind", IsLarge = true, Place = Place.At(Alignment.UpperLeft, new Edges(20, 0, 0, 20)),
    };

    private readonly Strong length = Fact("Length"), rounds = Fact("Rounds");
    private readonly Rule rule = new();
    private readonly Column measured = new() { Name = "Measured", Spacing = 6 };
    /// <summary>
    /// A position in this list is cast to DifficultyType and back, so the entries must stand in the
    /// order of its values.
    /// </summary>
    private readonly Tabs levels = new() { Name = "Levels", Entries = DrillWords.Levels };
    private readonly PrimaryButton start;
    private BaseTrainInfo? info; // null: nobody said which drill

    /// <summary>
    /// Made in the constructor because a field initializer cannot refer to the method Begin.
    /// </summary>
    public TrainTaskDetailUIView()
        => start = new PrimaryButton { Name = "Start", Key = "common_start", Icon = Icons.Play, Clicked = Begin };

    protected override Element Build() => new LabPage
    {
        Back = Leave, Heading = title,
        Content = new Row
        {
            Spacing = 24, Stretches = true,
            Children =
            [
                new Area { Share = 1, Children = [picture, kind] },
                new Card
                {
                    Width = CardUnits, Padding = 32, Spacing = 20,
                    Children =
                    [
                        detail, rule, measured, new Space { Share = 1 },
                        new Row
                        {
                            Spacing = 12,
                            Children =
                            [
                                new Symbol { Icon = Icons.Timer, Tone = Tone.Soft }, length, new Space { Width = 12 },
                                new Symbol { Icon = Icons.Magazine, Tone = Tone.Soft }, rounds,
                            ],
                        },
                        levels, start,
                    ],
                },
            ],
        },
    };

    protected override void OnShowCallBack()
    {
        // Begin leaves the button busy, so a new showing has to free it.
        start.IsOff = start.IsBusy = false;
        levels.Chosen = (int)DifficultyType.Standard;
    }

    /// <summary>
    /// Null when the first argument is missing or no drill; the view then keeps what it showed.
    /// </summary>
    protected override void UpdateArguments(object?[] args) => info = args.FirstOrDefault() as BaseTrainInfo;

    protected override void UpdateViewCallBack()
    {
        if (info is null) return;
        title.Key = info.detail.nameID;
        // A drill of the player's own has no targets before he has written where they stand.
        start.IsOff = info.trainType == TrainType.Customize && CustomPlaces.Read().Count == 0;
        // From here on start.IsOff stands for "no places yet". A custom drill with 0 places gets
        // the help text and neither levels nor metrics; with 1 place it is treated like the
        // others.
        detail.Key = start.IsOff ? "train_custom_no-places" : info.detail.detailID;
        if (start.IsOff) detail.Arguments = CustomPlaces.Help;
        levels.IsVisible = !start.IsOff;
        // If no sprite is found, the picture stays as it is.
        if (Stage.Resources.Sprite(info.detail.showTexAssetPath) is { } sprite) picture.Sprite = sprite;
        kind.Key = DrillWords.KeyOf(info.trainType);
        // Decides both wording and number: a timed drill of 60 seconds shows its duration, 60, and
        // one that ends otherwise shows maxNumber, counted in rounds.
        var isTimed = info.finishType == TrainTaskFinishType.Time;
        (length.Key, length.Arguments) = (isTimed ? "lab_seconds" : "lab_rounds", [isTimed ? info.duration : info.maxNumber]);
        ShowRounds(info.m_TrainFirearmConfig);
        // A long phone has no room for it.
        rule.IsVisible = measured.IsVisible = Margins.Of(Stage.Screen) != Margins.Long && !start.IsOff;
        // Five metrics make rows of 2, 2 and 1.
        measured.Fill(info.metrics.Chunk(MetricsPerRow), static row => new Row
        {
            IsEven = true, Children = [.. row.Select(static metric => new MetricsName(metric.Type))],
        });
    }

    private static Strong Fact(string name) => new() { Name = name, Tone = Tone.Soft, Wraps = false };

    private void ShowRounds(TrainFirearmConfig firearm)
    {
        // The magazine of the player's current weapon, or null if there is no data for it.
        var own = TrainTaskLoader.GetInstance().GetFirearmData(Main.GetInstance().CurrentFirearmDevice)?.magazineCapacity;
        rounds.Key = firearm.isNeedConsumeBullet ? "lab_magazine" : "lab_no-limit";
        // A drill that sets DontApplyFirearmConfig brings its own magazine size; otherwise the
        // weapon's size is shown. With a drill magazine of 30 and a weapon's of 17, that is 30 or
        // 17.
        if (firearm.isNeedConsumeBullet) rounds.Arguments = [firearm.DontApplyFirearmConfig ? firearm.magazineCapacity : own];
    }

    private void Begin()
    {
        // Its place may still be on its way.
        start.IsBusy = true;
        // The level is read at the press, so the last choice on the tabs counts.
        if (info is not null) TrainTaskLoader.GetInstance().PrepareTrain(info, (DifficultyType)levels.Chosen);
    }
}
