using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Wall.Sharing;

namespace Fletchwise.Games.Wall.Tables;

/// <summary>Draws lots of different weight.</summary>
public sealed class WeightRandomUtils : Singleton<WeightRandomUtils>
{
    /// <summary>Counted from 1; -1: there is nothing to choose from.</summary>
    public int GetRandomId(IReadOnlyList<int>? weights)
        => weights is null ? -1 : Pick(weights, Stage.Current.Dice.Whole(0, GetTotalWeight(weights) + 1));

    public int GetTotalWeight(IReadOnlyList<int> weights)
    {
        var total = 0;
        for (var i = 0; i < weights.Count; i++) total += weights[i];
        return total;
    }

    /// <param name="lot">from 0 to the total weight; 0 takes the first one, even if that weighs nothing</param>
    public static int Pick(IReadOnlyList<int> weights, int lot)
    {
        var sum = 0;
        for (var i = 0; i < weights.Count; i++)
            if ((sum += weights[i]) >= lot)
                return i + 1;
        return -1;
    }
}
