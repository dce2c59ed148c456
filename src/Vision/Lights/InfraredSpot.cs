using System.Numerics;

namespace LuInfraredLocate.Vek;

/// <summary>
/// One light that is followed from picture to picture. After a while it knows where the light will be next: so it tells it from
/// others, and goes on for some pictures without it.
/// </summary>
public sealed class InfraredSpot
{
    private const int MissFrames = 20;
    private const int AreasForPrediction = 16;
    private const float PredictionShare = 0.2f, AccChangeScale = 0.5f;

    private readonly SimpleLocationEstimation estimator = new(AccChangeScale);
    private readonly ScreenMap map;
    private int areasSeen;
    private Vector2 lastCentroid;
    private int missCountdown = MissFrames; // in all, not in a row

    public InfraredSpot(ScreenMap screenMap, InfraredMatch match) => (map, Match) = (screenMap, match);

    public InfraredMatch Match { get; }

    /// <summary>Where it will be in the next picture; null: not known yet</summary>
    public Vector2? Predict { get; internal set; }

    /// <summary>It hides behind the other light, and is not where it was expected to come out.</summary>
    public bool Disappear { get; set; }

    /// <summary>null: it is not seen</summary>
    public Vector2? Location { get; private set; }

    /// <summary>Where on the display, as shares of it from the lower left; null: it is not seen</summary>
    public Vector2? ScreenUV => Location is { } place ? map.UVNormalized(place) : null;

    /// <summary>Where in the picture, in pixels; null: it is not seen</summary>
    public Vector2? CameraLocation => Location is { } place ? map.TransformToCamera(place) : null;

    /// <summary>An area as far from where it is expected is another light.</summary>
    public float MinVerifyLength => (map.CameraHandler.CameraSize.x + map.CameraHandler.CameraSize.y) / 20;

    public void Reset()
    {
        estimator.Reset();
        (areasSeen, missCountdown) = (0, MissFrames);
        (Location, Predict, Disappear) = (null, null, false);
    }

    /// <summary>Looks for it where it is expected.</summary>
    /// <returns>the number of its area; -1: it is not there, or nobody knows yet where to look</returns>
    public int Verify(ReadOnlySpan<PixelSpotArea> areas)
    {
        if (Predict is not { } expected) return -1;

        var middle = (expected + lastCentroid) / 2;
        var (nearest, shortest) = (-1, MinVerifyLength);
        for (var i = 0; i < areas.Length; i++)
        {
            var distance = Vector2.Distance(areas[i].Centroid, middle);
            if (distance < shortest) (nearest, shortest) = (i, distance);
        }
        if (nearest < 0 && --missCountdown == 0) Reset();
        return nearest;
    }

    /// <param name="area">null: this picture doesn't show it</param>
    public void Update(PixelSpotArea? area)
    {
        if (area is not { Centroid: var centroid })
        {
            Coast();
            return;
        }

        var next = estimator.Update(centroid);
        Location = Vector2.Lerp(centroid, next, PredictionShare);
        lastCentroid = centroid;
        areasSeen = Math.Min(areasSeen + 1, AreasForPrediction);
        if (areasSeen == AreasForPrediction) Predict = next;
    }

    /// <summary>For whoever knows without a picture where it is.</summary>
    public void Show(Vector2 screenUV) => Location = screenUV / map.UVNormalized(Vector2.One);

    private void Coast()
    {
        if (areasSeen == 0) return;
        if (Predict is not { } expected || !map.UVInScreen(expected))
        {
            Reset();
            return;
        }
        Location = expected;
        Predict = estimator.Update(expected);
    }
}
