/*
 * Checks the launch angle in degrees, rounded to two places.
 */
using Fletchwise.Game.Tuning;

namespace Fletchwise.Games.Tests.Tuning;

public sealed class LaunchAngleTests
{
    /// <summary>
    /// The last case has no answer: 20² / 9.81 reaches about 40.8, short of 70.
    /// </summary>
    [Theory]
    [InlineData(10, 0, 60, 0.78)]
    [InlineData(70, 0, 60, 5.50)]
    [InlineData(30, 1, 60, 4.26)]
    [InlineData(30, -1, 60, 0.43)]
    [InlineData(70, 0, 20, null)]
    public void TheFlatterWayIsTaken(double away, double up, double speed, double? degrees)
        => Assert.Equal(degrees, LaunchAngle.Of(away, up, speed, -9.81) is { } angle ? Math.Round(angle, 2) : null);
}
