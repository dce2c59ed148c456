/*
 * Keeps up to 50 distinct readings while collecting and, with each Update, moves the centre a
 * little along the line to a randomly picked one. Once the store overflows, the most crowded point
 * goes and the radius is taken from the spread of the rest. Update returns the reading shifted and
 * scaled by the current centre and radius, even while these are still moving.
 */
using System.Numerics;
using LuTirn;

namespace LuProject;

/// <summary>Calibrates a magnetometer with some readings far apart, by nudging a centre until they lie around it.</summary>
public sealed class LuMagneticCalibrater
{
    private const int PointMaxCount = 50;
    private const float Nudge = 0.1f;

    private readonly List<Vector3> points = [];

    public Vector3 _Center;
    public Vector3 _Radius = new(2);
    public Random r = new();

    private bool isCollecting;

    public LuMagneticCalibrater() { }
    public LuMagneticCalibrater(Vector3f Center, Vector3f Radius) => (this.Center, this.Radius) = (Center, Radius);

    /// <summary>
    /// The getter builds a new Vector3f, so changing the result leaves _Center alone until it is
    /// assigned back.
    /// </summary>
    public Vector3f Center { get => Vector3f.Of(_Center); set => _Center = value.ToVector3(); }
    public Vector3f Radius { get => Vector3f.Of(_Radius); set => _Radius = value.ToVector3(); }

    public bool Calibration
    {
        get => isCollecting;
        set
        {
            isCollecting = value;
            // Stopping keeps the points, so the completion can still be read afterwards.
            if (value) points.Clear();
        }
    }

    public Vector3 Update(Vector3 v)
    {
        StrongField.Report(v);
        if (isCollecting)
        {
            AddPoint(v);
            if (points.Count > PointMaxCount)
            {
                RemovePoint(MinDistancePoint());
                _Radius = RadiusScale();
            }

            var center = _Center / _Radius;
            // In units of the radius the point should be 1 away: at 1.5 the centre moves 0.05
            // towards it, at 0.8 it moves 0.02 away. AddPoint ran before, so there is a point to
            // pick.
            var way = points[r.Next(points.Count)] / _Radius - center;
            _Center = (center + way.Direction() * ((way.Length() - 1) * Nudge)) * _Radius;
        }

        return (v - _Center) / _Radius;
    }

    public void AddPoint(Vector3 v)
    {
        if (!points.Contains(v)) points.Add(v);
    }

    public void RemovePoint(Vector3 v) => points.Remove(v);

    public float TotalDistance(Vector3 v) => points.Sum(point => Vector3.Distance(point, v));

    /// <summary>The point in the densest part of the cloud.</summary>
    public Vector3 MinDistancePoint() => points.MinBy(TotalDistance);

    /// <summary>Half the extent of the points.</summary>
    public Vector3 RadiusScale() => (points.Aggregate(Vector3.Max) - points.Aggregate(Vector3.Min)) / 2;

    /// <summary>100 once all the points lie on the sphere.</summary>
    public float CalibratCompletionPercentage()
    {
        if (points.Count == 0) return 0;

        var lengths = new Variance(PointMaxCount);
        var sum = 0f;
        for (var i = 0; i < PointMaxCount; i++)
        {
            // A missing point counts as length 0: 25 points on the sphere give mean 0.5 and
            // variance 0.25, so the result is 100 * 0.5^10, about 0.1.
            var length = i < points.Count ? ((points[i] - _Center) / _Radius).Length() : 0;
            lengths.Update(length);
            sum += length;
        }

        return 100 * MathF.Pow(1 - lengths.Value / (sum / PointMaxCount), 10);
    }
}
