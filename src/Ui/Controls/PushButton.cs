using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Controls;

/// <summary>Does something when it is shot or clicked.</summary>
public abstract class PushButton : Element
{
    // Half the least gap between two controls: more would take shots from the neighbour.
    protected const float ReachUnits = 10;

    private readonly Engine.Controls.Button button = new();
    private readonly Plate plate = new() { Reach = ReachUnits };
    private Skin? skin; // null: it stands on no screen yet
    private bool isOff, isBusy;

    /// <summary>null: nothing happens</summary>
    public Action? Clicked { get; set; }

    /// <summary>It can be seen that it is there, but not now.</summary>
    public bool IsOff
    {
        get => isOff;
        set
        {
            if (value == isOff) return;
            isOff = value;
            if (skin is not null) skin.IsOff = value;
        }
    }

    /// <summary>What it began is not done yet.</summary>
    public bool IsBusy
    {
        get => isBusy;
        set
        {
            if (value == isBusy) return;
            isBusy = value;
            if (skin is not null) skin.IsBusy = value;
        }
    }

    private protected void Dress(Coat coat, float radius, Surround surround, params IInked[] inks)
    {
        plate.Radius = radius;
        GameObject.Add(plate);
        button.Clicked += () => Clicked?.Invoke();
        GameObject.Add(button);

        var dots = new BusyDots { IsHitTarget = false, Enabled = false };
        Add("Dots", RectTransform.Filling(), dots, new LayoutElement { IsIgnored = true });
        skin = GameObject.Add(new Skin(button, plate, surround.Theme) { Inks = inks, Dots = dots, Coat = coat });
        if (isOff) skin.IsOff = true;
        if (isBusy) skin.IsBusy = true;
    }
}
