/*
 * Checks which animals, arrows and seconds the hunting modes give at a level, each flattened by
 * Told into a tuple that compares in one step. Rabbits bring two arrows for each point of their
 * type, as 1 + 1 + 2 + 2 = 6 gives 12, and pheasants six a head. Both allow ten seconds an arrow.
 */
using Fletchwise.Games.Hunt.Modes;

namespace Fletchwise.Games.Tests.Hunt;

public sealed class HuntLevelTests
{
    [Theory]
    [InlineData(1, "1 1", 4, 40)]
    [InlineData(3, "3 3", 12, 120)]
    [InlineData(4, "1 1 2 2", 12, 120)]
    [InlineData(5, "1 1 1 3 3 3", 24, 240)]
    public void RabbitsGetTougher(int level, string types, int arrows, float seconds)
        => Assert.Equal((types, arrows, seconds), Told(HuntLevel.OfRabbits(level)));

    [Theory]
    [InlineData(1, "1 1", 12, 120)]
    [InlineData(3, "1 1 1 1", 24, 240)]
    [InlineData(5, "1 1 1 1 1 1", 36, 360)]
    public void PheasantsGetMore(int level, string types, int arrows, float seconds)
        => Assert.Equal((types, arrows, seconds), Told(HuntLevel.OfPheasants(level)));

    [Theory]
    [InlineData(2, "1 1 1 1")]
    [InlineData(3, "2 2")]
    [InlineData(5, "1 1 1 1 2 2 2 2")]
    public void WolvesComeUntilTheEnd(int level, string types)
        => Assert.Equal((types, 10_000, 18_000), Told(HuntLevel.OfWolves(level)));

    private static (string, int, float) Told(HuntLevel level) => (string.Join(' ', level.Animals), level.Arrows, level.Seconds);
}
