using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Centring;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Models;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using LuQuaternion = Lu.Geometry.Quaternion;

namespace Fletchwise.Device.Tests;

public sealed class AimTests : IDisposable
{
    private const string Saved = "正在上传九轴数据";

    private readonly GameStage game = new();
    private readonly Rig rig = new();
    private readonly AimHandler aim;

    public AimTests()
    {
        aim = game.Find<AimHandler>();
        game.Stage.Scenes.Add("Game", () => new GameObject("Rig").Add(rig));
        game.Load("Game");
        aim.m_controlObj = rig;
        game.Advance(0.5f);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheRigFollowsTheMotionOfAControllerButNotOfAGun()
    {
        game.Controller.AimAt(10, 0);
        game.Advance(2);
        Assert.InRange(rig.localRotation.AngleTo(Rotation.Euler(0, 10)), 0, 0.2f);

        GlobalData.MyDeviceMode = DeviceMode.Gun;
        game.Controller.AimAt(-10, 0);
        game.Advance(2);
        Assert.InRange(aim.newRotation.AngleTo(Rotation.Euler(0, 10)), 0, 0.2f);
    }

    [Fact]
    public void AnAimThatComesBackDoesNotPassThroughTheMiddle()
    {
        game.Controller.AimAt(12, 0);
        game.Advance(1);
        game.Controller.PullLink();
        game.Advance(1);
        game.Controller.RestoreLink();
        for (var frame = 0; frame < 240; frame++)
        {
            game.Advance(1 / 60f);
            Assert.InRange(aim.newRotation.AngleTo(Rotation.Euler(0, 12)), 0, 1);
        }

        Assert.NotNull(game.Find<BluetoothAim>().curMac);
    }

    [Fact]
    public void ARotationThatIsNoneIsToldAndDropped()
    {
        aim.SetNewRotation(Rotation.Euler(0, 5));
        aim.SetNewRotation(new LuQuaternion(float.NaN, 0, 0, 1));
        Assert.Equal(Rotation.Euler(0, 5), aim.newRotation);
        Assert.Contains("存在Nan值", Assert.Single(game.Errors));
    }

    [Fact]
    public void TheKeyOfABowCentresTheAimAfterACountdown()
    {
        game.Controller.AimAt(8, 4);
        game.Advance(1);
        game.Controller.PressKey().PressKey();
        game.Advance(4.9f);
        Assert.Single(game.Stage.FindAll<AutoResetView>());
        Assert.InRange(rig.localRotation.AngleTo(Quaternion.Identity), 5, 10);

        game.Advance(0.2f);
        Assert.InRange(rig.localRotation.AngleTo(Quaternion.Identity), 0, 0.1f);
        game.Advance(2.1f);
        Assert.Null(AutoResetView.ins);
    }

    [Fact]
    public void WhereNothingIsShotAtTheKeyCentresAtOnce()
    {
        game.Stage.Scenes.Add("Env0", static () => { });
        game.Load("Env0");
        game.Controller.AimAt(8, 4);
        game.Advance(1);
        game.Controller.PressKey();
        game.Advance(0.1f);
        Assert.InRange(aim.newRotation.AngleTo(Quaternion.Identity), 0, 0.1f);
        Assert.Null(AutoResetView.ins);
    }

    [Fact]
    public void TheKeyOfAnInfraredBowSwitchesTheCrosshair()
    {
        var presses = 0;
        aim.OnCrossBtnEvent += () => presses++;
        aim.Crosshair = rig;
        aim.Devices.SetAimDeviceType(AimDeviceType.TAVROPRO);
        aim.Devices.SetAimDeviceSelectIndex((int)BluetoothPlayer.SECOND_PLAYER);
        aim.Devices.onCreateAimDeviceInfoById(); // a page shows the second player's
        game.Controller.PressKey();
        game.Advance(0.1f);
        Assert.Equal((1, 1, null), (rig.Toggles, presses, AutoResetView.ins));
    }

    [Fact]
    public void ACalibrationIsToldAndSavedOnceAndARestoredOneNotAtAll()
    {
        Assert.DoesNotContain(Saved, game.Logged);
        Assert.Null(game.Stage.Find<Banner>());
        aim.m_axisHandler.ResetMag();
        game.Advance(0.1f);
        game.Controller.Tumble();
        var (tips, isTold) = (0, false);
        for (var i = 0; i < 120; i++)
        {
            game.Advance(0.1f);
            var wasTold = isTold;
            isTold = game.Stage.Find<Banner>() is not null;
            if (isTold && !wasTold) tips++;
        }

        Assert.Equal(1, tips);
        Assert.True(aim.m_axisHandler.IsMagCompleted());
        Assert.Single(game.Logged, Saved);
        Assert.True(aim.Records.HasCalibrateOkRecord(game.Controller.MacText));
    }

    [Theory]
    [InlineData(5, AimDeviceType.MELQORAPRO)]
    [InlineData(9, AimDeviceType.NONE)]
    public void AnotherModelIsNobodysYet(int chosen, AimDeviceType type)
    {
        game.Find<DevicesHolder>().SwitchDeviceByType(chosen);
        var own = aim.Devices.GetAimDeviceInfo(BluetoothPlayer.FIRST_PLAYER);
        Assert.Equal(((int)type, false, ""), (own?.type, own?.bInitMac, own?.mac));
    }

    [Fact]
    public void ClearingTheSecondPlayerKeepsTheFirst()
    {
        var devices = aim.Devices;
        devices.onClearAimDeviceInfosNew();
        foreach (var slot in new[] { 1, 0, 1 })
        {
            devices.SetAimDeviceSelectIndex(slot);
            devices.onCreateAimDeviceInfoById();
        }

        devices.onClear2PAimDeviceInfosNew();
        Assert.Equal(0, Assert.Single(devices.aimDeviceInfos.arry).id);
        Assert.Equal("""{"arry":[{"id":0,"type":-1,"pos":0,"bInitMac":false,"mac":""}]}""",
            game.Stage.Store.Text("aim-device-info-0"));
        Assert.Null(devices.GetAimDeviceInfo(BluetoothPlayer.SECOND_PLAYER));

        devices.Own(BluetoothPlayer.SECOND_PLAYER, game.Controller.MacText, AimDeviceType.TAVRO); // he brings the next one
        Assert.Equal(game.Controller.MacText, devices.Find(BluetoothPlayer.SECOND_PLAYER)?.mac);
    }

    private sealed class Rig : Component, IAimRig, ICrosshairSwitch
    {
        public int Toggles { get; private set; }

        public Quaternion localRotation { get => Transform.LocalRotation; set => Transform.LocalRotation = value; }

        public void ToggleCrosshair() => Toggles++;
    }
}
