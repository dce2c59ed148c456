using ArclumeSDK.Virtual;
using Fletchwise.App.Navigation;
using Fletchwise.Device.Linking;
using Fletchwise.Engine.Maths;
using Fletchwise.Game;
using Fletchwise.Menus.Casting;
using Fletchwise.Menus.Controller;
using Fletchwise.Menus.Guide;
using Fletchwise.Menus.Home;
using Fletchwise.Ui.Views;

namespace Fletchwise.Staging;

/// <summary>
/// Has just unpacked two controllers, opens every page that is about them, and reads none: a pastime for monkeys.
/// </summary>
public sealed class Unpacker
{
    private static readonly string[]
        pages = ["DeviceViewInfrared", "SagittoView", "TirevoView"],
        steps = ["ConnectGuidanceView", "GyrGuidanceView", "MagGuidanceView"],
        guide = ["投屏建议", "连接设备", "弓箭详情", "设备-陀螺仪校准", "陀螺仪校准-完成", "地磁计校准-开始", "查看商城", "开始游戏"];

    private readonly VirtualController second;

    /// <param name="folder">null: nothing outlives the game</param>
    public Unpacker(string model, string? folder = null)
    {
        second = new VirtualController("TAVRO", "C4:64:E3:00:00:02");
        Game = new GameStage(
            new GameStart { Scene = "Home", IsStandalone = true, Mouse = new VirtualController() }, folder,
            controller: model, second: second);
        ScreenProjection.Library = static () => new Televisions();
    }

    public GameStage Game { get; }

    /// <returns>what it did</returns>
    public string DoAny(Dice dice)
    {
        var controller = dice.Whole(0, 2) == 0 ? Game.Controller : second;
        switch (dice.Whole(0, 14))
        {
            case 0: controller.PullLink(); return $"{controller.Name} is away";
            case 1 or 2: controller.RestoreLink(); return $"{controller.Name} is back";
            case 3: controller.HoldStill(); return $"{controller.Name} lies still";
            case 4: controller.Tumble(); return $"{controller.Name} is turned";
            case 5: BluetoothAim.ins?.DoConnect(); return "connect";
            case 6: BluetoothAim.ins?.DoConnect2P(); return "connect the second";
        }

        // Whoever plays has no pages.
        if (Game.SceneName != "Home")
        {
            Game.Load("Home");
            return "home";
        }

        var page = dice.Pick(pages);
        switch (dice.Whole(0, 7))
        {
            case 0 or 1: ViewMgr.Instance.ShowView(page); return page;
            case 2: ViewManager2.ShowView("Home/" + (page = dice.Pick(steps))); return page;
            case 3: DeviceCalibrateView.Create(dice.Pick(Enum.GetValues<DeviceCalibrateItem>())); return "calibrate";
            case 4: NewUserGuiderManager.ins?.ReviewNewUserGuide(); return "guide";
            case 5: NewUserGuiderManager.ins?.OnClickedDestroyed(page = dice.Pick(guide)); return "after " + page;
            default: TopBarView.ins?.GoToCast(); return "cast";
        }
    }
}
