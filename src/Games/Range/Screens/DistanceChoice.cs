using Fletchwise.App.Playing;
using Fletchwise.App.Sound;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Games.Displays;
using Fletchwise.Games.Range.Modes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Pointing;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Range.Screens;

/// <summary>How far away the target shall stand. Time waits.</summary>
public abstract class DistanceChoice : ViewBase
{
    private readonly Row layout;

    protected DistanceChoice() => layout = new Row
    {
        Name = "Layout", Spacing = 36, Place = Place.At(Alignment.MiddleCenter),
        Children = [.. TimeLimitGameMode.distanceCanSelected.Select(Item)],
    };

    /// <summary>The button of the nearest target.</summary>
    public RectTransform? Nearest => layout.Transform.Children.FirstOrDefault() as RectTransform;

    protected override int? SortOrder => ViewOrder.Choice;

    public void OnClick_Back()
    {
        Shade.Linger(ViewOrder.Choice);
        GameDisplays.LeaveFrom(this);
    }

    protected abstract void Choose(int meters);

    /// <summary>What stands below a distance; null: nothing</summary>
    protected virtual Element? Note(int meters) => null;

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
        SimulateMouseController.ins?.AddOpenLocker(this);
        // The rules have just brought them back: for a single picture they would flash up.
        GameDisplays.Show(false);
    }

    protected override void OnStarted()
    {
        // Those that came meanwhile.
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

    private CardButton Item(int meters) => new()
    {
        Name = $"Item{meters}", Width = 208, Spacing = 4, Padding = new Edges(12, 26, 12, 12),
        Clicked = () =>
        {
            GameDisplays.Show(true);
            Shade.Linger(ViewOrder.Choice);
            GameObject.Destroy();
            Choose(meters);
            AudioMgr.ins.PlayLetgo();
        },
        Children =
        [
            new RangePicture { Meters = meters, Height = 186 },
            new Title { Key = "distance_meters", Arguments = [meters], Align = Alignment.MiddleCenter },
            .. Note(meters) is { } note ? [note] : Array.Empty<Element>(),
        ],
    };
}
