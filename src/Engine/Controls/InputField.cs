using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Controls;

/// <summary>Takes text from the keyboard while it is selected.</summary>
public sealed class InputField : Selectable, IDrag
{
    private const char Bullet = '•';
    private const double BlinkSeconds = 0.53;

    private Draft draft = new("");
    private InputKind kind;
    private Caret? caret;
    [NotCopied] private string before = "";
    [NotCopied] private double litSinceSeconds;
    [NotCopied] private float shift, seenWidth;

    /// <summary>Only when the text did change.</summary>
    public event Action<string>? Changed;

    /// <summary>When it is left, however that happens.</summary>
    public event Action<string>? Ended;

    /// <summary>Return was pressed.</summary>
    public event Action<string>? Submitted;

    /// <summary>Shows what is written. A text that is longer than its rectangle moves along with the caret.</summary>
    public required TextGraphic Label { get; set; }

    /// <summary>Seen while nothing is written; null: nothing is.</summary>
    public Graphic? Placeholder { get; set; }

    public Color CaretColor { get; set; } = "#1B6FB5";

    public string Text
    {
        get => draft.Text;
        set => Take(new Draft(value), tells: true);
    }

    public InputKind Kind
    {
        get => kind;
        set
        {
            kind = value;
            Show();
        }
    }

    /// <summary>How many characters it takes; 0: without end.</summary>
    public int Limit { get; set; }

    public bool IsFocused { get; private set; }

    public void SetWithoutNotify(string text) => Take(new Draft(text), tells: false);

    public void Focus() => Select();

    public void Blur()
    {
        if (IsFocused) Stage.Pointers.Select(null);
    }

    void IDrag.OnDrag(PointerEvent pointer) => PutCaret(pointer, selects: true);

    protected internal override void OnCreated()
    {
        // Whoever writes a tag wants to see it.
        Label.Style = Label.Style with { HasTags = false };
        if (caret is null)
        {
            caret = new Caret { Text = Label, Color = CaretColor, IsHitTarget = false, Enabled = false };
            var place = new GameObject("Caret", RectTransform.Filling()) { With = [caret], Layer = GameObject.Layer };
            place.Transform.SetParent(Label.Transform, keepWorldPose: false);
        }

        Show();
    }

    protected internal override void OnFrame()
    {
        // It may have been filled before it had its place.
        if (Label.Rect.Width != seenWidth) Follow();
        // Whoever points at a field and writes means this one.
        if (State == ControlState.Highlighted && Stage.Pointers.Selected is null && Stage.Input.Typed.Length > 0) Focus();
        if (!IsFocused) return;
        if (!IsUsable)
        {
            Blur();
            return;
        }

        Edit(Stage.Input);
        if (caret is null) return;
        caret.Enabled = IsFocused;
        caret.Show(draft, (Clock.RealSeconds - litSinceSeconds) % (BlinkSeconds * 2) < BlinkSeconds);
    }

    protected override void OnPressed(PointerEvent pointer) => PutCaret(pointer, selects: false);

    protected override void OnSelectionChanged(bool isSelected)
    {
        if (isSelected == IsFocused || (isSelected && !IsUsable)) return;
        IsFocused = isSelected;
        if (isSelected)
        {
            before = draft.Text;
            litSinceSeconds = Clock.RealSeconds;
            return;
        }

        if (caret is not null) caret.Enabled = false;
        Ended.Tell(draft.Text);
    }

    private void Edit(PlayerInput input)
    {
        var (selects, isByWord) = (input.HasShift, input.HasControl);
        if (input.Typed.Length > 0) Write(input.Typed);
        if (input.Types(Key.Backspace)) Take(draft.Erase(-1, isByWord), tells: true);
        if (input.Types(Key.Delete)) Take(draft.Erase(1, isByWord), tells: true);
        if (input.Types(Key.Left)) Take(draft.Step(-1, selects, isByWord), tells: true);
        if (input.Types(Key.Right)) Take(draft.Step(1, selects, isByWord), tells: true);
        if (input.WasPressed(Key.Home)) Take(draft.To(0, selects), tells: true);
        if (input.WasPressed(Key.End)) Take(draft.To(draft.Text.Length, selects), tells: true);
        if (isByWord) UseClipboard(input);

        if (input.Take(Key.Return) || input.Take(Key.KeypadEnter))
        {
            Submitted.Tell(draft.Text);
            Blur();
        }

        if (!input.Take(Key.Escape)) return;
        Take(new Draft(before), tells: true);
        Blur();
    }

    private void UseClipboard(PlayerInput input)
    {
        if (input.WasPressed(Key.A)) Take(draft.WithAllSelected, tells: true);
        if (input.WasPressed(Key.V)) Write(input.Clipboard.Text);
        if (draft.Selected.Length == 0 || kind == InputKind.Password) return;

        if (input.WasPressed(Key.C) || input.WasPressed(Key.X)) input.Clipboard.Text = draft.Selected;
        if (input.WasPressed(Key.X)) Take(draft.Erase(-1), tells: true);
    }

    private void Write(string text) => Take(draft.Write(text, kind, Limit), tells: true);

    private void PutCaret(PointerEvent pointer, bool selects)
    {
        if (IsFocused && Label.Rect.TryToLocal(pointer.Position, Canvas?.Viewer, out var local))
            Take(draft.To(Label.IndexAt(local), selects), tells: false);
    }

    private void Take(Draft next, bool tells)
    {
        if (next == draft) return;
        var isNew = next.Text != draft.Text;
        draft = next;
        Show();
        if (IsAttached) litSinceSeconds = Clock.RealSeconds;
        if (isNew && tells) Changed.Tell(next.Text);
    }

    private void Show()
    {
        if (!IsAttached) return;
        Label.Content = kind == InputKind.Password ? new string(Bullet, draft.Text.Length) : draft.Text;
        if (Placeholder is not null) Placeholder.Enabled = draft.Text.Length == 0;
        Follow();
    }

    /// <summary>Moves a text that is too long, so that the caret stays within the place of the label.</summary>
    private void Follow()
    {
        var rect = Label.Rect;
        var room = rect.Rect;
        seenWidth = room.Width;
        var at = Label.CaretBefore(draft.Caret).X + shift;
        var next = shift;
        if (Label.PreferredWidth <= room.Width) next = 0;
        else if (at > room.X + room.Width) next -= at - room.X - room.Width;
        else if (at < room.X) next += room.X - at;
        if (next == shift) return;
        rect.AnchoredPosition += new Vector2(next - shift, 0);
        shift = next;
    }
}
