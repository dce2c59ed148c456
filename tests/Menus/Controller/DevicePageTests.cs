/*
 * Tests the controller pages inside a whole game, with virtual Bluetooth and virtual controllers
 * in place of hardware. A test first prepares what the page will find, such as a device record or
 * a stored calibration, then opens it by clicking "IconConnect" and reads the texts, pictures and
 * states that follow. Nothing moves by itself: game time passes only through Advance and Wait, so
 * a check made too early sees the old state.
 */
using ArclumeSDK.Virtual;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Models;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Menus.Controller;
using Fletchwise.Menus.Tests.Home;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Menus.Tests.Controller;

public sealed class DevicePageTests
{
    /// <summary>
    /// Shown both for no controller (-1) and for a number that has no model (99).
    /// </summary>
    private const string Placeholder = "device-unknown";

    [Theory]
    [InlineData(6, "Pistol K7", "device-pistol")]
    [InlineData(4, "Pistol K3", "device-pistol-2")]
    [InlineData(-1, "No controller", Placeholder)]
    [InlineData(99, "Unknown controller", Placeholder)]
    public void ARecordShowsItsModel(int type, string name, string picture)
    {
        using var visitor = new Visitor(bluetooth: new VirtualBluetooth());
        // The record is set before the click so that the page opens with it. The cast to the enum
        // checks nothing, so 99 reaches the page as it is.
        visitor.Game.Find<AimHandler>().Devices.Own(BluetoothPlayer.FIRST_PLAYER, "{C4:64:E3:00:00:07}", (AimDeviceType)type);
        visitor.Click("IconConnect");

        // Texts of one character or none are passed over; the first longer one is the name.
        Assert.Equal(name, visitor.Game.Stage.Find("Player1/Row/Chosen")?.GetAllBelow<TextGraphic>()
            .First(text => text.Content.Length > 1).Content);
        Assert.Contains(visitor.Game.Stage.Find("Player1")!.GetAllBelow<Image>(),
            image => image.Sprite == visitor.Game.Stage.Resources.Sprite("art/" + picture));

        var place = visitor.Game.Find<DeviceView_ItemShow>();
        foreach (var status in new[] { BluetoothStatusEnum.Connect, BluetoothStatusEnum.Connecting })
        {
            // The copy differs from the held record in its status only, so model and address stay
            // as they were.
            place.Example = place.Held with { Status = status };
            visitor.Game.Advance(0.05f);
        }

        // Half a second adds a dot, and after three the text is empty again, so one round takes
        // two seconds.
        foreach (var dots in new[] { ".", "..", "...", "" })
        {
            visitor.Game.Advance(0.5f);
            Assert.Equal(dots, visitor.Game.Stage.Find("Player1")!.GetAllBelow<Strong>().First(text => text.Name == "Dots").Text);
        }
    }

    [Theory]
    [InlineData("""{"arry":[{"id":0,""")]
    [InlineData("""{"arry":null}""")]
    [InlineData("""{"arry":[null]}""")]
    public void ADamagedRecordReadsAsNone(string stored)
    {
        using var visitor = new Visitor(bluetooth: new VirtualBluetooth());
        // The game is already running, so the text is written straight to the store under the
        // user's key and the handler is then told to read it again.
        visitor.Game.Stage.Store.Set("aim-device-info-" + App.Accounts.LoginMgr.myUserInfo.id, stored);
        visitor.Game.Find<AimHandler>().Devices.OnGetAimDeviceInfos();
        visitor.Click("IconConnect");
        Assert.Equal(AimDeviceType.NONE, visitor.Game.Find<DeviceView_ItemShow>().Held.Type);
        Assert.Empty(visitor.Game.Errors);
    }

    /// <summary>One that talks all the time is left in peace.</summary>
    [Fact]
    public void OnlyAQuietControllerIsAskedForItsBattery()
    {
        using var visitor = new Visitor();
        visitor.Game.Advance(8);
        visitor.Game.Controller.BatteryPercent = 50;
        visitor.Game.Advance(12);
        // Twelve seconds after the controller fell to 50 the view still holds 85, so it wasn't
        // asked in that time.
        Assert.Equal(85, DeviceBatteryView.ins?.batteryValue);

        // The bound itself doesn't count as quiet: 5000 is not, 5001 is.
        Assert.Equal((false, true), (DeviceBatteryView.IsQuiet(5000), DeviceBatteryView.IsQuiet(5001)));
        BluetoothAim.ins?.WriteData("4");
        visitor.Game.Advance(4.9f);
        Assert.Equal(85, DeviceBatteryView.ins?.batteryValue);
        // 4.9 seconds after the write the value is still the old one; 4.9 + 5.3 = 10.2 seconds
        // after it, the new one is there.
        visitor.Game.Advance(5.3f);
        Assert.Equal(50, DeviceBatteryView.ins?.batteryValue);
    }

    /// <summary>What one player does to his bow leaves the other one's as it was.</summary>
    [Fact]
    public void ASecondPlayerJoinsAndCalibratesHisOwn()
    {
        VirtualController[] bows = [new("TAVRO", "C4:64:E3:00:00:01"), new("TAVRO", "C4:64:E3:00:00:02")];
        using var visitor = new Visitor(bluetooth: new VirtualBluetooth(bows), mouse: new VirtualController());
        var game = visitor.Game;
        // Both bows share a name and differ by address, and the records are stored before linking
        // so that both come up calibrated.
        foreach (var bow in bows) game.Stage.Store.Set(bow.CalibrationKey, bow.CalibrationRecord);
        game.Advance(2);
        visitor.Click("IconConnect");
        visitor.Click("Options/Connect_BLE_Connect");
        game.Wait(() => BluetoothAim.ins is { curMac: not null }, 20);
        game.Advance(1);

        Assert.Equal(2, game.Stage.Find("Player1")!.GetAllBelow<TextGraphic>().Count(static text => text.Content == "Redo"));
        visitor.Click("controller_second");
        visitor.Click("controller_bows");
        visitor.Click("TAVRO");
        game.Find<TickBox>().IsOn = true;
        visitor.Click("BtnConnectBLE");
        game.Wait(() => game.Stage.Find<GyrGuidanceView>() is not null, 30);
        game.Advance(1);

        var aim = game.Find<AimHandler>();
        // Noted for the first bow before the second one's run, so that its survival can be checked
        // after the cancel.
        aim.Records.SetCalibrateOkRecord(bows[0].MacText, true);
        var (before, panel) = (aim.newRotation, game.Find<CalibrationPanel>());
        Assert.True(panel.IsDone);
        Press(panel.BeginControl);
        Assert.True(panel.IsMeasuring);
        visitor.Click("common_cancel");
        game.Advance(1);

        // Done again although the run was broken off, because cancelling brings back the
        // calibration that was there before.
        Assert.True(panel.IsDone);
        Assert.True(aim.Records.HasCalibrateOkRecord(bows[0].MacText));
        Assert.True(aim.m_axisHandler.IsGyrCompleted() && aim.m_axisHandler.IsMagCompleted());
        Assert.Equal(before, aim.newRotation);
        Assert.Equal(BluetoothStatusEnum.ConnectSuccess, BluetoothAim.ins?.status);

        // Turned every way, it doesn't know yet where the screen is.
        Press(panel.NextControl);
        game.Advance(1);
        // The next page has a panel of its own. It goes into the same variable because the wait
        // below reads that variable anew at each check.
        panel = game.Find<MagGuidanceView>().GameObject.GetBelow<CalibrationPanel>()!;
        Press(panel.BeginControl);
        // The page belongs to the second player, so it is his bow that has to turn.
        bows[1].Tumble();
        game.Wait(() => panel.IsDone, 20);
        game.Advance(1.5f);
        Assert.Equal("Aim at the middle of the screen and press the button on the bow.", game.TipText());

        // A null control is passed over without an error, so it is the check after the press that
        // shows whether it did anything.
        void Press(RectTransform? control)
        {
            control?.GameObject.Need<Engine.Controls.Button>().Invoke();
            game.Advance(0.2f);
        }
    }
}
