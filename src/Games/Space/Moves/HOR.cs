/*
 * Moves targets up or down, not sideways: Begin draws top or bottom once for the whole order, and
 * each target eases to its mirrored height.
 */
using System.Numerics;
using Fletchwise.Engine.Maths;

namespace HyperspaceGame;

public sealed class HOR : Move
{
    private bool isFromTop;

    public override MoveType Type => MoveType.HOR;

    public override Vector2 At(Vector2 start, float share) => Paths.Upright(start, Ease.InOutSine(share));

    protected override void Begin(Dice dice) => isFromTop = dice.Whole(0, 2) == 0;

    protected override Vector2 Draw(Field field, Dice dice, float radius, int index, bool isFirst)
        => field.GetRandomPos(dice, radius, isFromTop ? PosType.Top : PosType.Down);
}
