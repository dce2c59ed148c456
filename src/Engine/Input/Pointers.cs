/*
 * Turns the mouse and touch state of a frame into calls on the components under the pointers. Run
 * takes each touch through hover, press, drag and release in that order, because each step uses
 * the hit, movement or receivers set before it. A Finger remembers from frame to frame which
 * objects took the enter, press, click and drag, so later acts reach them even when the pointer is
 * elsewhere by then. ReceiverOf picks the object, Deliver calls its components, and Hears and Tell
 * match an act to its interface.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;

namespace Fletchwise.Engine.Input;

/// <summary>
/// Tells the things on the canvases what the pointers do to them. The receiver of an act is the nearest object at or above
/// the hit with a component that hears it, and all such components of that object get it. Goes on while the game stands still.
/// </summary>
public sealed class Pointers
{
    /// <summary>
    /// Measured from where the press began. After a press at (100, 100), a pointer at (106, 107) is
    /// about 9.2 away and can still click; at (106, 108) it is exactly 10 away and the drag begins.
    /// </summary>
    private const float DragPixels = 10;

    private readonly PlayerInput input;
    private readonly CanvasSet canvases;
    private readonly Clock clock;
    private readonly Log log;
    private readonly List<Finger> fingers = [];
    private readonly List<CanvasHit> hits = [];
    /// <summary>
    /// May still hold a control that has stopped running. Selected filters that out, so read the
    /// choice there.
    /// </summary>
    private Selectable? selected;

    internal Pointers(PlayerInput input, CanvasSet canvases, Clock clock, Log log)
        => (this.input, this.canvases, this.clock, this.log) = (input, canvases, clock, log);

    /// <summary>A control that can be used was clicked: by a finger, a shot or a key.</summary>
    public event Action<Selectable>? Clicked;

    /// <summary>null: none yet, or it is gone</summary>
    public Selectable? LastClicked { get => field.Alive(); private set; }

    /// <summary>The control that was pressed last, if nothing else was since; keys go to it.</summary>
    public Selectable? Selected => selected is { IsRunning: true } ? selected : null;

    public void Select(Selectable? control)
    {
        if (control == selected) return;
        var before = selected;
        selected = control;
        // The field has changed by now, so a control that reads Selected while it is told no
        // longer finds the old one. The old control hears of its loss before the new one hears of
        // its gain.
        before.Alive()?.ChangeSelection(false);
        control?.ChangeSelection(true);
    }

    /// <summary>It goes away. Whoever closed it may have chosen another one already.</summary>
    internal void Drop(Selectable control)
    {
        if (control == selected) Select(null);
    }

    /// <summary>Whether a finger, or the mouse as finger 0, is over anything on a canvas.</summary>
    public bool IsOverCanvas(int fingerId = 0) => Known(fingerId) is { Pointer.Hit: not null };

    /// <summary>The nearest object at or above one that hears an act.</summary>
    public static GameObject? ReceiverOf(GameObject? from, PointerAct act)
    {
        // An object whose listeners are not running is passed over like one without any, and the
        // search goes on with its parent. From a label that hears no click, inside a button that
        // does, the button is the result.
        for (var place = from.Alive()?.Transform; place is not null; place = place.Parent)
            foreach (var component in place.GameObject.ComponentList)
                if (component.IsRunning && Hears(component, act))
                    return place.GameObject;
        return null;
    }

    /// <summary>Tells all components of one object.</summary>
    public void Deliver(GameObject? receiver, PointerAct act, PointerEvent pointer)
    {
        if (!receiver.Exists()) return;

        // By index: a listener may add or destroy components.
        var components = receiver.ComponentList;
        for (var i = 0; i < components.Count; i++)
        {
            var component = components[i];
            if (!component.IsRunning || !Hears(component, act)) continue;
            // LastClicked and Clicked come before the control's own click handler. A control that
            // is not usable changes neither, yet its handler below is still called.
            if (act == PointerAct.Click && component is Selectable { IsUsable: true } control)
            {
                LastClicked = control;
                Clicked.Tell(control);
            }

            // One failing listener is logged, and the other components of the object still get the
            // act.
            try { Tell(component, act, pointer); }
            catch (Exception exception)
            {
                log.Error(
                    $"{component.GetType().Name} on '{receiver.Transform.Path}' failed when a pointer came to it", exception);
            }

            // It has left the list.
            if (component.IsDestroyed) i--;
        }
    }

    internal void Run()
    {
        // While finger 0 has a touch, the loop below hovers it. Hovering it here as well would
        // make the second Movement zero, and Drag would then have nothing to deliver.
        if (!HasTouch(0))
        {
            if (input.HasPointer) Hover(FingerOf(0), input.Pointer);
            else if (Known(0) is { } putDown) Leave(putDown);
        }

        // Comes after the mouse has hovered, so the wheel rolls what is under it now. While finger
        // 0 has a touch, the hit is still that of the previous run.
        if (input.Wheel != 0) Known(0)?.Pointer.Hit?.GameObject.GetAbove<ScrollView>()?.Roll(input.Wheel);

        for (var i = 0; i < input.Touches.Count; i++)
        {
            var touch = input.Touches[i];
            var finger = FingerOf(touch.FingerId);
            Hover(finger, touch.Position);
            if (touch.Phase == TouchPhase.Began) Press(finger);
            Drag(finger);
            if (touch.Phase is not (TouchPhase.Ended or TouchPhase.Cancelled)) continue;

            Release(finger, isClick: touch.Phase == TouchPhase.Ended);
            // The mouse stays known after its button is let go, since it goes on hovering. Other
            // fingers are gone once lifted.
            if (touch.FingerId != 0 || !input.HasPointer) Leave(finger);
        }
    }

    /// <summary>
    /// Must agree with Tell, which casts without asking again. In both, the last case stands for
    /// EndDrag, so a new act needs its own line in each.
    /// </summary>
    private static bool Hears(Component component, PointerAct act) => act switch
    {
        PointerAct.Enter => component is IPointerEnter,
        PointerAct.Exit => component is IPointerExit,
        PointerAct.Press => component is IPointerPress,
        PointerAct.Release => component is IPointerRelease,
        PointerAct.Click => component is IPointerClick,
        PointerAct.BeginDrag => component is IBeginDrag,
        PointerAct.Drag => component is IDrag,
        _ => component is IEndDrag,
    };

    private static void Tell(Component component, PointerAct act, PointerEvent pointer)
    {
        switch (act)
        {
            case PointerAct.Enter: ((IPointerEnter)component).OnPointerEnter(pointer); break;
            case PointerAct.Exit: ((IPointerExit)component).OnPointerExit(pointer); break;
            case PointerAct.Press: ((IPointerPress)component).OnPointerPress(pointer); break;
            case PointerAct.Release: ((IPointerRelease)component).OnPointerRelease(pointer); break;
            case PointerAct.Click: ((IPointerClick)component).OnPointerClick(pointer); break;
            case PointerAct.BeginDrag: ((IBeginDrag)component).OnBeginDrag(pointer); break;
            case PointerAct.Drag: ((IDrag)component).OnDrag(pointer); break;
            default: ((IEndDrag)component).OnEndDrag(pointer); break;
        }
    }

    private void Hover(Finger finger, Vector2 position)
    {
        var pointer = finger.Pointer;
        // A new finger has no earlier position, and measuring from zero would give it a huge jump.
        pointer.Movement = finger.IsNew ? Vector2.Zero : position - pointer.Position;
        pointer.Position = position;
        finger.IsNew = false;

        canvases.FindHits(position, hits);
        pointer.Hit = hits.Count > 0 ? hits[0] : null;

        var under = pointer.Hit?.GameObject;
        var entered = ReceiverOf(under, PointerAct.Enter);
        var left = ReceiverOf(under, PointerAct.Exit);
        // Compares receivers, not hits: going from one child to another under the same receiver
        // tells nobody anything. Exit and Enter are tracked apart because an object may hear just
        // one of them.
        if (left != finger.Leaves)
        {
            Deliver(finger.Leaves, PointerAct.Exit, pointer);
            finger.Leaves = left;
        }

        if (entered == finger.Entered) return;
        finger.Entered = entered;
        Deliver(entered, PointerAct.Enter, pointer);
    }

    private void Leave(Finger finger)
    {
        // Cleared first, so that whoever hears the exit finds nothing under the pointer. Once
        // removed, the finger starts as new when it comes back.
        finger.Pointer.Hit = null;
        Deliver(finger.Leaves, PointerAct.Exit, finger.Pointer);
        fingers.Remove(finger);
    }

    private void Press(Finger finger)
    {
        var pointer = finger.Pointer;
        pointer.PressPosition = pointer.Position;
        pointer.PressHit = pointer.Hit;
        pointer.IsDragging = false;

        var under = pointer.Hit?.GameObject;
        // A press on no control at all gives null and so clears the selection.
        Select(under?.GetAbove<Selectable>());
        finger.Clicks = ReceiverOf(under, PointerAct.Click);
        // An object that hears no Press can still be the one that gets Release later; Deliver
        // skips the components that do not hear an act.
        finger.Pressed = ReceiverOf(under, PointerAct.Press) ?? finger.Clicks ?? ReceiverOf(under, PointerAct.Release);
        finger.Dragged = ReceiverOf(under, PointerAct.Drag);
        Deliver(finger.Pressed, PointerAct.Press, pointer);
    }

    private void Drag(Finger finger)
    {
        var pointer = finger.Pointer;
        if (!finger.Dragged.Exists()) return;
        if (!pointer.IsDragging)
        {
            // In the frame of the press the distance is zero, so a drag starts in a later one.
            if (Vector2.Distance(pointer.Position, pointer.PressPosition) < DragPixels) return;
            pointer.IsDragging = true;
            Deliver(finger.Dragged, PointerAct.BeginDrag, pointer);
        }

        if (pointer.Movement != Vector2.Zero) Deliver(finger.Dragged, PointerAct.Drag, pointer);
    }

    private void Release(Finger finger, bool isClick)
    {
        var pointer = finger.Pointer;
        Deliver(finger.Pressed, PointerAct.Release, pointer);
        // A drag and a click exclude each other. A click also needs the pointer to be let go over
        // the same receiver it was pressed on, and a cancelled touch gives none.
        if (pointer.IsDragging) Deliver(finger.Dragged, PointerAct.EndDrag, pointer);
        else if (isClick && finger.Clicks.Exists() && ReceiverOf(pointer.Hit?.GameObject, PointerAct.Click) == finger.Clicks)
            Deliver(finger.Clicks, PointerAct.Click, pointer);

        // Reset after the deliveries, so listeners can still read how the press began and whether
        // it was a drag.
        pointer.IsDragging = false;
        pointer.PressHit = null;
        (finger.Pressed, finger.Clicks, finger.Dragged) = (null, null, null);
    }

    private bool HasTouch(int fingerId)
    {
        for (var i = 0; i < input.Touches.Count; i++)
            if (input.Touches[i].FingerId == fingerId)
                return true;
        return false;
    }

    /// <summary>null: it has not come yet, or has left</summary>
    private Finger? Known(int fingerId)
    {
        foreach (var known in fingers)
            if (known.Pointer.FingerId == fingerId)
                return known;
        return null;
    }

    private Finger FingerOf(int fingerId)
    {
        if (Known(fingerId) is { } known) return known;

        var finger = new Finger { Pointer = new PointerEvent { FingerId = fingerId } };
        fingers.Add(finger);
        return finger;
    }

    private sealed class Finger
    {
        /// <summary>
        /// One event object serves the finger for as long as it is known. A listener that keeps it
        /// will see its values change.
        /// </summary>
        public required PointerEvent Pointer { get; init; }

        public bool IsNew { get; set; } = true;

        // Who heard it come, who will hear it go, and who took its press; null: nobody.
        public GameObject? Entered { get; set; }
        public GameObject? Leaves { get; set; }
        public GameObject? Pressed { get; set; }
        public GameObject? Clicks { get; set; }
        public GameObject? Dragged { get; set; }
    }
}
