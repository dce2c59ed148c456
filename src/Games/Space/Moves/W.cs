using System.Numerics;
using Fletchwise.Engine.Maths;

namespace HyperspaceGame;

/// <summary>From the corners of the left side, up and down to the other one.</summary>
public sealed class W : Move
{
    public override MoveType Type => MoveType.W;

    protected override bool KeepsApart => false;

    public override Vector2 At(Vector2 start, float share) => Paths.Zigzag(start, share);

    protected override Vector2 Draw(Field field, Dice dice, float radius, int index, bool isFirst) => field.GetRandomPos(
        dice, radius, index % 2 == 0 ? PosType.LeftTop : PosType.LeftDown, Paths.CornerShare, Paths.CornerShare);
}
