using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;

namespace Fletchwise.Engine.Controls;

/// <summary>Is on or off.</summary>
public sealed class Toggle : Selectable, IPointerClick
{
    private bool isOn;

    /// <summary>Only when the value did change.</summary>
    public event Action<bool>? Changed;

    public bool IsOn
    {
        get => isOn;
        set => Set(value, tells: true);
    }

    /// <summary>Of its toggles one is on at a time; null: it stands alone.</summary>
    public ToggleGroup? Group { get; set; }

    /// <summary>Shown while it is on; null: a skin does it.</summary>
    public Graphic? Mark { get; set; }

    public void SetWithoutNotify(bool value) => Set(value, tells: false);

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (IsUsable) IsOn = !IsOn;
    }

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        Group?.Add(this);
        ShowMark();
    }

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        Group?.Remove(this);
    }

    private void Set(bool value, bool tells)
    {
        if (value == isOn || (!value && Group is { AllowsNone: false } && IsAttached && Group.IsLast(this))) return;
        isOn = value;
        ShowMark();
        if (value) Group?.SwitchOffOthers(this, tells);
        if (tells) Changed?.Invoke(value);
    }

    private void ShowMark()
    {
        if (Mark is not null) Mark.Enabled = isOn;
    }
}
