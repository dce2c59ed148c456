/*
 * Checks that the simulator goes by the gun that is linked: it takes over the model that the mouse
 * plays, and drops the hints for keys once a real gun takes the mouse's place. Both tests start a
 * GameStage with virtual controllers and wait for the link before they look.
 */
using ArclumeSDK.Virtual;
using Fletchwise.App.Playing;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Models;
using Fletchwise.Engine.Canvases;
using Fletchwise.Game;
using Fletchwise.Games.Simulator;
using Fletchwise.Games.Simulator.Drills;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Games.Simulator.Screens;

namespace Fletchwise.Games.Tests.Simulator;

public sealed class GunTests
{
    [Theory]
    [InlineData("Pistol K3", AimDeviceType.Gun, FirearmDeviceType.K3)]
    [InlineData("Pistol K7", AimDeviceType.PistolK7, FirearmDeviceType.K7)]
    [InlineData("Rifle K52", AimDeviceType.RifleK52, FirearmDeviceType.K52)]
    public void TheRoomKnowsTheGunThatTheMousePlays(string controller, AimDeviceType model, FirearmDeviceType firearm)
    {
        using var game = new GameStage(controller: controller);
        // Home may appear before the link is made, so both are awaited; the mode and the room
        // depend on the model.
        game.Wait(() => game.SceneName == "Home" && BluetoothAim.ins?.isMainConnectToGunType() == model, 10);
        game.Advance(1);
        Assert.Equal(DeviceMode.Gun, GlobalData.MyDeviceMode);

        game.Load(SimulatorScene.Name);
        game.Advance(0.5f);
        Assert.Equal(firearm, Main.GetInstance().CurrentFirearmDevice);
    }

    [Fact]
    public void TheKeysOfTheMouseGoWhenARealGunIsLinked()
    {
        using var game = new GameStage(new GameStart { IsStandalone = true, Mouse = new VirtualController() },
            bluetooth: new VirtualBluetooth(new VirtualController("Pistol K7", "C4:64:E3:00:00:07")));
        game.Load(SimulatorScene.Name).Advance(0.1f);
        UIManager.GetInstance().ShowUIView(nameof(ExecuteTrainUIView));
        // No drill runs here, so the event alone tells the screen of an empty magazine, which
        // brings up the hint for the reload key.
        EventCenter.GetInstance().RunEvent(EventKey.OnBulletNumsChanged,
            new BulletNumsEventData { magazineBulletNums = 0, magazineCapacity = 15 });
        game.Advance(0.1f);
        Assert.True(IsNamed());

        BluetoothAim.ins?.ConnectAtOnce();
        // Linking takes time, and the hint may only go when the hand that aims is no longer the
        // mouse. The short advance lets the screen follow.
        game.Wait(static () => WhoAims.Now.Hand != Hand.Mouse, 20);
        game.Advance(0.1f);
        Assert.False(IsNamed());

        // Only a running text counts, so a hint that is still in the scene but switched off is
        // taken as gone.
        bool IsNamed() => game.Stage.FindAll<TextGraphic>().Exists(static text => text is { IsRunning: true, Content: "R" });
    }
}
