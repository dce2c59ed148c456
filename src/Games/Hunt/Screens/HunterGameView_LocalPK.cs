/*
 * Shows a match between two hunters, with a panel for each and a clock between them. OnStarted
 * fetches the match, and from then on OnFrame reads turn, time and scores from it and hands them
 * to the panels, the clock and the watch frame. It keeps no copy of the scores itself; only the
 * mark of a dead hunter lasts from frame to frame, inside his panel.
 */
using Fletchwise.App.Playing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Games.Displays;
using Fletchwise.Games.Hunt.Modes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Hunt.Screens;

/// <summary>Two hunters who take turns: what each has hit, whose turn it is, and how long for.</summary>
[Template(ChallengeGameMode.Views + nameof(HunterGameView_LocalPK))]
public sealed class HunterGameView_LocalPK : ViewBase
{
    /// <summary>
    /// The position is the player's number, and the same number indexes hitScores and
    /// playerDieList.
    /// </summary>
    private readonly HunterPanel[] players = [Panel(0), Panel(1)];
    private readonly ClockFace time = new(Lettering.Heading) { Name = "Time", Width = 150, Height = 56, Radius = 28 };
    private readonly WatchFrame watch = new();
    private ChallengeGameModeLocalPK? match; // null: it has not started yet

    protected override Theme Theme => Theme.Night;

    protected override int? SortOrder => ViewOrder.Display;

    /// <summary>Whoever is dead stays so.</summary>
    public void ShowPlayerDie(bool[] playerDieList)
    {
        // Needs an entry for each panel. A false entry changes nothing, as ShowDead can only
        // switch the mark on, so calling this again and again does no harm.
        for (var player = 0; player < players.Length; player++)
            if (playerDieList[player])
                players[player].ShowDead();
    }

    protected override Element Build() => new Area
    {
        Children =
        [
            watch,
            new Row
            {
                Name = "ScoreBox", Spacing = 12, Place = Place.At(Alignment.UpperCenter, new Edges(0, 0, 0, 24)),
                Children = [players[0], time, players[1]],
            },
        ],
    };

    protected override void OnCreated() => GameDisplays.Add(this);

    /// <summary>
    /// In any other mode the cast gives null and OnFrame does nothing.
    /// </summary>
    protected override void OnStarted() => match = GameMgr.ins?.gameMode as ChallengeGameModeLocalPK;

    protected override void OnFrame()
    {
        if (match is null) return;
        var isOver = GameMgr.ins is { gameOver: true };
        var (left, full) = match.GetSingleShootReadyTime();
        // The frame gets no player once the match is over, nor while the next hunter is still
        // being called.
        watch.Show(isOver || PKGameReadyView_Challenge.ins is not null ? null : match.GetCurrentPlayIndex());
        time.IsVisible = !isOver;
        time.Show(left);
        for (var player = 0; player < players.Length; player++)
        {
            // After the end nobody is on turn, so both panels get null, which dims them and
            // empties their bars.
            var isOnTurn = !isOver && player == match.GetCurrentPlayIndex();
            players[player].Show(match.getHunterGamePlayerScoreCounter().hitScores[player], isOnTurn ? left / full : null);
        }

        if (match is WolfHuntGameMode_LocalPK wolves) ShowPlayerDie(wolves.playerDieList);
    }

    private static HunterPanel Panel(int player) => new(player) { Name = $"Item{player}", Width = 320, Height = 96 };
}
