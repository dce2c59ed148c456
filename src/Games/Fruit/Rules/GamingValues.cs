using System.Numerics;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Fruit.Rules;

/// <summary>How hard the game is at a score, and the way of a fruit through the air.</summary>
public static class GamingValues
{
    public const float MakeNewWaveCountdown = 3, SpawnFruitInterval = 1.5f, FreezeTime = 5, ComboHitTime = 5;
    public const int ComboHitLimit = 5, LifeCount = 3;

    private const float BaseFruitLifetime = 10, Max_BValueOfTrajectoryEquation = 0.3f, Min_BValueOfTrajectoryEquation = 0.5f;
    private const int ScriptedWaves = 5, ComboPomegranate_Interval = 100;

    private static readonly Slot<int> pomegranates = new(static () => 0);

    private static readonly int[] scores = [100, 200, 300, 400, 500, 600, 700, 800, 900, 1000];

    /// <summary>The tables have one row for each hundred points: up to there it counts.</summary>
    public static IReadOnlyDictionary<int, FruitSpawnNumChanceRow> SpawnNumChanceRateTable { get; }
        = Table<FruitSpawnNumChanceRow>(
        new(90, 10, 0, 0, 0), new(90, 10, 0, 0, 0), new(80, 15, 5, 0, 0), new(70, 15, 10, 5, 0), new(65, 15, 10, 5, 5),
        new(60, 15, 10, 10, 5), new(50, 20, 10, 10, 10), new(45, 20, 15, 10, 10), new(35, 25, 15, 10, 15),
        new(25, 25, 20, 15, 15));

    /// <summary>In percent.</summary>
    public static IReadOnlyDictionary<int, int> BombRateTable { get; } = Table(20, 20, 30, 30, 40, 40, 50, 50, 60, 60);

    public static IReadOnlyDictionary<int, float> FruitMoveSpeedMultiplierTable { get; } =
        Table(1.5f, 2, 2.5f, 3, 3.5f, 4, 4.5f, 5, 5.5f, 6);

    /// <summary>Those that came in this game.</summary>
    public static int ComboPomegranate_SpawnedCount => pomegranates.Value;

    public static T GetTableValue<T>(int score, IReadOnlyDictionary<int, T> table)
    {
        foreach (var key in scores)
            if (key >= score)
                return table[key];
        return table[scores[^1]];
    }

    public static int GetSpawnNum(int score) => GetTableValue(score, SpawnNumChanceRateTable).GetRandomSpawnNum();

    public static bool DoesSpawnBomb(int score) => Stage.Current.Dice.Whole(1, 101) < GetTableValue(score, BombRateTable);

    /// <summary>Every other time, but no more than one for each hundred points that were begun.</summary>
    public static bool DoesSpawnComboPomegranate(int score)
    {
        if (pomegranates.Value > score / ComboPomegranate_Interval || Stage.Current.Dice.Whole(0, 100) > 49) return false;
        pomegranates.Value++;
        return true;
    }

    public static void ResetPomegranateSpawnedCount() => pomegranates.Value = 0;

    /// <param name="wave">from 1 on</param>
    /// <returns>the seconds that a fruit flies</returns>
    public static float GetFruitLifetime(int wave, int score)
        => wave <= ScriptedWaves ? BaseFruitLifetime : BaseFruitLifetime / GetTableValue(score, FruitMoveSpeedMultiplierTable);

    /// <summary>Adds the fruits of a wave, in their order. The first waves show what there is; then chance takes over.</summary>
    /// <param name="made">the waves before it</param>
    public static void AddWave(List<FruitType> fruits, int made, int score)
    {
        switch (made)
        {
            case 0: fruits.Add(FruitType.Normal); break;
            case 1: fruits.AddRange([FruitType.Normal, FruitType.Bomb]); break;
            case 2: fruits.AddRange([FruitType.Normal, FruitType.Normal]); break;
            case 3: fruits.AddRange([FruitType.Normal, FruitType.Normal, FruitType.Normal, FruitType.FrozenBanana]); break;
            case 4:
                fruits.AddRange([FruitType.Normal, FruitType.Normal, FruitType.Normal, FruitType.Normal, FruitType.RainbowApple]);
                break;
            default:
                var count = GetSpawnNum(score);
                AddDrawn(fruits, count, DoesSpawnBomb(score), DoesSpawnComboPomegranate(score));
                break;
        }
    }

    /// <param name="count">without a pomegranate, and without the help that comes with three and more</param>
    public static void AddDrawn(List<FruitType> fruits, int count, bool hasBomb, bool hasPomegranate)
    {
        var all = count + (hasPomegranate ? 1 : 0) + (count >= 3 ? 1 : 0);
        for (var i = 0; i < all; i++)
            fruits.Add(i switch
            {
                0 when hasBomb => FruitType.Bomb,
                1 when hasPomegranate => FruitType.ComboPomegranate,
                2 when count >= 3 => count == 3 ? FruitType.FrozenBanana : FruitType.RainbowApple,
                _ => FruitType.Normal,
            });
    }

    public static void CalcTrajectoryEquationCoef(Vector3 origin, Vector3 target, out float a, out float b, out float c)
    {
        b = Stage.Current.Dice.Real(Max_BValueOfTrajectoryEquation, Min_BValueOfTrajectoryEquation);
        (a, c) = Parabola(origin, target, b);
    }

    /// <summary>The height a·z² + b·z + c goes through both ends.</summary>
    public static (float A, float C) Parabola(Vector3 origin, Vector3 target, float b)
    {
        var (from, to) = (origin.Z * origin.Z, target.Z * target.Z);
        var a = (target.Y - origin.Y - (target.Z - origin.Z) * b) / (to - from);
        return (a, (origin.Y + target.Y - (from + to) * a - (origin.Z + target.Z) * b) / 2);
    }

    private static Dictionary<int, T> Table<T>(params ReadOnlySpan<T> rows)
    {
        var table = new Dictionary<int, T>();
        for (var i = 0; i < rows.Length; i++) table.Add(scores[i], rows[i]);
        return table;
    }
}
