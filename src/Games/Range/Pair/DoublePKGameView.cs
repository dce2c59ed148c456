/*
 * Lays out the screen of a match in which two players shoot at the same time, and refreshes it
 * every frame. Build places the two halves with their tools, the border between them and the board
 * on top; OnFrame then reads scores and time from the GameController and battery levels from
 * PlayerAim. Panels, charges and clock are fields because both methods use them, and index 0 or 1
 * means the same player in each array. Without a GameController as the mode, Build gives an empty
 * area and OnFrame does nothing.
 */
using Fletchwise.App.Playing;
using Fletchwise.Device.Aiming;
using Fletchwise.Engine.Canvases;
using Fletchwise.Games.Archer.Equipment;
using Fletchwise.Games.Archer.Toolbar;
using Fletchwise.Games.Displays;
using Fletchwise.Games.Range.Screens;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Range.Pair;

/// <summary>Both scores, the clock they share, and the tools of each player on his side.</summary>
[Template(GameController.GameView)]
public sealed class DoublePKGameView : ViewBase
{
    /// <summary>
    /// Shared by panels, clock and the areas around the charges, so that the whole row has one
    /// height.
    /// </summary>
    private const float BoardHeight = 96;

    private readonly PlayerPanel[] panels =
    [
        new(0) { Width = 300, Height = BoardHeight }, new(1) { Width = 300, Height = BoardHeight },
    ];
    private readonly Charge[] charges = [new(), new()];
    private readonly ClockFace time = new(Lettering.Clock) { Name = "Time", Width = 214, Height = BoardHeight, Radius = 28 };

    protected override Theme Theme => Theme.Night;

    protected override int? SortOrder => ViewOrder.Display;

    private static GameController? Match => GameMgr.ins?.gameMode as GameController;

    protected override Element Build()
    {
        if (Match is not { } match) return new Area();
        // Taken once and given to both halves, so that their tools are named until the same
        // moment.
        var namedUntil = ToolWord.BeginRound();
        return new Area
        {
            Children =
            [
                new Border { Name = "Border", Place = Place.At(Alignment.MiddleCenter), Width = 6, Height = 2000 },
                new Row
                {
                    Name = "Halves", Spacing = 0, IsEven = true, Stretches = true, Place = Place.Filling(),
                    Children = [Tools(match.GetArcher(0), namedUntil), Tools(match.GetArcher(1), namedUntil)],
                },
                new Row
                {
                    Name = "Board", Spacing = 12, Place = Place.At(Alignment.UpperCenter, new Edges(0, 0, 0, 24)),
                    Children = [Beside(charges[0]), panels[0], time, panels[1], Beside(charges[1])],
                },
                new ToolButton
                {
                    Name = "btnBack", Icon = Icons.Back, Place = Place.At(Alignment.UpperLeft, new Edges(48, 0, 0, 24)),
                    Clicked = static () => GameMgr.ins?.Leave(),
                },
            ],
        };
    }

    /// <summary>
    /// A rematch does not open this view again: the settle view calls GameDisplays.Show(true) and
    /// the same instance goes on.
    /// </summary>
    protected override void OnCreated() => GameDisplays.Add(this);

    protected override void OnFrame()
    {
        if (Match is not { } match) return;
        time.Show(match.time);
        for (var i = 0; i < panels.Length; i++)
        {
            // The second value is the share of the minute that is left: 15 seconds give 0.25. The
            // 60 has to agree with the match length in GameController, or the share would not
            // start at 1.
            panels[i].Show(match.scores[i], match.time / 60);
            var player = PlayerAim.Of(i);
            // Mouse and keys have none: it would be that of another controller.
            var hasNone = i == 0 ? WhoAims.Now.Hand == Hand.Mouse : player.Controller is { IsKeys: true };
            // Player 0 counts as having no battery while the mouse aims, player 1 while his
            // controller is made of keys. Null then hides the charge.
            charges[i].Show(hasNone ? null : player.BatteryPercent);
        }
    }

    /// <summary>As wide on both sides, whatever is known: the clock stands on the border.</summary>
    private static Area Beside(Charge charge) => new() { Width = Charge.Units, Height = BoardHeight, Children = [charge] };

    private static Area Tools(Marksman archer, double namedUntil) => new()
    {
        Share = 1,
        Children = [new GameAssistUIDoublePlayer(archer) { NamedUntilSeconds = namedUntil, Place = Place.Filling() }],
    };

    /// <summary>Of a controller, on a ground of its own: behind it is the sky.</summary>
    private sealed class Charge : Element
    {
        public const float Units = 76;

        private readonly Battery battery = new() { Place = Place.At(Alignment.MiddleCenter) };

        public Charge() => (Width, Height, Place) = (Units, 48, Place.At(Alignment.MiddleCenter));

        /// <param name="percent">null: nobody knows</param>
        public void Show(int? percent)
        {
            // Only the charge disappears; the area that Beside puts around it keeps its width, so
            // the clock does not move.
            IsVisible = percent is not null;
            // Show runs every frame, so the battery is touched only when its value differs.
            if (percent != battery.Percent) battery.Percent = percent;
        }

        protected override void Compose(Surround surround)
        {
            GameObject.Add(new Plate { Color = Theme.Glass, Radius = 18, IsHitTarget = false });
            battery.Raise(Transform, surround with { Flow = null });
        }
    }

    /// <summary>Between what the two see.</summary>
    private sealed class Border : Element
    {
        protected override void Compose(Surround surround)
            => GameObject.Add(new Box { Color = Theme.Night.Page, IsHitTarget = false });
    }
}
