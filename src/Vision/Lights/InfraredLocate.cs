using System.Numerics;
using Fletchwise.Vision.Cameras;
using Fletchwise.Vision.Lights;

namespace LuInfraredLocate.Vek;

/// <summary>
/// Finds the lights of one or two players in each picture, and tells them apart: of two, the larger one comes first, whichever
/// player's it is. A light that it follows is looked for where it is expected; else size decides, and where a single one has
/// long had the other's.
/// </summary>
public sealed class InfraredLocate
{
    private const int RadiusUpdatePeriod = 10; // pictures between two looks at the sizes
    private const int LongestSmear = 15; // pictures. A quick hand makes its light larger, but not for longer.
    private const float Doubtful = 0.05f; // as near to the middle between both sizes, a light may be either's

    // Until a threshold is set, the halo doesn't follow from it.
    private const float UsualSpot = 0.93f, UsualHalo = 0.5f;

    private readonly LightFinder finder = new();
    private readonly StillLights lamps = new();
    private readonly LuInfraredCameraHandler camera;
    private readonly ScreenMap map;
    private readonly IPixelCheaker cheaker;
    private float spotThreshold = UsualSpot;
    private bool spotsMerged; // both lie in one area
    private int matchedFrames;
    private int strangeFrames; // in a row, with a single light that has the other one's size

    public InfraredLocate(LuInfraredCameraHandler cameraHandler, ScreenMap screenMap)
        : this(cameraHandler, screenMap, new NullPixelCheaker()) { }

    public InfraredLocate(LuInfraredCameraHandler cameraHandler, ScreenMap screenMap, IPixelCheaker screenPixelCheaker)
    {
        (camera, map, cheaker) = (cameraHandler, screenMap, screenPixelCheaker);
        InfraredSpots = [new InfraredSpot(map, InfraredMatch.Match0), new InfraredSpot(map, InfraredMatch.Match1)];
        finder.SetBrightness(UsualHalo, UsualSpot);
    }

    /// <summary>Always the same two, the larger light first.</summary>
    public InfraredSpot[] InfraredSpots { get; }

    public InfraredSpot InfraredSpotSingle => InfraredSpots[0];

    /// <summary>How far the first player's light is off what he aims at, in pixels of the picture.</summary>
    public Vector2 CameraLocationOffset { get; private set; }

    /// <summary>The same as a share of the display.</summary>
    public Vector2 UVOffset { get; private set; }

    private bool bSinglePoint = true;

    /// <param name="value">false: from the next picture on it follows two lights</param>
    public void SetSinglePoint(bool value) => bSinglePoint = value;

    public bool IsSinglePoint() => bSinglePoint;

    /// <summary>How bright a light is, from 0 to 1; its halo is then less bright by a fixed rule.</summary>
    public void SetBrightnessThreshold(float brightnessThreshold)
    {
        if (brightnessThreshold is >= 0 and <= 1) spotThreshold = brightnessThreshold;
        finder.SetBrightness(HaloOf(brightnessThreshold), spotThreshold);
    }

    public static float HaloOf(float brightnessThreshold)
        => (float)Math.Min(Math.Exp(1.5 * brightnessThreshold - 1.8), brightnessThreshold);

    public void SetCameraLocationOffset(Vector2 offset) => CameraLocationOffset = offset;

    public void SetUVOffset(Vector2 offset) => UVOffset = offset;

    /// <summary>Where a player points now becomes the middle of the display.</summary>
    /// <param name="type">"CameraLocation", with a point of the picture; else one of the display</param>
    public Vector2 GetCenterOffset(Vector2 inputPoint, string type) => type == "CameraLocation"
        ? CameraLocationOffset = inputPoint - map.TransformToCamera(map.UVSize / 2)
        : UVOffset = inputPoint - new Vector2(0.5f);

    public void ResetCenterOffset() => (CameraLocationOffset, UVOffset) = (Vector2.Zero, Vector2.Zero);

    /// <summary>Looks at a new picture.</summary>
    public InfraredSpot[] InfraredUpdate(CameraPicture cameraPixels)
    {
        var areas = lamps.LeaveOut(FindSpotAreas(cameraPixels), map.Display, players: bSinglePoint ? 1 : 2);
        if (bSinglePoint) MatchSingleSpot(areas);
        else MatchTwoSpots(areas);
        return InfraredSpots;
    }

    /// <summary>All lights of a picture, whosoever they are; valid until the next one.</summary>
    public ReadOnlySpan<PixelSpotArea> FindSpotAreas(CameraPicture cameraPixels)
        => finder.Find(cameraPixels, map.Display, cheaker);

    public PixelKind KindOf(byte pixel) => finder.KindOf(pixel);

    private void MatchSingleSpot(ReadOnlySpan<PixelSpotArea> areas)
    {
        InfraredSpots[1].Reset();
        var found = InfraredSpots[0].Verify(areas);
        Update(0, areas, found >= 0 ? found : Largest(areas, except: -1));
    }

    private void MatchTwoSpots(ReadOnlySpan<PixelSpotArea> areas)
    {
        var (first, second) = (InfraredSpots[0].Verify(areas), InfraredSpots[1].Verify(areas));
        spotsMerged |= first >= 0 && first == second;
        if (spotsMerged) second = Part(areas, first, second);
        else if (first >= 0 && second >= 0) CompareSizes(areas[first].Radius, areas[second].Radius);
        else if (areas.Length == 1) (first, second) = IsOfFirst(areas[0], first, second) ? (0, -1) : (-1, 0);
        else if (first >= 0) second = Largest(areas, except: first);
        else if (second >= 0) first = Largest(areas, except: second);
        else
        {
            first = Largest(areas, except: -1);
            second = Largest(areas, except: first);
        }
        Update(0, areas, first);
        Update(1, areas, second);
    }

    /// <summary>Lights cross, and may come out with each other's name: now and then their sizes say who is who.</summary>
    private void CompareSizes(float first, float second)
    {
        if (++matchedFrames < RadiusUpdatePeriod) return;
        matchedFrames = 0;
        var between = (first + second) / 2;
        camera.InfraredSpotSettings.UpdateThreshold(between);
        if (first < between * (1 - Doubtful)) Forget();
    }

    /// <summary>
    /// A single light belongs to the one that is followed, or to the one of its size. Where one player's light was lost, the
    /// other's may have been taken for it: its size tells after a while.
    /// </summary>
    private bool IsOfFirst(PixelSpotArea area, int first, int second)
    {
        var size = area.Radius / camera.InfraredSpotSettings.RadiusThreshold;
        var isFirstFollowed = first >= 0 || (second < 0 && InfraredSpots[0].Predict is not null);
        var isSecondFollowed = second >= 0 || (first < 0 && InfraredSpots[1].Predict is not null);
        if (isFirstFollowed == isSecondFollowed) return size > 1;

        var isStrange = size > 1 != isFirstFollowed && MathF.Abs(size - 1) > Doubtful;
        strangeFrames = isStrange ? strangeFrames + 1 : 0;
        if (strangeFrames < LongestSmear) return isFirstFollowed;
        strangeFrames = 0;
        Forget();
        return isSecondFollowed;
    }

    private void Forget()
    {
        foreach (var spot in InfraredSpots) spot.Reset();
    }

    /// <summary>Both lights lie in one area, until a second one appears.</summary>
    /// <returns>the second light's area; -1: none</returns>
    private int Part(ReadOnlySpan<PixelSpotArea> areas, int first, int second)
    {
        if (first < 0)
        {
            // Once the first one is lost, it is looked for again beside the second.
            spotsMerged = second >= 0 && InfraredSpots[0].Predict is not null;
            return second;
        }

        var other = InfraredSpots[1];
        if (Nearest(areas, first) is >= 0 and var apart)
        {
            (other.Disappear, spotsMerged) = (false, false);
            return apart;
        }

        var common = areas[first];
        if (other.Predict is { } expected)
        {
            if (Vector2.Distance(expected, common.Centroid) > common.Radius / 2) other.Disappear = true;
            if (!other.Disappear) return -1;
        }
        other.Predict = null;
        return first;
    }

    private void Update(int spot, ReadOnlySpan<PixelSpotArea> areas, int area)
        => InfraredSpots[spot].Update(area < 0 ? null : areas[area]);

    private static int Largest(ReadOnlySpan<PixelSpotArea> areas, int except)
    {
        var largest = -1;
        for (var i = 0; i < areas.Length; i++)
            if (i != except && (largest < 0 || areas[i].Radius > areas[largest].Radius)) largest = i;
        return largest;
    }

    private static int Nearest(ReadOnlySpan<PixelSpotArea> areas, int to)
    {
        var (nearest, shortest) = (-1, float.MaxValue);
        for (var i = 0; i < areas.Length; i++)
        {
            var distance = Vector2.DistanceSquared(areas[i].Centroid, areas[to].Centroid);
            if (i != to && distance < shortest) (nearest, shortest) = (i, distance);
        }
        return nearest;
    }
}
