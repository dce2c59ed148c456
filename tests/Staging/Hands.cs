using System.Numerics;
using Fletchwise.Engine.Maths;

namespace Fletchwise.Staging;

internal static class Hands
{
    /// <summary>How far a hand is off when it lets go, to the side and up: usually a little less than 1, seldom more than 2.</summary>
    public static Vector2 Tremble(this Dice dice) => new(Gauss(dice), Gauss(dice));

    private static float Gauss(Dice dice)
    {
        var sum = 0f;
        for (var i = 0; i < 12; i++) sum += dice.Real();
        return (sum - 6) * 0.7f;
    }
}
