using Fletchwise.Content.Models;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using static Fletchwise.Content.Places.CanyonPlace;

namespace Fletchwise.Games.Wall;

/// <summary>What shines and falls about the wall: a repair, the end, and snow over the whole plain.</summary>
internal static class WallEffects
{
    public static GameObject Build() => new("ParticleTrans")
    {
        Children =
        [
            Off("addhp", new Particles
            {
                PerSecond = 60, DurationSeconds = 0.5f, Colors = ["#62D69AD0", "#D6FFE8D0"], Size = 0.22f, LifeSeconds = 1,
                SpreadMeters = 9, Drift = new(0, 4, 0), Scatter = 0.4f, Drag = 0.5f,
            }),
            Off("fail", Cloud("#E8B98A"), Cloud("#B98A60")),
            Off("victory", [.. Enumerable.Range(0, 3).Select(static _ => Paper())]),
            Off("snow", new Particles
            {
                PerSecond = 130, IsLooping = true, Colors = ["#F4FBFFD8"], Size = 0.16f, LifeSeconds = 3.2f, SpreadMeters = 30,
                Drift = new(0, -2.4f, 0), Scatter = 1, Drag = 0.1f, FallPerSecond = 1,
            }),
        ],
    };

    private static GameObject Off(string name, params Particles[] particles)
        => new(name) { At = name == "snow" ? At(0, 16, 40) : At(0, WallHeight + 1, 0), IsSwitchedOn = false, With = particles };

    private static Particles Cloud(Color color) => new()
    {
        PerSecond = 50, DurationSeconds = 2, Colors = [color with { A = 0.4f }], Size = 1.4f, GrowthPerSecond = 1.6f,
        LifeSeconds = 1.8f, SpreadMeters = 12, Drift = new(0, 2, 0), Scatter = 2, Drag = 1,
    };

    private static Particles Paper()
    {
        var paper = Effects.Confetti();
        (paper.Size, paper.SpreadMeters, paper.Drift, paper.Scatter) = (0.28f, 10, new(0, 16, 0), 7);
        (paper.IsLooping, paper.DurationSeconds, paper.LifeSeconds) = (true, 1.4f, 3);
        return paper;
    }
}
