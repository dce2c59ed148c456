using Lu.Geometry;

namespace Lu.Bow;

/// <summary>Where gravity and the earth's field point, seen from a controller that counts as straight ahead.</summary>
public readonly record struct ZeroAttitude(Vector<double> Acc, Vector<double> Mag)
{
    public static readonly ZeroAttitude Default = new(new(0, -1, 0), new Vector<double>(-1, 2, 0).Normalized);
}
