using System.Globalization;

namespace Fletchwise.Bench;

/// <summary>What else stood on the command line beside the names of measurements.</summary>
internal static class Asked
{
    /// <param name="usual">where nothing is said</param>
    public static (int Seed, float Amount) SeedAnd(float usual)
    {
        var numbers = Environment.GetCommandLineArgs().Skip(1)
            .Select(static word => float.TryParse(word, CultureInfo.InvariantCulture, out var number) ? number : float.NaN)
            .Where(float.IsFinite).ToArray();
        return (numbers is [var seed, ..] ? (int)seed : 1, numbers is [_, var amount, ..] ? amount : usual);
    }

    /// <param name="least">also where nothing is said</param>
    public static int Runs(int least)
        => Environment.GetCommandLineArgs().Max(word => int.TryParse(word, out var number) ? Math.Max(number, least) : least);
}
