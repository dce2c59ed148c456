/*
 * Checks the limits of the aim and the sinking of an arrow's nose with plain numbers, then on a
 * running WallStage the quads that AimMark fills.
 */
using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Games.Archer.Aiming;
using Fletchwise.Games.Wall.Shooting;
using static Fletchwise.Games.Tests.Wall.WallStage;

namespace Fletchwise.Games.Tests.Wall;

public sealed class FlightTests
{
    private static readonly Vector3 ahead = new(0, 270, 0);

    /// <summary>
    /// Pitch and yaw count twice, from a yaw of 270, which is -90 here: a pitch of 10 gives 20. A
    /// picture of 1920 by 1080 that is 60 degrees high reaches 45.75 degrees to each side, so a yaw
    /// of 30 stops at -44.25 instead of -30.
    /// </summary>
    [Theory]
    [InlineData(10, 0, 20, -90, AimEdge.None)]
    [InlineData(0, 30, 0, -44.25f, AimEdge.Right)]
    [InlineData(0, -30, 0, -135.75f, AimEdge.Left)]
    [InlineData(-20, 0, -30, -90, AimEdge.Top)]
    [InlineData(20, 5, 30, -80, AimEdge.Bottom)]
    public void TheAimTurnsTwiceAsFarAndStaysInThePicture(float pitch, float yaw, float x, float y, int edge)
    {
        var limits = AimLimits.Of(1920, 1080, 60);

        var aim = limits.Limit(AimLimits.Follow(ahead, Rotation.Euler(pitch, yaw)), ahead.Y, isOver: false, out var touched);

        Assert.Equal((x, y, edge), (MathF.Round(aim.X, 2), MathF.Round(aim.Y, 2), touched));
    }

    [Fact]
    public void TheNoseSinksWithTheFallAndSlowerStraightAhead()
    {
        Assert.Equal(0, ArrowFlight.NoseDegreesPerSecond(fall: 0, ahead: 0, yawDegrees: 270));
        Assert.Equal(45, ArrowFlight.NoseDegreesPerSecond(fall: -10, ahead: 10, yawDegrees: 250), 3);
        // The same fall as above, but at a yaw of 270 the nose sinks at a third of the speed.
        Assert.Equal(15, ArrowFlight.NoseDegreesPerSecond(fall: -10, ahead: 10, yawDegrees: 270), 3);
    }

    [Fact]
    public void TheRingOfTheAimIsWholeWhereTheArrowWillHitTheSandFarAway()
    {
        using var wall = new WallStage();
        wall.Game.Controller.AimAt(0, 2);
        wall.Game.Advance(2);

        var quads = new QuadList();
        wall.Game.Find<AimMark>().Fill(quads, Eye.Of(Rules.Field.Eye));
        // A quad has four corners, and the lowest one must still lie above the ground at 0.
        Assert.True(quads.Vertices.Take(quads.Count * 4).Min(static corner => corner.Position.Y) > 0);
    }
}
