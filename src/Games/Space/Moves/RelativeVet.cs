using System.Numerics;
using Fletchwise.Engine.Maths;

namespace HyperspaceGame;

/// <summary>From above and from below in turn, each in a lane of its own.</summary>
public sealed class RelativeVet : Move
{
    public override MoveType Type => MoveType.RelativeVet;

    public override Vector2 At(Vector2 start, float share) => Paths.Upright(start, Ease.InSine(share));

    protected override Vector2 Draw(Field field, Dice dice, float radius, int index, bool isFirst)
        => field.GetRandomPos(dice, radius, index % 2 == 0 ? PosType.Top : PosType.Down);

    protected override bool SharesLane(Vector2 place, Vector2 other, float room, int count)
        => MathF.Abs(place.X - other.X) <= room && (count < 3 || place.Y * other.Y > 0);
}
