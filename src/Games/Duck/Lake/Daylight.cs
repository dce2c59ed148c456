/*
 * Tints the whole scene by level. Build stacks the plain sky, the noon sky, the dusk sky and the
 * sun; FallOn gathers the other pieces once the lake is complete; Show then turns a level into
 * opacities, a sun height and tints. Before FallOn has run, Show reaches just the sky and the sun,
 * because both lists are still empty.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace DuckHunter;

/// <summary>The time of day at the lake: each round is later, from dawn to dusk.</summary>
public sealed class Daylight : CanvasPart
{
    private const float Horizon = 368, Climb = 230;

    // Few see the last rounds: the morning passes faster than the evening.
    private const float Haste = 0.7f;

    private static readonly Color redSun = "#FF9E66", farAtDusk = "#EBA79C", nearAtDusk = "#A08FA0";

    private readonly Image noon = Sky("sky-noon"), dusk = Sky("sky-dusk");
    private readonly Image sun = Paper.Piece("sun", 660, 660, new(0, Horizon), anchor: new(0.5f, 0)).Need<Image>();
    private Image[] far = [], near = [];

    private Daylight() { }

    public static Daylight Build()
    {
        var light = new Daylight();
        var place = Paper.Spot("Sky", RectTransform.Filling(),
            Sky("sky").GameObject, light.noon.GameObject, light.dusk.GameObject, light.sun.GameObject);
        return place.Add(light);
    }

    /// <summary>All pieces of the picture take on the colour of the light.</summary>
    public void FallOn(GameObject lake)
    {
        // Found by object name, so a piece that is renamed in LakePicture would drop out of the
        // tinting without an error.
        far = Of("cloud", "hills-far", "hills-near", "water");
        near = Of("bank", "jetty", "reeds-1", "reeds-2", "grass");

        Image[] Of(params string[] names)
            => [.. lake.GetAllBelow<Image>().Where(image => names.Contains(image.GameObject.Name))];
    }

    public void Show(int level)
    {
        // Runs from 0 at level 1 to 1 at the last level; a level below 1 would give NaN. The power
        // brings midday (0.5) when about 37% of the way is done.
        var passed = MathF.Pow((level - 1f) / (DuckLevel.Last - 1), Haste);
        var height = MathF.Sin(passed * MathF.PI);
        // Stays 0 until midday, then climbs to 1: when 0.75 has passed, the dusk picture is half
        // opaque.
        var evening = Math.Clamp(2 * passed - 1, 0, 1);
        noon.Color = Color.White.WithAlpha(height);
        dusk.Color = Color.White.WithAlpha(evening);
        sun.Color = Color.Lerp(Color.White, redSun, evening);
        sun.Rect.AnchoredPosition = new Vector2(0, Horizon + Climb * height);
        foreach (var image in far) image.Color = Color.Lerp(Color.White, farAtDusk, evening);
        foreach (var image in near) image.Color = Color.Lerp(Color.White, nearAtDusk, evening);
    }

    private static Image Sky(string picture)
    {
        var sky = Paper.Piece(picture, RectTransform.Filling()).Need<Image>();
        sky.Covers = true;
        return sky;
    }
}
