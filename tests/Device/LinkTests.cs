/*
 * Tests how the game finds, links, questions and loses a controller. Tests of exact timing use a
 * FakeRadio, which answers when time advances, writes down what it is told and lets a test break
 * the link; the others use virtual controllers that behave like whole devices. Most FakeRadio
 * tests begin with Connecting, which holds a model and asks for a link. The times are simulated,
 * and pairs of advances such as 1.9 and 0.3 seconds enclose the moment at which something is due.
 */
using ArclumeSDK.Handshake;
using ArclumeSDK.Virtual;
using Fletchwise.App.Accounts;
using Fletchwise.App.Events;
using Fletchwise.App.Navigation;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.App.Texts;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Centring;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Models;
using Fletchwise.Engine.Maths;
using Fletchwise.Game;

namespace Fletchwise.Device.Tests;

public sealed class LinkTests
{
    /// <summary>
    /// The braces are part of the frame. The FakeRadio lists its devices from 00 upwards, so this
    /// address differs from those it shows.
    /// </summary>
    private const string OwnMac = "{AA:BB:CC:DD:EE:0F}";

    [Fact]
    public void ANewcomerAimsInTheFirstSecond()
    {
        using var game = new GameStage();
        game.Controller.AimAt(10, -5);
        game.Advance(1);
        // AimAt takes the sideways angle first, Rotation.Euler the upward one, hence the swapped
        // numbers.
        Assert.InRange(game.Find<AimHandler>().newRotation.AngleTo(Rotation.Euler(-5, 10)), 0, 0.5f);
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// The four games share a data folder, so each starts with what the one before it kept. Gun and
    /// bow alternate, so from the second on each game has to change the mode as well as the link.
    /// </summary>
    [Fact]
    public void WhateverAPlayerTakesUpIsLinked()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        foreach (var (name, mode) in (ReadOnlySpan<(string, DeviceMode)>)
        [
            ("Pistol K3", DeviceMode.Gun), ("TAVRO", DeviceMode.Archery), ("Rifle K52", DeviceMode.Gun),
            ("MELQORA Pro", DeviceMode.Archery),
        ])
        {
            using var game = new GameStage(dataFolder: folder, controller: name);
            game.Advance(1);
            Assert.Equal((BluetoothStatusEnum.ConnectSuccess, mode), (BluetoothAim.ins?.status, GlobalData.MyDeviceMode));
        }

        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// The bow is linked but its address is not known yet when the key is pressed; even so the view
    /// for centring must not open.
    /// </summary>
    [Fact]
    public void TheKeyOfANewInfraredBowAsksNobodyToAimAtTheMiddle()
    {
        var bow = new VirtualController("TAVRO Pro", "C4:64:E3:00:00:07");
        using var game = new GameStage(
            new GameStart { IsStandalone = true, ConnectsAtOnce = true },
            bluetooth: new NoisyRadio(new VirtualBluetooth(bow) { NeedsPauses = true }));
        game.Load("Game").Advance(1);
        bow.PressKey();
        game.Advance(0.1f);
        Assert.Equal((BluetoothStatusEnum.ConnectSuccess, null, null),
            (BluetoothAim.ins?.status, BluetoothAim.ins?.curMac, AutoResetView.ins));
    }

    /// <summary>
    /// Case and surrounding spaces do not matter, but a longer name is another model. TAVRO and
    /// MELQORA stand for each other, while two pistols with different numbers do not. Without a
    /// match, five scans have been made by the time Connecting returns.
    /// </summary>
    [Theory]
    [InlineData("TAVRO Pro", " tavro pro ", true)]
    [InlineData("TAVRO Pro", "TAVRO Pro 2", false)]
    [InlineData("TAVRO", "MELQORA", true)]
    [InlineData("Pistol K7", "Pistol K3", false)]
    public void TheNameHasToBeThatOfTheModel(string own, string name, bool isFound)
    {
        var radio = new FakeRadio("Headphones", name);
        using var game = Connecting(radio, own);
        Assert.Equal(isFound ? [name] : [], radio.Connections.Select(device => device.Name));
        Assert.Equal(isFound ? 1 : 5, radio.Scans);
    }

    [Fact]
    public void AControllerIsToldOneThingAfterTheOtherUntilItIsGone()
    {
        var radio = new FakeRadio("TAVRO");
        using var game = Connecting(radio);
        game.Advance(6.8f);
        Assert.Equal(["M", "I", "b", "b", "1", "w", "3", "w", "3"], radio.Told.Select(told => told.Text));
        // Seconds since the link was made, each allowed to be up to 0.05 late. The last one is due
        // at 6.6, just within the time played.
        Assert.All(radio.Told.Zip([2.3, 2.8, 3.3, 3.8, 4.3, 4.8, 5.3, 6.1, 6.6]),
            told => Assert.InRange(told.First.Seconds - told.Second, 0, 0.05));

        radio.Told.Clear();
        radio.Lose();
        // About two seconds pass before the link is back and four more on it, enough for the
        // questions up to 3.8 but not for the one at 4.3. The second loss has to drop the rest.
        game.Advance(2 + 4);
        radio.Lose();
        game.Advance(1);
        Assert.Equal(["M", "I", "b", "b"], radio.Told.Select(told => told.Text));
        Assert.False(game.Find<BluetoothAim>().Commands.isStartUp);
    }

    [Fact]
    public void SequencesWaitForEachOther()
    {
        var radio = new FakeRadio("TAVRO");
        using var game = Connecting(radio);
        var (commands, done) = (game.Find<BluetoothAim>().Commands, new List<string>());
        commands.SendCDM(new("MI", () => done.Add("MI")));
        // A sequence that cannot be done is left out, without its callback, and must not hold up
        // the next one.
        commands.SendCDM(new("V", () => done.Add("V"), CanDo: () => false));
        commands.SendCDM(new("b", () => done.Add("b")));
        var start = radio.LinkedSeconds;
        // This ends about 2.1 seconds after linking, before the start-up questions begin at 2.3,
        // so only the test's own texts are written down.
        game.Advance(1.9f);
        Assert.Equal(["M", "I", "b"], radio.Told.Select(told => told.Text));
        Assert.All(radio.Told.Zip([0.3, 0.8, 1.6]), told => Assert.InRange(told.First.Seconds - start - told.Second, 0, 0.05));
        // The b has been sent, but its sequence does not count as done yet.
        Assert.Equal(["MI"], done);
    }

    /// <summary>
    /// A link lost by itself is tried again after about two seconds. DoConnect on a standing link
    /// ends it, and then five seconds pass without another attempt.
    /// </summary>
    [Fact]
    public void ALostLinkComesBackButNotOneThatThePlayerEnded()
    {
        var radio = new FakeRadio("TAVRO");
        using var game = Connecting(radio);
        radio.Lose();
        game.Advance(1.9f);
        Assert.Single(radio.Connections);
        game.Advance(0.3f);
        Assert.Equal(2, radio.Connections.Count);

        game.Find<BluetoothAim>().DoConnect();
        game.Advance(5);
        Assert.Equal((BluetoothStatusEnum.Connect, 2), (game.Find<BluetoothAim>().status, radio.Connections.Count));
    }

    [Fact]
    public void ALongOutageEndsByItselfToo()
    {
        using var game = new GameStage();
        // The times count from the start of the game, so the link is away from 1 to 21. The aim
        // changes meanwhile and has to be right one second after the return.
        game.PlayUntil(20.9f, "1 link pull", "2 aim 10 -5");
        Assert.Equal(BluetoothStatusEnum.Connecting, game.Find<BluetoothAim>().status);
        game.PlayUntil(22, "21 link restore");
        Assert.Equal(BluetoothStatusEnum.ConnectSuccess, game.Find<BluetoothAim>().status);
        Assert.InRange(game.Find<AimHandler>().newRotation.AngleTo(Rotation.Euler(-5, 10)), 0, 0.5f);
    }

    /// <summary>
    /// A line end after the address does no harm and neither do 2000 other frames before it, but
    /// small letters are not accepted.
    /// </summary>
    [Theory]
    [InlineData(OwnMac, 0, OwnMac)]
    [InlineData(OwnMac + "\r\n", 0, OwnMac)]
    [InlineData("{aa:bb:cc:dd:ee:0f}", 0, null)]
    [InlineData(OwnMac, 2000, OwnMac)]
    public void TheAddressIsFoundAmongOtherFrames(string text, int framesBefore, string? mac)
    {
        var radio = new FakeRadio("TAVRO");
        using var game = Connecting(radio);
        for (var i = 0; i < framesBefore; i++) radio.Send(85, 10);
        radio.Send(text);
        Assert.Equal((mac, mac ?? ""), (game.Find<BluetoothAim>().curMac, LoginMgr.myUserInfo.mac));
        Assert.Equal(mac is not null, game.Find<AimHandler>().Devices.GetAimDeviceInfo(BluetoothPlayer.FIRST_PLAYER)?.bInitMac);
    }

    /// <summary>
    /// Player 7 may take a bow with another address. Player 0 is then refused that same bow, so his
    /// curMac stays empty, and gets the one with OwnMac.
    /// </summary>
    [Fact]
    public void TheNextPlayerMayHoldAnotherOneOfTheSameName()
    {
        var radio = new FakeRadio("TAVRO");
        using var game = Connecting(radio);
        radio.Send(OwnMac);
        foreach (var (player, mac, isHis) in (ReadOnlySpan<(int, string, bool)>)
            [(7, "{AA:BB:CC:DD:EE:07}", true), (0, "{AA:BB:CC:DD:EE:07}", false), (0, OwnMac, true)])
        {
            // The radio has to show the two bows under different addresses as well, 00 for the own
            // one and 01 for the other.
            radio.FirstNumber = mac == OwnMac ? 0 : 1;
            GlobalEventCenter.ins.onLogin?.Invoke();
            LoginMgr.myUserInfo = new UserInfo { id = player };
            // The login ends the link, and this outlasts the pause of about two seconds before a
            // new one.
            game.Advance(3);
            game.Find<BluetoothAim>().HomeViewConnectBLE();
            game.Advance(0.2f);
            radio.Send(mac);
            Assert.Equal(isHis ? mac : null, game.Find<BluetoothAim>().curMac);
        }
    }

    [Fact]
    public void ALinkThatHasJustEndedIsFollowedByThatOfTheNextPlayer()
    {
        using var game = Connecting(new FakeRadio("TAVRO"));
        GlobalEventCenter.ins.onLogin?.Invoke();
        game.Find<BluetoothAim>().HomeViewConnectBLE();
        // Asking right after the login does not link at once, but the wish is not lost: the link
        // follows after the pause.
        Assert.Equal(BluetoothStatusEnum.ConnectFail, game.Find<BluetoothAim>().status);
        game.Advance(2.2f);
        Assert.Equal(BluetoothStatusEnum.ConnectSuccess, game.Find<BluetoothAim>().status);
    }

    [Fact]
    public void AControllerIsAskedForItsAddressUntilItTellsIt()
    {
        var radio = new FakeRadio("TAVRO");
        using var game = Connecting(radio);
        game.Advance(10);
        // A frame that holds no address does not end the asking.
        radio.Send(85, 10);
        game.Advance(4);
        Assert.Equal(["M", "M", "M"], radio.Told.Select(told => told.Text).Where(text => text == "M"));
        radio.Send(OwnMac);
        game.Advance(4);
        Assert.Equal(3, radio.Told.Count(told => told.Text == "M"));
    }

    /// <summary>
    /// The game waits about 20 seconds for an answer, in the scan or in the connection, as 19 are
    /// too few and 20.5 enough. After a failed connection it tries again by itself; after a failed
    /// scan it shows a tip and stays unlinked.
    /// </summary>
    [Theory]
    [InlineData(true, BluetoothStatusEnum.Connect)] // a radio that can't look round needs the player's help
    [InlineData(false, BluetoothStatusEnum.ConnectSuccess)]
    public void ARadioThatNeverAnswersIsGivenUp(bool isAtScan, BluetoothStatusEnum after)
    {
        var radio = new FakeRadio("TAVRO") { IsSilent = isAtScan };
        using var game = new GameStage(bluetooth: radio);
        game.Advance(0.1f);
        game.Find<AimHandler>().Devices.Hold("TAVRO");
        game.Find<BluetoothAim>().HomeViewConnectBLE();
        while (!isAtScan && radio.Connections.Count == 0) game.Stage.Step(0.01f);
        // The FakeRadio throws away answers that fall due while it is silent, so a later success
        // has to come from a new attempt.
        radio.IsSilent = true;
        game.Advance(19);
        Assert.Equal(BluetoothStatusEnum.Connecting, game.Find<BluetoothAim>().status);

        game.Advance(1.5f);
        Assert.Equal(isAtScan ? TextAutoLanguage2.GetTextByKey("ble-please-open-ble") : null, game.TipText());
        radio.IsSilent = false;
        game.Advance(3);
        Assert.Equal(after, game.Find<BluetoothAim>().status);
    }

    [Fact]
    public void AnotherControllerOfTheSameNameDoesNotStealTheLink()
    {
        var radio = new FakeRadio("TAVRO", "TAVRO", "TAVRO");
        using var game = Connecting(radio);
        // The radio shows three bows, 00 to 02. This one tells its address, so after the loss the
        // game has to pick 01 rather than the first in the list.
        radio.Send("{AA:BB:CC:DD:EE:01}");
        radio.Lose();
        game.Advance(2.2f);
        Assert.Equal("AA:BB:CC:DD:EE:01", radio.Connections[^1].Address);

        // One that hides its address is sent away once it tells it.
        radio.Send("{AA:BB:CC:DD:EE:02}");
        Assert.Equal((BluetoothStatusEnum.ConnectFail, null),
            (game.Find<BluetoothAim>().status, game.Find<BluetoothAim>().curMac));
        game.Advance(4.2f);
        Assert.Equal(3, radio.Connections.Count);
    }

    [Fact]
    public void ABowThatTurnedOutToBeAnothersIsNotTakenForTheOwnAgain()
    {
        // The radio knows each by another address than it tells itself.
        var radio = new FakeRadio("TAVRO", "TAVRO") { FirstNumber = 1 };
        using var game = Connecting(radio);
        radio.Send(OwnMac);
        // The list now begins with a stranger at 00, and the own bow at 01 comes second. The
        // stranger is tried first, tells a foreign address and has to be passed over in the next
        // attempt.
        radio.FirstNumber = 0;
        radio.Lose();
        game.Advance(2.2f);
        radio.Send("{AA:BB:CC:DD:EE:0E}");
        game.Advance(4.2f);
        Assert.Equal(["01", "00", "01"], radio.Connections.Select(device => device.Address[^2..]));
        radio.Send(OwnMac);
        Assert.Equal(OwnMac, game.Find<BluetoothAim>().curMac);
    }

    /// <summary>
    /// The gun is accepted only where its key equals the stored DeviceKey. Otherwise the link ends
    /// and no address is kept, and in no case may the key be written to the log.
    /// </summary>
    [Theory]
    [InlineData("twelve-chars", BluetoothStatusEnum.ConnectSuccess)]
    [InlineData("other--chars", BluetoothStatusEnum.Connect)]
    [InlineData("twelve-chars", BluetoothStatusEnum.Connect, "")]
    public void OnlyAGunWithTheRightKeyIsHeard(string key, BluetoothStatusEnum status, string ownKey = "twelve-chars")
    {
        var gun = new VirtualController("Pistol") { Decryptor = new BluetoothDecryptor(key) };
        using var game = new GameStage(bluetooth: new VirtualBluetooth(gun));
        CommonConfig.EnableDecryption = true;
        game.Stage.Store.Set("DeviceKey", ownKey);
        game.Find<DevicesHolder>().SwitchDeviceByType((int)AimDeviceType.Gun);
        game.Find<BluetoothAim>().NeedDecryption = true;
        game.Advance(7);
        var link = game.Find<BluetoothAim>();
        Assert.Equal((status, status == BluetoothStatusEnum.ConnectSuccess), (link.status, link.curMac is not null));
        Assert.DoesNotContain(game.Logged, line => line.Contains("twelve-chars"));
    }

    [Fact]
    public void NobodyIsAskedForAProofOnceTheLinkIsGone()
    {
        var radio = new FakeRadio("Pistol");
        using var game = new GameStage(bluetooth: radio);
        CommonConfig.EnableDecryption = true;
        game.Stage.Store.Set("DeviceKey", "twelve-chars");
        game.Find<DevicesHolder>().SwitchDeviceByType((int)AimDeviceType.Gun);
        game.Find<BluetoothAim>().NeedDecryption = true;
        game.Find<BluetoothAim>().DoConnect();
        game.Advance(1.5f);
        radio.Lose();
        // Shorter than the pause before a new link, so a third text could only have been meant for
        // the link that is gone.
        game.Advance(1.5f);
        Assert.Equal(2, radio.Told.Count);
    }

    [Fact]
    public void ABowWaitsForARadioThatGoesOffAndOn()
    {
        var radio = new FakeRadio("TAVRO");
        using var game = Connecting(radio);
        var (link, off) = (game.Find<BluetoothAim>(), TextAutoLanguage2.GetTextByKey("ble-exception1"));
        radio.Enabled = false;
        radio.Lose();
        game.Advance(2.5f);
        Assert.Equal((BluetoothStatusEnum.Connect, off), (link.status, game.TipText()));
        PopupMgr.ins.ClearAllTip();
        // Ten minutes without Bluetooth must not bring the tip back once it has been cleared, yet
        // the link returns within half a second of the radio.
        game.Advance(600);
        Assert.Null(game.TipText());
        radio.Enabled = true;
        game.Advance(0.5f);
        Assert.Equal(BluetoothStatusEnum.ConnectSuccess, link.status);
    }

    [Fact]
    public void ABowThatFellSilentIsAskedAndThenLookedFor()
    {
        var radio = new FakeRadio("TAVRO");
        using var game = Connecting(radio);
        game.Advance(12);
        // Silence counts only after a first frame: twelve seconds without any leave the link
        // standing.
        Assert.Single(radio.Connections); // it may need a moment to wake up

        // With the address told, the M expected below cannot be the repeated question for it; it
        // has to come from five seconds of silence.
        radio.Send(OwnMac);
        radio.Told.Clear();
        game.Advance(5.1f);
        Assert.Contains("M", radio.Told.Select(told => told.Text)); // no other question is sure of an answer
        radio.Send(OwnMac);
        game.Advance(9.9f);
        Assert.Equal(BluetoothStatusEnum.ConnectSuccess, game.Find<BluetoothAim>().status);
        // Counted from the last frame, ten seconds of silence end the link, and the usual pause of
        // two seconds leads to the next attempt.
        game.Advance(0.2f);
        Assert.Equal(BluetoothStatusEnum.ConnectFail, game.Find<BluetoothAim>().status);
        game.Advance(2.2f);
        Assert.Equal(2, radio.Connections.Count);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // switched off while it looked round
    public void WithoutBluetoothThePlayerIsTold(bool wasOn)
    {
        var radio = new FakeRadio("TAVRO") { Enabled = wasOn, IsSilent = true };
        using var game = Connecting(radio);
        radio.Enabled = false;
        // In this case a scan was under way, and its end has to be noticed through the failure
        // event.
        if (wasOn) radio.Lose();
        Assert.Equal(BluetoothStatusEnum.Connect, game.Find<BluetoothAim>().status);
        // It may have gone off before he sees more than the logo.
        game.Wait(() => game.SceneName == "Home", 10);
        game.Advance(0.1f);
        Assert.Equal(TextAutoLanguage2.GetTextByKey("ble-exception1"), game.TipText());
    }

    /// <summary>
    /// Returns a game that has asked for a link to the model named own. The FakeRadio answers the
    /// scan and the connection one advance after each request, so 0.2 seconds suffice for a link if
    /// it finds the model and is not silent. The caller disposes of the game.
    /// </summary>
    private static GameStage Connecting(FakeRadio radio, string own = "TAVRO")
    {
        var game = new GameStage(bluetooth: radio);
        game.Advance(0.1f);
        game.Find<AimHandler>().Devices.Hold(own);
        game.Find<BluetoothAim>().HomeViewConnectBLE();
        game.Advance(0.2f);
        return game;
    }
}
