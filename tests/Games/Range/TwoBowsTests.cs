/*
 * Lets two archers play the same match with two simulated bows and checks that what befalls one of
 * them leaves the other alone: a lost link, an aim past the edge, a centring. xUnit makes a new
 * instance of the class for each test, so each gets a fresh pair, which Dispose ends. The tests
 * act on pair.Bows, let game time pass, and read the match, the scene or the static
 * BluetoothAim.ins and PlayerAim.
 */
using System.Numerics;
using Fletchwise.App.Settings;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Centring;
using Fletchwise.Device.Linking;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Maths;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Games.Tests.Range;

public sealed class TwoBowsTests : IDisposable
{
    private readonly ArcherPair pair = new(hasBows: true);

    private GameStage Game => pair.Game;

    public void Dispose() => pair.Dispose();

    [Fact]
    public void WhoLosesHisLinkPlaysOnWithKeysUntilItIsBack()
    {
        pair.Choose(30);
        Score(0);
        Score(1);

        pair.Bows[1].PullLink();
        Game.Advance(1);
        Assert.Equal("Player 2’s controller is gone. W, A, S, D and E play on.", Game.TipText());
        // The first archer scores while the other's link is down, so the match must not stop for
        // it.
        Score(0);
        // Read before the key is tapped; the arrow lands some time later, and only a rise above
        // this value shows that E has shot.
        var before = pair.Match.scores[1];
        Game.Wait(() => pair.Match.GetArcher(1).Bow.IsCanShoot(), 10);
        pair.Tap(Key.E);
        Game.Wait(() => pair.Match.scores[1] > before, 10);

        pair.Bows[1].RestoreLink();
        Game.Wait(static () => BluetoothAim.ins!.status2P == BluetoothStatusEnum.ConnectSuccess, 20);
        Game.Advance(2);
        Score(1);

        // One that fell asleep, too: he is told that it was not found, and takes it up again.
        pair.Bows[1].PullLink();
        Game.Advance(120);
        Assert.Equal(BluetoothStatusEnum.Connect, BluetoothAim.ins!.status2P);
        pair.Bows[1].RestoreLink();
        Game.Wait(static () => BluetoothAim.ins!.status2P == BluetoothStatusEnum.ConnectSuccess, 20);
        Assert.Equal([], Game.Errors);
    }

    [Fact]
    public void WhoAimsPastTheEdgeIsToldSoOnlyWhileHeShoots()
    {
        pair.Choose(30);
        pair.Bows[0].AimAt(50, 0);
        Game.Advance(1);
        // The tip's presence is the whole test: it has to come and go with what both archers do at
        // the moment, not with the aim alone.
        Assert.NotNull(Game.Stage.Find("OutBoundTip"));
        pair.Bows[0].HoldKey(); // he looks for a button
        Game.Advance(1);
        Assert.Null(Game.Stage.Find("OutBoundTip"));
        pair.Bows[1].AimAt(50, 0); // who shoots on
        Game.Advance(1);
        Assert.NotNull(Game.Stage.Find("OutBoundTip"));
        pair.Bows[1].Shoot(); // from then on, it would be a word on the shot
        Game.Advance(0.1f);
        Assert.Null(Game.Stage.Find("OutBoundTip"));
        Game.Advance(0.4f); // he follows his arrow
        Assert.Null(Game.Stage.Find("OutBoundTip"));
        Game.Advance(5);
        Assert.NotNull(Game.Stage.Find("OutBoundTip"));
        pair.Bows[1].PullLink(); // with keys, he sees where he aims
        Game.Stage.Input.Press(Key.D);
        Game.Advance(5);
        Assert.Null(Game.Stage.Find("OutBoundTip"));
        // The first bow is still aimed at 50, yet once the match is over no tip may be left.
        pair.Bows[0].HoldKey();
        Game.Wait(() => pair.Match.gameOver, 70);
        Game.Advance(1);
        Assert.Null(Game.Stage.Find("OutBoundTip"));
    }

    [Fact]
    public void MouseAndKeysHaveNoBattery()
    {
        using var others = new ArcherPair(hasBows: false);
        foreach (var (players, batteries) in new[] { (pair, 2), (others, 0) })
        {
            // Two stages are alive at once, while PlayerAim.First and Second are reached
            // statically. Each stage is entered first, so that its own players are told.
            players.Game.Stage.Enter();
            players.Choose(30);
            PlayerAim.First.TellBattery(85);
            PlayerAim.Second.TellBattery(85);
            players.Game.Advance(0.1f);
            Assert.Equal(batteries, players.Game.Stage.FindAll<Battery>().Count);
        }
    }

    [Fact]
    public void TheRingOfOneStandsAsLongAsTheSettingsSayAndTheOtherShootsOn()
    {
        UserSettings.ins.calibrationTime = 7;
        pair.Choose(30);
        // The bow has to be off centre, or IsCentred would hold from the start and the wait would
        // measure nothing.
        pair.Bows[1].AimAt(4, -3);
        Game.Advance(1);
        var asked = pair.Match.time;
        pair.Bows[1].PressKey();
        Game.Advance(0.1f);
        Assert.NotNull(AutoResetView.Of(PlayerAim.Second));
        // The other archer's shot has to land within the 7 seconds, since the next line expects
        // the ring to be still running.
        Score(0);
        Assert.False(IsCentred());
        Game.Wait(IsCentred, 10);
        // The match clock counts down, so the earlier reading is the larger one and the difference
        // is the time the ring stood.
        Assert.Equal(7, asked - pair.Match.time, 0.2f);
        pair.Bows[0].PressKey();
        Game.Advance(0.1f);
        Assert.NotNull(AutoResetView.Of(PlayerAim.First));

        static bool IsCentred() => PlayerAim.Second.NewTurn.AngleTo(Quaternion.Identity) < 0.5f;
    }

    /// <summary>
    /// Shoot is itself the condition of the first wait, so it is tried again until it reports
    /// success. The second wait needs the score to rise, so an arrow worth nothing would not pass.
    /// </summary>
    private void Score(int player)
    {
        var before = pair.Match.scores[player];
        Game.Wait(() => pair.Shoot(player), 10);
        Game.Wait(() => pair.Match.scores[player] > before, 10);
    }
}
