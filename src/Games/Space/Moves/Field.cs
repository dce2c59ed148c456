using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace HyperspaceGame;

/// <summary>The canvas, with its middle at (0, 0): where targets may start, and what they would cover there.</summary>
public readonly record struct Field(Vector2 Size)
{
    private const float UsualShare = 0.45f;

    // In the corners and along the sides stand score, magazine and buttons.
    private const float Side = 133, ScoreHeight = 164, ScoreWidth = 372, ReloadHeight = 108, ReloadWidth = 134;

    /// <param name="rateX">how much of the width a side has; 0: as usual</param>
    /// <param name="rateY">how much of the height the top and the bottom have; 0: as usual</param>
    public Vector2 GetRandomPos(Dice dice, float radius, PosType posType, float rateX = 0, float rateY = 0)
    {
        var most = Size / 2 - new Vector2(radius);
        if (posType == PosType.Rotate)
        {
            var reach = MathF.Min(Size.X, Size.Y) / 2 - radius;
            var x = dice.Real(-reach, reach);
            var height = MathF.Sqrt(MathF.Max(0, reach * reach - x * x));
            return new Vector2(x, dice.Real(-height, height));
        }

        var band = Size * new Vector2(rateX == 0 ? UsualShare : rateX, rateY == 0 ? UsualShare : rateY);
        var (min, max) = (-most, most);
        if (posType is PosType.Left or PosType.LeftTop or PosType.LeftDown) max.X = min.X + band.X;
        if (posType is PosType.Right or PosType.RightTop or PosType.RightDown) min.X = max.X - band.X;
        if (posType is PosType.Top or PosType.LeftTop or PosType.RightTop) min.Y = max.Y - band.Y;
        if (posType is PosType.Down or PosType.LeftDown or PosType.RightDown) max.Y = min.Y + band.Y;
        return new Vector2(dice.Real(min.X, max.X), dice.Real(min.Y, max.Y));
    }

    /// <summary>Whether a target would start under something that has to be seen.</summary>
    /// <param name="log">says how much room there is on each side</param>
    public bool IsUIBlock(float radius, Vector2 pos, MoveType moveType, bool log = false)
    {
        var low = Vector2.Abs(pos - new Vector2(radius) + Size / 2);
        var high = Vector2.Abs(Size / 2 - pos - new Vector2(radius));
        var (left, down, right, top) = (low.X, low.Y, high.X, high.Y);
        if (log)
            Stage.Current.Log.Info(
                $"pos={pos}   paddingLeft={left}  paddingTop={top}  paddingRight={right}  paddingDown={down}");
        var isAside = right <= Side || left <= Side || (down <= ReloadHeight && right <= ReloadWidth);
        return moveType switch
        {
            MoveType.RightToLeft or MoveType.RelativeHor => top <= ScoreHeight || isAside,
            MoveType.RelativeVet => left <= ScoreWidth || right <= Side,
            MoveType.Diagonal => right <= Side || left <= Side,
            _ => (top <= ScoreHeight && left <= ScoreWidth) || isAside,
        };
    }
}
