/*
 * Checks vectors of three components over several number types: turning, angles, handedness,
 * comparison and conversion. The Turns table is evaluated when the test data is built and compared
 * exactly, so its tiny remainders, such as the cosine of 90 degrees in double, are part of the
 * contract.
 */
using Lu.Geometry;

namespace Fletchwise.Library.Tests.Geometry;

public sealed class VectorTests
{
    private static readonly Vector<double> ones = Vector<double>.One;

    /// <summary>
    /// The axis need not have length one. RotateTowards takes degrees and then the largest change
    /// of length: 2 towards 3 with 0.5 gives 2.5, while with 5 it stops at the target's 3. Negative
    /// degrees turn away from the target, so -30 gives x = -3 * sin 30 = -1.5.
    /// </summary>
    public static TheoryData<Vector<double>, Vector<double>> Turns => new()
    {
        { Vector<double>.Forward.Rotated(Vector<double>.Up, 90), new(-1, 0, 6.123233995736766e-17) },
        { new Vector<double>(0, 0, 2).Rotated(new(0, 3, 0), 90), new(-2, 0, 1.2246467991473532e-16) },
        { Vector<double>.Forward.RotateTowards(Vector<double>.Right, 45, 0), new(0.7071067811865475, 0, 0.7071067811865476) },
        { new Vector<double>(0, 0, 2).RotateTowards(new(3, 0, 0), 90, 0.5), new(2.5, 0, 1.5308084989341916e-16) },
        { new Vector<double>(0, 0, 2).RotateTowards(new(3, 0, 0), -30, 5), new(-1.4999999999999998, 0, 2.598076211353316) },
        { ones.RotateTowards(ones, 10, 1), new(double.NaN, double.NaN, double.NaN) }, // no plane to turn in
    };

    [Theory]
    [MemberData(nameof(Turns))]
    public void TurnsAreExactToTheLastDigit(Vector<double> turned, Vector<double> expected) => Assert.Equal(expected, turned);

    [Fact]
    public void AnglesReachFromZeroToAHalfTurn()
    {
        Assert.Equal(90, Vector<double>.Forward.Angle(Vector<double>.Right));
        Assert.Equal(180, new Vector<double>(1, 2, 3).Angle(new(-1, -2, -3)));
        Assert.Equal(0, ones.Angle(ones));
        Assert.Equal(180, ones.Angle(-ones)); // rounding puts this cosine below -1
        // A zero vector has no direction; its angle is 0 here, not NaN.
        Assert.Equal(0, ones.Angle(Vector<double>.Zero));
    }

    [Fact]
    public void TheFrameIsLeftHanded()
    {
        Assert.Equal(Vector<int>.Forward, Vector<int>.Right.Cross(Vector<int>.Up));
        Assert.Equal(Vector<int>.Forward, Vector<int>._DNormalNonNormalized(Vector<int>.Right, Vector<int>.Up));
        Assert.Equal(new(-1, 0, 0), Vector<int>.Left);
    }

    [Fact]
    public void ComponentsDecideEqualityOrderAndHash()
    {
        // NaN equals NaN and negative zero equals zero, component by component.
        Assert.True(new Vector<double>(double.NaN, 0, 0) == new Vector<double>(double.NaN, -0.0, 0));
        Assert.False(new Vector<double>(1, 2, 3).Equals(new Vector<float>(1, 2, 3)));
        // The first differing component decides: 1 is below 2, so the 5 is not looked at. NaN
        // sorts before any number.
        Assert.Equal(-1, new Vector<double>(1, 5, 0).CompareTo(new(2, 0, 0)));
        Assert.Equal(-1, new Vector<double>(double.NaN, 0, 0).CompareTo(new(-1, 0, 0)));
        // The start is 17 * 31^3 = 506447, and (1, 2, 3) adds 961 + 62 + 3 = 1026.
        Assert.Equal((506447, 507473), (Vector<int>.Zero.GetHashCode(), new Vector<int>(1, 2, 3).GetHashCode()));
    }

    [Fact]
    public void VectorsConvert()
    {
        Assert.Equal(new(1, -1, 2), new Vector<double>(1.9, -1.9, 2.5).To<int>());
        // Missing components become zero and surplus ones are dropped.
        Assert.Equal(new(1, 2, 0), new Vector<int>([1, 2]));
        Assert.Equal([1, 2, 3], new Vector<int>([1, 2, 3, 4]));
        Lu.Geometry2D.Vector<int> flat = new Vector<int>(1, 2, 3);
        Assert.Equal(new(1, 2), flat);
    }
}
