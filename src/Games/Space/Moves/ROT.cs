/*
 * Turns targets once around the middle at a constant distance, so (100, 0) is at (0, 100) after a
 * quarter; PosType.Rotate starts them within a circle that fits the canvas.
 */
using System.Numerics;
using Fletchwise.Engine.Maths;

namespace HyperspaceGame;

public sealed class ROT : Move
{
    public override MoveType Type => MoveType.ROT;

    protected override int Tries => 2 * RamdomNum;

    public override Vector2 At(Vector2 start, float share)
    {
        var (sin, cos) = MathF.SinCos(share * 2 * MathF.PI);
        return new Vector2(start.X * cos - start.Y * sin, start.X * sin + start.Y * cos);
    }

    protected override Vector2 Draw(Field field, Dice dice, float radius, int index, bool isFirst)
        => field.GetRandomPos(dice, radius, PosType.Rotate);
}
