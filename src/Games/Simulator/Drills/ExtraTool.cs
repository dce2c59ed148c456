using System.Numerics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>Finds places for targets.</summary>
public static class ExtraTool
{
    /// <summary>What stays free at the edges of the screen, in shares of it, so that a ball of a metre is in sight.</summary>
    public const float Sphere_Diameter1_ScreenOffsetX = 0.15f, Sphere_Diameter1_ScreenOffsetY = 0.25f;

    private const int MostDraws = 50;

    public static Vector2 Sphere_Diameter1_ScreenLeftBottomOffset
        => new(Sphere_Diameter1_ScreenOffsetX, Sphere_Diameter1_ScreenOffsetY);

    public static Vector2 Sphere_Diameter1_ScreenRightTopOffset => Vector2.One - Sphere_Diameter1_ScreenLeftBottomOffset;

    /// <summary>What the main camera sees at a place of the screen, so far ahead.</summary>
    /// <param name="widthLimt">the least and the greatest x</param>
    /// <param name="heightLimt">the least and the greatest y</param>
    public static Vector3 GetWorldPositionWithResolutionPercent(
        float widthPercent, float heightPercent, float distance, Vector2 widthLimt, Vector2 heightLimt)
    {
        var screen = Stage.Current.Screen;
        var eye = Camera.Main ?? throw new InvalidOperationException("Nobody looks at the drill.");
        var place = eye.ToWorld(new Vector3(screen.Width * widthPercent, screen.Height * heightPercent, distance));
        return new Vector3(
            Math.Clamp(place.X, widthLimt.X, widthLimt.Y), Math.Clamp(place.Y, heightLimt.X, heightLimt.Y), place.Z);
    }

    /// <inheritdoc cref="GetWorldPositionWithResolutionPercent"/>
    public static Vector3 GetScreenOffsetPosition(Vector2 offset, float distance, Vector2 widthLimt, Vector2 heightLimt)
        => GetWorldPositionWithResolutionPercent(offset.X, offset.Y, distance, widthLimt, heightLimt);

    public static Vector3 RandomPosition(Vector3 min, Vector3 max)
    {
        var dice = Stage.Current.Dice;
        return new Vector3(dice.Real(min.X, max.X), dice.Real(min.Y, max.Y), dice.Real(min.Z, max.Z));
    }

    /// <param name="probabolity">0: hardly ever, 1: always</param>
    public static bool IsProbabolityInclusive(float probabolity) => probabolity >= Stage.Current.Dice.Real();

    /// <summary>A place that is far enough from others.</summary>
    /// <param name="diameter">the least distance between two</param>
    /// <param name="isInt">in whole metres</param>
    /// <returns>false: none was found</returns>
    public static bool TryGetNonOverlapRamdonPos(
        IReadOnlyList<Vector3> existPos, Vector3 minRange, Vector3 maxRange, float diameter, out Vector3 randomPos, bool isInt)
    {
        for (var draw = 0; draw < MostDraws; draw++)
        {
            randomPos = RandomPosition(minRange, maxRange);
            if (isInt) randomPos = Vector3.Truncate(randomPos);
            if (IsFree(existPos, randomPos, diameter)) return true;
        }

        randomPos = default;
        return false;
    }

    private static bool IsFree(IReadOnlyList<Vector3> taken, Vector3 place, float diameter)
    {
        foreach (var other in taken)
            if (Vector3.Distance(other, place) < diameter)
                return false;
        return true;
    }
}
