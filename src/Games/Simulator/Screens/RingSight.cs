/*
 * Draws a light ring over a wider, larger dark one, so that dark lines show along its edges.
 */
namespace Fletchwise.Games.Simulator.Screens;

/// <summary>For what can be pressed.</summary>
internal sealed class RingSight : Sight
{
    private const float Diameter = 64, RingWidth = 7, HairlineWidth = 3;

    protected override void Draw()
    {
        Ring("Hairlines", Diameter + 2 * HairlineWidth, RingWidth + 2 * HairlineWidth, Dark);
        Ring("Ring", Diameter, RingWidth, Light);
    }
}
