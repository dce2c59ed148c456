/*
 * Draws four arms around an open middle, first as light rims and then as dark arms, each rim 3
 * units wider on every side.
 */
using System.Numerics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>For targets.</summary>
internal sealed class CrossSight : Sight
{
    private const float Gap = 22, Length = 38, ArmWidth = 6, HairlineWidth = 3;

    protected override void Draw()
    {
        Arms("Rims", HairlineWidth, Light);
        Arms("Arms", 0, Dark);
    }

    private void Arms(string name, float more, Color color)
    {
        foreach (var way in (Vector2[])[Vector2.UnitX, -Vector2.UnitX, Vector2.UnitY, -Vector2.UnitY])
        {
            // An arm to the right is 38 by 6, its rim 44 by 12; its centre at 41 leaves the inner
            // 22 free.
            var size = Vector2.Abs(way) * (Length - ArmWidth) + new Vector2(ArmWidth + 2 * more);
            Put(name, size, new Plate { Radius = size.X, Color = color, IsHitTarget = false }, way * (Gap + Length / 2));
        }
    }
}
