using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Hunt.Animals;

/// <summary>The zigzag on which a wolf comes near: each point lies on the other side of the hunter's view.</summary>
public static class WolfPath
{
    private const float NearestMeters = 13, FarthestMeters = 25;
    private const float ShortestLegMeters = 1.2f;

    /// <param name="hunt">where the hunter stands and looks</param>
    /// <param name="points">takes the points, the farthest first</param>
    public static void Plan(Transform hunt, Vector3 wolf, Dice dice, Queue<Vector3> points)
    {
        while (true)
        {
            var meters = Bearings.LevelDistance(hunt.Position, wolf);
            if (meters <= NearestMeters) return;

            var nearer = Math.Clamp(meters - dice.Real(3.5f, 4.5f), NearestMeters, FarthestMeters);
            if (MathF.Abs(nearer - meters) < ShortestLegMeters) return;

            var isRight = Vector3.Dot(wolf - hunt.Position, hunt.Right) >= 0;
            var degrees = dice.Real(10, Bearings.WidestDegrees);
            wolf = hunt.Ahead(nearer, isRight ? -degrees : degrees);
            points.Enqueue(wolf);
        }
    }
}
