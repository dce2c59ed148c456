namespace Fletchwise.Game.Tuning;

/// <summary>How high an archer has to aim, so that his arrow comes down where the target is.</summary>
public static class LaunchAngle
{
    /// <param name="away">level, in metres</param>
    /// <param name="up">how much higher the target is, in metres</param>
    /// <param name="gravity">in metres per second squared; downwards it is negative</param>
    /// <returns>the flatter of both ways, in degrees; null: an arrow of this speed doesn't get there</returns>
    public static double? Of(double away, double up, double metersPerSecond, double gravity)
    {
        var fall = away * away * (gravity / 2) / (metersPerSecond * metersPerSecond);
        var root = away * away - 4 * fall * (fall - up);
        if (root < 0) return null;
        var (first, second) = (
            Math.Atan((Math.Sqrt(root) - away) / (2 * fall)), Math.Atan((-away - Math.Sqrt(root)) / (2 * fall)));
        return Math.Min(first, second) * (180 / Math.PI);
    }
}
