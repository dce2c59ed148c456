/*
 * Builds a fixed-size square button that shows one icon on a glass coat and takes its usual name
 * from that icon.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Controls;

/// <summary>Does something beside a running game: go back, pause, open the rules.</summary>
public sealed class ToolButton : PushButton
{
    private const float Units = 76;

    public required Icon Icon { get; init; }

    /// <summary>Out of the game.</summary>
    public bool LeadsBack => Icon == Icons.Back;

    protected override string UsualName => Icon.Name;

    public override Extent Wants(Axis axis) => new(Units, Units, -1);

    protected override void Compose(Surround surround)
    {
        var symbol = new Symbol { Icon = Icon, Size = 38, Place = Place.At(Alignment.MiddleCenter) };
        // With the flow cleared, Raise positions the symbol by its Place; with one set it would
        // add a LayoutElement and ignore the centring.
        symbol.Raise(Transform, surround with { Flow = null });
        Dress(new Coat(Theme.Glass, Theme.Night.Pressed, Color.White), 22, surround, symbol);
    }
}
