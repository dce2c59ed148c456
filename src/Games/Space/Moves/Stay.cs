/*
 * Lets Draw take a random place on the field from GetRandomPos, with SearchesGrid on and At left
 * to Move.
 */
using System.Numerics;
using Fletchwise.Engine.Maths;

namespace HyperspaceGame;

public sealed class Stay : Move
{
    public override MoveType Type => MoveType.Stay;

    protected override bool SearchesGrid => true;

    protected override Vector2 Draw(Field field, Dice dice, float radius, int index, bool isFirst)
        => field.GetRandomPos(dice, radius, PosType.Random);
}
