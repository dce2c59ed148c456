using System.Numerics;
using System.Runtime.InteropServices;
using Fletchwise.Vision.Geometry;
using LuInfraredLocate.Vek;

namespace Fletchwise.Vision.Lights;

/// <summary>
/// Tells lamps and candles that are mirrored in the display from the lights of controllers: where there are more lights than
/// players and one has moved, those that never did don't count any more.
/// </summary>
internal sealed class StillLights
{
    private const float SamePlace = 2.5f; // a candle flickers
    private const float Journey = 8; // no lamp seems to go as far
    private const int MostLights = 16; // with more, the sun shines into the camera

    // In pictures. Nobody holds a controller still for as long as the longest rest: it lies somewhere, or the camera was pushed.
    private const int StillPictures = 60, LongestRest = 1800, MostRemembered = 600;

    // Lamps seem to move, too: somebody knocks the camera, or the sun goes on. So a lamp's way counts only after a while.
    private const int LongestJolt = 30;

    private const int LongestGap = 20; // a quick light is smeared, and not seen until it slows down

    private readonly List<Known> places = [];
    private readonly List<PixelSpotArea> counting = [];
    private SeenDisplay? seenOn;

    private Span<Known> Places => CollectionsMarshal.AsSpan(places);

    /// <param name="display">that the areas are places on; null: they are places in the picture</param>
    /// <param name="players">With no more lights than players, each may be a controller's, however still it is.</param>
    /// <returns>those that may be a controller's, valid until the next picture</returns>
    public ReadOnlySpan<PixelSpotArea> LeaveOut(ReadOnlySpan<PixelSpotArea> areas, SeenDisplay? display, int players)
    {
        if (seenOn != display) places.Clear();
        seenOn = display;
        if (areas.Length > MostLights) return areas;

        Recognise(areas);
        var hasMoved = false;
        foreach (ref var known in Places) hasMoved |= known.Area >= 0 && known.Stay();
        foreach (ref var known in Places)
        {
            if (known.Area >= 0) known.Compare(hasMoved, areas.Length > players);
            else if (known.Missed++ == 0 && known.HasMoved && !hasMoved) Hide(known.Place, areas);
        }

        counting.Clear();
        foreach (ref readonly var known in Places)
            if (known.Area >= 0 && (!known.IsLamp || known.HidesOther)) counting.Add(areas[known.Area]);
        // What was seen for long is remembered for long: another light may cover it.
        places.RemoveAll(static known => known.Missed > Math.Clamp(known.Seen, LongestGap, MostRemembered));
        return CollectionsMarshal.AsSpan(counting);
    }

    private void Recognise(ReadOnlySpan<PixelSpotArea> areas)
    {
        foreach (ref var known in Places) known.Area = -1;
        var before = places.Count;
        for (var area = 0; area < areas.Length; area++)
            if (areas[area].Centroid is var place && !IsKnown(place, area))
                places.Add(new Known { Place = place, Origin = place, Area = area, Step = float.PositiveInfinity });

        var arrived = Places[before..];
        if (arrived.IsEmpty) return;
        foreach (ref readonly var known in Places[..before])
            if (known is { Area: < 0, Missed: < LongestGap }) HandOn(known, arrived);
        foreach (ref readonly var known in Places[..before])
        {
            if (known is not { HidesOther: true, Area: >= 0 }) continue;
            foreach (ref var light in arrived) light.HasMoved = true;
        }
    }

    private bool IsKnown(Vector2 place, int area)
    {
        foreach (ref var known in Places)
        {
            if (known.Area >= 0 || Vector2.Distance(known.Place, place) > SamePlace) continue;
            known.Area = area;
            return true;
        }
        return false;
    }

    /// <summary>Where a light goes and another one soon comes, that is the same one.</summary>
    private void HandOn(in Known gone, Span<Known> arrived)
    {
        var (nearest, shortest) = (0, float.PositiveInfinity);
        for (var i = 0; i < arrived.Length; i++)
        {
            var distance = Vector2.Distance(gone.Place, arrived[i].Place);
            if (distance < shortest) (nearest, shortest) = (i, distance);
        }
        ref var same = ref arrived[nearest];
        if (shortest >= same.Step) return;
        same.Step = shortest;
        same.Jolt = gone.IsLamp ? LongestJolt : gone.Jolt - gone.Seen;
        same.Origin = same.Jolt > 0 ? same.Place : gone.Origin;
        same.HasMoved = gone.HasMoved || Vector2.Distance(same.Origin, same.Place) > Journey;
        if (!same.HasMoved || gone.HasMoved) return;
        // It was no lamp that lay there, and may come back.
        foreach (ref var place in Places)
            if (place.Area < 0 && Vector2.Distance(place.Place, same.Origin) <= SamePlace) (place.HasMoved, place.IsLamp) = (true, false);
    }

    /// <summary>A controller's light went into a lamp's: until one is seen again, the lamp stands for it.</summary>
    private void Hide(Vector2 place, ReadOnlySpan<PixelSpotArea> areas)
    {
        foreach (ref var lamp in Places)
            if (lamp.Area >= 0 && Vector2.Distance(lamp.Place, place) < areas[lamp.Area].Radius + Journey) lamp.HidesOther = true;
    }

    /// <summary>A place where a light is or was.</summary>
    private struct Known
    {
        public Vector2 Place, Origin; // where the same light was seen first
        public int Area; // in this picture; -1: none
        public int Seen, Missed; // pictures
        public float Step; // from where it was in the picture before
        public int Jolt; // pictures in which its way doesn't count yet
        public bool HasMoved, IsLamp, HidesOther;

        /// <returns>it is a controller's</returns>
        public bool Stay()
        {
            (Seen, Missed) = (Seen + 1, 0);
            if (Seen == LongestRest) (HasMoved, Origin) = (false, Place);
            return HasMoved;
        }

        /// <param name="isControllerSeen">a light that has moved, be it this one</param>
        /// <param name="areTooMany">lights, for all of them to be controllers'</param>
        public void Compare(bool isControllerSeen, bool areTooMany)
        {
            if (!isControllerSeen) return;
            IsLamp |= areTooMany && !HasMoved && Seen > StillPictures;
            HidesOther = false;
        }
    }
}
