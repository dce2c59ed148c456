/*
 * Draws a disc in the player's colour with the number in its middle, all of it once, in Compose.
 */
using System.Globalization;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Elements;

/// <summary>A player by number and colour: 1 is blue, 2 is orange.</summary>
public sealed class PlayerMark : Element
{
    private const float Units = 44;

    /// <summary>1 or 2</summary>
    public required int Player { get; init; }

    public override Extent Wants(Axis axis) => new(Units, Units, -1);

    protected override void Compose(Surround surround)
    {
        // Half the side as radius makes the plate a full circle: 22 of 44.
        GameObject.Add(new Plate
        {
            Color = surround.Theme.Of(Player == 1 ? Tone.Blue : Tone.Orange), Radius = Units / 2, IsHitTarget = false,
        });
        var number = new Inscription(Lettering.Action)
        {
            Name = "Number", Text = Player.ToString(CultureInfo.InvariantCulture), Align = Alignment.MiddleCenter,
        };
        // The ink comes after this, as a label takes the colour of its tone when it is composed.
        number.Raise(Transform, surround with { Flow = null });
        ((IInked)number).TakeInk(surround.Theme.IsNight ? surround.Theme.OnChosen : Color.White);
    }
}
