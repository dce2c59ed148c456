/*
 * Compares rotations with known components, mostly to the last digit. The Rotations table covers
 * construction, Euler angles, turns between directions, interpolation and the conjugate; the other
 * tests check properties such as a half turn reversing its direction. Double precision serves as
 * the yardstick for single precision, and Raw builds the expected values from plain components.
 */
using Lu.Geometry;

namespace Fletchwise.Library.Tests.Geometry;

public sealed class QuaternionTests
{
    /// <summary>
    /// A quaternion stores the sine and cosine of half its angle, so a quarter turn holds those of
    /// 45 degrees, which are equal.
    /// </summary>
    private const float Half = 0.70710677f;

    /// <summary>
    /// Opposite directions leave the axis open, so the table fixes the choice: z for x, y for z and
    /// -z for y. The second SLerp target has all signs flipped, which is the same rotation, and
    /// must give the same 45 degree result, with 0.3826835 as the sine of 22.5 degrees. Negation
    /// flips x, y and z but keeps w, which makes it the inverse of a unit rotation.
    /// </summary>
    public static TheoryData<Quaternion, Quaternion> Rotations => new()
    {
        { new(), Raw(0, 0, 0, 1) },
        { new(1, 0, 0, 0), Raw(1, 0, 0, 0) },
        { Quaternion.Euler(new(90, 0, 0)), Raw(Half, 0, 0, Half) },
        { Quaternion.Euler(new(90, 90, 0)), Raw(0.49999997f, 0.49999997f, -0.49999997f, 0.49999997f) },
        { Quaternion.FromToRotation(new(1, 0, 0), new(0, 1, 0)), Raw(0, 0, Half, Half) },
        { Quaternion.FromToRotation(new(1, 0, 0), new(2, 0, 0)), Quaternion.Identity },
        { Quaternion.FromToRotation(new(1, 0, 0), new(-1, 0, 0)), Raw(0, 0, 1, 0) },
        { Quaternion.FromToRotation(new(0, 0, 1), new(0, 0, -1)), Raw(0, 1, 0, 0) },
        { Quaternion.FromToRotation(new(0, 1, 0), new(0, -1, 0)), Raw(0, 0, -1, 0) },
        { Quaternion.LookRotation(new(0, 0, 1), new(0, 1, 0)), Quaternion.Identity },
        { Quaternion.LookRotation(new(1, 0, 0), new(0, 1, 0)), Raw(0, Half, 0, Half) },
        { Quaternion.LookRotation(new(0, 0, -1), new(0, 1, 0)), Raw(0, 1, 0, 0) },
        { Quaternion.SLerp(Quaternion.Identity, Raw(0, 0, Half, Half), 0.5f), Raw(0, 0, 0.3826835f, 0.9238796f) },
        { Quaternion.SLerp(Quaternion.Identity, Raw(0, 0, -Half, -Half), 0.5f), Raw(0, 0, 0.3826835f, 0.9238796f) },
        { Quaternion.SLerp(Quaternion.Identity, Raw(0, 0, 1, 0), 0.5f), Raw(0, 0, -Half, Half) },
        { Quaternion.FormQuaternion(new(0, -1, 0), new(0, 0, 1), new(0, -1, 0), new(0, 0, 1), 0.5f), Quaternion.Identity },
        { -Raw(0.5f, 0.5f, 0.5f, 0.5f), Raw(-0.5f, -0.5f, -0.5f, 0.5f) },
    };

    /// <summary>
    /// There is no tolerance, so merely reordering float operations can fail a case such as
    /// 0.49999997.
    /// </summary>
    [Theory]
    [MemberData(nameof(Rotations))]
    public void RotationsAreExactToTheLastDigit(Quaternion rotation, Quaternion expected) => Assert.Equal(expected, rotation);

    [Fact]
    public void OppositeDirectionsGiveAWholeRotation()
    {
        // This has length one (0.36 + 0.4096 + 0.2304) and lies on no axis, so the half turn needs
        // a perpendicular axis worked out for it.
        var direction = new Vector<float>(0.6f, 0.64f, 0.48f);
        var turned = Quaternion.FromToRotation(direction, -direction) * direction;
        Assert.Equal(0, (turned + direction).Length, 1e-6f);
    }

    [Fact]
    public void BetweenTwoEqualRotationsLiesTheSame()
    {
        // Some of these have a dot product with themselves just above one.
        for (var degrees = 1; degrees < 360; degrees++)
        {
            var rotation = Quaternion.Euler(new(degrees, 2 * degrees, 3 * degrees));
            var between = Quaternion.SLerp(rotation, rotation, 0.5f);
            // An arc cosine of a value above one is NaN, and NaN fails this comparison, so such a
            // result cannot slip through.
            Assert.True(Math.Abs(between.Dot(rotation) - 1) < 1e-6f, $"{degrees}: {between.w}");
        }
    }

    [Fact]
    public void AnAttitudeMovesTowardsItsReference()
    {
        var moved = Quaternion.FormQuaternion(Quaternion.Identity, new(1, 0, 0), new(0, 0, 1), 0.5f);
        // The two directions are 90 degrees apart, and a weight of 0.5 goes half of the way.
        Assert.Equal(45, (moved * Vector<float>.Forward).Angle(Vector<float>.Right), 1e-4f);

        Assert.Equal(Quaternion.Identity, Quaternion.FormQuaternion(Quaternion.Identity, new(0, 0, 1), new(0, 0, 1), 0.5f));
    }

    [Fact]
    public void BothPrecisionsAgree()
    {
        var (single, exact) = (Quaternion.Euler(new(30, 40, 50)), Lu.Geometry.Double.Quaternion.Euler(new(30, 40, 50)));
        for (var i = 0; i < 4; i++) Assert.Equal(exact[i], single[i], 1e-7);

        // Euler angles combine as y times x times z; another order of the factors gives another
        // rotation.
        var product = Quaternion.Euler(new(0, 40, 0)) * Quaternion.Euler(new(30, 0, 0)) * Quaternion.Euler(new(0, 0, 50));
        for (var i = 0; i < 4; i++) Assert.Equal(exact[i], product[i], 1e-7);

        var (a, b) = (single * new Vector<float>(1, 2, 3), exact * new Vector<double>(1, 2, 3));
        Assert.Equal(0, (a.To<double>() - b).Length, 1e-6);
        Assert.Equal((3.1415927f, Math.PI), (180f.ToRadian(), 180.0.ToRadian()));
    }

    [Fact]
    public void ComponentsDecideEqualityOrderAndHash()
    {
        // Unlike the vectors, quaternions with NaN in the same place are not equal, though NaN
        // still sorts below -1.
        Assert.NotEqual(Raw(float.NaN, 0, 0, 1), Raw(float.NaN, 0, 0, 1));
        Assert.Equal(Raw(-0f, 0, 0, 1), Quaternion.Identity);
        Assert.Equal(-1, Raw(float.NaN, 0, 0, 0).CompareTo(Raw(-1, 0, 0, 0)));
        // This is 17 * 31^4 plus the hash bits of 1f, as x, y and z add nothing. The double one
        // differs because 1.0 has another hash.
        Assert.Equal(1081053073, Quaternion.Identity.GetHashCode());
        Assert.Equal(1088393105, new Lu.Geometry.Double.Quaternion().GetHashCode());
    }

    private static Quaternion Raw(float x, float y, float z, float w) => new(x, y, z, w, true);
}
