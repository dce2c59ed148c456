/*
 * Supplies the two rotations its base class asks for: both go through Back, which negates the
 * rotation and not the vector; MovedBack then subtracts the point, leaving only its displacement.
 */
using Lu.Geometry;

namespace Lu.Bow;

/// <summary>The estimate of <see cref="IMU.DistanceToAxis"/>, with rotations in single precision.</summary>
public sealed class DistanceToAxis : IMU.DistanceToAxis
{
    protected override Vector<double> TurnedBack(Vector<double> turn, Vector<double> v) => Back(turn, v).To<double>();

    protected override Vector<double> MovedBack(Vector<double> turn, Vector<double> point)
        => (Back(turn, point) - point.To<float>()).To<double>();

    private static Vector<float> Back(Vector<double> turn, Vector<double> v)
        => -Quaternion.Euler(turn.To<float>()) * v.To<float>();
}
