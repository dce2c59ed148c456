using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Pointing;

namespace Fletchwise.Device.Pointing;

/// <summary>
/// Lets arrow keys and Return work whatever stands in a <see cref="KeyBoardNavigation"/>, with the target of the aimed pointer.
/// There is one cursor: the first key takes over what the mouse is on.
/// </summary>
public sealed class KeyBoardSelector(MouseConfirm confirm) : Component
{
    private const double SecondsBetweenLooks = 0.2;

    private static readonly Slot<KeyBoardSelector?> sole = new(static () => null);

    private readonly List<CanvasHit> hits = [];
    private Vector2 lastPointer;
    private bool doing;
    private double _lastAutoSetFirstBtnTime;
    private KeyBoardNavigation? urgent; // null: nothing waits for an answer

    /// <summary>null: this build has no keys for buttons</summary>
    public static KeyBoardSelector? ins { get => sole.Value; private set => sole.Value = value; }

    // Whoever aims may leave the groups; keys alone can't.
    private bool IsSelectionGood => confirm.Target is { } target && (IsBtnCanReach(target) || IsBusy(target))
        && (SB_EventSystem.ins is { simulateMouseIsAwaked: true } || KeyBoardNavigation.GroupOf(target) is not null);

    /// <summary>A card in the middle needs no mark to be where the player is, nor does an answer that is waited for.</summary>
    private Selectable? Place => FirstGroup() switch
    {
        { IsUrgent: true } group when Cursor is not { } cursor || KeyBoardNavigation.GroupOf(cursor) != group => group.First,
        { StartAt: not null } group => Cursor ?? group.First,
        _ => Cursor,
    };

    /// <summary>From a key that marks something until the player points again.</summary>
    public bool IsChoosing => doing;

    /// <summary>What the next key goes by; null: nothing is marked</summary>
    public Selectable? Cursor => IsSelectionGood ? confirm.Target : UnderMouse();

    /// <summary>To the next control in the order of the screen, and from the last to the first.</summary>
    /// <param name="delta">1 or -1</param>
    public void HandleInput(int delta)
    {
        var from = Cursor;
        var group = from is null ? null : KeyBoardNavigation.GroupOf(from);
        if ((group ?? FirstGroup())?.Next(group is null ? null : from, delta) is { } next) Mark(next);
    }

    public void Mark(Selectable control)
    {
        doing = true;
        control.GameObject.GetAbove<ScrollView>()?.Reveal(control.Rect);
        Stage.Input.PutDownMouse();
        confirm.SetSelectable(control);
    }

    public void Enter() => confirm.OnClikc_Confirm(false);

    /// <summary>Nobody presses a button that isn't marked: the first press marks one.</summary>
    public void PressMarked()
    {
        if (Place is { } marked)
        {
            Mark(marked);
            Enter();
        }
        else MarkFirst();
    }

    public void Quit()
    {
        doing = false;
        confirm.Hide();
    }

    /// <summary>It can be used, and nothing covers its middle.</summary>
    public bool IsBtnCanReach(Selectable control) => control.IsUsable && IsOnTop(control);

    /// <summary>The newest of which anything can be seen; null: there is none</summary>
    public KeyBoardNavigation? FirstGroup()
    {
        var groups = KeyBoardNavigation.NavigationSet;
        for (var i = groups.Count - 1; i >= 0; i--)
            foreach (var control in groups[i].buttons)
                if (IsBtnCanReach(control))
                    return groups[i];
        return null;
    }

    protected override void OnCreated() => ins = this;

    protected override void OnFrame()
    {
        // A mouse that moves marks what it is over: a second mark would only confuse.
        if (doing && Stage.Input.HasPointer && Stage.Input.Pointer != lastPointer) Quit();
        lastPointer = Stage.Input.Pointer;

        MarkUrgent();
        Listen();
        if (doing)
        {
            if (!IsSelectionGood) Quit();
        }
        // Keys and an aimed pointer put the mouse down: whoever opened a page with them goes on with them.
        else if (!Stage.Input.HasPointer && Clock.RealSeconds - _lastAutoSetFirstBtnTime >= SecondsBetweenLooks)
        {
            _lastAutoSetFirstBtnTime = Clock.RealSeconds;
            // What is aimed at lights up again as soon as it can be shot at: until then no other may seem to be meant.
            if (!IsSelectionGood && SB_EventSystem.ins is not { Hovered.IsUsable: true }
                && FirstGroup() is { WaitsForKeys: false, First: { } start }
                // Whoever has rolled on reads there: the page doesn't go back by itself.
                && IsBtnCanReach(start))
                Mark(start);
        }
    }

    /// <summary>What opens under a resting mouse, or where somebody aims, was not chosen by that.</summary>
    private void MarkUrgent()
    {
        var newest = KeyBoardNavigation.NavigationSet is [.., { IsUrgent: true } last] ? last : null;
        if (newest == urgent) return;
        urgent = newest;
        if (urgent?.First is not { } start) return;
        Mark(start);
        if (SB_EventSystem.ins is { } pointer && ControlAt(pointer.simulateMouse.mousePointer.Position.XY()) is { } met
            && KeyBoardNavigation.GroupOf(met) == urgent)
            pointer.LeadOn();
    }

    private void Listen()
    {
        // Whoever writes moves the caret with the same keys. On a page that waits for a word he only has to begin.
        var writing = Stage.Pointers.Selected as InputField;
        if (writing is null && Stage.Input.Typed.Length > 0 && Cursor is not InputField
            && FirstGroup()?.First is InputField first)
            Stage.Pointers.Select(writing = first);
        if (writing is null) ReadKeys(Stage.Input);
        // A form may send him on to its next field.
        else if (doing && writing != confirm.Target && KeyBoardNavigation.GroupOf(writing) is not null) Mark(writing);
        if (Stage.Input.WasPressed(Key.Tab) && FirstGroup() is not null && Stage.Input.Take(Key.Tab)) GoOn(writing);
    }

    private void ReadKeys(PlayerInput input)
    {
        if (Takes(Key.Left)) Go(-Vector2.UnitX);
        if (Takes(Key.Right)) Go(Vector2.UnitX);
        if (Takes(Key.Up)) Go(Vector2.UnitY);
        if (Takes(Key.Down)) Go(-Vector2.UnitY);
        // With Control it is a shortcut of somebody else's.
        if (input.HasControl || !Takes(Key.Return) && !Takes(Key.KeypadEnter)) return;

        PressMarked();

        // A game may have a use of its own for them, while nothing lies over it.
        bool Takes(Key key) => input.WasPressed(key) && FirstGroup() is not null && input.Take(key);
    }

    /// <summary>To what comes next, and into it when it is a field.</summary>
    /// <param name="writing">null: the player writes nowhere</param>
    private void GoOn(InputField? writing)
    {
        if (writing is not null) Mark(writing);
        HandleInput(Stage.Input.HasShift ? -1 : 1);
        Stage.Pointers.Select(confirm.Target as InputField);
    }

    /// <param name="way">one step on the screen</param>
    private void Go(Vector2 way)
    {
        if (Place is not { } from || KeyBoardNavigation.GroupOf(from) is not { } group)
        {
            if (way.X < 0) HandleInput(-1);
            else MarkFirst();
        }
        else if (Neighbours.Of(from, group, way) is { } next) Mark(next);
        else from.GameObject.GetAbove<ScrollView>()?.Roll(way.Y);
    }

    /// <summary>The mark waits with it: a second press is not meant for its neighbour.</summary>
    private bool IsBusy(Selectable control) => control.Get<PushButton>() is { IsBusy: true } && IsOnTop(control);

    private bool IsOnTop(Selectable control)
    {
        var middle = Neighbours.MiddleOf(control);
        return ControlAt((control.Canvas?.Viewer?.ToScreen(middle) ?? middle).XY()) == control;
    }

    private void MarkFirst()
    {
        if (FirstGroup()?.First is { } start) Mark(start);
    }

    private Selectable? UnderMouse()
        => Stage.Input.HasPointer && ControlAt(Stage.Input.Pointer) is { IsUsable: true } control
            && KeyBoardNavigation.GroupOf(control) is not null ? control : null;

    internal Selectable? ControlAt(Vector2 point)
    {
        Stage.Canvases.FindHits(point, hits);
        return hits.Count > 0 ? hits[0].GameObject.GetAbove<Selectable>() : null;
    }
}
