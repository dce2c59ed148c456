/*
 * Shows a running match above the lawn: a panel for each of two players, the sets between them,
 * and the clock. Build lays out elements that exist since construction, OnStarted finds the match,
 * and OnFrame reads its state anew each frame. Only a timeout comes as an event. While
 * PKGameReadyView calls a player, the clock stands at the full time and the watch frame gets no
 * player.
 */
using Fletchwise.App.Playing;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Displays;
using Fletchwise.Games.Range.Modes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Range.Screens;

/// <summary>The state of a match: whose turn it is and for how long, the rings of this set, and the sets that were won.</summary>
[Template(TargetMatch.GameView)]
public sealed class PKGameView : ViewBase
{
    private const float TimeoutSeconds = 1;

    private static readonly Slot<PKGameView?> sole = new(static () => null);

    private readonly PlayerPanel[] players = [Panel(0), Panel(1)];
    private readonly Caption set = new() { Name = "Round", Tone = Tone.Soft, Align = Alignment.MiddleCenter, Wraps = false };
    private readonly Title points = new() { Name = "TotalScore", Align = Alignment.MiddleCenter, Wraps = false };
    private readonly ClockFace time = new(Lettering.Heading) { Name = "Time", Width = 150, Height = 48, Radius = 24 };
    private readonly PassingTip timeout = new()
    {
        Name = "TimeoutText", Words = static () => TextAutoLanguage2.GetTextByKey("pk_timeout"), Seconds = TimeoutSeconds,
        Place = Place.At(Alignment.MiddleCenter),
    };

    private readonly WatchFrame watch = new();
    private TargetMatch? mode; // null: it has not started yet
    /// <summary>
    /// What the texts of set and points were last written from. It starts as all zeros, so they are
    /// first written when the state differs from that, as with round 1 at 0 : 0.
    /// </summary>
    private (int Round, int First, int Second) shown;

    /// <summary>null: no match stands</summary>
    public static PKGameView? ins { get => sole.Value; private set => sole.Value = value; }

    protected override Theme Theme => Theme.Night;

    protected override int? SortOrder => ViewOrder.Display;

    protected override Element Build() => new Area
    {
        Children =
        [
            watch,
            new Column
            {
                Name = "Board", Spacing = 8, Align = Alignment.UpperCenter,
                Place = Place.At(Alignment.UpperCenter, new Edges(0, 0, 0, 24)),
                Children =
                [
                    new Row
                    {
                        Name = "Players", Spacing = 12,
                        Children =
                        [
                            players[0],
                            new Glass
                            {
                                Name = "Sets", Width = 150, Height = 96,
                                Children = [new Column { Spacing = 0, Share = 1, Children = [set, points] }],
                            },
                            players[1],
                        ],
                    },
                    time,
                ],
            },
            timeout,
        ],
    };

    protected override void OnCreated()
    {
        ins = this;
        GameDisplays.Add(this);
    }

    protected override void OnStarted()
    {
        // Stays null if another kind of game is played; then OnFrame leaves at once and the view
        // keeps its first look.
        mode = GameMgr.ins?.gameMode as TargetMatch;
        if (mode is not null) mode.ShotTimedOut += timeout.Show;
    }

    protected override void OnFrame()
    {
        if (mode is null) return;
        // The call is a view of its own, and its mere presence tells that the shot hasn't begun.
        var isCalled = PKGameReadyView.ins is not null;
        watch.Show(isCalled ? null : mode.PlayerOnTurn);
        // Whoever is called has all the time for the next shot.
        var left = isCalled ? TargetMatch.singleShootReadyMaxTime : mode.singleShootReadyTime;
        time.Show(left);
        // A share from 1 down to 0 for the meter: half of the time left gives 0.5. During a call
        // it is 1.
        var share = left / TargetMatch.singleShootReadyMaxTime;
        // The player who isn't on turn gets null, not 0: null dims the panel, while 0 would show a
        // bright one with an empty meter. Both score lists need an entry for each panel.
        for (var i = 0; i < players.Length; i++)
            players[i].Show(mode.currentScores[i], i == mode.PlayerOnTurn ? share : null);

        var state = (mode.round, mode.totalScores[0], mode.totalScores[1]);
        // Texts are looked up and put together only when the set or the points have changed, not
        // in every frame. The rings aren't part of this state; the panels compare those
        // themselves.
        if (state == shown) return;
        shown = state;
        set.Text = TextAutoLanguage.GetText(PKGameReadyView.SetText, mode.round);
        points.Text = $"{mode.totalScores[0]} : {mode.totalScores[1]}";
    }

    private static PlayerPanel Panel(int player) => new(player) { Width = 330, Height = 96 };
}
