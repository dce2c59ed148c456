using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Cameras;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Models;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Device.Centring;

/// <summary>Gives the player some seconds to aim at the middle of the screen; what is aimed at then is straight ahead.</summary>
public sealed class AutoResetView : Component
{
    private const string TemplatePath = "Prefabs/Views/AutoResetView";
    private const string PathWithBackground = "Prefabs/Views/AutoResetViewOrBg";
    private const int SortOrder = 500;
    private const float SecondsToLeave = 2;

    private static readonly Slot<AutoResetView?> sole = new(static () => null);

    private readonly CountdownRing ring = new();
    private readonly Strong guideTip = new() { Wraps = false };
    private float allSeconds;
    private float prepareTime;
    private int showedPrepareTime;
    private bool bEnd;

    public event Action? action_OnDestroy;

    /// <summary>null: nobody is asked to aim at the middle</summary>
    public static AutoResetView? ins { get => sole.Value; private set => sole.Value = value; }

    /// <summary>The infrared guide wants longer than the player's own setting.</summary>
    public bool bInfraredGuider { get; private set; }

    private static float GuideSeconds
        => GlobalData.MyDeviceMode == DeviceMode.Gun ? CommonConfig.calibrationTimeGun : CommonConfig.calibrationTimeArchery;

    private static string GuideKey
    {
        get
        {
            if (AimHandler.bRuning9Axis()) return "reset-view_bow";
            if (GlobalData.MyDeviceMode != DeviceMode.Gun) return "reset-view_infrared";
            return BluetoothAim.ins?.isMainConnectToGunType() == AimDeviceType.RifleK52 ? "infrared-gun-k52" : "reset-view_gun";
        }
    }

    /// <summary>Centres the aim: in a game after a countdown, elsewhere at once.</summary>
    public static void DoIdentity()
    {
        if (SB_EventSystem.ins is { simulateMouseIsAwaked: true } || AimHandler.ins is not { } aim || aim.Centres.AskToAim())
            return;

        if (GameCards.In(Stage.Current.Scenes.Active.Name) is not null)
            Stage.Current.Templates.Make(TemplatePath);
        else aim.DoIdentity();
    }

    public static void onInfraredGuiderAutoResetView() => MakeForGuide(TemplatePath);

    public static void onInfraredGuiderAutoResetViewOrBg() => MakeForGuide(PathWithBackground);

    public static void AddTo(Stage stage)
    {
        stage.Templates.Add(TemplatePath, () => Build(hasBackground: false));
        stage.Templates.Add(PathWithBackground, () => Build(hasBackground: true));
    }

    protected override void OnCreated()
    {
        if (ins.Exists()) GameObject.Destroy();
        else ins = this;
    }

    protected override void OnStarted()
    {
        allSeconds = prepareTime = bInfraredGuider ? GuideSeconds : UserSettings.ins.calibrationTime;
        Log.Info($"弓箭重置时间：{prepareTime}");
        Show();
        AimHandler.ins?.Centres.TellAsked(this);
    }

    protected override void OnFrame()
    {
        if (bEnd) return;
        prepareTime -= Clock.UnscaledFrameSeconds;
        if (prepareTime > 0) Show();
        else End();
    }

    protected override void OnDestroyed() => action_OnDestroy.Tell();

    private static void MakeForGuide(string path)
    {
        if (Stage.Current.Templates.Make(path).Get<AutoResetView>() is { } view) view.bInfraredGuider = true;
    }

    private static GameObject Build(bool hasBackground)
    {
        var view = new AutoResetView();
        var screen = Sheets.Make(nameof(AutoResetView), new Area
        {
            Children =
            [
                view.ring,
                new Glass
                {
                    Place = Place.At(Alignment.LowerCenter, new Edges(0, 72)), Padding = new(32, 18),
                    Children = [view.guideTip],
                },
            ],
        }, Theme.Night, SortOrder);
        if (hasBackground) screen.Add(new Box { Color = Theme.Scrim });
        screen.Add(view);
        return screen;
    }

    private void Show()
    {
        ring.LeftShare = prepareTime / allSeconds;
        var seconds = (int)MathF.Ceiling(prepareTime);
        if (seconds == showedPrepareTime) return;
        showedPrepareTime = seconds;
        guideTip.Key = GuideKey;
        guideTip.Arguments = [seconds];
    }

    private void End()
    {
        bEnd = true;
        if (AimHandler.ins is { } aim && !aim.Centres.Centre())
        {
            // A camera that sees the aim has a middle of its own.
            if (AimHandler.bRuning9Axis()) aim.DoIdentity();
            else InfraredDemo.ins?.OnClick_SetAdjustPointsOffset_full();
        }

        foreach (var child in Transform.Children) child.GameObject.IsSwitchedOn = false;
        Stage.Tweens.After(SecondsToLeave, () => GameObject.Destroy()).Unscaled().On(this);
    }
}
