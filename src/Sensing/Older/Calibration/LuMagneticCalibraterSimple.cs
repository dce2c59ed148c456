/*
 * Grows a box around the readings while collecting and takes its middle as the centre and half its
 * size as the radius. Update returns raw readings during that time and centred, scaled ones
 * otherwise. The corners min and max also hold the mode, so there is no separate flag.
 */
using System.Numerics;

namespace LuProject;

/// <summary>Calibrates a magnetometer by the box around its readings.</summary>
public sealed class LuMagneticCalibraterSimple
{
    private static readonly Vector3 Lowest = new(float.MinValue);
    private static readonly Vector3 Highest = new(float.MaxValue);

    public Vector3 _Center;
    public Vector3 _Radius = new(2);

    // The other way round than while collecting, which tells the two apart.
    private Vector3 min = Lowest;
    private Vector3 max = Highest;

    public LuMagneticCalibraterSimple() { }
    public LuMagneticCalibraterSimple(Vector3f Center, Vector3f Radius) => (this.Center, this.Radius) = (Center, Radius);

    public Vector3f Center { get => Vector3f.Of(_Center); set => _Center = value.ToVector3(); }
    public Vector3f Radius { get => Vector3f.Of(_Radius); set => _Radius = value.ToVector3(); }

    public bool Calibration
    {
        get => min != Lowest || max != Highest;
        // Inverted limits let the first reading set both corners. Stopping resets only the
        // corners; centre and radius keep their last values.
        set => (min, max) = value ? (Highest, Lowest) : (Lowest, Highest);
    }

    public float CalibratCompletionPercentage() => 0;

    public Vector3 Update(Vector3 v)
    {
        StrongField.Report(v);
        if (!Calibration) return (v - _Center) / _Radius;

        min = Vector3.Min(min, v);
        max = Vector3.Max(max, v);
        // Readings of x from -10 to 30 give centre 10 and radius 20, so 30 later maps to 1.
        _Center = (max + min) / 2;
        _Radius = (max - min) / 2;
        return v;
    }
}
