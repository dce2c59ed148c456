/*
 * Lets the player choose a board by five filters and asks the server for it. A click on a filter
 * goes to Offer, which puts its values in the place of the board; a choice there runs the filter's
 * own action, which sets a property and so ends in Ask. Ask stores the filter and has the board
 * await the answer. Board and values share one area, and ShowBoard and Offer keep just one of them
 * visible.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Games.Simulator.Drills;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>Any board of the ranking: what it is about is chosen on the left.</summary>
public sealed class RankingUIView : BaseUIView
{
    private const float FilterUnits = 400;

    private readonly RankBoard board = new();
    private readonly Area values = new() { Name = "Values", IsVisible = false };
    private readonly FilterButton[] filters;
    /// <summary>
    /// Starts as the default struct, with each field at 0: the constructor of RankingFilter does
    /// not run, so its Week does not apply. The buttons start at index 0 as well.
    /// </summary>
    private RankingFilter filter;

    public RankingUIView()
    {
        var drills = Enum.GetValues<TrainTaskType>();
        // Each action gets the index of an entry. Drills and firearms look it up in their lists,
        // but level, mode and time cast it straight to the enum, so those entries must stand in
        // the order of the enum's values, counted from 0: index 1 of the modes is Tactical.
        filters =
        [
            Filter(Icons.Drill, [.. drills.Select(NameOf)], value => Current_TrainTaskType = drills[value]),
            Filter(Icons.Speed, DrillWords.Levels, value => Current_DifficultyType = (DifficultyType)value),
            Filter(Icons.Crosshair, ["lab_with-crosshair", "lab_tactical"], value => Current_ModeType = (ModeType)value),
            Filter(Icons.Pistol, [.. Firearms.All.Select(static firearm => new Entry { Text = firearm.gunName })],
                value => Current_FirearmDeviceType = Firearms.All[value].firearmDeviceType),
            Filter(Icons.Calendar, ["lab_week", "lab_month", "lab_year"],
                value => Current_TimeFilterType = (TimeFilterType)value),
        ];
    }

    public TimeFilterType Current_TimeFilterType
    {
        get => filter.timeFilterType;
        set => Ask(filter with { timeFilterType = value });
    }

    public TrainTaskType Current_TrainTaskType { get => filter.trainTaskType; set => Ask(filter with { trainTaskType = value }); }

    public DifficultyType Current_DifficultyType
    {
        get => filter.difficultyType;
        set => Ask(filter with { difficultyType = value });
    }

    public ModeType Current_ModeType { get => filter.modeType; set => Ask(filter with { modeType = value }); }

    public FirearmDeviceType Current_FirearmDeviceType
    {
        get => filter.firearmDeviceType;
        set => Ask(filter with { firearmDeviceType = value });
    }

    protected override Element Build() => new LabPage
    {
        Back = Leave, Heading = new Title { Key = "home_ranking", Wraps = false },
        Content = new Row
        {
            Spacing = 24, Stretches = true,
            Children =
            [
                new Column { Width = FilterUnits, Spacing = 20, Children = filters },
                new Area { Share = 1, Children = [board, values] },
            ],
        },
    };

    /// <summary>
    /// Closes a list left open last time, then asks again for the same board, so that it is loaded
    /// anew on every show.
    /// </summary>
    protected override void OnShowCallBack()
    {
        ShowBoard();
        Ask(filter);
    }

    protected override void Leave() => GoTo(nameof(TrainTaskInfoUIView));

    /// <summary>
    /// A drill without loaded info gets a null key, and the button then shows the enum's name.
    /// </summary>
    private static Entry NameOf(TrainTaskType drill)
        => new(Array.Find(TrainTaskLoader.GetInstance().TrainInfos, info => info.trainTaskType == drill)?.detail.nameID)
        {
            Text = drill.ToString(),
        };

    private FilterButton Filter(Icon icon, Entry[] entries, Action<int> choose)
        => new() { Icon = icon, Entries = entries, Clicked = filter => Offer(filter, choose) };

    /// <summary>
    /// Asks even if nothing changed. Await numbers the question, so a slow answer to an earlier
    /// filter cannot fill the board.
    /// </summary>
    private void Ask(RankingFilter wanted)
    {
        filter = wanted;
        UserManager.GetInstance().GetCustomLeaderboard(filter, board.Await());
    }

    /// <summary>All values of a filter, in the place of the board; a second shot at it brings the board back.</summary>
    private void Offer(FilterButton filter, Action<int> choose)
    {
        // Read before ShowBoard, which marks every filter as closed; read after it, a second click
        // would open the list again.
        var isOpen = filter.IsOpen;
        ShowBoard();
        if (isOpen) return;
        (filter.IsOpen, board.IsVisible, values.IsVisible) = (true, false, true);
        values.Clear();
        values.Add(new FilterValues
        {
            Entries = filter.Entries, Chosen = filter.Chosen,
            Choose = value =>
            {
                // Set here because the properties change only the filter, not the words on its
                // button.
                filter.Chosen = value;
                ShowBoard();
                choose(value);
            },
        });
    }

    private void ShowBoard()
    {
        foreach (var filter in filters) filter.IsOpen = false;
        (board.IsVisible, values.IsVisible) = (true, false);
    }
}
