/*
 * Puts the board of a PairMode on a sheet: two panels around a clock, with a divider, a back
 * button and a column of tools on each side. Build makes the panels and the clock first and gives
 * the same instances to the sheet, which holds them, and to the component, whose OnFrame fills
 * them from the mode. Nothing is kept here besides these references; scores and time are read anew
 * every frame.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Displays;
using Fletchwise.Games.Range.Screens;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Range.Pair;

/// <summary>Both scores, the clock they share, and the tools of each player on his side.</summary>
internal sealed class PairView(PairMode mode, PlayerPanel[] panels, ClockFace time) : Component
{
    public static void Build(PairMode mode)
    {
        // The place in this array is the player's index in mode.Scores, so both must keep the same
        // order and length.
        PlayerPanel[] panels = [new(0) { Width = 330, Height = 96 }, new(1) { Width = 330, Height = 96 }];
        var time = new ClockFace(Lettering.Clock) { Name = "Time", Width = 214, Height = 96, Radius = 28 };
        var sheet = Sheets.Make("Pair", new Area
        {
            Children =
            [
                new Divider { Place = Place.At(Alignment.MiddleCenter), Width = 6, Height = 2000 },
                new Row
                {
                    Name = "Board", Spacing = 12, Place = Place.At(Alignment.UpperCenter, new Edges(0, 0, 0, 24)),
                    Children = [panels[0], time, panels[1]],
                },
                new ToolButton { Icon = Icons.Back, Place = Place.At(Alignment.UpperLeft, new Edges(48, 0, 0, 24)), Clicked = () => mode.gameMgr.Leave() },
                Tools(Alignment.LowerLeft, new Edges(48, 24, 0, 0)), Tools(Alignment.LowerRight, new Edges(0, 24, 48, 0)),
            ],
        }, Theme.Night);
        // The component goes on the sheet itself, so that it gets its frames there.
        sheet.Add(new PairView(mode, panels, time));
    }

    protected override void OnFrame()
    {
        // The share of time left, from 1 down to 0: 30 seconds give 0.5. It rests on PairMode
        // starting at 60.
        for (var i = 0; i < panels.Length; i++) panels[i].Show(mode.Scores[i], mode.Time / 60);
        time.Show(mode.Time);
    }

    private static Column Tools(Alignment at, Edges margin) => new()
    {
        Name = "Tools", Place = Place.At(at, margin),
        Children =
        [
            new ToolSwitch { Icon = Icons.Scope }, new ToolSwitch { Icon = Icons.Speed }, new ToolButton { Icon = Icons.Recenter },
        ],
    };

    private sealed class Divider : Element
    {
        protected override void Compose(Surround surround)
            => GameObject.Add(new Box { Color = Theme.Night.Page, IsHitTarget = false });
    }
}
