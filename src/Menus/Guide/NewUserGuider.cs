using System.Numerics;
using Fletchwise.App.Navigation;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Pointing;
using Fletchwise.Device.Virtual;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Scenes;
using Fletchwise.Menus.Controller;
using Fletchwise.Menus.Home;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Pointing;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Guide;

/// <summary>Leads a new player from control to control: all else is dark, and a balloon says what the control is for.</summary>
[Template("Prefabs/Views/Home/NewUserGuider")]
public sealed class NewUserGuider : ViewBase, MenuBackInterface
{
    private const int AboveDialogs = 60;
    private const float BalloonUnits = 480, GapUnits = 44, TailUnits = 30, MarginUnits = 32;
    private const double PatientSeconds = 10;

    private static readonly Slot<NewUserGuider?> sole = new(static () => null);

    /// <summary>Those at home and on the device page; what comes in the range follows with its game.</summary>
    private static readonly GuideStep[] steps =
    [
        new("投屏建议"), new("模块开机"),
        new("连接设备", ConnectButton.OwnName), new("弓箭详情", HomeView_BottomBarView.IconConnect),
        new("设备-陀螺仪校准", "GyrCalibrate") { IsOfSensors = true },
        new("陀螺仪校准-开始", "Begin") { IsOfSensors = true, Calibrates = true, IsSilent = true },
        new("陀螺仪校准-完成", "Next") { IsOfSensors = true, IsSilent = true },
        new("设备-地磁计校准", "MagCalibrate") { IsOfSensors = true },
        new("地磁计校准-开始", "Begin") { IsOfSensors = true, Calibrates = true, IsSilent = true },
        new("地磁计校准-完成", "Next") { IsOfSensors = true },
        new("查看设置", "IconSetUp") { IsShownOnly = true }, new("查看商城", "IconShop") { IsShownOnly = true },
        new("开始游戏", "home_all-games"),
    ];

    private readonly HollowOutMask mask = new();
    private readonly Strong words = new();
    private readonly Card balloon;
    private readonly PrimaryButton ok;
    private readonly RectTransform tail = new() { SizeDelta = new(TailUnits) };
    private readonly KeyBoardNavigation keys = new();
    private int step = -1;
    private Selectable? target; // null: the step has none, or it isn't there yet
    private double waitingSeconds;

    public NewUserGuider()
    {
        ok = new PrimaryButton { Name = "BtnOK", Key = "common_next", IsSmall = true, Clicked = GoOn };
        balloon = new Card
        {
            Name = "FrameTip", Width = BalloonUnits, Place = Place.At(Alignment.MiddleCenter),
            Padding = 28, Spacing = 20, IsHigh = true,
            Children =
            [
                words,
                new Row
                {
                    Children =
                    [
                        new QuietButton { Name = "BtnSkip", Key = "guide_skip", IsSmall = true, Clicked = Close },
                        new Space { Share = 1 }, ok,
                    ],
                },
            ],
        };
    }

    /// <summary>null: nobody is led</summary>
    public static NewUserGuider? ins { get => sole.Value; private set => sole.Value = value; }

    protected override int? SortOrder => AboveDialogs;

    private GuideStep Step => steps[step];

    /// <summary>Whether a control is needed now that would else be hidden.</summary>
    public static bool Shows(string control) => ins is { step: >= 0 } guide && guide.Step.Target == control;

    bool MenuBackInterface.OnMenuBack()
    {
        Close();
        return true;
    }

    protected override Element Build() => new Area { Children = [mask, balloon] };

    protected override void OnCreated()
    {
        ins = this;
        Need<Canvas>().OverridesOrder = true;
        GameObject.Add(keys);
        _ = new GameObject("Tail", tail)
        {
            Layer = Layers.Ui,
            With = [new Box { Color = Theme.Card, IsHitTarget = false }, new LayoutElement { IsIgnored = true }],
        };
        tail.SetParent(balloon.Transform, keepWorldPose: false);
        tail.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI / 4);
    }

    protected override void OnEnabled() => OpenPages.All.Add(this);

    protected override void OnDisabled() => OpenPages.All.Remove(this);

    protected override void OnStarted() => GoOn();

    protected override void OnDestroyed() => Let();

    protected override void OnFrame()
    {
        if (Step.Target is not { } name) return;
        if (Step.Calibrates && Stage.Find<CalibrationPanel>() is { State: CalibrationState.Done }) GoOn();
        else if (target is not { IsRunning: true }) Look(name);
    }

    protected override void OnAfterFrame()
    {
        var (hole, half) = (mask.Hole, balloon.Rect.Size / 2);
        tail.GameObject.IsSwitchedOn = hole.Width > 0;
        if (hole.Width <= 0)
        {
            balloon.Rect.AnchoredPosition = Vector2.Zero;
            return;
        }

        // On the side where there is more room.
        var side = hole.Centre.Y > 0 ? -1 : 1;
        var room = MathF.Max(0, mask.Rect.Width / 2 - MarginUnits - half.X);
        var across = Math.Clamp(hole.Centre.X, -room, room);
        balloon.Rect.AnchoredPosition = new(across, hole.Centre.Y + side * (hole.Height / 2 + GapUnits + half.Y));
        tail.AnchorMin = tail.AnchorMax = new(0.5f, side < 0 ? 1 : 0);
        var reach = half.X - TailUnits * 1.5f;
        tail.AnchoredPosition = new(Math.Clamp(hole.Centre.X - across, -reach, reach), 0);
    }

    /// <summary>A controller that was unpacked, and aims by its motion.</summary>
    private static bool HasSensors() => BluetoothStatus.IsAllConnected() && !PlayerAim.First.FollowsLight && !MouseArcher.IsPlaying;

    private void Close() => ViewMgr.Instance.DestroyView<NewUserGuider>();

    private void GoOn()
    {
        Let();
        do step++;
        while (step < steps.Length && Step.IsOfSensors && !HasSensors());
        if (step >= steps.Length)
        {
            step = steps.Length - 1;
            Close();
            return;
        }

        waitingSeconds = 0;
        if (!Step.IsSilent) words.Key = Step.Words;
        (balloon.IsVisible, mask.IsFaint) = (!Step.IsSilent, Step.IsSilent);
        ok.IsVisible = Step.Target is null || Step.IsShownOnly;
        // What comes after the sensors is at home again.
        if (Step.IsShownOnly) DeviceViewInfrared.ins?.OnClick_Back();
        if (Step.Target == ConnectButton.OwnName && BluetoothAim.ins is { } link) link.action_DoConnectInterceptor = KeepLink;
    }

    /// <summary>The button below stays as it is: it must not end the link that it is to make.</summary>
    private static bool KeepLink() => BluetoothStatus.IsAllConnected();

    private void Look(string name)
    {
        if (Stage.Find(name) is { } found && found.Get<Selectable>() is { } control)
        {
            (target, keys.Guest, mask.Target) = (control, Step.IsShownOnly ? null : control, control.Rect);
            mask.isTargetRectCanThrough = !Step.IsShownOnly;
            // Whoever plays with keys has them on it at once.
            if (keys.Guest is not null && !Stage.Input.HasPointer) KeyBoardSelector.ins?.Mark(control);
            if (!Step.IsShownOnly && !Step.Calibrates && control is Engine.Controls.Button button) button.Clicked += Press;
            return;
        }

        if (Step.Calibrates && Stage.Find<CalibrationPanel>() is { State: CalibrationState.Running }) return;
        waitingSeconds += Clock.UnscaledFrameSeconds;
        if (waitingSeconds < PatientSeconds) return;
        Log.Warning($"The guide leaves out '{Step.Key}': there is no '{name}'");
        GoOn();
    }

    private void Press()
    {
        // The first press makes the link, the next one leads on.
        if (Step.Target != ConnectButton.OwnName || BluetoothStatus.IsAllConnected()) GoOn();
    }

    /// <summary>The control belongs to its own screen again.</summary>
    private void Let()
    {
        if (target.Alive() is Engine.Controls.Button button) button.Clicked -= Press;
        if (BluetoothAim.ins is { } link && link.action_DoConnectInterceptor == KeepLink) link.action_DoConnectInterceptor = null;
        (target, keys.Guest, mask.Target) = (null, null, null);
    }
}
