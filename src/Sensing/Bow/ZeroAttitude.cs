using Lu.Geometry;

namespace Lu.Bow;

/// <summary>The directions of gravity and of the earth's field, along the sensor's axes, in the pose that counts as straight ahead.</summary>
public readonly record struct ZeroAttitude(Vector<double> Acc, Vector<double> Mag)
{
    public static readonly ZeroAttitude Default = new(new(0, -1, 0), new Vector<double>(-1, 2, 0).Normalized);
}
