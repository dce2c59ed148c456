/*
 * Lays a sunken plate and then the fills over it, in the order of the array, so a later one covers
 * those before it. Its length comes from Units, while its height is fixed.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Wall.Screens;

/// <summary>A groove with several colours in it, the last on top.</summary>
internal sealed class Bar : Element
{
    public new const float Height = 26;

    public required Fill[] Fills { get; init; }

    public required float Units { get; init; }

    public override Extent Wants(Axis axis)
        => axis == Axis.Across ? new Extent(Units, Units, -1) : new Extent(Height, Height, -1);

    protected override void Compose(Surround surround)
    {
        // A radius of half the height, 13, makes the ends round.
        GameObject.Add(new Plate { Color = surround.Theme.Sunken, Radius = Height / 2, IsHitTarget = false });
        foreach (var fill in Fills)
        {
            var (rect, plate) = fill.Parts;
            Add("Fill", rect, plate);
        }
    }
}
