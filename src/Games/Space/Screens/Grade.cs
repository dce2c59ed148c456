/*
 * Turns a rank from 0 to 9 into a painted planet, a name and a row of stars that fills up. Award
 * sets planet and name at once and restarts age; OnFrame then spends 0.9 seconds filling the stars
 * and 0.4 on a wobble of the planet's size, and rests until the next Award.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Ui.Elements;

namespace HyperspaceGame;

/// <summary>One of ten ranks: a planet that gets brighter, half a star for each step, and its name.</summary>
public sealed class Grade : Section
{
    private const int StarCount = 5;
    private const float PlanetUnits = 180, StarUnits = 50, PopSeconds = 0.4f, FillSeconds = 0.9f;

    /// <summary>
    /// Two ranks share a planet, so five pairs serve ten ranks; rank 10 would run past the end.
    /// </summary>
    private static readonly (Color Above, Color Below)[] planets =
    [
        ("#8FA3AD", "#5E717C"), ("#C99A74", "#8C5F40"), ("#6FC0A0", "#2C7F68"), ("#6FC0F2", "#1B6FB5"), ("#FFD976", "#E08A1E"),
    ];

    private readonly Title name = new() { Name = "grade", Wraps = false, Align = Alignment.MiddleCenter };
    private readonly Planet planet = new();
    private readonly StarRow stars = new();
    /// <summary>
    /// Infinity keeps OnFrame idle until the first Award.
    /// </summary>
    private float age = float.PositiveInfinity, earned;

    /// <param name="index">from 0 to 9</param>
    public void Award(int index)
    {
        name.Key = $"space_grade-{index}";
        // Rank 4 gets planet 2 and 2.5 stars, rank 9 planet 4 and all 5.
        planet.Paint(planets[index / 2]);
        (earned, age) = ((index + 1) / 2f, 0);
    }

    protected override Element Build() => new Column
    {
        Spacing = 8, Align = Alignment.UpperCenter, Width = 280, Children = [planet, stars, name],
    };

    protected override void OnFrame()
    {
        // Tested before age grows, so the last frame runs past the end; there left is 0 and the
        // size comes to rest at exactly 1.
        if (age > FillSeconds + PopSeconds) return;
        age += Clock.FrameSeconds;
        stars.Light(earned * MathF.Min(age / FillSeconds, 1));
        // The planet is glad when the last star is lit.
        var left = age < FillSeconds ? 0 : MathF.Max(0, 1 - (age - FillSeconds) / PopSeconds);
        // 0.1 seconds after the last star, left is 0.75 and the size about 1.26; the swing dies
        // out with the square of left.
        var size = 1 + left * left * MathF.Sin((age - FillSeconds) * 20) * 0.5f;
        planet.Transform.LocalScale = new Vector3(size, size, 1);
    }

    private sealed class Planet : Element
    {
        private readonly Box disc = new() { Radius = PlanetUnits / 2, IsHitTarget = false };

        public override Extent Wants(Axis axis) => new(PlanetUnits, PlanetUnits, -1);

        public void Paint((Color Above, Color Below) colours) => (disc.Color, disc.ColorBelow) = (colours.Above, colours.Below);

        protected override void Compose(Surround surround)
        {
            Add("Disc", RectTransform.Filling(), disc);
            Add("Shine", RectTransform.Standing(Alignment.MiddleCenter, 67, 48, -31, 38),
                new Box { Radius = 20, Softness = 30, Color = Color.White.WithAlpha(0.45f), IsHitTarget = false });
            Add("Face", RectTransform.Standing(Alignment.MiddleCenter, 94, 94),
                new Image { Sprite = Stage.Resources.Sprite("art/target-face"), IsHitTarget = false });
        }
    }

    private sealed class StarRow : Element
    {
        /// <summary>
        /// Filled by Compose, which has to run before Light.
        /// </summary>
        private readonly Image[] lit = new Image[StarCount];

        public override Extent Wants(Axis axis)
            => axis == Axis.Across ? new(StarUnits * StarCount, StarUnits * StarCount, -1) : new(StarUnits, StarUnits, -1);

        public void Light(float count)
        {
            // 2.5 stars hand out 2.5, 1.5, 0.5, -0.5 and -1.5: nothing is clamped here, so the
            // image has to take more than 1 as full and less than 0 as empty.
            for (var i = 0; i < StarCount; i++) lit[i].FillShare = count - i;
        }

        protected override void Compose(Surround surround)
        {
            for (var i = 0; i < StarCount; i++)
            {
                // The dark star goes in first, so that the lit one lies over it.
                Add("Star", Spot(i), new Image { Sprite = Stage.Resources.Sprite("art/star-dark"), IsHitTarget = false });
                Add("Lit", Spot(i), lit[i] = new Image
                {
                    Sprite = Stage.Resources.Sprite("art/star"), FillKind = FillKind.Horizontal, IsHitTarget = false,
                });
            }
        }

        private static RectTransform Spot(int index)
            => RectTransform.Standing(Alignment.MiddleLeft, StarUnits, StarUnits, index * StarUnits);
    }
}
