using System.Numerics;
using Fletchwise.Engine.Maths;

namespace HyperspaceGame;

/// <summary>From both sides in turn, each in a lane of its own.</summary>
public sealed class RelativeHor : Move
{
    private const float SideShare = 0.3f;

    public override MoveType Type => MoveType.RelativeHor;

    protected override bool SearchesGrid => true;

    public override Vector2 At(Vector2 start, float share) => Paths.Across(start, Ease.InSine(share));

    protected override Vector2 Draw(Field field, Dice dice, float radius, int index, bool isFirst)
        => field.GetRandomPos(dice, radius, index % 2 == 0 ? PosType.LeftDown : PosType.RightDown, SideShare);

    // There is no room for more than two lanes: those who meet may share one.
    protected override bool SharesLane(Vector2 place, Vector2 other, float room, int count)
        => MathF.Abs(place.Y - other.Y) <= room && (count < 3 || place.X * other.X > 0);
}
