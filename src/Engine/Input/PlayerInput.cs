using System.Numerics;
using System.Text;
using Fletchwise.Engine.Time;

namespace Fletchwise.Engine.Input;

/// <summary>
/// What the player's hands do. A window, a script or a test tells it at any time between two frames;
/// the game reads what belongs to this frame. A press and its release never fall into the same frame, however quick they were.
/// </summary>
public sealed class PlayerInput
{
    private const float FirstRepeatSeconds = 0.45f;
    private const float RepeatSeconds = 0.035f;

    private readonly Clock clock;
    private readonly Queue<Event> events = new();
    private readonly List<Touch> touches = [];
    private readonly HashSet<int> freshFingers = [];
    private readonly HashSet<Key> heldKeys = [];
    private readonly HashSet<Key> pressedKeys = [];
    private readonly HashSet<Key> takenKeys = [];
    private readonly StringBuilder typed = new();
    private readonly bool[] heldButtons = new bool[3];
    private readonly bool[] pressedButtons = new bool[3];
    private Key lastKey;
    private double repeatsAtSeconds;
    private bool hasRepeat;

    internal PlayerInput(Clock clock) => this.clock = clock;

    private enum EventKind { Move, Touch, KeyDown, KeyUp, ButtonDown, ButtonUp, Character, Wheel }

    /// <summary>Where the mouse is, in pixels from the lower left corner of the window.</summary>
    public Vector2 Pointer { get; private set; }

    /// <summary>False until the mouse or its wheel has moved, for the first time or since <see cref="PutDownMouse"/>.</summary>
    public bool HasPointer { get; private set; }

    public IReadOnlyList<Touch> Touches => touches;

    /// <summary>How many notches the wheel was turned in this frame: upwards is positive.</summary>
    public float Wheel { get; private set; }

    /// <summary>What was typed since the last frame, also by an input method for Chinese or Japanese.</summary>
    public string Typed { get; private set; } = "";

    public IClipboard Clipboard { get; set; } = new OwnClipboard();

    /// <summary>What stands on a key of this keyboard: for whoever tells a player which one to press.</summary>
    public Func<Key, string> Label { get; set; } = key => key.ToString();

    public bool IsHeld(Key key) => heldKeys.Contains(key);

    /// <summary>In this very frame, and nobody has taken it yet.</summary>
    public bool WasPressed(Key key) => pressedKeys.Contains(key) && !takenKeys.Contains(key);

    /// <summary>Whether it was pressed in this very frame. Whoever comes after has to wait for the next press.</summary>
    public bool Take(Key key) => pressedKeys.Contains(key) && takenKeys.Add(key);

    /// <summary>Pressed in this frame, or held so long that it types again.</summary>
    public bool Types(Key key) => WasPressed(key) || (hasRepeat && key == lastKey);

    public bool IsHeld(MouseButton button) => heldButtons[(int)button];

    public bool WasPressed(MouseButton button) => pressedButtons[(int)button];

    /// <summary>Any key or button, in this very frame.</summary>
    public bool HasPress => pressedKeys.Count > 0 || pressedButtons.AsSpan().Contains(true);

    public bool HasControl => IsHeld(Key.LeftControl) || IsHeld(Key.RightControl);

    public bool HasShift => IsHeld(Key.LeftShift) || IsHeld(Key.RightShift);

    public void Move(Vector2 pointer) => events.Enqueue(new Event { Kind = EventKind.Move, Position = pointer });

    /// <summary>The player has taken something else to point with: until the mouse moves again, it is over nothing.</summary>
    public void PutDownMouse() => HasPointer = false;

    public void Press(MouseButton button = MouseButton.Left)
        => events.Enqueue(new Event { Kind = EventKind.ButtonDown, Number = (int)button });

    public void Release(MouseButton button = MouseButton.Left)
        => events.Enqueue(new Event { Kind = EventKind.ButtonUp, Number = (int)button });

    public void TurnWheel(float notches) => events.Enqueue(new Event { Kind = EventKind.Wheel, Position = new(0, notches) });

    /// <summary>A finger other than the mouse; the left button speaks for finger 0.</summary>
    public void Touch(int fingerId, TouchPhase phase, Vector2 position)
        => events.Enqueue(new Event { Kind = EventKind.Touch, Number = fingerId, Phase = phase, Position = position });

    public void Press(Key key) => events.Enqueue(new Event { Kind = EventKind.KeyDown, Number = (int)key });

    public void Release(Key key) => events.Enqueue(new Event { Kind = EventKind.KeyUp, Number = (int)key });

    public void Type(string text)
    {
        foreach (var letter in text) events.Enqueue(new Event { Kind = EventKind.Character, Number = letter });
    }

    internal void BeginFrame()
    {
        pressedKeys.Clear();
        takenKeys.Clear();
        Wheel = 0;
        freshFingers.Clear();
        Array.Clear(pressedButtons);
        typed.Clear();
        Age();

        while (events.TryPeek(out var next) && !HasToWait(next))
        {
            events.Dequeue();
            Take(next);
        }

        if (typed.Length > 0 || Typed.Length > 0) Typed = typed.ToString();
        Repeat();
    }

    /// <summary>What ended has gone, what began or moved rests until something else is heard of it.</summary>
    private void Age()
    {
        for (var i = touches.Count - 1; i >= 0; i--)
        {
            if (touches[i].Phase is TouchPhase.Ended or TouchPhase.Cancelled) touches.RemoveAt(i);
            else touches[i] = touches[i] with { Phase = TouchPhase.Stationary, Movement = Vector2.Zero };
        }
    }

    private bool HasToWait(in Event next) => next.Kind switch
    {
        EventKind.KeyUp or EventKind.KeyDown => pressedKeys.Contains((Key)next.Number),
        EventKind.ButtonUp => pressedButtons[next.Number],
        EventKind.ButtonDown => next.Number == 0 && HasEnded(0),
        EventKind.Touch when next.Phase == TouchPhase.Began => HasEnded(next.Number),
        EventKind.Touch => freshFingers.Contains(next.Number),
        EventKind.Move => freshFingers.Contains(0),
        _ => false,
    };

    private bool HasEnded(int finger)
    {
        foreach (var touch in touches)
            if (touch.FingerId == finger && touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled)
                return true;
        return false;
    }

    private void Take(in Event next)
    {
        switch (next.Kind)
        {
            case EventKind.Move:
                Pointer = next.Position;
                HasPointer = true;
                if (heldButtons[0]) MoveFinger(0, TouchPhase.Moved, next.Position);
                break;
            case EventKind.Touch:
                MoveFinger(next.Number, next.Phase, next.Position);
                break;
            case EventKind.ButtonDown when !heldButtons[next.Number]:
                heldButtons[next.Number] = pressedButtons[next.Number] = true;
                if (next.Number == 0) MoveFinger(0, TouchPhase.Began, Pointer);
                break;
            case EventKind.ButtonUp when heldButtons[next.Number]:
                heldButtons[next.Number] = false;
                if (next.Number == 0) MoveFinger(0, TouchPhase.Ended, Pointer);
                break;
            case EventKind.KeyDown when heldKeys.Add((Key)next.Number):
                pressedKeys.Add((Key)next.Number);
                lastKey = (Key)next.Number;
                repeatsAtSeconds = clock.RealSeconds + FirstRepeatSeconds;
                break;
            case EventKind.KeyUp:
                heldKeys.Remove((Key)next.Number);
                break;
            case EventKind.Wheel:
                Wheel += next.Position.Y;
                HasPointer = true;
                break;
            case EventKind.Character:
                typed.Append((char)next.Number);
                break;
        }
    }

    private void MoveFinger(int finger, TouchPhase phase, Vector2 position)
    {
        var index = touches.Count - 1;
        while (index >= 0 && touches[index].FingerId != finger) index--;

        if (phase == TouchPhase.Began)
        {
            if (index >= 0) return;
            freshFingers.Add(finger);
            touches.Add(new Touch(finger, phase, position, Vector2.Zero));
        }
        else if (index >= 0)
        {
            var touch = touches[index];
            touches[index] = new Touch(finger, phase, position, touch.Movement + position - touch.Position);
        }
    }

    private void Repeat()
    {
        hasRepeat = lastKey != Key.None && heldKeys.Contains(lastKey) && clock.RealSeconds >= repeatsAtSeconds;
        if (hasRepeat) repeatsAtSeconds = clock.RealSeconds + RepeatSeconds;
    }

    private struct Event
    {
        public EventKind Kind;
        public int Number;
        public TouchPhase Phase;
        public Vector2 Position;
    }
}
