/*
 * Shows an on-off value as a knob at one end of a track, with a tick in the space it leaves when
 * on. Compose builds the parts, and Dress of OnOff calls Show at once and again at later changes.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Controls;

/// <summary>Switches something on and off at once.</summary>
public sealed class Switch : OnOff
{
    /// <summary>
    /// Knob and two margins make the height of 52 in Wants.
    /// </summary>
    private const float KnobUnits = 40, MarginUnits = 6;

    private readonly RectTransform knob = RectTransform.Standing(Alignment.MiddleLeft, KnobUnits, KnobUnits);
    private Symbol? tick; // null: it stands on no screen yet

    public override Extent Wants(Axis axis) => axis == Axis.Across ? new(92, 92, -1) : new(52, 52, -1);

    protected override void Compose(Surround surround)
    {
        var track = GameObject.Add(new Plate { Radius = 26, Reach = 10 });
        Add("Knob", knob, new Plate { Radius = KnobUnits / 2, IsHitTarget = false });
        tick = new Symbol { Icon = Icons.Check, Size = 28, Place = Place.At(Alignment.MiddleLeft, new Edges(12, 0)) };
        tick.Raise(Transform, surround with { Flow = null });
        // Dress comes last because it calls Show, which needs the tick. No inks are passed, as
        // Show colours the tick itself.
        Dress(track, surround);
    }

    private protected override void Show(bool isOn, Skin skin)
    {
        var theme = Surround.Theme;
        skin.Coat = new Coat(isOn ? Theme.On : theme.Rim, isOn ? theme.GreenOnSoft : theme.InkFaint, Color.White);
        // Anchor and pivot change sides together, so the margin counts from the nearer edge: in a
        // track 92 wide the knob covers 6 to 46 when off, 46 to 86 when on.
        knob.AnchorMin = knob.AnchorMax = knob.Pivot = new Vector2(isOn ? 1 : 0, 0.5f);
        knob.AnchoredPosition = new Vector2(isOn ? -MarginUnits : MarginUnits, 0);
        if (tick is null) return;
        tick.IsVisible = isOn;
        ((IInked)tick).TakeInk(Color.White);
    }
}
