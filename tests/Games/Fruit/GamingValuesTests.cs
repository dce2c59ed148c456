/*
 * Pins down the numbers behind the fruit game: flight curves, tables looked up by score, the
 * make-up of waves and the course of a freeze. The cases feed plain numbers to static functions,
 * with rows on both sides of a limit. The pomegranate test also leans on a count kept between
 * calls, so it resets that first.
 */
using System.Numerics;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Fruit.Flying;
using Fletchwise.Games.Fruit.Rules;
using static Fletchwise.Games.Fruit.Rules.FruitType;

namespace Fletchwise.Games.Tests.Fruit;

public sealed class GamingValuesTests
{
    [Fact]
    public void AFruitFliesFromTheCannonToThePlayer()
    {
        // The curve is y = a * x² + 0.4 * x + c, with x counted from the second point. So c is -6
        // and a = (15 + 6 - 0.4 * 137) / 137² = -33.8 / 18769.
        var (a, c) = GamingValues.Parabola(new Vector3(0, 15, 137), new Vector3(0, -6, 0), 0.4f);
        Assert.Equal(-0.00180084f, a, 0.00000001f);
        Assert.Equal(-6, c, 0.0001f);
        Assert.Equal(12.95f, a * 68.5f * 68.5f + 0.4f * 68.5f + c, 0.001f);
    }

    /// <summary>
    /// A row's upper limit belongs to it: 100 reads the first row, 101 the second. Scores outside
    /// the table read its nearest end.
    /// </summary>
    [Theory]
    [InlineData(-5, 20, 1.5f)]
    [InlineData(100, 20, 1.5f)]
    [InlineData(101, 20, 2)]
    [InlineData(401, 40, 3.5f)]
    [InlineData(900, 60, 5.5f)]
    [InlineData(5000, 60, 6)]
    public void EachHundredPointsMakeItHarder(int score, int bombs, float speed)
    {
        Assert.Equal(bombs, GamingValues.GetTableValue(score, GamingValues.BombRateTable));
        Assert.Equal(speed, GamingValues.GetTableValue(score, GamingValues.FruitMoveSpeedMultiplierTable));
    }

    /// <summary>
    /// From wave 6 on, the 10 seconds are divided by the speed for the score: 10 / 1.5 = 6.67, 10 /
    /// 6 = 1.67.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 10)]
    [InlineData(5, 950, 10)]
    [InlineData(6, 0, 6.67f)]
    [InlineData(6, 950, 1.67f)]
    public void FruitsFlyFasterAfterTheFirstWaves(int wave, int score, float seconds)
        => Assert.Equal(seconds, GamingValues.GetFruitLifetime(wave, score), 0.005f);

    [Theory]
    [InlineData(100, 90, 1)]
    [InlineData(100, 91, 2)]
    [InlineData(100, 100, 2)]
    [InlineData(1000, 70, 3)]
    [InlineData(1000, 85, 4)]
    [InlineData(1000, 86, 5)]
    public void ChanceSaysHowManyCome(int score, int percent, int count)
        => Assert.Equal(count, GamingValues.GetTableValue(score, GamingValues.SpawnNumChanceRateTable).CountFor(percent));

    [Fact]
    public void TheFirstWavesShowWhatThereIs()
    {
        FruitType[][] waves =
        [
            [Normal], [Normal, Bomb], [Normal, Normal], [Normal, Normal, Normal, FrozenBanana],
            [Normal, Normal, Normal, Normal, RainbowApple],
        ];
        for (var i = 0; i < waves.Length; i++)
        {
            var fruits = new List<FruitType>();
            GamingValues.AddWave(fruits, i, score: 0);
            Assert.Equal(waves[i], fruits);
        }
    }

    /// <summary>
    /// A bomb replaces one normal fruit, while the helpers come on top: 4 with both gives 3 normal
    /// ones and 3 others.
    /// </summary>
    [Theory]
    [InlineData(1, true, true, new[] { Bomb, ComboPomegranate })]
    [InlineData(2, false, false, new[] { Normal, Normal })]
    [InlineData(3, false, false, new[] { Normal, Normal, FrozenBanana, Normal })]
    [InlineData(4, true, true, new[] { Bomb, ComboPomegranate, RainbowApple, Normal, Normal, Normal })]
    public void HelpComesWithLargeWaves(int count, bool hasBomb, bool hasPomegranate, FruitType[] wave)
    {
        var fruits = new List<FruitType>();
        GamingValues.AddDrawn(fruits, count, hasBomb, hasPomegranate);
        Assert.Equal(wave, fruits);
    }

    [Fact]
    public void EachHundredPointsBringOnePomegranateAtMost()
    {
        using var stage = new Stage();
        stage.Enter();
        GamingValues.ResetPomegranateSpawnedCount();
        Assert.Equal(1, Enumerable.Range(0, 100).Count(_ => GamingValues.DoesSpawnComboPomegranate(99)));
        // One was spent at 99, and 250 allows three in all, so two are left.
        Assert.Equal(2, Enumerable.Range(0, 100).Count(_ => GamingValues.DoesSpawnComboPomegranate(250)));
    }

    /// <summary>
    /// Frost climbs evenly to 0.5 at 0.1 seconds, then sinks evenly to 0 at 5; 2.55 is midway.
    /// </summary>
    [Theory]
    [InlineData(0.05f, 0.25f)]
    [InlineData(0.1f, 0.5f)]
    [InlineData(2.55f, 0.25f)]
    [InlineData(5, 0)]
    public void IceGrowsFastAndMeltsSlowly(float seconds, float frost) => Assert.Equal(frost, Freeze.FrostAt(seconds), 0.0001f);
}
