using System.Numerics;
using Fletchwise.Vision.Cameras;
using Fletchwise.Vision.Lights;

namespace Vek;

/// <summary>The bright pixels around a middle, which moves until it is theirs.</summary>
public sealed class PixelSpotAreaOld(Vector2 center)
{
    private float? radius; // null: not measured yet

    public Vector2 Centroid { get; set; } = center;

    /// <summary>How far it reaches, on the average of eight directions.</summary>
    public float Radius { get => radius ??= LightFinder.RadiusOf(Centroid, Pixels0.Concat(Pixels1)); set => radius = value; }

    public List<Vector2> Pixels0 { get; } = [];

    /// <summary>Its halo.</summary>
    public List<Vector2> Pixels1 { get; } = [];

    public void Add0(Vector2 point) => Pixels0.Add(point);

    public void Add1(Vector2 point) => Pixels1.Add(point);

    public void Clear()
    {
        Pixels0.Clear();
        Pixels1.Clear();
    }

    /// <returns>false: the middle stays where it is</returns>
    public bool UpdateCentroid()
    {
        if (Pixels0.Count == 0) return false;
        var mean = Pixels0.Aggregate(static (one, other) => one + other) / Pixels0.Count;
        if (Vector2.DistanceSquared(mean, Centroid) < 1e-10f) return false;
        Centroid = mean;
        return true;
    }

    public int TotalBrightness(CameraPicture pixels, float outer_size) => pixels.TotalBrightness(Centroid, Radius + outer_size);
}
