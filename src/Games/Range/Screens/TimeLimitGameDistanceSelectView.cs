using Fletchwise.App.Playing;
using Fletchwise.App.Sound;
using Fletchwise.App.Texts;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Displays;
using Fletchwise.Games.Range.Modes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Pointing;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Range.Screens;

/// <summary>Before a timed game: how far away the target shall stand. Time waits.</summary>
[Template(TimeLimitGameMode.DistanceView)]
public sealed class TimeLimitGameDistanceSelectView : ViewBase
{
    private static readonly Slot<TimeLimitGameDistanceSelectView?> sole = new(static () => null);

    /// <summary>A distance was chosen, or is about to be: the guide for new players listens.</summary>
    public Action? action_OnClickSelectDistance;

    private readonly Row layout;

    public TimeLimitGameDistanceSelectView() => layout = new Row
    {
        Name = "Layout", Spacing = 36, Place = Place.At(Alignment.MiddleCenter),
        Children = [.. TimeLimitGameMode.distanceCanSelected.Select(Item)],
    };

    /// <summary>null: the player is not choosing</summary>
    public static TimeLimitGameDistanceSelectView? ins { get => sole.Value; private set => sole.Value = value; }

    /// <summary>The button of the nearest target.</summary>
    public RectTransform? Nearest => layout.Transform.Children.FirstOrDefault() as RectTransform;

    protected override int? SortOrder => ViewOrder.Choice;

    public void OnClick_Back()
    {
        Shade.Linger(ViewOrder.Choice);
        GameDisplays.LeaveFrom(this);
    }

    protected override Element Build() => new Area
    {
        Children =
        [
            new Shade { Children = [new Title { Key = "distance_title", Place = TopLeft(140, 38) }] },
            new IconButton { Icon = Icons.Back, Clicked = OnClick_Back, Place = TopLeft(48, 28) },
            layout,
        ],
    };

    protected override void OnCreated()
    {
        ins = this;
        SimulateMouseController.ins?.AddOpenLocker(this);
    }

    protected override void OnStarted()
    {
        GameDisplays.Show(false);
        layout.GameObject.Add(new KeyBoardNavigation());
        GameMgr.ins?.addLockerForGamePause(this);
    }

    protected override void OnDestroyed()
    {
        SimulateMouseController.ins?.RemoveOpenLocker(this);
        GameMgr.ins?.removeLockerForGamePause(this);
    }

    private static Place TopLeft(float fromLeft, float fromTop)
        => Place.At(Alignment.UpperLeft, new Edges(fromLeft, 0, 0, fromTop));

    private CardButton Item(int meters)
    {
        var best = BestScore.At(meters);
        return new CardButton
        {
            Name = $"Item{meters}", Width = 208, Spacing = 4, Padding = new Edges(12, 26, 12, 12), Clicked = () => Choose(meters),
            Children =
            [
                new RangePicture { Meters = meters, Height = 186 },
                new Title { Key = "distance_meters", Arguments = [meters], Align = Alignment.MiddleCenter },
                new Body
                {
                    Key = best > 0 ? "distance_best" : "distance_not-played", Arguments = [Rings.Write(best)],
                    Align = Alignment.MiddleCenter, Tone = Tone.Soft,
                },
            ],
        };
    }

    private void Choose(int meters)
    {
        GameDisplays.Show(true);
        TimeLimitGameMode.distance = meters;
        (GameMgr.ins?.gameMode as TimeLimitGameMode)?.ConfirmSelectedTargetDistance();
        Shade.Linger(ViewOrder.Choice);
        GameObject.Destroy();
        action_OnClickSelectDistance?.Invoke();
        AudioMgr.ins.PlayLetgo();
    }
}
