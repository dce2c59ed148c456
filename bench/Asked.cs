using System.Globalization;

namespace Fletchwise.Bench;

/// <summary>What else stood on the command line beside the names of measurements.</summary>
internal static class Asked
{
    private static string[] Words => Environment.GetCommandLineArgs();

    /// <param name="usual">where nothing is said</param>
    public static (int Seed, float Amount) SeedAnd(float usual)
    {
        var numbers = Words.Skip(1)
            .Select(static word => float.TryParse(word, CultureInfo.InvariantCulture, out var number) ? number : float.NaN)
            .Where(float.IsFinite).ToArray();
        return (numbers is [var seed, ..] ? (int)seed : 1, numbers is [_, var amount, ..] ? amount : usual);
    }

    /// <summary>A word on the command line that ends in "*" is the beginning of what is wanted; without one all is.</summary>
    public static bool Concerns(string name)
        => Words.Where(static word => word.EndsWith('*')).ToArray() is not { Length: > 0 } wanted
            || wanted.Any(word => name.StartsWith(word[..^1], StringComparison.OrdinalIgnoreCase));

    /// <returns>also where nothing is said: <c>level=2</c> leaves all others out</returns>
    public static bool Wants(string what, int number)
    {
        var said = Words.Where(word => word.StartsWith(what + '=', StringComparison.Ordinal)).ToArray();
        return said.Length == 0 || said.Contains($"{what}={number}");
    }

    /// <returns>what is said as <c>scene=FruitMaster</c>; null: nothing</returns>
    public static string? Text(string what)
        => Array.Find(Words, word => word.StartsWith(what + '=', StringComparison.Ordinal))
            ?[(what.Length + 1)..];

    /// <param name="least">also where nothing is said</param>
    public static int Runs(int least)
        => Words.Max(word => int.TryParse(word, out var number) ? Math.Max(number, least) : least);
}
