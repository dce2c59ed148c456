using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Device.Pointing;

/// <summary>
/// Lets arrow keys and Return work the buttons of <see cref="KeyBoardNavigation"/>, with the target of the aimed pointer.
/// </summary>
public sealed class KeyBoardSelector(MouseConfirm confirm) : Component
{
    private const double SecondsBetweenLooks = 0.2;

    private readonly List<CanvasHit> hits = [];
    private Vector2 lastPointer;
    private bool doing;
    private double _lastAutoSetFirstBtnTime;

    /// <summary>null: this build has no keys for buttons</summary>
    public static KeyBoardSelector? ins { get; private set; }

    // Whoever aims may leave the groups; keys alone can't.
    private bool IsSelectionGood => confirm.Target is { } target && IsBtnCanReach(target)
        && (SB_EventSystem.ins is { simulateMouseIsAwaked: true } || IsInGroup(target));

    private static bool HasMouse => SimulateMouseController.ins is { IsMouseInHand: true };

    public void HandleInput(int delta)
    {
        doing = true;
        var next = confirm.Target is Button button && IsSelectionGood && IsInGroup(button)
            ? KeyBoardNavigation.Next(button, delta, first: false)
            : FirstSelectable() is { } any ? KeyBoardNavigation.Next(any, delta, first: true) : null;
        if (next is not null) confirm.SetSelectable(next);
    }

    public void Enter() => confirm.OnClikc_Confirm(false);

    public void Quit()
    {
        doing = false;
        confirm.Hide();
    }

    /// <summary>It can be used, and nothing covers its middle.</summary>
    public bool IsBtnCanReach(Selectable control)
    {
        if (!control.IsUsable) return false;
        var rect = control.Rect;
        var middle = rect.ToWorld(new Vector3(rect.Rect.Centre, 0));
        Stage.Canvases.FindHits((control.Canvas?.Viewer?.ToScreen(middle) ?? middle).XY(), hits);
        return hits.Count > 0 && hits[0].GameObject.GetAbove<Selectable>() == control;
    }

    protected override void OnCreated() => ins = this;

    protected override void OnFrame()
    {
        // A mouse that moves marks what it is over: a second mark would only confuse.
        if (doing && Stage.Input.HasPointer && Stage.Input.Pointer != lastPointer) Quit();
        lastPointer = Stage.Input.Pointer;

        // Whoever writes moves the caret with the same keys.
        if (Stage.Pointers.Selected is not InputField) ReadKeys(Stage.Input);

        if (doing)
        {
            if (!IsSelectionGood) Quit();
        }
        else if (!HasMouse && Clock.RealSeconds - _lastAutoSetFirstBtnTime >= SecondsBetweenLooks)
        {
            _lastAutoSetFirstBtnTime = Clock.RealSeconds;
            if (!IsSelectionGood) SetFirstSelectBtn();
        }
    }

    protected override void OnDestroyed()
    {
        if (ins == this) ins = null;
    }

    private static bool IsInGroup(Selectable control)
        => control is Button button && KeyBoardNavigation.IsNavigationButton(button);

    private void ReadKeys(PlayerInput input)
    {
        if (input.WasPressed(Key.Left)) HandleInput(-1);
        if (input.WasPressed(Key.Right)) HandleInput(1);
        if (!input.WasPressed(Key.Return) && !input.WasPressed(Key.KeypadEnter)) return;
        // Nobody presses a button that isn't marked: the first press marks one.
        if (IsSelectionGood) Enter();
        else HandleInput(1);
    }

    private void SetFirstSelectBtn()
    {
        if (FirstSelectable() is not { } any || KeyBoardNavigation.Next(any, 1, first: true) is not { } button) return;
        doing = true;
        confirm.SetSelectable(button);
    }

    private Button? FirstSelectable()
    {
        foreach (var group in KeyBoardNavigation.NavigationSet)
            foreach (var button in group.buttons)
                if (IsBtnCanReach(button))
                    return button;
        return null;
    }
}
