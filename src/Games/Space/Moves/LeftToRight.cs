/*
 * Starts targets at the left and speeds them up towards the mirrored place on the right.
 */
using System.Numerics;
using Fletchwise.Engine.Maths;

namespace HyperspaceGame;

public sealed class LeftToRight : Move
{
    public override MoveType Type => MoveType.LeftToRight;

    public override Vector2 At(Vector2 start, float share) => Paths.Across(start, Ease.InSine(share));

    protected override Vector2 Draw(Field field, Dice dice, float radius, int index, bool isFirst)
        => field.GetRandomPos(dice, radius, PosType.Left);

    /// <summary>
    /// Heights must differ by more than both radii together, whatever the distance sideways.
    /// </summary>
    protected override bool SharesLane(Vector2 place, Vector2 other, float room, int count)
        => MathF.Abs(place.Y - other.Y) <= room;
}
