using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Controls;

/// <summary>
/// Something to press, turn or fill in. It knows its state; how that looks is up to its transition or to a skin.
/// </summary>
public abstract class Selectable : CanvasPart, IPointerEnter, IPointerExit, IPointerPress, IPointerRelease
{
    private static readonly Color[] Tints = ["#FFFFFF", "#F5F5F5", "#C8C8C8", "#F5F5F5", "#C8C8C880"];

    private bool isInteractable = true;
    [NotCopied] private int pointersOver; // the mouse's, and the one that is aimed
    [NotCopied] private bool isPressed;
    [NotCopied] private bool isSelected;

    public event Action<ControlState>? StateChanged;

    /// <summary>A control that is not interactable does nothing, but covers what lies beneath.</summary>
    public bool IsInteractable
    {
        get => isInteractable;
        set
        {
            isInteractable = value;
            Settle();
        }
    }

    /// <summary>A click changes nothing, so it is not heard either: the value is chosen already.</summary>
    public bool IsSilent { get; set; }

    public Transition Transition { get; set; }

    /// <summary>What the transition changes; null: the graphic on its own object.</summary>
    public Graphic? Target { get; set; }

    // null: the picture stays as it is
    public Sprite? HighlightedSprite { get; set; }
    public Sprite? PressedSprite { get; set; }
    public Sprite? DisabledSprite { get; set; }

    [field: NotCopied]
    public ControlState State { get; private set; }

    /// <summary>Interactable, and so is all above it.</summary>
    public bool IsUsable
    {
        get
        {
            if (!isInteractable || !IsRunning) return false;
            for (var place = Transform; place is not null; place = place.Parent)
                if (place.GameObject.Get<CanvasGroup>() is { Enabled: true, IsInteractable: false })
                    return false;
            return true;
        }
    }

    public void Select() => Stage.Pointers.Select(this);

    void IPointerEnter.OnPointerEnter(PointerEvent pointer)
    {
        pointersOver++;
        Settle();
    }

    void IPointerExit.OnPointerExit(PointerEvent pointer)
    {
        pointersOver = Math.Max(0, pointersOver - 1);
        Settle();
    }

    void IPointerPress.OnPointerPress(PointerEvent pointer)
    {
        isPressed = true;
        Settle();
        if (IsUsable) OnPressed(pointer);
    }

    void IPointerRelease.OnPointerRelease(PointerEvent pointer)
    {
        isPressed = false;
        Settle();
    }

    protected internal override void OnEnabled() => Settle();

    protected internal override void OnDisabled()
    {
        (pointersOver, isPressed) = (0, false);
        Stage.Pointers.Drop(this);
        // When a whole screen goes, its controls keep the look that they have.
        if (GameObject.IsActive) Settle();
    }

    protected virtual void OnPressed(PointerEvent pointer) { }

    /// <summary>It became the one that keys go to, or is so no longer.</summary>
    protected virtual void OnSelectionChanged(bool isSelected) { }

    internal void ChangeSelection(bool value)
    {
        isSelected = value;
        Settle();
        OnSelectionChanged(value);
    }

    /// <summary>Finds its state anew, after something above it was switched.</summary>
    internal void Settle()
    {
        if (!IsAttached) return;
        var now = !IsUsable ? ControlState.Disabled
            : isPressed ? ControlState.Pressed
            : pointersOver > 0 ? ControlState.Highlighted
            : isSelected ? ControlState.Selected
            : ControlState.Normal;
        if (now == State) return;

        State = now;
        Show();
        StateChanged.Tell(now);
    }

    private void Show()
    {
        var target = Target.Alive() ?? Get<Graphic>();
        if (Transition == Transition.ColorTint && target is not null) target.Shade = Tints[(int)State];
        if (Transition == Transition.SpriteSwap && target is Image image)
            image.OverrideSprite = State switch
            {
                ControlState.Highlighted or ControlState.Selected => HighlightedSprite,
                ControlState.Pressed => PressedSprite,
                ControlState.Disabled => DisabledSprite,
                _ => null,
            };
    }
}
