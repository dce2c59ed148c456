using Fletchwise.App.Playing;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Models;
using Fletchwise.Games.Simulator;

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
        game.Wait(() => game.SceneName == "Home" && BluetoothAim.ins?.isMainConnectToGunType() == model, 10);
        game.Advance(1);
        Assert.Equal(DeviceMode.Gun, GlobalData.MyDeviceMode);

        game.Load(SimulatorScene.Name);
        game.Advance(0.5f);
        Assert.Equal(firearm, Main.GetInstance().CurrentFirearmDevice);
    }
}
