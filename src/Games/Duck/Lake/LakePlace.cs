using System.Numerics;
using Fletchwise.Engine.Canvases;

namespace DuckHunter;

/// <summary>The parts of the picture that the game plays in.</summary>
public sealed class LakePlace
{
    /// <summary>All of it. Its units are those of speeds and heights.</summary>
    public required RectTransform Picture { get; init; }

    /// <summary>Where ducks come up and fly.</summary>
    public required RectTransform DuckBox { get; init; }

    /// <summary>What lies in front of the ducks: no shot goes through it.</summary>
    public required RectTransform[] Fronts { get; init; }

    /// <summary>The first thing in front of the ducks: the dog goes behind it.</summary>
    public required RectTransform BGFront { get; init; }

    /// <summary>Between these two the dog comes up.</summary>
    public required RectTransform DogSideL { get; init; }

    public required RectTransform DogSideR { get; init; }

    /// <summary>The place of marks and points, over everything.</summary>
    public required RectTransform ArrowBox { get; init; }

    /// <summary>The place of marks in the sky: a shot goes through it, and never through the dog that comes up later.</summary>
    public required RectTransform SkyMarks { get; init; }

    public required Daylight Daylight { get; init; }

    public required Suspense Suspense { get; init; }

    public required ReedBed Reeds { get; init; }

    public required Burst Burst { get; init; }

    /// <param name="screen">in pixels from the lower left corner</param>
    public bool IsCovered(Vector2 screen)
    {
        foreach (var front in Fronts)
            if (front.Contains(screen))
                return true;
        return false;
    }
}
