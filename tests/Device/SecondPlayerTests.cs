/*
 * Connects a second player beside the first over a virtual radio with two bows of the same name
 * and a gun. The constructor takes the gun off the air, stores each bow's calibration and looks up
 * the BluetoothAim that all tests drive. They call DoConnect or DoConnect2P, advance the game
 * until the link should stand, and compare addresses, status and tips. Which device belongs to
 * whom is kept in the AimHandler's Devices, and some tests write to it before connecting.
 */
using ArclumeSDK.Virtual;
using Fletchwise.App.Navigation;
using Fletchwise.App.Texts;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Models;
using Fletchwise.Engine.Maths;
using Fletchwise.Game;

namespace Fletchwise.Device.Tests;

/// <summary>Two players bring a bow each, and both call out the same name.</summary>
public sealed class SecondPlayerTests : IDisposable
{
    private readonly VirtualController[] bows = [new("TAVRO", "C4:64:E3:00:00:01"), new("TAVRO", "C4:64:E3:00:00:02")];
    private readonly VirtualController gun = new("Pistol K7", "C4:64:E3:00:00:03");
    private readonly VirtualBluetooth radio;
    private readonly GameStage game;
    private readonly BluetoothAim link;
    private readonly List<float> shots = [];

    public SecondPlayerTests()
    {
        radio = new VirtualBluetooth([.. bows, gun]);
        // Only the test about the gun restores it, so the others can find nothing but the bows.
        gun.PullLink();
        game = new GameStage(new GameStart { IsStandalone = true, Mouse = new VirtualController() }, bluetooth: radio);
        game.Stage.Scenes.Add("Quiet", () => { });
        game.Load("Quiet");
        foreach (var bow in bows) game.Stage.Store.Set(bow.CalibrationKey, bow.CalibrationRecord);
        link = game.Find<BluetoothAim>();
        PlayerAim.Second.Shot += shots.Add;
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void EachAimsAndShootsAndCentresForHimself()
    {
        link.DoConnect();
        // The first player gets a second's head start and takes the first bow, which leaves the
        // other for the second player.
        game.Advance(1);
        link.DoConnect2P();
        game.Advance(4);
        Assert.Equal((bows[0].MacText, bows[1].MacText), (link.curMac, link.arclumeHelper2P?.GetMacAddress()));

        // AimAt takes yaw before pitch and AssertAims pitch before yaw, so -6, 3 here is checked
        // as 3, -6.
        bows[0].AimAt(-6, 3);
        bows[1].AimAt(9, -4);
        bows[1].Shoot();
        game.Advance(2);
        AssertAims(0, 3, -6);
        AssertAims(1, -4, 9);
        Assert.Equal((1, 85), (shots.Count, link.get2PBattery()));

        // The key centres the bow it belongs to: the second aim goes to 0, 0 and the first stays.
        bows[1].PressKey();
        game.Advance(1);
        AssertAims(0, 3, -6);
        AssertAims(1, 0, 0);
        Assert.Equal([], game.Errors);
    }

    [Fact]
    public void HisOwnIsFoundAgainAmongOthers()
    {
        link.DoConnect2P();
        game.Advance(3);
        var own = link.arclumeHelper2P?.GetMacAddress();
        // While the link stands, the same call puts the bow away. A minute later it must neither
        // have come back by itself nor have raised a tip.
        link.DoConnect2P();
        game.Advance(60);
        Assert.Equal((BluetoothStatusEnum.Connect, null), (link.status2P, game.TipText()));

        // The first one to call out is now another.
        game.Find<AimHandler>().Devices.Own(BluetoothPlayer.SECOND_PLAYER, bows[1].MacText, AimDeviceType.TAVRO);
        link.DoConnect2P();
        game.Advance(3);
        Assert.Equal((bows[0].MacText, bows[1].MacText), (own, link.arclumeHelper2P?.GetMacAddress()));
    }

    [Fact]
    public void AGunThatNobodyChoseIsKnownAsOne()
    {
        // With both bows gone the gun is the only device left to find, and its type has to be
        // recorded although nobody named one.
        foreach (var bow in bows) bow.PullLink();
        gun.RestoreLink();
        link.DoConnect2P();
        game.Advance(4);
        var own = game.Find<AimHandler>().Devices.Find(BluetoothPlayer.SECOND_PLAYER);
        Assert.Equal((gun.MacText, (int)AimDeviceType.PistolK7), (own?.mac, own?.type));
        Assert.False(PlayerAim.Second.FollowsLight); // nobody looks for it beside a plain bow
    }

    [Fact]
    public void TheFirstPlayersIsLeftToHimBeforeHeConnectsAlsoAfterASwap()
    {
        // Both players now own the first bow, the second player by the older entry. The first
        // player's claim counts even while he is not connected, so the second has to get the other
        // bow.
        foreach (var player in new[] { BluetoothPlayer.SECOND_PLAYER, BluetoothPlayer.FIRST_PLAYER })
            game.Find<AimHandler>().Devices.Own(player, bows[0].MacText, AimDeviceType.TAVRO);
        link.DoConnect2P();
        game.Advance(4);
        Assert.Equal(bows[1].MacText, link.arclumeHelper2P?.GetMacAddress());
    }

    [Fact]
    public void ALostOneIsLookedForFiveTimesAndThenHeIsTold()
    {
        link.DoConnect2P();
        game.Advance(3);
        foreach (var bow in bows) bow.PullLink();
        // These 45 seconds are not yet enough to give up, so the bow is taken up again as soon as
        // it returns.
        game.Advance(45);
        bows[0].RestoreLink();
        game.Advance(3);
        Assert.Equal(BluetoothStatusEnum.ConnectSuccess, link.status2P);

        bows[0].PullLink();
        // The tip comes between 49 and 51 seconds after this second loss, which makes about ten
        // seconds for each of five tries. The 45 seconds from before do not count, as the link
        // stood in between.
        game.Advance(49);
        Assert.Null(game.TipText());
        game.Advance(2);
        Assert.Equal((BluetoothStatusEnum.Connect, TextAutoLanguage2.GetTextByKey("ble-dev-notfound")),
            (link.status2P, game.TipText()));
        // Clears the tip, so that the two minutes after it show whether it is raised a second
        // time.
        PopupMgr.ins.ClearAllTip();
        game.Advance(120);
        Assert.Null(game.TipText());
    }

    [Fact]
    public void WhoeverPutsHisAwayIsToldNothingAndCanTakeItUpAgain()
    {
        // Both ways to put a bow away are tried on the same game, so the second round also shows
        // that it can be connected again after the first.
        foreach (var putAway in (ReadOnlySpan<Action>)[link.DoConnect2P, link.DisconnectArclumeHelper2P])
        {
            link.DoConnect2P();
            game.Advance(4);
            Assert.Equal(BluetoothStatusEnum.ConnectSuccess, link.status2P);
            // Reset beforehand, so that putting the bow away has to prevent the reconnecting by
            // itself.
            link.bNoNeedToReconnect = false;
            putAway();
            game.Advance(60);
            Assert.Equal((BluetoothStatusEnum.Connect, null), (link.status2P, game.TipText()));
        }
    }

    [Fact]
    public void BothComeBackWithTheRadio()
    {
        link.DoConnect();
        link.DoConnect2P();
        game.Advance(4);
        Assert.Equal((bows[0].MacText, bows[1].MacText), (link.curMac, link.arclumeHelper2P?.GetMacAddress()));
        radio.Enabled = false;
        // Five minutes are far longer than the tries for a lost bow last, yet both links have to
        // return once the radio is on, without another call to connect.
        game.Advance(300);
        Assert.Equal((BluetoothStatusEnum.Connect, true), (link.status, link.status2P != BluetoothStatusEnum.ConnectSuccess));
        radio.Enabled = true;
        game.Advance(15);
        Assert.Equal((BluetoothStatusEnum.ConnectSuccess, BluetoothStatusEnum.ConnectSuccess), (link.status, link.status2P));
        Assert.Equal([], game.Errors);
    }

    /// <summary>
    /// Player 0 is the first and 1 the second. The aim may be 0.6 degrees off, and a roll counts as
    /// an error too.
    /// </summary>
    private static void AssertAims(int player, float pitch, float yaw)
        => Assert.InRange(PlayerAim.Of(player).NewTurn.AngleTo(Rotation.Euler(pitch, yaw)), 0, 0.6f);
}
