using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Fruit.Rules;

/// <summary>How likely a wave has one, two, three or four fruits, in percent; all others have five.</summary>
public readonly record struct FruitSpawnNumChanceRow(int Rate_1, int Rate_2, int Rate_3, int Rate_4)
{
    public FruitSpawnNumChanceRow(int rate1, int rate2, int rate3, int rate4, int rate5) : this(rate1, rate2, rate3, rate4)
    {
        if (rate1 + rate2 + rate3 + rate4 + rate5 != 100) Stage.Current.Log.Error("Wrong fruit spawn rate");
    }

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
