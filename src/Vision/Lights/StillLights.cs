using System.Numerics;
using System.Runtime.InteropServices;
using Fletchwise.Vision.Geometry;
using LuInfraredLocate.Vek;

namespace Fletchwise.Vision.Lights;

/// <summary>
/// Tells lamps and candles that are mirrored in the display from the lights of controllers. Candles flicker and hands rest, but
/// only a hand sends its light across the display: of more lights than players, those count that travelled last.
/// </summary>
internal sealed class StillLights
{
    private const int MostLights = 16; // with more, the sun shines into the camera
    private const float Near = 10; // pixels. So far a candle flickers, and lights that are as near melt into one.
    private const float Journey = 28; // pixels. A lamp seems to go less far when somebody knocks the camera.
    private const int LongestHidden = 120; // pictures. Who seems to aim at a lamp for longer turned away unseen.
    private const int Moment = 20; // pictures. A candle is dark for less, and a remote control flashes for less.
    private const int LongestCovered = 1800; // pictures. A lamp that is dark for longer was switched off.

    private readonly List<Light> lights = []; // who travelled last comes first
    private readonly Light?[] lightOf = new Light?[MostLights]; // of each area; null: nobody's yet
    private readonly List<PixelSpotArea> counting = [];
    private SeenDisplay? seenOn;
    private int picture;

    /// <param name="display">that the areas are places on; null: they are places in the picture</param>
    /// <param name="players">With no more lights than players, each may be a controller's, however still it is.</param>
    /// <returns>those that may be a controller's, valid until the next picture</returns>
    public ReadOnlySpan<PixelSpotArea> LeaveOut(ReadOnlySpan<PixelSpotArea> areas, SeenDisplay? display, int players)
    {
        if (seenOn != display) lights.Clear();
        seenOn = display;
        if (areas.Length > MostLights) return areas;

        picture++;
        Recognise(areas, players);
        lights.Sort(static (one, other) => other.Arrived.CompareTo(one.Arrived));
        if (lights.Count <= players || lights[0].Arrived == 0) return areas;

        counting.Clear();
        var earliest = Math.Max(lights[players - 1].Arrived, 1);
        for (var area = 0; area < areas.Length; area++)
            if (lightOf[area]!.Arrived >= earliest) counting.Add(areas[area]);
        return CollectionsMarshal.AsSpan(counting);
    }

    private void Recognise(ReadOnlySpan<PixelSpotArea> areas, int players)
    {
        Array.Clear(lightOf);
        // One that went out must not be seen in a hand that comes to its place. Who travelled last may come back, unless somebody
        // else is left who travelled.
        for (var i = lights.Count - 1; i >= 0; i--)
            if (lights[i].IsForgotten(picture) && (i >= players || lights.Count > players && lights[players].Arrived > 0))
                lights.RemoveAt(i);
        // A lamp is where it was, whoever passes it: the stillest light chooses first. But one that is dark may be switched off,
        // and then it is the hand that is seen in its place, unless that was dark, too: somebody stood before both.
        for (var i = lights.Count - 1; i >= 0; i--)
            if (!IsDark(lights[i])) Find(lights[i], areas, Near);
        for (var i = lights.Count - 1; i >= 0; i--)
            if (IsDark(lights[i])) Find(lights[i], areas, Near);
        // What appears anywhere else was quick, or away: that is a hand's, so now who travelled last chooses first.
        for (var i = 0; i < lights.Count; i++)
        {
            if (Array.IndexOf(lightOf, lights[i]) >= 0 || i >= players && IsDark(lights[i])) continue;
            if (!Find(lights[i], areas, float.PositiveInfinity)) Hide(lights[i], areas);
            // Unless no hand is missing: then it may be a flash.
            else if (i >= players) (lights[i].Flashed, lights[i].Left) = (picture, lights[i].Seen);
        }

        for (var area = 0; area < areas.Length; area++)
        {
            var place = areas[area].Centroid;
            if (lightOf[area] is null) lights.Add(lightOf[area] = new Light { Start = place, Since = picture, Found = picture });
            lightOf[area]!.GoTo(place, picture);
        }

        bool IsDark(Light light) => picture - light.Seen > Moment;
    }

    /// <summary>Gives a light the nearest area that is nobody's yet.</summary>
    /// <returns>false: there is none within reach</returns>
    private bool Find(Light light, ReadOnlySpan<PixelSpotArea> areas, float reach)
    {
        var nearest = -1;
        for (var area = 0; area < areas.Length; area++)
        {
            var distance = light.DistanceTo(areas[area].Centroid);
            if (lightOf[area] is null && distance < reach) (nearest, reach) = (area, distance);
        }
        if (nearest < 0) return false;
        (lightOf[nearest], light.Found) = (light, picture);
        return true;
    }

    /// <summary>A controller's light that went into a lamp's has that one's area until it comes out, or stays too long.</summary>
    private void Hide(Light light, ReadOnlySpan<PixelSpotArea> areas)
    {
        if (picture - light.Found > LongestHidden) return;
        for (var area = 0; area < areas.Length; area++)
        {
            var lamp = lightOf[area]!;
            if (lamp.Arrived >= light.Arrived
                || Vector2.Distance(light.Place, areas[area].Centroid) >= areas[area].Radius + Near) continue;
            lamp.Seen = picture;
            lightOf[area] = light;
        }
    }

    private sealed class Light
    {
        public Vector2 Place, Start; // of its present journey
        public int Since; // in which picture it was seen first
        public int Found; // in which picture it last had an area of its own
        public int Seen; // in which picture, last: there, or in a lamp's
        public int Arrived; // in which picture its last journey ended; 0: it made none
        public int Flashed = -Moment; // in which picture it may have been a flash: until it stays, its way doesn't count
        public int? Left; // in which picture it set out on that way: whoever travelled since did so later

        /// <summary>It is remembered for as long as it shone, within limits: somebody may stand before a lamp.</summary>
        public bool IsForgotten(int picture) => picture - Seen > Math.Clamp(Seen - Since, Moment, LongestCovered);

        /// <summary>A lamp is also found where it was before something passed it.</summary>
        public float DistanceTo(Vector2 place) => MathF.Min(Vector2.Distance(Place, place), Vector2.Distance(Start, place));

        public void GoTo(Vector2 place, int picture)
        {
            (Place, Seen) = (place, picture);
            if (picture - Flashed <= Moment) return;
            if (Vector2.Distance(Start, place) > Journey) (Start, Arrived) = (place, Left ?? picture);
            Left = null;
        }
    }
}
