/*
 * Shows a menu of drill kinds beside the drills of the chosen kind, and a settings panel on a
 * second tab. The constructor makes the controls and Build puts them on the page. List fills the
 * drill area anew when the menu changes, when the page is reshaped and when InitUIObjects runs.
 * Both panels lie in the same area, so ShowPanel has to hide one whenever it shows the other.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Games.Simulator.Drills;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>All drills, under their headings, and what one changes between two of them.</summary>
public sealed class TrainTaskInfoUIView : BaseUIView
{
    private const float KindUnits = 292;

    private readonly Area drills = new() { Name = "Drills", Share = 1 };
    private readonly QuickSettings settings = new() { IsVisible = false, Place = Place.Top() };
    private readonly Tabs tabs;
    private readonly Menu kinds;
    private readonly Row drillPanel;

    public TrainTaskInfoUIView()
    {
        tabs = new Tabs
        {
            Entries = [new("lab_drills") { Icon = Icons.Drill }, new("lab_settings") { Icon = Icons.Sliders }],
            Changed = ShowPanel,
        };
        kinds = new Menu { Width = KindUnits, Fills = true, Changed = _ => List(), Entries = DrillWords.TypeEntries };
        drillPanel = new Row { Spacing = 24, Stretches = true, Children = [kinds, drills] };
    }

    protected override Element Build() => new LabPage
    {
        Back = Leave, Heading = new Title { Key = "ShotSimulator", Wraps = false },
        Tools =
        [
            tabs,
            new IconButton { Icon = Icons.Menu, Clicked = () => GoTo(nameof(MainScreenUIView)) },
            new IconButton { Icon = Icons.Ranking, Clicked = () => GoTo(nameof(RankingUIView)) },
        ],
        Content = new Area { Children = [drillPanel, settings] }, Reshaped = List,
    };

    protected internal override void InitUIObjects() => List();

    protected override void OnShowCallBack()
    {
        tabs.Chosen = 0;
        settings.Refresh();
    }

    protected override void Leave() => ScenesManager.GetInstance().LoadScene("Home");

    private void ShowPanel(int tab) => (drillPanel.IsVisible, settings.IsVisible) = (tab == 0, tab == 1);

    private void List()
    {
        // The menu's index goes straight into Types, so Types and TypeEntries must keep the same
        // order.
        var type = DrillWords.Types[kinds.Chosen];
        // A kind without drills gives an empty array: it takes the first arm below, Chunk yields
        // no rows, and the column stays empty.
        var found = Array.FindAll(TrainTaskLoader.GetInstance().TrainInfos, info => info.trainType == type);
        // The fewer there are, the larger they stand, and say what they are about.
        var (perRow, shape) = found.Length switch
        {
            <= 2 => (2, TrainTaskItem.Shape.Tall),
            3 => (1, TrainTaskItem.Shape.Wide),
            _ => ((found.Length + 1) / 2, TrainTaskItem.Shape.Small),
        };
        // Without this the new column would join the old one. Five drills give (5 + 1) / 2 = 3 to
        // a row, so rows of 3 and 2; rounding up keeps small ones to two rows.
        drills.Clear();
        drills.Add(new Column
        {
            Spacing = 24,
            Children = [.. found.Chunk(perRow).Select(row => new Row
            {
                Spacing = 24, IsEven = true, Stretches = true, Share = 1,
                Children = [.. row.Select(info => new TrainTaskItem(info, shape))],
            })],
        });
    }
}
