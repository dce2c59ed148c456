/*
 * Draws a flat image that asks for 2 units along either axis, coloured by whether it lies on a
 * card.
 */
using Fletchwise.Engine.Canvases;

namespace Fletchwise.Ui.Elements;

/// <summary>A hairline between the rows of a card.</summary>
public sealed class Rule : Element
{
    public override Extent Wants(Axis axis) => new(2, 2, -1);

    protected override void Compose(Surround surround)
        => GameObject.Add(new Image
        {
            Color = surround.IsOnCard ? surround.Theme.Sunken : surround.Theme.Line, IsHitTarget = false,
        });
}
