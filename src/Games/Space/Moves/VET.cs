/*
 * Begin tosses for a side once, and Draw uses that side until the next Begin, so targets drawn in
 * between start together on the left or right.
 */
using System.Numerics;
using Fletchwise.Engine.Maths;

namespace HyperspaceGame;

public sealed class VET : Move
{
    private bool isFromLeft;

    public override MoveType Type => MoveType.VET;

    public override Vector2 At(Vector2 start, float share) => Paths.Across(start, Ease.InOutSine(share));

    protected override void Begin(Dice dice) => isFromLeft = dice.Whole(0, 2) == 0;

    protected override Vector2 Draw(Field field, Dice dice, float radius, int index, bool isFirst)
        => field.GetRandomPos(dice, radius, isFromLeft ? PosType.Left : PosType.Right);
}
