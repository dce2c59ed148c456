using System.Numerics;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>The room in which targets may stand, between two places of the world.</summary>
public readonly record struct TargetBox(Vector3 Low, Vector3 High)
{
    /// <summary>What the player sees between two places of the screen, so far ahead.</summary>
    /// <param name="from">in shares of the screen, from its lower left corner</param>
    /// <param name="width">the least and the greatest x</param>
    /// <param name="height">the least and the greatest y</param>
    public static TargetBox InSight(Vector2 from, Vector2 to, float distance, Vector2 width, Vector2 height) => new(
        ExtraTool.GetScreenOffsetPosition(from, distance, width, height),
        ExtraTool.GetScreenOffsetPosition(to, distance, width, height));

    /// <summary>The same, with room at the edges for a whole ball.</summary>
    public static TargetBox InSight(float distance, Vector2 width, Vector2 height) => InSight(
        ExtraTool.Sphere_Diameter1_ScreenLeftBottomOffset, ExtraTool.Sphere_Diameter1_ScreenRightTopOffset,
        distance, width, height);

    public Vector3 Any() => ExtraTool.RandomPosition(Low, High);

    /// <summary>So many places, one after another, as a way to go.</summary>
    public List<Vector3> Way(int places)
    {
        var way = new List<Vector3>(places);
        while (way.Count < places) way.Add(Any());
        return way;
    }
}
