using System.Numerics;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Maths;
using Fletchwise.Ui.Pointing;

namespace Fletchwise.Device.Pointing;

/// <summary>Where an arrow key leads among the controls of a group, as the player sees them on the screen.</summary>
internal static class Neighbours
{
    // Upwards and downwards, what stands right below another comes before what is only a little nearer.
    private const float AsideWeight = 0.5f;

    /// <param name="way">one step on the screen</param>
    /// <returns>null: there is nothing on that side</returns>
    public static Selectable? Of(Selectable from, KeyBoardNavigation group, Vector2 way)
    {
        if (way.X == 0) return Nearest(from, group, way);
        return Nearest(from, group, way)
            ?? Nearest(from, group, -way, isFarthest: true)
            // From a menu into what stands beside it, though nothing there has the height of the entry.
            ?? NearestAside(from, group, way);
    }

    public static Vector3 MiddleOf(Selectable control) => control.Rect.ToWorld(new Vector3(control.Rect.Rect.Centre, 0));

    /// <param name="isFarthest">the other end of the row in its place</param>
    private static Selectable? Nearest(Selectable from, KeyBoardNavigation group, Vector2 way, bool isFarthest = false)
    {
        var (best, least) = ((Selectable?)null, float.PositiveInfinity);
        var (start, isSideways) = (BoundsOf(from), way.X != 0);
        foreach (var control in group.buttons)
        {
            if (control == from || !control.IsUsable) continue;
            var bounds = BoundsOf(control);
            var apart = (bounds.Min + bounds.Max - start.Min - start.Max) / 2;
            var isBeside = bounds.Min.Y < start.Max.Y && bounds.Max.Y > start.Min.Y;
            // In a row one goes to the side; everything else is above or below.
            if (isBeside != isSideways || Vector2.Dot(apart, way) <= 0) continue;
            var distance = isSideways ? MathF.Abs(apart.X) : MathF.Abs(apart.Y) + MathF.Abs(apart.X) * AsideWeight;
            if (isFarthest) distance = -distance;
            if (distance < least) (best, least) = (control, distance);
        }

        return best;
    }

    /// <summary>At any height.</summary>
    private static Selectable? NearestAside(Selectable from, KeyBoardNavigation group, Vector2 way)
    {
        var start = MiddleOf(from).XY();
        return group.buttons
            .Where(control => control.IsUsable && Vector2.Dot(MiddleOf(control).XY() - start, way) > from.Rect.Size.X / 2)
            .MinBy(control => Vector2.DistanceSquared(MiddleOf(control).XY(), start));
    }

    private static (Vector2 Min, Vector2 Max) BoundsOf(Selectable control)
    {
        var (rect, half) = (control.Rect, control.Rect.Size / 2);
        var (middle, reach) = (MiddleOf(control).XY(), half * rect.Scale.XY());
        return (middle - reach, middle + reach);
    }
}
