using System.Numerics;
using Fletchwise.App.Events;
using Fletchwise.Device.Aiming;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Controls;
using Kd;

namespace Fletchwise.Device.Pointing;

/// <summary>Lets the controller work as a mouse: while the pointer is awake it follows the aim, and a shot is a click.</summary>
public sealed class SB_EventSystem : Component
{
    // One shot, one click: the jolt neither clicks again nor moves the pointer off the button.
    private const double CoolingSeconds = 1;

    // Whoever is still shooting at the end of a game has not read yet what the next shot would choose.
    private const double SecondsToNotice = 0.8;

    // Enough to read what the first shot at the arrow back has marked, and to draw and aim again.
    private const double SecondsToRepeat = 8;

    private static readonly Slot<SB_EventSystem?> sole = new(static () => null);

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

    private MotionPointer ByMotion => field ??= new(Clock);

    private BowKeyTip KeyTip => field ??= new(Stage);

    /// <summary>The player wakes the pointer, or sends it to sleep.</summary>
    public void AwakenSimulateMouse()
    {
        KeyTip.Learn();
        SimulateMouseController.ins?.Ask(!simulateMouseIsAwaked);
        ShowOrHide();
    }

    /// <summary>Puts the pointer on what leads on, until the player aims elsewhere.</summary>
    public void LeadOn()
    {
        if (simulateMouseIsAwaked) ByMotion.LeadOn();
    }

    public void MoveSimulateMouse(Quaternion attitude)
    {
        if (!IsClickMouseCooling()) ByMotion.TurnTo(attitude);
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

        if (AimHandler.bRuning9Axis() && ByMotion.TakeBackRelease() is { } before) simulateMouse.SetMousePointerPosition(before);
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
            // Whoever shoots there so much later means what flies behind the arrow back.
            if (Hovered is not null && Clock.RealSeconds - _lastClickMouseTime > SecondsToRepeat) Forget();
            return;
        }

        var isBlind = AimHandler.ins is { IsBlind: true };
        if (isBlind || AimHandler.bRuning9Axis())
            simulateMouse.SetMousePointerPosition(ByMotion.Follow(new(Stage.Screen.Width, Stage.Screen.Height), isBlind));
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
            wokenSeconds = Clock.RealSeconds;
            ByMotion.Wake();
        }
        else
        {
            Forget();
            KeyTip.Tell();
        }

        GlobalEventCenter.ins.onSimulateMouseAwakeChanged.Tell(isAwake);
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
