/*
 * Lays its children in a row on a glass plate that is no hit target itself. Within gives them the
 * night theme whatever theme the glass stands in, so their colours suit the dark ground.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Elements;

/// <summary>A row on dark glass over a running game.</summary>
public sealed class Glass : Group
{
    public float Spacing { get; init; } = 14;

    public Edges Padding { get; init; } = new(20, 12);

    public float Radius { get; init; } = 28;

    protected override Surround Within
        => Surround with { Theme = Theme.Night, IsOnCard = true, Flow = Axis.Across, Side = Alignment.MiddleCenter };

    protected override void Compose(Surround surround)
    {
        GameObject.Add(new Plate { Color = Theme.Glass, Radius = Radius, IsHitTarget = false });
        GameObject.Add(Flows.Across(Spacing, Padding));
        RaiseChildren();
    }
}
