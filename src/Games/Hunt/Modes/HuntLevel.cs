namespace Fletchwise.Games.Hunt.Modes;

/// <summary>What comes in a level of a hunt, one after the other, and what there is against it.</summary>
/// <param name="Animals">The type of each; the higher, the tougher.</param>
public sealed record HuntLevel(IReadOnlyList<int> Animals, int Arrows, float Seconds)
{
    public const int Last = 5;

    private const int SecondsPerArrow = 10;
    private const int ArrowsPerBird = 6;

    // Wolves end the hunt, or the hunter.
    private const int EnoughArrows = 10_000;
    private const float EnoughSeconds = 18_000;

    private static readonly HuntLevel[] rabbits =
        [Rabbits(4, 1, 1), Rabbits(8, 2, 2), Rabbits(12, 3, 3), Rabbits(12, 1, 1, 2, 2), Rabbits(24, 1, 1, 1, 3, 3, 3)];

    private static readonly HuntLevel[] pheasants = [Birds(2), Birds(3), Birds(4), Birds(5), Birds(6)];

    private static readonly HuntLevel[] wolves =
        [Wolves(1, 1), Wolves(1, 1, 1, 1), Wolves(2, 2), Wolves(1, 1, 2, 2), Wolves(1, 1, 1, 1, 2, 2, 2, 2)];

    /// <param name="level">from 1 to <see cref="Last"/></param>
    public static HuntLevel OfRabbits(int level) => rabbits[level - 1];

    public static HuntLevel OfPheasants(int level) => pheasants[level - 1];

    public static HuntLevel OfWolves(int level) => wolves[level - 1];

    private static HuntLevel Rabbits(int arrows, params int[] types) => new(types, arrows, arrows * SecondsPerArrow);

    private static HuntLevel Birds(int count)
        => new([.. Enumerable.Repeat(1, count)], count * ArrowsPerBird, count * ArrowsPerBird * SecondsPerArrow);

    private static HuntLevel Wolves(params int[] types) => new(types, EnoughArrows, EnoughSeconds);
}
