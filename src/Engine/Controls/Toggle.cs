using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Controls;

/// <summary>Is on or off.</summary>
public sealed class Toggle : Selectable, IPointerClick
{
    private bool isOn;
    private ToggleGroup? group;

    /// <summary>Only when the value did change.</summary>
    public event Action<bool>? Changed;

    public bool IsOn
    {
        get => isOn;
        set => Set(value, tells: true);
    }

    /// <summary>Of its toggles one is on at a time; null: it stands alone.</summary>
    public ToggleGroup? Group
    {
        get => group;
        set
        {
            group?.Remove(this);
            group = value;
            group?.Add(this);
        }
    }

    /// <summary>Shown while it is on; null: a skin does it.</summary>
    public Graphic? Mark { get; set; }

    public void SetWithoutNotify(bool value) => Set(value, tells: false);

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (IsUsable) IsOn = !IsOn;
    }

    protected internal override void OnCreated()
    {
        // A copy comes with its group, which doesn't know it yet.
        group?.Add(this);
        ShowMark();
    }

    protected internal override void OnDestroyed() => group?.Remove(this);

    private void Set(bool value, bool tells)
    {
        if (value == isOn || (!value && group is { AllowsNone: false } && group.IsLast(this))) return;
        isOn = value;
        ShowMark();
        if (value) group?.SwitchOffOthers(this, tells);
        if (tells) Changed.Tell(value);
    }

    private void ShowMark()
    {
        if (Mark is not null) Mark.Enabled = isOn;
    }
}
