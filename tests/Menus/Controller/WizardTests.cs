using Fletchwise.App.Navigation;
using Fletchwise.Device.Aiming;
using Fletchwise.Game;
using Fletchwise.Menus.Controller;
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
            foreach (var page in new[] { "DeviceViewInfrared", "SagittoView", "TirevoView", "ShopView", "NewUserGuider" })
                Look(game, () => ViewMgr.Instance.ShowView(page));
            foreach (var page in new[] { "ConnectGuidanceView", "GyrGuidanceView", "MagGuidanceView" })
                Look(game, () => ViewManager2.ShowView("Home/" + page));
            for (var example = 0; example < 4; example++) Look(game, () => game.Load("Controllers", example));
            Assert.Empty(game.Errors);
        }

        Assert.Equal("", string.Join('\n', misfits));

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

        Run(new GyroscopeCalibration(aim), () => game.Controller.HoldStill());
        Run(new MagnetometerCalibration(aim), () => game.Controller.Tumble());

        void Run(Calibration run, Action move)
        {
            run.Begin();
            move();
            game.Wait(() =>
            {
                run.Update();
                return run.State != CalibrationState.Running;
            }, 30);
            Assert.Equal((CalibrationState.Done, true), (run.State, run.IsGood));
        }
    }
}
