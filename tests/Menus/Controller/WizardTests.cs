using Fletchwise.App.Navigation;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Game;
using Fletchwise.Menus.Controller;
using Fletchwise.Menus.Guide;
using Fletchwise.Menus.Tests.Home;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Tests.Controller;

public sealed class WizardTests
{
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(2560, 1080)]
    [InlineData(1280, 580)]
    public void EveryPageHasRoomForItsWords(int width, int height)
    {
        var misfits = new List<string>();
        for (var language = 0; language < 3; language++)
        {
            using var game = new GameStage(new GameStart { Scene = "Home", IsStandalone = true, Language = language });
            game.Stage.Screen.Resize(width, height);
            game.Advance(0.5f);
            foreach (var page in new[] { "DeviceViewInfrared", "SagittoView", "TirevoView", "ShopView" })
                Look(game, () => ViewMgr.Instance.ShowView(page));
            foreach (var step in new[] { "投屏建议", "模块开机", "连接设备", "弓箭详情", "地磁计校准-完成", "查看设置", "查看商城", "查看新手指导" })
                Look(game, () => NewUserGuiderManager.ins?.OnClickedDestroyed(step));
            NewUserGuiderManager.ins?.ReviewNewUserGuide();
            foreach (var page in new[] { "ConnectGuidanceView", "GyrGuidanceView", "MagGuidanceView" })
                Look(game, () => ViewManager2.ShowView("Home/" + page));
            for (var example = 0; example < 4; example++) Look(game, () => game.Load("Controllers", example));
            Assert.Empty(game.Errors);
        }

        Assert.True(misfits.Count == 0, string.Join('\n', misfits));

        void Look(GameStage game, Action show)
        {
            show();
            game.Advance(0.5f);
            misfits.AddRange(Misfits.In(game.Stage));
        }
    }

    [Fact]
    public void ANewControllerIsCalibratedByLyingStillAndByTurning()
    {
        using var visitor = new Visitor();
        var (game, aim) = (visitor.Game, visitor.Game.Find<AimHandler>());
        game.Advance(2);
        aim.ReinitAxisHandler();
        Assert.Equal((false, false), (aim.m_axisHandler.IsGyrCompleted(), aim.m_axisHandler.IsMagCompleted()));

        var link = PlayerLink.Of(BluetoothPlayer.FIRST_PLAYER)!;
        Run(link.Gyroscope, () => game.Controller.HoldStill());
        Run(link.Magnetometer, () => game.Controller.Tumble());

        void Run(ISensor sensor, Action move)
        {
            var run = new Calibration(sensor, game.Stage.Clock);
            run.Begin();
            move();
            game.Wait(() =>
            {
                run.Update(link.IsLinked);
                return run.State != CalibrationState.Running;
            }, 30);
            Assert.Equal((CalibrationState.Done, true), (run.State, run.IsGood));
        }
    }
}
