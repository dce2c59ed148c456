/*
 * Lays a button over an image of fixed size and forwards its clicks to whoever set Clicked.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Menus.Account;

/// <summary>A picture that is a button.</summary>
internal sealed class CaptchaPicture : Element
{
    private const float WidthUnits = 180, HeightUnits = 68;

    public Image Image { get; } = new() { Covers = true, Radius = 18 };

    public Action? Clicked { get; set; }

    public override Extent Wants(Axis axis)
        => axis == Axis.Across ? new Extent(WidthUnits, WidthUnits, -1) : new Extent(HeightUnits, HeightUnits, -1);

    protected override void Compose(Surround surround)
    {
        GameObject.Add(Image);
        var button = new Engine.Controls.Button();
        // Clicked is read at each press, so a handler may be set or replaced after composing;
        // without one a press does nothing.
        button.Clicked += () => Clicked?.Invoke();
        GameObject.Add(button);
    }
}
