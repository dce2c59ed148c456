using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Fruit.Rules;

/// <summary>How likely a wave has so many fruits, in percent; what is missing to a hundred are waves of five.</summary>
public readonly record struct FruitSpawnNumChanceRow(int Rate_1, int Rate_2, int Rate_3, int Rate_4)
{
    public int GetRandomSpawnNum() => CountFor(Stage.Current.Dice.Whole(1, 101));

    /// <param name="percent">what was thrown, from 1 to 100</param>
    public int CountFor(int percent)
    {
        if ((percent -= Rate_1) <= 0) return 1;
        if ((percent -= Rate_2) <= 0) return 2;
        if ((percent -= Rate_3) <= 0) return 3;
        return percent <= Rate_4 ? 4 : 5;
    }
}
