using Fletchwise.Engine.Maths;

namespace Fletchwise.Engine.Sound.Synthesis;

/// <summary>What a patch throws its dice for.</summary>
public static class Chance
{
    /// <summary>Uniform from -1 to 1.</summary>
    public static float Noise(this Dice dice) => 2 * dice.Real() - 1;

    public static double Range(this Dice dice, double low, double high) => low + (high - low) * dice.Real();

    /// <summary>From one event to the next when they come at random, once in 1 on average.</summary>
    public static double Gap(this Dice dice) => -Math.Log(1 - dice.Range(0, 0.9999));
}
