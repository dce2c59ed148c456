/*
 * Checks the two kinds of flight by numbers alone, without a stage. ArcWay runs from start to aim
 * at a given speed and is asked by share of the way, while ThrownWay follows gravity from a given
 * angle and is asked by seconds. AngleTo finds that angle, or null when the aim is out of reach,
 * and Towards reports whether it helped the archer.
 */
using System.Numerics;
using Fletchwise.Games.Archer.Shooting;

namespace Fletchwise.Games.Tests.Range;

public sealed class FlightTests
{
    private const float Gravity = -9.81f;

    private static readonly Vector3 eye = new(0, 1.692f, 0);

    [Fact]
    public void AnArrowArcsOverTheRangeToItsAim()
    {
        var way = ArcWay.Between(eye, new(0, 1.3f, 70), 60);
        Assert.False(way.FallsShort);
        Assert.Equal(70 / 60f, way.Seconds, 0.001f);
        // At 0.3 of the way the straight line is 1.574 high. The expected 2.414 lies 0.84 above
        // it, which fits an arch of height 1 in the middle: 4 * 0.3 * 0.7 = 0.84.
        var place = way.At(0.3f);
        Assert.Equal((0, 2.414f, 21), (place.X, MathF.Round(place.Y, 3), MathF.Round(place.Z, 2)));
    }

    [Fact]
    public void ASlowArrowEndsWhereItsTimeIsOver()
    {
        // 150 at a speed of 60 would take 2.5 seconds; the way is cut at 120, which is 2 seconds.
        var way = ArcWay.Between(eye, eye with { Z = 150 }, 60);
        Assert.True(way.FallsShort);
        Assert.Equal(120, way.Target.Z, 0.01f);
    }

    [Theory]
    [InlineData(20, 0, 30)]
    [InlineData(60, 5, 40)]
    [InlineData(35, -1.5f, 60)]
    public void AThrownArrowPassesThroughItsAim(float meters, float above, float metersPerSecond)
    {
        // 0.6 and 0.8 make a direction of length 1, so the level distance remains the given
        // meters: 20 becomes 12 and 16.
        var target = eye + new Vector3(meters * 0.6f, above, meters * 0.8f);
        var angle = ThrownWay.AngleTo(eye, target, metersPerSecond, Gravity);
        Assert.NotNull(angle);
        var way = new ThrownWay(eye, target, metersPerSecond, angle.Value, Gravity);
        // Level distance divided by level speed, as gravity changes just the height.
        var arrival = meters / (metersPerSecond * MathF.Cos(angle.Value));
        Assert.True(Vector3.Distance(target, way.At(arrival)) < 0.01f, $"{way.At(arrival)} is not {target}");
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(-4, true)]
    [InlineData(12, false)] // the bow points to the ground
    public void AnArcherWhoAimsNearlyRightIsHelped(float pitch, bool reaches)
    {
        var target = eye + new Vector3(0, 0, 30);
        var way = ThrownWay.Towards(eye, target, new(pitch, 0, 0), default, 60, Gravity, out var isHelped);
        Assert.Equal(reaches, isHelped);
        // Help and hit must go together: an archer who is not helped has to miss by a centimetre
        // or more.
        var miss = Vector3.Distance(target, way.At(30 / (60 * MathF.Cos(way.AngleRadians))));
        Assert.Equal(reaches, miss < 0.01f);
    }

    /// <summary>
    /// At 30 and this gravity a level throw reaches 900 / 9.81, about 92, far less than 500.
    /// </summary>
    [Fact]
    public void WhatIsTooFarHasNoAngle() => Assert.Null(ThrownWay.AngleTo(eye, eye with { Z = 500 }, 30, Gravity));
}
