using System.Globalization;
using Fletchwise.App.Accounts;
using Fletchwise.App.Playing;
using Fletchwise.App.Texts;

namespace Fletchwise.Games.Displays;

/// <summary>The player's best timed games, one for each distance. Guns and bows are counted apart.</summary>
public static class BestScore
{
    public const string Key = "home_best";

    private const string OfGuns = "gun-";

    private static string Prefix => GlobalData.IsGun ? OfGuns : "";

    private static Dictionary<string, float> Kept => LoginMgr.myUserInfo.timeLimitGameScores;

    /// <summary>For the text of <see cref="Key"/>; null: nothing yet</summary>
    public static object[]? Arguments => Highest is { } best ? [Rings.Write(best.Score), best.Meters] : null;

    /// <summary>At whichever distance it was the most; null: nothing yet</summary>
    public static (int Meters, float Score)? Highest
    {
        get
        {
            (int Meters, float Score)? highest = null;
            foreach (var (key, score) in Kept)
                if (MetersOf(key) is { } meters && !(score <= highest?.Score))
                    highest = (meters, score);
            return highest;
        }
    }

    /// <summary>0: none yet</summary>
    public static float At(int meters) => Kept.GetValueOrDefault(KeyOf(meters));

    public static void Keep(int meters, float score) => LoginMgr.myUserInfo.KeepBest(KeyOf(meters), score);

    private static string KeyOf(int meters) => Prefix + meters.ToString(CultureInfo.InvariantCulture);

    /// <summary>null: the other kind of controller has shot it</summary>
    private static int? MetersOf(string key)
        => key.StartsWith(Prefix, StringComparison.Ordinal)
            && int.TryParse(key.AsSpan(Prefix.Length), NumberStyles.None, CultureInfo.InvariantCulture, out var meters)
                ? meters
                : null;
}
