using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Controls;

/// <summary>Something that is on or off.</summary>
public abstract class OnOff : Element
{
    private readonly Engine.Controls.Toggle toggle = new();
    private Skin? skin; // null: it stands on no screen yet
    private bool isOff;

    /// <summary>Told whenever it is switched, by whomever; null: nobody listens</summary>
    public Action<bool>? Changed { get; set; }

    public bool IsOn { get => toggle.IsOn; set => toggle.IsOn = value; }

    /// <summary>It can be seen, but not used now.</summary>
    public bool IsOff
    {
        get => isOff;
        set
        {
            isOff = value;
            if (skin is not null) skin.IsOff = value;
        }
    }

    public void SetWithoutNotify(bool value)
    {
        if (value == IsOn) return;
        toggle.SetWithoutNotify(value);
        if (skin is not null) Show(value, skin);
    }

    private protected void Dress(Plate plate, Surround surround, params IInked[] inks)
    {
        GameObject.Add(toggle);
        skin = GameObject.Add(new Skin(toggle, plate, surround.Theme) { Inks = inks });
        Show(toggle.IsOn, skin);
        if (isOff) skin.IsOff = true;
        toggle.Changed += isOn =>
        {
            Show(isOn, skin);
            Changed?.Invoke(isOn);
        };
    }

    private protected abstract void Show(bool isOn, Skin skin);
}
