/*
 * Builds the background of one level from back to front: two colours, clouds, stars, the bodies of
 * that level, streaks and warp lines. Compose draws the dabs of the three layers from one set of
 * dice, and AddLayer hangs them on tiles side by side. Movement is left to the parts hung on:
 * Skewing carries layers and bodies, Comet its own tail. What is added later covers what came
 * before, so the order of the calls is the depth.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;

namespace HyperspaceGame;

/// <summary>A nebula in three layers, the nearer the faster, and what this part of space is known for.</summary>
internal sealed class Sky(int level) : Element
{
    /// <summary>
    /// Speed and nearness grow together by the factor given to AddLayer: clouds 12 units a second
    /// and 0.01, stars 36 and 0.03, streaks 96 and 0.08. The bodies, at 0.045, fit between stars
    /// and streaks, where Compose adds them.
    /// </summary>
    private const float SlowestUnitsPerSecond = 12, NearnessOfSlowest = 0.01f, NearnessOfBodies = 0.045f;
    private const int Tiles = 3; // enough for the widest screen

    protected override void Compose(Surround surround)
    {
        var look = NebulaLook.All[level];
        // Shared by the three layers in turn: one draw more or less in Clouds changes the stars
        // and streaks after it as well.
        var dice = new Dice(level + 5);
        GameObject.Add(new Box { Color = look.Above, ColorBelow = look.Below, IsHitTarget = false });
        AddLayer("Clouds", SkyTile.Clouds(look, dice), 1);
        AddLayer("Stars", SkyTile.Stars(look, dice), 3);
        if (level == 0) AddPlanet();
        else if (level == 1) AddMoons();
        else AddSun();
        AddLayer("Streaks", SkyTile.Streaks(look, dice), 8);
        Add("Warp", RectTransform.Filling(), new Warp(look.Star) { IsHitTarget = false });
    }

    private static Box Disc(float units, Color above, Color below) => new()
    {
        Radius = units / 2, Color = above, ColorBelow = below, IsHitTarget = false,
    };

    private static Box Glow(float units, Color colour) => new()
    {
        Radius = units / 2, Softness = units * 0.8f, Color = colour, IsHitTarget = false,
    };

    /// <summary>
    /// A speed of 0 leaves only the yielding to the aim. Each body gets its own, since a Skewing
    /// keeps the origin of its one Rect.
    /// </summary>
    private static Skewing Near() => new(0, NearnessOfBodies);

    private void AddLayer(string name, SkyTile.Dab[] dabs, float speed)
    {
        var edge = new RectTransform { AnchorMin = new(0, 0.5f), AnchorMax = new(0, 0.5f), SizeDelta = Vector2.Zero };
        var layer = Add(name, edge, new Skewing(speed * SlowestUnitsPerSecond, speed * NearnessOfSlowest));
        // Skewing pulls the layer left by less than one tile before it wraps, so three tiles of
        // 1600 still cover 3200 units at the worst.
        for (var i = 0; i < Tiles; i++)
            Hang(layer.Transform, "Tile", new RectTransform
            {
                Pivot = new(0, 0.5f), SizeDelta = new(SkyTile.Width, SkyTile.Height),
                AnchoredPosition = new(i * SkyTile.Width, 0),
            }, new SkyTile(dabs) { IsHitTarget = false });
    }

    private void AddPlanet()
    {
        var planet = Add("Planet", RectTransform.Standing(Alignment.LowerLeft, 250, 250, 90, 30), Near());
        planet.Transform.LocalEuler = new Vector3(0, 0, 16);
        AddRing(270);
        Hang(planet.Transform, "Ball", RectTransform.Filling(), Disc(250, "#F0A07A", "#9A4A5E"));
        Hang(planet.Transform, "Belt", RectTransform.Standing(Alignment.MiddleCenter, 226, 26, 0, 34),
            new Box { Radius = 13, Color = "#FFC9A080", IsHitTarget = false });
        AddRing(90);

        // Half of it lies behind the ball.
        void AddRing(float from)
        {
            var ring = RectTransform.Standing(Alignment.MiddleCenter, 440, 440);
            ring.LocalScale = new Vector3(1, 0.24f, 1);
            Hang(planet.Transform, "Ring", ring,
                new Arc { Width = 44, StartDegrees = from, Share = 0.5f, Color = "#F6D9A8", IsHitTarget = false });
        }
    }

    private void AddMoons()
    {
        ReadOnlySpan<(Alignment At, float Units, Vector2 Place)> moons =
        [
            (Alignment.UpperRight, 190, new(-170, -60)), (Alignment.LowerLeft, 110, new(190, 70)),
            (Alignment.LowerRight, 54, new(-420, 90)),
        ];
        foreach (var (at, units, place) in moons)
        {
            var moon = Add("Moon", RectTransform.Standing(at, units, units, place.X, place.Y),
                Disc(units, "#C9F2EE", "#4C9AA6"), Near());
            // Shares of the moon's size: X and Y place, Z width. On the moon of 190 the first lies
            // at -34.2, 22.8 and is 45.6 wide. The distance from the middle plus half of Z must
            // stay below 0.5, or the crater juts out.
            ReadOnlySpan<Vector3> craters = [new(-0.18f, 0.12f, 0.24f), new(0.16f, 0.2f, 0.16f), new(0.1f, -0.2f, 0.2f)];
            foreach (var crater in craters)
            {
                var (x, y, size) = (crater.X * units, crater.Y * units, crater.Z * units);
                Hang(moon.Transform, "Crater", RectTransform.Standing(Alignment.MiddleCenter, size, size, x, y),
                    Disc(size, "#8CC9CC", "#A6DCDC"));
            }
        }

        var comet = Add("Comet", RectTransform.Standing(Alignment.MiddleCenter, 30, 30), new Comet());
        // From the end to the head, so that the head covers the rest. Each step goes 15 across and
        // 6 up, the slope of the comet's way, which keeps the tail in line behind it.
        for (var i = 9; i >= 0; i--)
            Hang(comet.Transform, "Tail", RectTransform.Standing(Alignment.MiddleCenter, 30 - 2 * i, 30 - 2 * i, i * 15, i * 6),
                Glow(30 - 2 * i, Color.White.WithAlpha(0.6f - 0.055f * i)));
    }

    private void AddSun()
    {
        ReadOnlySpan<(float Units, Color Colour)> glows = [(1500, "#FF8A3C38"), (1120, "#FFB05A50")];
        foreach (var (units, colour) in glows) Add("Glow", Edge(units), Glow(units, colour), Near());
        Add("Sun", Edge(860), Disc(860, "#FFC46A", "#D9482F"), Near());

        static RectTransform Edge(float units) => new()
        {
            AnchorMin = new(1, 0.5f), AnchorMax = new(1, 0.5f), SizeDelta = new(units), AnchoredPosition = new(250, 0),
        };
    }

    /// <summary>Takes minutes to cross the sky.</summary>
    private sealed class Comet : CanvasPart
    {
        private const float UnitsPerSecond = 9;

        protected override void OnFrame()
        {
            // Worked out from the clock, not added up: 1500 units take about 167 s, from 500, 250
            // to -1000, -350, and then it starts again.
            var way = (float)(Clock.GameSeconds * UnitsPerSecond % 1500);
            Rect.AnchoredPosition = new Vector2(500 - way, 250 - way * 0.4f);
        }
    }
}
