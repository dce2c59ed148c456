/*
 * Builds a fixed-size square switch around one icon: Compose makes the plate and the symbol and
 * hands both to Dress, and Show picks the coat for the on or off state.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Controls;

/// <summary>A tool beside a running game, gold while it is on.</summary>
public sealed class ToolSwitch : OnOff
{
    private const float Units = 76;

    public required Icon Icon { get; init; }

    protected override string UsualName => Icon.Name;

    public override Extent Wants(Axis axis) => new(Units, Units, -1);

    protected override void Compose(Surround surround)
    {
        var plate = GameObject.Add(new Plate { Radius = 22 });
        var symbol = new Symbol { Icon = Icon, Size = 38, Place = Place.At(Alignment.MiddleCenter) };
        symbol.Raise(Transform, surround with { Flow = null });
        Dress(plate, surround, symbol);
    }

    /// <summary>
    /// Each state gets a whole new coat, so no colour of the other state stays behind.
    /// </summary>
    private protected override void Show(bool isOn, Skin skin)
        => skin.Coat = isOn
            ? new Coat(Theme.Gold, Theme.GoldPressed, Theme.OnGold)
            : new Coat(Theme.Glass, Theme.Night.Pressed, Color.White);
}
