using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Device.Pointing;

/// <summary>Lights up the control that is aimed at, and clicks it when the player shoots. Keys use it too.</summary>
public sealed class MouseConfirm : Component
{
    private const float AimedScale = 1.15f;
    private const float AimedAlpha = 0.6f;
    private const float PressedSeconds = 0.1f;

    private readonly PointerEvent pointer = new();
    private Selectable? _targetSelectable;
    private Vector3 _targetlocalScale;
    private Color _targetColor;

    public event Action<Selectable>? OnResumeTarget;

    /// <summary>null: nothing is aimed at</summary>
    public Selectable? Target => _targetSelectable.Alive();

    public void SetSelectable(Selectable control)
    {
        if (control == _targetSelectable) return;
        ResumeTarget();

        // What does nothing is no target, and neither is any longer what was one before.
        _targetSelectable = control is IPointerClick or InputField && control.IsUsable ? control : null;
        if (_targetSelectable is null) return;

        var own = control.Get<MouseButton>();
        if (control.Transition is Transition.None or Transition.SpriteSwap) own?.OnSelect();
        else if (control.Transition == Transition.ColorTint) Enlarge(control);
        Stage.Pointers.Deliver(control.GameObject, PointerAct.Enter, pointer);
        own?.OnStartEvent?.Invoke();
        Show();
    }

    /// <param name="hide">the target has to be aimed at anew</param>
    public void OnClikc_Confirm(bool hide)
    {
        if (Target is { IsUsable: true } target)
        {
            // What was written there counts, as after a click of the mouse.
            if (Stage.Pointers.Selected is InputField written && written != target) written.Blur();
            Stage.Pointers.Deliver(target.GameObject, PointerAct.Press, pointer);
            Stage.Pointers.Deliver(target.GameObject, PointerAct.Click, pointer);
            if (target is InputField field) field.Focus();
            var pressed = target.GameObject;
            Stage.Tweens.After(PressedSeconds, () => Stage.Pointers.Deliver(pressed, PointerAct.Release, pointer))
                .Unscaled().On(target);
        }

        if (hide) Hide();
    }

    public void Show()
    {
        if (!KeyBoardSelector.ins.Exists()) GameObject.IsSwitchedOn = true;
    }

    public void Hide()
    {
        ResumeTarget();
        _targetSelectable = null;
        if (!KeyBoardSelector.ins.Exists()) GameObject.IsSwitchedOn = false;
    }

    protected override void OnFrame()
    {
        if (KeyBoardSelector.ins.Exists()) return;
        if (SB_EventSystem.ins is not { simulateMouseIsAwaked: true } || Target is null) Hide();
    }

    private void ResumeTarget()
    {
        if (Target is not { } target) return;
        var own = target.Get<MouseButton>();
        if (target.Transition is Transition.None or Transition.SpriteSwap) own?.OnExit();
        else if (target.Transition == Transition.ColorTint) Restore(target);
        Stage.Pointers.Deliver(target.GameObject, PointerAct.Exit, pointer);
        own?.OnEndEvent?.Invoke();
        OnResumeTarget?.Invoke(target);
    }

    private void Enlarge(Selectable control)
    {
        // It grows about its middle, and stays where it is.
        var rect = control.Rect;
        var middle = rect.ToWorld(new Vector3(rect.Rect.Centre, 0));
        rect.Pivot = new Vector2(0.5f);
        rect.Position = middle;

        _targetlocalScale = rect.LocalScale;
        rect.LocalScale *= AimedScale;
        if (GraphicOf(control) is { } graphic)
            (_targetColor, graphic.Color) = (graphic.Color, graphic.Color.WithAlpha(AimedAlpha));
    }

    private void Restore(Selectable control)
    {
        control.Rect.LocalScale = _targetlocalScale;
        if (GraphicOf(control) is { } graphic) graphic.Color = _targetColor;
    }

    private static Graphic? GraphicOf(Selectable control) => control.Target.Alive() ?? control.Get<Graphic>();
}
