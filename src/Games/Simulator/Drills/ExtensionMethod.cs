/*
 * Reads the positions of components into a new list, and shuffles a list in place with the dice of
 * the current stage.
 */
using System.Numerics;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Simulator.Drills;

public static class ExtensionMethod
{
    /// <summary>
    /// The positions are copied, so a component that moves later doesn't change the list.
    /// </summary>
    public static List<Vector3> GetWorldPositions(this IEnumerable<Component> objs)
        => [.. objs.Select(static obj => obj.Transform.Position)];

    /// <summary>Every item leaves its place.</summary>
    public static void FisherYatesShuffle<T>(this IList<T> list)
    {
        // Goes from the end down, so that place i is settled after its swap and isn't drawn again.
        // A list with no item or one item is left as it is.
        for (var i = list.Count - 1; i > 0; i--)
        {
            // That no item keeps its place depends on j never being i, and so on Whole leaving out
            // its upper bound.
            var j = Stage.Current.Dice.Whole(0, i);
            (list[i], list[j]) = (list[j], list[i]);
        }
    }
}
