/*
 * Describes the guide for new players as a table of steps, with the small functions that decide
 * when a step is over. NewUserGuider shows one step at a time: it calls Target until the control
 * is there, Listen with true to hook on and with false when it closes, and Watch in each frame.
 * The functions here answer by calling GoOn, which closes the step and reports its key to
 * NewUserGuiderManager. They keep no state of their own and read the guide's HasFound, IsHidden
 * and Seconds instead.
 */
using Fletchwise.App.Playing;
using Fletchwise.App.Sound;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Centring;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Scenes;
using Fletchwise.Menus.Controller;
using Fletchwise.Menus.Home;

namespace Fletchwise.Menus.Guide;

/// <summary>The way of a new player: his bow, the ways at home, and a first arrow in the gold.</summary>
internal static class GuideSteps
{
    public const string First = "投屏建议", Connect = "连接设备", StartOfGame = "开始-限时游戏", Distance = "限时游戏-选择距离",
        Centring = "视角归位-触发", Gold = "准心高亮", End = "教程结束";

    /// <summary>
    /// An arrow shot at 4.8 seconds hides the guide while it flies, so the step outlasts the five
    /// seconds and ends after the flight; a hit ends it through GoOnAfter.
    /// </summary>
    private const double SecondsOfGold = 5;

    /// <summary>
    /// The targets are functions that run only while their step is shown, so the table may name
    /// controls whose screens don't exist yet. Keys must differ, as Of takes the first match.
    /// </summary>
    public static readonly IReadOnlyList<GuideStep> All =
    [
        new(First),
        new("模块开机") { Picture = "art/step-switch-on" },
        new(Connect)
        {
            Target = Named(ConnectButton.OwnName), IsAtHome = true, IsOptional = IsMouse, IsDone = IsLinked,
            Listen = KeepLink, Watch = SeeLink,
        },
        new("弓箭详情") { Target = Named(HomeView_BottomBarView.IconConnect), IsAtHome = true, EndsWithPress = true },
        new("设备-陀螺仪校准") { Target = Named("GyrCalibrate"), IsOfSensors = true, Listen = HearGyroscope },
        new("陀螺仪校准-开始")
        {
            Target = static () => DeviceCalibrateView.ins?.Panel?.BeginControl, IsOfSensors = true, IsSilent = true,
            Watch = SeeCalibration,
        },
        new("陀螺仪校准-完成")
        {
            Target = static () => DeviceCalibrateView.ins?.Panel?.NextControl, IsOfSensors = true, IsSilent = true,
            Listen = HearEnd,
        },
        new("设备-地磁计校准") { Target = Named("MagCalibrate"), IsOfSensors = true, Listen = HearMagnetometer },
        new("地磁计校准-开始")
        {
            Target = static () => DeviceCalibrateView.ins?.Panel?.BeginControl, IsOfSensors = true, IsSilent = true,
            Watch = SeeCalibration,
        },
        new("地磁计校准-完成")
        {
            Target = static () => DeviceCalibrateView.ins?.Panel?.NextControl, IsOfSensors = true, Listen = HearEnd,
        },
        new("查看设置") { Target = Named("IconSetUp"), IsAtHome = true, IsShownOnly = true },
        new("查看商城") { Target = Named("IconShop"), IsAtHome = true, IsShownOnly = true },
        new("查看新手指导") { Target = Named(TopBarView.IconGuider), IsAtHome = true, IsShownOnly = true },
        new("切换好友/排行榜") { Target = Named(FriendBar.SwapButton), IsAtHome = true, IsShownOnly = true },
        new("展开好友/排行榜") { Target = Named(FriendBar.DetailButton), IsAtHome = true, IsShownOnly = true },
        new("联机游戏") { Target = Named(HomeView.OnlineButtonName), IsAtHome = true, IsShownOnly = true },
        new("开始游戏") { Target = Named(HomeView.GamesButtonName), IsAtHome = true, Listen = HearStart },
        new(StartOfGame) { Target = Named(GameStartView.TimeLimitCard) },
        new(Distance) { Target = static () => Game?.EasiestDistance, Watch = SeeDistance },
        new(Centring)
        {
            Target = static () => IsMouse() ? Game?.CentringButton : null, WordsForMouse = "guide_centre-with-mouse",
            IsInGame = true, Picture = "art/step-centre", PictureForNewModule = "art/step-centre-2",
            Listen = HearKey, Watch = SeeCentring,
        },
        new(Gold) { IsInGame = true, Listen = HearHit, Watch = SeeTime },
        new(End),
    ];

    /// <summary>They are about friends and others who play.</summary>
    public static readonly IReadOnlyList<string> WithAccount = ["切换好友/排行榜", "展开好友/排行榜", "联机游戏"];

    /// <summary>null: the player is in no game, or in one that needs no guide</summary>
    public static IGuidedGame? Game => GameMgr.ins?.gameMode as IGuidedGame;

    public static GuideStep Of(string key)
        => All.FirstOrDefault(step => step.Key == key) ?? throw new ArgumentException($"The guide has no step '{key}'.");

    public static bool IsMouse() => WhoAims.Now.Hand == Hand.Mouse;

    /// <summary>
    /// Searches the stage at each call. The result is null when nothing has that name or when it
    /// can't be selected; the guide then looks again in the next frame, until its patience ends.
    /// </summary>
    private static Func<RectTransform?> Named(string control)
        => () => Stage.Current.Find(control)?.Get<Selectable>() is { } found ? found.Rect : null;

    /// <summary>
    /// Whoever aims by mouse counts as not linked, even with everything connected.
    /// </summary>
    private static bool IsLinked() => BluetoothStatus.IsAllConnected() && !IsMouse();

    /// <summary>
    /// Runs in each frame, so the words change back when the link is lost.
    /// </summary>
    private static void SeeLink(NewUserGuider guide)
        => guide.Say(IsLinked() ? "guide_linked" : "new-user-guider_tip_" + Connect);

    /// <summary>The button makes the link; pressed once more, it must not end it.</summary>
    private static void KeepLink(NewUserGuider guide, bool isOn)
    {
        if (BluetoothAim.ins is not { } link) return;
        link.action_DoConnectInterceptor = !isOn ? null : () =>
        {
            // False while something is still unconnected lets the press make the link. Otherwise
            // the press leads the guide on instead.
            if (!BluetoothStatus.IsAllConnected()) return false;
            guide.GoOn();
            return true;
        };
    }

    /// <summary>
    /// Sets the one handler rather than adding to it. GoOn closes the step, and so clears this,
    /// before the next step is reported due.
    /// </summary>
    private static void HearGyroscope(NewUserGuider guide, bool isOn)
    {
        if (DeviceViewInfrared.ins is { } page) page.action_OnClickGyr = isOn ? guide.GoOn : null;
    }

    private static void HearMagnetometer(NewUserGuider guide, bool isOn)
    {
        if (DeviceViewInfrared.ins is { } page) page.action_OnClickMag = isOn ? guide.GoOn : null;
    }

    /// <summary>Also one that was done before anybody pressed the button.</summary>
    private static void SeeCalibration(NewUserGuider guide)
    {
        // Whoever has lost his bow needs the dialog's own way out, and sees the rest without it.
        if (guide.IsHidden == IsLinked()) guide.IsHidden = !IsLinked();
        // There are two ways on: the calibration is done, or the popup has gone after its button
        // was found. Before the popup opens, HasFound is false and the guide waits.
        if (DeviceCalibrateView.ins?.Panel is { IsDone: true }) AudioMgr.ins.PlayBtn();
        else if (!guide.HasFound || DeviceCalibrateView.ins.Exists()) return;
        guide.GoOn();
    }

    /// <summary>
    /// The step's control lies in this popup, and true comes only once that control is found, so
    /// the popup is there to hook on to.
    /// </summary>
    private static void HearEnd(NewUserGuider guide, bool isOn)
    {
        if (DeviceCalibrateView.ins is { } popup) popup.action_OnDestroy = isOn ? guide.GoOn : null;
    }

    private static void HearStart(NewUserGuider guide, bool isOn)
    {
        if (HomeView.ins is { } home) home.action_OnClickStartGame = isOn ? guide.GoOn : null;
    }

    private static void SeeDistance(NewUserGuider guide)
    {
        // The easiest distance is null before the choice appears, too, so HasFound tells the two
        // apart. Outside a guided game the pattern doesn't match, and the guide stays.
        if (guide.HasFound && Game is { EasiestDistance: null }) guide.GoOn();
    }

    private static void HearKey(NewUserGuider guide, bool isOn)
    {
        // A static method is hooked on, so the same handler is taken off again when the step
        // closes.
        if (isOn) PlayerAim.First.KeyPressed += PutPointerAway;
        else PlayerAim.First.KeyPressed -= PutPointerAway;
    }

    /// <summary>Whoever has held the key has woken the pointer, and with it, a press would begin no countdown.</summary>
    private static void PutPointerAway()
    {
        // A pointer that is wanted, or not awake, is left alone.
        if (SimulateMouseController.ins is { IsWanted: false } && SB_EventSystem.ins is { simulateMouseIsAwaked: true } pointer)
            pointer.AwakenSimulateMouse();
    }

    /// <summary>The countdown has the screen to itself; when it has gone, the aim is centred.</summary>
    private static void SeeCentring(NewUserGuider guide)
    {
        // IsHidden serves as the memory: the countdown sets it, and the first frame without a
        // countdown finds it set and goes on. Before the countdown neither branch does anything.
        if (AutoResetView.ins.Exists()) guide.IsHidden = true;
        else if (guide.IsHidden) guide.GoOn();
    }

    private static void HearHit(NewUserGuider guide, bool isOn)
    {
        // Without a game there is nothing to hook on to or let go of.
        if (Game is not { } game) return;
        if (isOn) game.onHitTargetEvent += guide.GoOnAfter;
        else game.onHitTargetEvent -= guide.GoOnAfter;
    }

    /// <summary>Whoever has chosen a distance plays for points: he isn't kept for long.</summary>
    private static void SeeTime(NewUserGuider guide)
    {
        // An arrow on its way is followed to its end.
        if (GameMgr.bShowDistance && guide.Seconds > SecondsOfGold && Game is { Aim: not null } && !guide.IsHidden) guide.GoOn();
    }
}
