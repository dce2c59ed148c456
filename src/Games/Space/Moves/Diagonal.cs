/*
 * Sends a whole order from one side, drawn once in Begin, with even indexes in the top corner and
 * odd ones in the bottom corner.
 */
using System.Numerics;
using Fletchwise.Engine.Maths;

namespace HyperspaceGame;

/// <summary>From the corners of one side to those of the other.</summary>
public sealed class Diagonal : Move
{
    private bool isFromLeft;

    public override MoveType Type => MoveType.Diagonal;

    protected override bool KeepsApart => false;

    /// <summary>
    /// Both coordinates change sign by way of the middle: (-300, 200) is at (0, 0) at half time and
    /// ends at (300, -200).
    /// </summary>
    public override Vector2 At(Vector2 start, float share) => start * (1 - 2 * Ease.InOutSine(share));

    protected override void Begin(Dice dice) => isFromLeft = dice.Whole(0, 2) == 0;

    protected override Vector2 Draw(Field field, Dice dice, float radius, int index, bool isFirst)
    {
        var corner = (isFromLeft, index % 2 == 0) switch
        {
            (true, true) => PosType.LeftTop,
            (true, false) => PosType.LeftDown,
            (false, true) => PosType.RightTop,
            _ => PosType.RightDown,
        };
        return field.GetRandomPos(dice, radius, corner, Paths.CornerShare, Paths.CornerShare);
    }
}
