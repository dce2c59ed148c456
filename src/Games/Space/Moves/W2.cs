/*
 * Deals out corners like cards: a Draw with isFirst takes a random corner off the list, and the
 * Draws after it reuse that corner until the next isFirst.
 */
using System.Numerics;
using Fletchwise.Engine.Maths;

namespace HyperspaceGame;

/// <summary>As <see cref="W"/>, from any corner, and each from another one.</summary>
public sealed class W2 : Move
{
    private readonly List<PosType> corners = [];
    private PosType corner;

    public override MoveType Type => MoveType.W2;

    protected override bool KeepsApart => false;

    public override Vector2 At(Vector2 start, float share) => Paths.Zigzag(start, share);

    protected override void Begin(Dice dice) => corners.Clear();

    protected override Vector2 Draw(Field field, Dice dice, float radius, int index, bool isFirst)
    {
        if (isFirst)
        {
            // The list is empty after Begin and after four picks, so no corner comes twice within
            // one round of four.
            if (corners.Count == 0) corners.AddRange([PosType.LeftTop, PosType.LeftDown, PosType.RightDown, PosType.RightTop]);
            corner = dice.Pick(corners);
            corners.Remove(corner);
        }

        return field.GetRandomPos(dice, radius, corner, Paths.CornerShare, Paths.CornerShare);
    }
}
