/*
 * Checks the engine's rotations, vector helpers and curves against values worked out by hand. Each
 * test stands alone and shares no state with the others. Rotations are compared by angle or by
 * what they do to an axis, since a quaternion and its negative turn alike.
 */
using System.Numerics;
using Fletchwise.Engine.Maths;

namespace Fletchwise.Engine.Tests.Maths;

public sealed class RotationTests
{
    [Fact]
    public void EulerTurnsAboutZThenXThenY()
    {
        var turned = Rotation.Euler(90, 90);
        Assert.Equal(0, turned.AngleTo(new Quaternion(0.5f, 0.5f, -0.5f, 0.5f)));
        // The rightmost factor turns first: roll about Z, then pitch about X, then yaw about Y.
        Assert.Equal(0,
            Rotation.Euler(30, 40, 50).AngleTo(Rotation.Euler(0, 40) * Rotation.Euler(30, 0) * Rotation.Euler(0, 0, 50)));
        Assert.True(Rotation.Euler(90, 0).Times(Vector3.UnitY).IsSame(Vector3.UnitZ));
        Assert.True(Rotation.Euler(0, 90).Times(Vector3.UnitZ).IsSame(Vector3.UnitX));
    }

    [Theory]
    [InlineData(-5, 0, 0, 355, 0, 0)]
    [InlineData(30, 40, 50, 30, 40, 50)]
    [InlineData(-80, 350, -10, 280, 350, 350)]
    [InlineData(90, 33, 0, 90, 33, 0)]
    [InlineData(-90, 33, 0, 270, 33, 0)]
    public void AnglesComeBackInTheCircle(float pitch, float yaw, float roll, float readPitch, float readYaw, float readRoll)
    {
        // Negative angles come back one circle higher: -80 + 360 = 280. At a pitch of 90 or 270,
        // yaw and roll turn about the same axis, so the whole turn is expected as yaw, with no
        // roll.
        var read = Rotation.Euler(pitch, yaw, roll).ToEuler();
        Assert.Equal(readPitch, read.X, 0.05f);
        Assert.Equal(readYaw, read.Y, 0.05f);
        Assert.Equal(readRoll, read.Z, 0.05f);
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(0, 1, 0)]
    [InlineData(0, -1, 0)]
    [InlineData(1, 2, 3)]
    public void LookingAnywhereIsFinite(float x, float y, float z)
    {
        var forward = new Vector3(x, y, z);
        var look = Rotation.Look(forward);
        Assert.True(look.IsFinite());
        // A zero vector names no direction, so for it only finiteness counts.
        Assert.True(forward == Vector3.Zero || look.Times(Vector3.UnitZ).AngleTo(forward) < 0.1f);
    }

    [Fact]
    public void TurnsAndWaysKeepTheirLimits()
    {
        Assert.Equal(20, Rotation.Towards(Quaternion.Identity, Rotation.Euler(0, 90), 20).ToEuler().Y, 0.05f);
        Assert.Equal(Vector3.UnitX, Vector3.Zero.Towards(Vector3.UnitX, 5));
        // A share of 3 counts as 1, so the result stops at the end.
        Assert.Equal(Vector3.UnitX, Vectors.Lerp(Vector3.Zero, Vector3.UnitX, 3));
        Assert.Equal(Vector3.Zero, new Vector3(1e-6f).Unit());
    }

    [Fact]
    public void ACurveGoesSmoothlyThroughItsKeys()
    {
        var curve = new Curve(new CurveKey(0, 0), new CurveKey(0.7f, 0.6f), new CurveKey(1, 1));
        // Midway between two keys the value is halfway too: 0.3 between 0 and 0.6, 0.8 between 0.6
        // and 1.
        Assert.Equal(0.3f, curve.At(0.35f), 4);
        Assert.Equal(0.8f, curve.At(0.85f), 4);
    }
}
