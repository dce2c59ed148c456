/*
 * Plays online matches between two simulated players and checks that both machines agree on
 * scores, turns, endings and rematches. A test opens a Club, seats two players in a Duel and lets
 * them meet; PlayUntil then runs both until a condition holds, with an optional function that says
 * where to aim. State is read through At, All and the indexer, because Match, Result and Beside
 * look at whatever game is current when they are called. Which machine begins is not fixed, so
 * tests first ask who shoots, listens or leaves.
 */
using System.Numerics;
using Fletchwise.App.Accounts;
using Fletchwise.App.Navigation;
using Fletchwise.App.Playing;
using Fletchwise.App.Server;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Displays;
using Fletchwise.Games.Online;
using Fletchwise.Games.Range.Modes;
using Fletchwise.Games.Range.Screens;
using Fletchwise.Games.Range.Targets;
using Fletchwise.Staging.Online;

namespace Fletchwise.Games.Tests.Online;

public sealed class TargetMatchTests
{
    /// <summary>
    /// Expected word for word, both when the other player leaves and when the line is cut.
    /// </summary>
    private const string LeftAlone = "A player has left. The match is over.";

    [Theory]
    [InlineData(DeviceMode.Archery)]
    [InlineData(DeviceMode.Gun)]
    public async Task TwoPlayersMeetAndShootToTheEnd(DeviceMode other)
    {
        await using var club = new Club();
        using var duel = new Duel(club);
        duel.SignIn();
        // Set before Meet, so that the second player enters the match with this device. The first
        // keeps his own, which the later check expects to be Archery.
        duel.At(1, () => GlobalData.MyDeviceMode = other);
        duel.Meet();

        // Whoever begins is the better shot.
        duel.PlayUntil(() => duel.All(static () => Match.round == 2), Aim);
        // Comes once both stand in round 2, so the rest of the match has to be played and agreed
        // upon after the break.
        duel.BreakSessions();
        duel.PlayUntil(() => duel.All(static () => GameMgr.ins is { gameOver: true }), Aim);
        Assert.Equal((DeviceMode.Archery, other), (duel.At(0, Mode), duel.At(1, Mode)));
        foreach (var player in (int[])[0, 1])
        {
            // Both machines must give the same list. It is ordered by player index and not by who
            // asks, so index 0, who aims closer, stands first as the winner on either side.
            Assert.Equal(new string[] { TargetMatch.Win, TargetMatch.Loss }, duel.At(player, static () => Match.Settle()));
            Assert.Equal([6, 0], duel.At(player, static () => Match.totalScores));
        }

        duel.PlayUntil(() => duel.All(static () => SocketPlayer.ins is { isGameOver: true }));
        Assert.Empty(duel.Errors);

        static DeviceMode Mode() => GlobalData.MyDeviceMode;
        // Index 0 aims 0.1 beside the centre and index 1 aims 0.5, so the winner is known
        // whichever machine gets which index.
        static Vector3? Aim() => Beside(Match.myPlayerIndex == 0 ? 0.1f : 0.5f);
    }

    [Theory]
    [InlineData(GameTypes.OnlinePK, false)]
    [InlineData(GameTypes.RabbitHuntOnlinePK, true)] // his machine runs the hunt
    public async Task WhoIsLeftAloneIsToldAtOnceAndOnlyHe(int gameType, bool hasBow)
    {
        await using var club = new Club();
        using var duel = new Duel(club);
        duel.Meet(gameType);
        duel.Play(seconds: 3);

        // Picks the leaver by his bow. With hasBow true, player 0 leaves if his bow is not banned,
        // otherwise player 1. With hasBow false the comparison turns round, and whoever has no
        // free bow leaves. A missing bow counts as not free.
        var leaver = duel.At(0, static () => ArmBow.ins is { banLogic: false }) == hasBow ? 0 : 1;
        duel.Press(leaver, "Button0");
        duel.PlayUntil(() => duel[1 - leaver].SceneName == "Home");
        Assert.Equal(LeftAlone, duel.TipAt(1 - leaver));
        // Gives a late message time to arrive: the leaver must neither be shown as waiting nor,
        // once home, get the tip meant for the other.
        duel.Play(seconds: 3);
        Assert.Null(duel[leaver].Stage.Find("Waiting"));
        duel.Press(leaver, "common_back");
        duel.PlayUntil(() => duel[leaver].SceneName == "Home");
        Assert.Null(duel.TipAt(leaver));
        Assert.Empty(duel.Errors);
    }

    [Theory]
    [InlineData(GameTypes.OnlinePK)]
    [InlineData(GameTypes.RabbitHuntOnlinePK)]
    public async Task WhoeverTellsTheEndMayBeGoneWithTheNextWord(int gameType)
    {
        await using var club = new Club();
        using var duel = new Duel(club);
        duel.Meet(gameType);
        // The first one begins, and tells how the match stands.
        var listener = duel.At(0, static () => GlobalData.playerIndexInRoom) == 1 ? 0 : 1;
        var logic = "";
        // Keeps the latest "logic" text and ignores other keys. The real message is reused below,
        // so that just its end flag differs from what the game sends.
        duel.At(listener, () => SocketPlayer.ins!.onReceivePKGameData += (key, data) => logic = key == "logic" ? data : logic);
        duel.PlayUntil(() => logic != "");

        var end = logic.Replace("\"gameEnd\":false", "\"gameEnd\":true");
        // Receives and reads within one call, so the end must be noted by this message itself,
        // with no further word from the sender.
        Assert.True(duel.At(listener, () =>
        {
            SocketPlayer.ins!.OnReceivePKGameData("logic", end);
            return SocketPlayer.ins.isGameOver;
        }));
    }

    [Fact]
    public async Task WhoAimsPastTheEdgeReadsItOnlyWhileItIsHisTurn()
    {
        await using var club = new Club();
        using var duel = new Duel(club);
        duel.Meet();
        duel.PlayUntil(() => duel.All(static () => Match.IsMyPlayerInited()));
        // Asked after both are inited, since before that nobody need be on turn and player 1 would
        // be picked by default.
        var shooter = duel.At(0, static () => Match.IsMyPlayerRunning()) ? 0 : 1;
        duel[shooter].Controller.RestoreLink();
        duel[shooter].Controller.AimAt(60, 0);
        duel.PlayUntil(() => duel[shooter].Stage.Find("OutBoundTip") is not null);
        // An aim at the centre gets the shot done and passes the turn on. The tip was on show
        // before, so its absence a second later means that it was taken away.
        duel.PlayUntil(() => duel.At(shooter, static () => !Match.IsMyPlayerRunning()), static () => Beside(0));
        duel.Play(seconds: 1);
        Assert.Null(duel[shooter].Stage.Find("OutBoundTip"));
    }

    [Fact]
    public async Task ACutLineEndsTheMatchForBoth()
    {
        await using var club = new Club();
        using var duel = new Duel(club);
        duel.Meet();
        // The aims differ by 0.3 between the players, so scores that were swapped between the
        // machines would show up in the comparison.
        duel.PlayUntil(() => duel.All(static () => Match.gameLogic.nextPlayerExcuteID == 3), static () => Beside(Match.myPlayerIndex * 0.3f));
        Assert.Equal(duel.At(0, static () => Match.currentScores), duel.At(1, static () => Match.currentScores));
        // Both see where the last arrow has hit.
        Assert.InRange(Vector3.Distance(duel.At(0, LastHit), duel.At(1, LastHit)), 0, 0.01f);

        // Whoever looks on is told why nothing moves.
        duel.Cable.Delay = static () => 5;
        // Either player may be the one looking on, so a notice on one side is enough.
        duel.PlayUntil(() => duel[0].Stage.Find("Waiting") is not null || duel[1].Stage.Find("Waiting") is not null);

        // Nobody pressed a button here, yet both must come home with the same tip as a player
        // whose opponent left.
        duel.Cable.Pull();
        duel.PlayUntil(() => duel[0].SceneName == "Home" && duel[1].SceneName == "Home");
        Assert.Equal((LeftAlone, LeftAlone), (duel.TipAt(0), duel.TipAt(1)));
        Assert.Empty(duel.Errors);

        static Vector3 LastHit() => TargetBody.ins!.LastHit!.Transform.Position;
    }

    [Fact]
    public async Task WhatMakesNoSenseIsDroppedAndTheMatchGoesOn()
    {
        await using var club = new Club();
        using var duel = new Duel(club);
        duel.Meet();
        duel.PlayUntil(() => duel.All(static () => Match.IsMyPlayerInited()));
        // The bad messages go to the watcher, who takes the other's word for what happens.
        var (shooter, watcher) = duel.At(0, static () => Match.IsMyPlayerRunning()) ? (0, 1) : (1, 0);

        // Well-formed but huge: a million empty objects with commas and brackets make 3,000,001
        // characters.
        var million = "[" + string.Join(",", Enumerable.Repeat("{}", 1_000_000)) + "]";
        // Several "logic" messages pair a bad field with nextPlayerExcuteID 99. If such a message
        // were taken over in part, the 99 would show in the check below. The others try broken
        // JSON, a negative id, a wrong number of values, NaN, and words or a huge number in place
        // of a score.
        foreach (var (key, data) in new[]
        {
            ("logic", "[]"), ("logic", """{"currentPlayerIndex":7,"nextPlayerExcuteID":99}"""),
            ("logic", """{"totalScores":[1],"nextPlayerExcuteID":99}"""),
            ("logic", """{"appearPlayerIndexes":[0,5],"nextPlayerExcuteID":99}"""),
            ("arrow", "{"), ("arrow", """[{"id":-1}]"""), ("arrow", million),
            ("bow", "0,0,0,1,2"), ("bow", "0,0,0,NaN,2,0"), ("bow", "0,0,0,1,9,0"),
            ("score", "many"), ("score", "1E9"), ("shootSpeed", "as fast as light"), ("who", "knows"),
        })
            duel.At(watcher, () => { SocketPlayer.ins!.OnReceivePKGameData(key, data); return 0; });

        // The values of a match in which nobody has shot: none of the messages may have moved the
        // turn.
        Assert.Equal((1, 0), duel.At(watcher, static () => (Match.gameLogic.nextPlayerExcuteID, Match.PlayerOnTurn)));
        // Fourteen messages under six different keys leave six lines, so a dropped message does
        // not always get a line of its own.
        Assert.Equal(6, duel[watcher].Logged.Count(line => line.Contains("makes no sense")));

        // Whoever is on turn knows best.
        duel.At(shooter, static () => { SocketPlayer.ins!.OnReceivePKGameData("bow", "0,1,0,0,3,0"); return 0; });
        duel.PlayUntil(() => duel.All(static () => Match.gameLogic.nextPlayerExcuteID > 2), static () => Beside(0));
        Assert.Empty(duel.Errors);
    }

    [Theory]
    [InlineData(1, "BtnYes")]
    [InlineData(1, "common_again")] // who is asked may ask, too
    [InlineData(0, "common_again")] // neither has heard of the other yet
    [InlineData(4, "common_again", true)]
    public async Task ARematchTakesOneShotMoreFromEach(double secondsLater, string answer, bool isInvitationLost = false)
    {
        await using var club = new Club();
        using var duel = new Duel(club);
        duel.Meet();
        duel.PlayUntil(() => duel.All(static () => Match.IsMyPlayerInited()));
        // The last arrow of a match.
        for (var player = 0; player < 2; player++)
            duel.At(player, static () =>
            {
                // Set alike on both machines, or they would disagree about the end. Index 0 has 4
                // of the 6 points that end a match and leads the round by 30 to 0, so the next
                // shot can decide it.
                Match.gameLogic.totalScores = [4, 0];
                Match.gameLogic.currentScores = [30, 0];
                Match.gameLogic.appearPlayerIndexes.Clear();
                return 0;
            });
        duel.PlayUntil(() => duel.All(static () => SocketPlayer.ins is { isGameOver: true }), static () => Beside(0));
        duel.Play(seconds: 0.5); // the result comes into sight

        var before = duel.At(0, static () => GlobalData.roomKey);
        duel.Press(0, "common_again");
        duel.Play(secondsLater);
        // Not asked when the second player answers at once, as the first one's result has had no
        // time to fade.
        if (secondsLater > 0) Assert.Equal(0, duel.At(0, static () => Result.GetBelow<CanvasGroup>()!.Alpha));
        // Done before the answer, so player 1 asks for a rematch without an invitation in sight.
        if (isInvitationLost) duel.At(1, LoseInvitation);
        duel.Press(1, answer);
        duel.PlayUntil(() => duel.All(static () => !GameMgr.ins!.gameOver && Match.IsMyPlayerInited()));
        // A new key shows that the rematch runs in a new room and is not the old match going on.
        Assert.NotEqual(before, duel.At(0, static () => GlobalData.roomKey));
        Assert.Empty(duel.Errors);
    }

    /// <summary>It never came: the line had halted.</summary>
    private static int LoseInvitation()
    {
        var notice = Stage.Current.Find<PKInviteNotice>()!;
        // Emptied first, so that nothing attached to it runs when the notice is destroyed.
        notice.eventOnAutoDestroy = null;
        notice.GameObject.Destroy();
        return 0;
    }

    /// <summary>
    /// Gives null while there is no target, since adding to a missing position yields null. The
    /// shift runs along the world's X axis.
    /// </summary>
    private static Vector3? Beside(float meters) => TargetBody.ins?.Transform.Position + new Vector3(meters, 0, 0);

    private static GameObject Result => Stage.Current.Find<PKGameSettleView>()!.GameObject;

    /// <summary>
    /// Throws when no game runs or another mode does, so tests read it only after the players have
    /// met.
    /// </summary>
    private static PKGameMode_OnlinePK Match => (PKGameMode_OnlinePK)GameMgr.ins!.gameMode!;
}
