/*
 * Uses ArclumeHelper as a program would, and checks links, addresses, shots, calibrations and
 * errors. Two virtual controllers share one radio, and a spy around it records what each link is
 * told and can deafen a link or make it hear a given frame. Things move on when the stage
 * advances, so the tests choose the moment of each event. Later tests put a pairing library or a
 * polled library in place of the direct link.
 */
using System.Numerics;
using ArclumeSDK;
using ArclumeSDK.Bluetooth;
using ArclumeSDK.CMD;
using ArclumeSDK.Linking;
using ArclumeSDK.Permissions;
using ArclumeSDK.Protocol;
using ArclumeSDK.Virtual;
using ArclumeSDK.Windows;
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Sdk.Tests;

/// <summary>Programs that read controllers through the kit's door, over the same radio at the same time.</summary>
public sealed class KitTests : IDisposable
{
    private readonly VirtualController first = new("TAVRO Pro", "0A:1B:2C:3D:4E:5F");
    private readonly VirtualController second = new("TAVRO Pro", "0A:1B:2C:3D:4E:60");
    private readonly SpiedBluetooth radio;
    private readonly Stage stage = new();
    /// <summary>
    /// Whatever is logged above or below Info ends up here; tests in which nothing may go wrong
    /// expect it to be empty.
    /// </summary>
    private readonly List<LogLine> troubles = [];

    public KitTests()
    {
        stage.Log.WrittenAtOnce += line =>
        {
            if (line.Level != LogLevel.Info) troubles.Add(line);
        };
        // Both controllers are known as calibrated before anybody connects;
        // ACalibrationIsKeptForItsController deletes these records to see what follows.
        foreach (var controller in new[] { first, second })
            stage.Store.Set(controller.CalibrationKey, controller.CalibrationRecord);
        radio = new SpiedBluetooth(new VirtualBluetooth(first, second) { NeedsPauses = true });
        // Persisted, so that the radio isn't tied to a single scene.
        new GameObject("Radio") { With = [new Radio(radio)] }.Persist();
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void TwoPlayersHoldAControllerEach()
    {
        var (one, other) = (Connected("one"), Connected("other"));
        stage.Store.SetRecord("aim-device-info-one2", new AimDeviceInfo(2) { bInitMac = true, mac = first.MacText });
        other.GetDeviceInfo("one", 2); // whoever only looks something up, or clears it, changes no link
        other.ClearDeviceInfo("one", 2);
        var (oneAim, otherAim) = (Quaternion.Identity, Quaternion.Identity);
        one.OnRotationUpdate += aim => oneAim = aim;
        other.OnRotationUpdate += aim => otherAim = aim;
        stage.Advance(5);
        // Each letter is followed by its time. The commands go out one after another, about 0.3
        // seconds apart, since this radio needs pauses. Both links must show the same list, so
        // neither helper delays or disturbs the other.
        Assert.All(radio.Links, static link => Assert.Equal(
            "M 2.2 V 2.5 I 2.8 b 3.1 b 3.4 1 3.7 3 4.0 w 4.2", link.Told));

        first.AimAt(10, 0);
        second.AimAt(10, 0);
        stage.Advance(4);
        // Both hands are turned by 10 degrees, but only one is centred: its yaw becomes 0 and the
        // other's stays at 10.
        one.ResetAim();
        Assert.Equal(0, MathF.Round(Yaw(oneAim)));
        Assert.Equal(10, MathF.Round(Yaw(otherAim)));
        Assert.DoesNotContain("AccIdentity0", stage.Store.Keys); // where the game's own link keeps its centre
        Assert.Equal((first.MacText, second.MacText), (one.GetMacAddress(), other.GetMacAddress()));
        Assert.Equal(second.MacText, stage.Store.Record<AimDeviceInfo>("aim-device-info-other1")?.mac);
        Assert.Empty(troubles);
    }

    [Fact]
    public void AnAddressThatGotLostIsAskedForAgain()
    {
        var helper = Connected("one");
        stage.Advance(1);
        // The link is deaf from the first to the third second, so an answer with the address is
        // lost in that time. It can be known at the fifth second only if it was asked for again.
        radio.Links[0].IsDeaf = true;
        stage.Advance(2);
        radio.Links[0].IsDeaf = false;
        stage.Advance(2);
        Assert.Equal(first.MacText, helper.GetMacAddress());
    }

    [Fact]
    public void AShotIsToldOnceAndAnswered()
    {
        var helper = Connected("one");
        var (speeds, isDeaf) = (new List<float>(), true);
        // This listener throws at each shot until isDeaf is cleared. The one added after it must
        // hear the shots nevertheless.
        helper.OnShooting += speed =>
        {
            if (isDeaf) throw new InvalidOperationException("deaf");
        };
        helper.OnShooting += speed => speeds.Add(MathF.Round(speed, 2));
        stage.Advance(5);
        var answers = Answers();

        // Each row holds a frame, the speed that listeners are told, or null for silence, and
        // whether the controller gets an answer. The two are independent: the third frame is told
        // but not answered, the fourth is answered but not told.
        foreach (var (frame, speed, isAnswered) in new (string, float?, bool)[]
        {
            ("5B073232C6", 9.68f, true),
            ("5B073232C6", null, false), // the same shot, once more
            ("5B08323200", 9.68f, false), // it may have lost a bit on its way
            ("5B09000064", null, true), // no arrow flies without end
            ("5B0A32", null, false), // cut off
            ("5B0B6464", null, false),
            ("", null, false),
        })
        {
            speeds.Clear();
            radio.Links[0].Hear(frame);
            Assert.Equal(speed is { } one ? [one] : [], speeds);
            Assert.Equal(isAnswered ? 1 : 0, Answers() - answers);
            answers = Answers();
        }

        // Two rows tell a speed, and the throwing listener turns each into an error. The cut or
        // odd frames add no more than one warning.
        Assert.Equal([LogLevel.Error, LogLevel.Error, LogLevel.Warning], troubles.Select(static line => line.Level));
        isDeaf = false;
        speeds.Clear();
        stage.Advance(1);
        radio.Links[0].Hear("5B093232C8"); // its number came round again
        Assert.Single(speeds);

        int Answers() => radio.Links[0].Told.Count(static letter => letter == 'I');
    }

    [Fact]
    public void AForeignControllerIsLetGo()
    {
        var own = new AimDeviceInfo(1);
        // The stored address ends in 5E, and neither controller on the radio has it. The helper
        // must report the mismatch once, drop the link and leave the record as it was.
        own.setInitMac("{0A:1B:2C:3D:4E:5E}");
        stage.Store.SetRecord("aim-device-info-one1", own);
        var helper = Connected("one");
        var errors = new List<BluetoothError>();
        helper.OnBluetoothError += (error, _) => errors.Add(error);
        stage.Advance(5);

        Assert.Equal([BluetoothError.MacAddressAndDeviceMismatch], errors);
        Assert.Equal(BluetoothStatusEnum.None, helper.GetBluetoothStatus());
        Assert.Null(helper.GetMacAddress());
        Assert.Equal(own.mac, helper.GetDeviceInfo("one", 1)?.mac);
    }

    [Fact]
    public void AControllerWithoutAMagnetometerSpeaksOtherwise()
    {
        var helper = ArclumeHelper.NewInstance();
        var turns = new List<Vector3>();
        helper.OnSixAxisRotationUpdate += turns.Add;
        helper.SetSensorAxisType(SensorAxisType.SixAxisSensor);
        helper.Connect("one", 1, false);
        stage.Advance(4);
        Assert.Equal("M 2.2 B 2.5 B 2.8", radio.Links[0].Told);

        radio.Links[0].Hear(Convert.ToHexString("{\"Bat\":73}         \n"u8));
        radio.Links[0].Hear("7B" + "0001" + "00" + "0000F8000000" + "000000000000" + "0000" + "00" + "7D");
        // The same frame as before, cut after 10 of its 20 bytes. It must not count, so a single
        // turn is heard.
        radio.Links[0].Hear("7B" + "0001" + "00" + "0000F8000000");
        Assert.Equal(73, helper.GetBattery());
        Assert.Equal([Vector3.Zero], turns);
    }

    [Fact]
    public void AControllerThatIsOnlySaidToBeLinkedIsLost()
    {
        var helper = Connected("one");
        stage.Advance(6);
        radio.Links[0].IsDeaf = true;
        stage.Advance(9);
        // Nine seconds of silence are still borne, eleven are not; the status alone would go on
        // saying Connected.
        Assert.Equal(BluetoothStatusEnum.Connected, helper.GetBluetoothStatus());
        stage.Advance(2);
        Assert.Equal(BluetoothStatusEnum.None, helper.GetBluetoothStatus());
    }

    [Fact]
    public void WhoeverTriesAgainAtOnceIsLinkedWhenBluetoothIsOn()
    {
        var helper = ArclumeHelper.NewInstance();
        // Both listeners call Connect from within the error event. That must neither run in
        // circles nor make two links.
        for (var listeners = 2; listeners > 0; listeners--) helper.OnBluetoothError += (_, _) => helper.Connect("one", 1, false);
        radio.Enabled = false;
        helper.Connect("one", 1, false);
        stage.Advance(1);
        radio.Enabled = true;
        // Disconnect also withdraws the attempts that the listeners have made, so nothing is
        // linked although Bluetooth is on again.
        helper.Disconnect();
        stage.Advance(1);
        Assert.Equal(BluetoothStatusEnum.None, helper.GetBluetoothStatus());

        radio.Enabled = false;
        helper.Connect("one", 1, false);
        // Bluetooth comes back before the stage advances. The pending attempt now succeeds, and
        // there is one link for both listeners.
        radio.Enabled = true;
        stage.Advance(1);
        Assert.Equal(BluetoothStatusEnum.Connected, helper.GetBluetoothStatus());
        Assert.Single(radio.Links);
    }

    [Fact]
    public void ACalibrationIsKeptForItsController()
    {
        var helper = Connected("one");
        stage.Advance(5);
        // The helper keeps the calibration in memory while it is linked, so deleting the record
        // changes nothing yet. The finished gyroscope calibration below has to write it again.
        stage.Store.Delete(first.CalibrationKey);
        Assert.True(helper.IsMagCompleted());

        first.HoldStill();
        helper.StartGyrCalibration();
        while (!helper.IsGyrCompleted()) stage.Advance(1 / 60f);
        Assert.InRange(helper.GetGyrProgress(), 1, 1.001f);
        // Two more frames suffice to end the calibration and store its result.
        stage.Advance(1 / 30f);
        Assert.False(helper.IsGyrCalibrating());
        Assert.NotEqual("", stage.Store.Text(first.CalibrationKey));

        // It comes back, and goes on where it was.
        helper.StartGyrCalibration();
        stage.Advance(1);
        first.PullLink();
        stage.Advance(1);
        first.RestoreLink();
        helper.Connect("one", 1, false);
        stage.Advance(5);
        // Above zero, the progress from before the break was kept; far below 1, the calibration
        // that had finished earlier isn't mistaken for this one.
        Assert.InRange(helper.GetGyrProgress(), 0.04f, 0.2f);

        // Another one has to learn its own.
        stage.Store.Delete(second.CalibrationKey);
        first.PullLink();
        stage.Advance(1);
        // With the first controller's link pulled, the second one is found. Its record is gone, so
        // it must start from nothing and not inherit the first one's progress.
        helper.Connect("one", 2, true);
        stage.Advance(5);
        Assert.Equal(second.MacText, helper.GetMacAddress());
        Assert.False(helper.IsMagCompleted());
        Assert.Equal(0, helper.GetGyrProgress());
    }

    [Fact]
    public void APhonesPairingLibraryTellsOnTheGamesThread()
    {
        var libraries = new List<PairingLibrary>();
        // The list keeps the libraries that the kit asks for, so that the test can speak through
        // the first of them.
        CMDManager.Library = () =>
        {
            libraries.Add(new PairingLibrary(radio));
            return libraries[^1];
        };
        var helper = ArclumeHelper.NewInstance();
        var shots = new List<(float, Stage)>();
        helper.OnShooting += speed => shots.Add((MathF.Round(speed, 2), Stage.Current));
        Assert.True(helper.UseCompanionDeviceManager(true));
        helper.Connect("one", 1, false);
        stage.Advance(1);
        Assert.True(helper.UseCompanionDeviceManager(false)); // not while a link stands
        stage.Advance(4);
        Assert.True(helper.IsBluetoothModuleInited());

        // Two shots merged into one notification, each led by its length of five bytes, and a
        // stray byte at the end. Nothing may reach the listeners until the stage advances, which
        // puts the call on the game's thread.
        libraries[0].Notify(Convert.FromHexString("05005B073232C6" + "05005B093232C8" + "07"));
        Assert.Empty(shots);
        stage.Advance(1);
        Assert.Equal([(9.68f, stage), (9.68f, stage)], shots);
        Assert.Empty(troubles);

        // What the library says of the last link doesn't end the next one.
        helper.Disconnect();
        helper.Connect("one", 1, false);
        stage.Advance(5);
        Assert.True(helper.IsBluetoothModuleInited());

        var told = new List<string>();
        helper.Disconnect();
        helper.OnBluetoothStatusChanged += (_, status) => told.Add($"{status}");
        helper.OnCMDState += (state, _) => told.Add($"{state}");
        helper.SetFilters("Nobody");
        helper.Connect("one", 1, false);
        stage.Advance(1);
        // A search that finds nobody reports its end as a status first and as a timeout
        // afterwards.
        Assert.Equal(["Connecting", "None", "TIMEOUT"], told);

        told.Clear();
        radio.Enabled = false;
        helper.OnBluetoothError += (error, _) => told.Add($"{error}");
        helper.Connect("one", 1, false);
        // Without Bluetooth the error comes during Connect itself, with no time passing and no
        // change of status.
        Assert.Equal(["BluetoothNotEnabled"], told);
    }

    [Fact]
    public void AFrameAfterTheOtherComesOutOfAMergedOne()
    {
        var library = new PairingLibrary(radio);
        var manager = new CMDManager(stage, library, new DesktopPermissions());
        var frames = new List<string>();
        manager.OnCMDBLENotify += frame => frames.Add(Convert.ToHexString(frame));
        // A length of two bytes, the lower one first, leads each frame: 0300 takes 414243, then
        // 0100 takes 5A. A length of zero gives an empty frame. A frame shorter than its length is
        // dropped, as is a single byte left over.
        foreach (var merged in new[] { "030041424301005A", "0000", "05004142", "0200414207", "07" })
            library.Notify(Convert.FromHexString(merged));
        stage.Advance(1);
        Assert.Equal(["414243", "5A", "", "4142"], frames);
        Assert.Single(troubles);
    }

    [Fact]
    public void ACommandIsSentAsBytesOrAsLetters()
    {
        var library = new PairingLibrary(radio);
        var manager = new CMDManager(stage, library, new DesktopPermissions());
        // Text made of whole pairs of hex digits becomes bytes, whatever its case and spaces.
        // Anything else is sent letter by letter: "A0 B" lacks a digit, so it goes out as
        // 41302042, space included. Blank text sends nothing.
        foreach (var text in new[] { "A0 B1", "a0b1 ", "hello", "A0 B", " " }) manager.SendCommand(text);
        Assert.Equal(["A0B1", "A0B1", "68656C6C6F", "41302042"], library.Written);
    }

    [Fact]
    public void APolledLibraryServesSeveral()
    {
        // Static, so both helpers share this one library, and it has to keep their links apart.
        IBleApi.Library = new PolledLibrary(radio);
        var (one, other) = (Connected("one"), Connected("other"));
        stage.Advance(5);
        Assert.Equal((first.MacText, second.MacText), (one.GetMacAddress(), other.GetMacAddress()));
        Assert.True(one.StartShootingSensor());

        var shots = 0;
        one.OnShooting += _ => shots++;
        stage.Advance(1);
        first.Shoot();
        second.Shoot();
        stage.Advance(1);
        // Both controllers shoot, but the listener of the first hears only its own.
        Assert.Equal(1, shots);
        Assert.Empty(troubles);
    }

    [Theory]
    [InlineData("Nobody", false,
        "Connecting>None Unknown:选择设备 DeviceId 不存在！ ScanNotFoundTargetDevice:扫描结束后未发现目标设备")]
    [InlineData("TAVRO Pro", true, "Connecting>None Unknown:目标设备服务 service 不存在！")]
    public void APolledLibraryThatFindsNothingIsGivenUp(string name, bool isStuck, string told)
    {
        IBleApi.Library = new PolledLibrary(radio) { IsStuck = isStuck };
        var helper = ArclumeHelper.NewInstance();
        helper.SetFilters(name);
        helper.Connect("one", 1, false);
        var heard = new List<string>();
        // Attached after Connect, so the change to Connecting is already over and the list begins
        // with the way back to None.
        helper.OnBluetoothStatusChanged += (before, after) => heard.Add($"{before}>{after}");
        helper.OnBluetoothError += (error, text) => heard.Add($"{error}:{text}");
        stage.Advance(30);
        Assert.Equal(told, string.Join(' ', heard));
    }

    [Fact]
    public void WhoeverHearsThatNothingWasFoundMayLookAgainAtOnce()
    {
        var library = new PolledLibrary(radio);
        IBleApi.Library = library;
        var helper = ArclumeHelper.NewInstance();
        helper.SetFilters("Nobody");
        var retries = 2;
        helper.OnBluetoothStatusChanged += (_, status) =>
        {
            // The counter drops at each None: two calls find it above zero and connect again, the
            // third doesn't. With the first attempt this makes three searches.
            if (status == BluetoothStatusEnum.None && retries-- > 0) helper.Connect("one", 1, false);
        };
        helper.Connect("one", 1, false);
        stage.Advance(60);
        Assert.Equal((3, BluetoothStatusEnum.None), (library.Searches, helper.GetBluetoothStatus()));
    }

    private static float Yaw(Quaternion aim) => Rotation.Signed(aim.ToEuler().Y);

    /// <summary>As soon as it is ready, it tells how it is turned, and when it shoots.</summary>
    private static ArclumeHelper Connected(string user)
    {
        var helper = ArclumeHelper.NewInstance();
        // Attached before Connect so that the event can't be missed. The shooting sensor is
        // started only if starting the rotation sensor succeeded.
        helper.OnBluetoothModuleInited += () => Assert.True(helper.StartRotationSensor() && helper.StartShootingSensor());
        helper.Connect(user, 1, false);
        return helper;
    }
}
