using System.Numerics;
using Fletchwise.App.Events;
using Fletchwise.App.Navigation;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.Device.Aiming;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Kd;

namespace Fletchwise.Device.Pointing;

/// <summary>Lets the controller work as a mouse: while the pointer is awake it follows the aim, and a shot is a click.</summary>
public sealed class SB_EventSystem : Component
{
    // One shot, one click: the jolt neither clicks again nor moves the pointer off the button.
    private const double CoolingSeconds = 1;

    // Whoever is still shooting at the end of a game has not read yet what the next shot would choose.
    private const double SecondsToNotice = 0.8;

    // For a bow to be drawn and aimed anew, by somebody who has read first.
    private const double SecondsToRepeat = 8;

    private const float FollowShare = 0.264f;

    // A release shakes the bow before the radio tells of the shot.
    private const double SecondsOfRelease = 0.1;

    private const string KeyTold = "TimesToldOfBowKey";
    private const int TimesToTell = 3;

    private static readonly Slot<SB_EventSystem?> sole = new(static () => null);

    private readonly WakingPlace waking = new();
    private readonly Queue<(double Seconds, Quaternion Aim, Vector2 Point)> lately = new(); // as long as a release takes
    private Quaternion nowAxisQuat = Quaternion.Identity;
    private Quaternion newAxisQuat = Quaternion.Identity;
    private Vector2 lightPoint;
    private double _lastClickMouseTime = -100;
    private double wokenSeconds;

    /// <summary>null: no game runs</summary>
    public static SB_EventSystem? ins { get => sole.Value; private set => sole.Value = value; }

    public required SimulateMouse simulateMouse { get; init; }
    public required MouseConfirm mouseConfirm { get; init; }

    public bool simulateMouseIsAwaked => WhoAims.Now.IsPointerAwake;

    /// <summary>0 right after a shot, 1 when the next one clicks.</summary>
    public float CooledShare => (float)Math.Min(1, (Clock.RealSeconds - _lastClickMouseTime) / CoolingSeconds);

    /// <summary>What the next shot clicks; null: nothing</summary>
    public Selectable? Hovered { get; private set; }

    /// <summary>Whoever has nothing but a bow gets at the buttons of a game by its key alone.</summary>
    private bool NeedsKey
        => WhoAims.Now is { Hand: Hand.Own, IsByLight: false } && GameCards.In(Stage.Scenes.Active.Name) is not null;

    private Vector2 Screen => new(Stage.Screen.Width, Stage.Screen.Height);

    /// <summary>The player wakes the pointer, or sends it to sleep.</summary>
    public void AwakenSimulateMouse()
    {
        if (NeedsKey) Stage.Store.Set(KeyTold, TimesToTell); // he knows
        SimulateMouseController.ins?.Ask(!simulateMouseIsAwaked);
        ShowOrHide();
    }

    /// <summary>Puts the pointer on what leads on, until the player aims elsewhere.</summary>
    public void LeadOn()
    {
        if (!simulateMouseIsAwaked) return;
        waking.Wake();
        lately.Clear(); // where it was before is no longer meant
    }

    public void MoveSimulateMouse(Quaternion attitude)
    {
        if (!IsClickMouseCooling()) newAxisQuat = attitude;
    }

    /// <param name="point">in pixels from the lower left corner</param>
    public void MoveSimulateMouseByInfrared(Vector2 point)
    {
        lightPoint = point;
        // A light hits what it points at, from the first moment on.
        if (simulateMouseIsAwaked && !IsClickMouseCooling()) simulateMouse.SetMousePointerPosition(point);
    }

    public void ClickMouse()
    {
        // Also a shot that comes too early starts the time anew.
        var isTooEarly = IsClickMouseCooling() || Clock.RealSeconds - wokenSeconds < SecondsToNotice;
        RecordClickMouseTime();
        if (isTooEarly) return;

        if (AimHandler.bRuning9Axis() && lately.TryPeek(out var before))
        {
            nowAxisQuat = newAxisQuat = before.Aim;
            simulateMouse.SetMousePointerPosition(before.Point);
        }

        ClickAt(simulateMouse.mousePointer.Position.XY());
    }

    /// <summary>Also for a game whose crosshair is on one of its buttons, though no pointer is awake.</summary>
    /// <param name="point">in pixels from the lower left corner</param>
    public void ClickAt(Vector2 point)
    {
        if (KeyBoardSelector.ins?.ControlAt(point) is not { } aimedAt) return;
        mouseConfirm.SetSelectable(aimedAt);
        mouseConfirm.OnClikc_Confirm(true);
        Log.Info($"射击触发按钮：{Clock.RealSeconds}");
    }

    /// <summary>
    /// Whoever aims by light has no pointer in a game, and no key that wakes it: he shoots twice at the arrow back. The first
    /// shot marks it for a while, and flies as any other.
    /// </summary>
    /// <returns>whether the arrow back has taken the shot</returns>
    public bool GoBackByLight()
    {
        var back = WhoAims.Now is { IsByLight: true, IsMouseInHand: false }
            && KeyBoardSelector.ins?.ControlAt(lightPoint) is { } aimedAt
            && aimedAt.Get<ToolButton>() is { LeadsBack: true } ? aimedAt : null;
        if (back is null)
        {
            Forget();
            return false;
        }

        // Whoever fires fast, at what flies behind it, doesn't mean it.
        var isMeant = back == Hovered && !IsClickMouseCooling();
        Hovered = back;
        RecordClickMouseTime();
        mouseConfirm.SetSelectable(back);
        if (isMeant) mouseConfirm.OnClikc_Confirm(true);
        return isMeant;
    }

    public bool IsClickMouseCooling() => Clock.RealSeconds - _lastClickMouseTime < CoolingSeconds;

    public void RecordClickMouseTime() => _lastClickMouseTime = Clock.RealSeconds;

    protected override void OnCreated()
    {
        if (ins.Exists())
        {
            GameObject.Destroy();
            return;
        }

        ins = this;
        GameObject.Persist();
        if (AimHandler.ins is { } aim) aim.RotationChanged += MoveSimulateMouse;
        GameObject.Add(new KeyBoardSelector(mouseConfirm));
    }

    protected override void OnFrame()
    {
        ShowOrHide();
        if (!simulateMouseIsAwaked)
        {
            // The next shot there is meant for what flies behind it.
            if (Hovered is not null && Clock.RealSeconds - _lastClickMouseTime > SecondsToRepeat) Forget();
            return;
        }

        var isBlind = AimHandler.ins is { IsBlind: true };
        if (isBlind || AimHandler.bRuning9Axis())
        {
            nowAxisQuat = Rotation.Nlerp(nowAxisQuat, newAxisQuat, FollowShare);
            var point = waking.For(AimedPoint.On(Screen, nowAxisQuat), isBlind);
            simulateMouse.SetMousePointerPosition(point);
            lately.Enqueue((Clock.RealSeconds, nowAxisQuat, point));
            while (Clock.RealSeconds - lately.Peek().Seconds > SecondsOfRelease) lately.Dequeue();
        }

        Hover(simulateMouse.GetCurrentSelectable());
    }

    protected override void OnDestroyed()
    {
        if (ins != this) return;
        ins = null;
        if (AimHandler.ins is { } aim) aim.RotationChanged -= MoveSimulateMouse;
    }

    private void ShowOrHide()
    {
        var isAwake = simulateMouseIsAwaked;
        if (simulateMouse.GameObject.IsSwitchedOn == isAwake) return;
        simulateMouse.GameObject.IsSwitchedOn = isAwake;
        // One pointer at a time: a mouse at rest would mark a second button.
        if (isAwake)
        {
            Stage.Input.PutDownMouse();
            (nowAxisQuat, wokenSeconds) = (newAxisQuat, Clock.RealSeconds);
            LeadOn();
        }
        else
        {
            Forget();
            TellOfKey();
        }

        GlobalEventCenter.ins.onSimulateMouseAwakeChanged.Tell(isAwake);
    }

    /// <summary>From now on each shot is an arrow.</summary>
    private void TellOfKey()
    {
        var told = Stage.Store.Whole(KeyTold);
        if (told >= TimesToTell || !NeedsKey) return;
        Stage.Store.Set(KeyTold, told + 1);
        PopupMgr.ins.ShowTipNext(Words.Of("tip_key-wakes-pointer"));
    }

    /// <summary>The control under the pointer lights up, again also when the next shot may click it.</summary>
    private void Hover(Selectable? control)
    {
        if (control is null) Forget();
        else if (control != Hovered || (mouseConfirm.Target is null && !IsClickMouseCooling()))
            mouseConfirm.SetSelectable(control);
        Hovered = control;
    }

    private void Forget()
    {
        if (Hovered is not null && mouseConfirm.Target == Hovered) mouseConfirm.Hide();
        Hovered = null;
    }
}
