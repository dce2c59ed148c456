using System.Globalization;
using Fletchwise.Game.App.Configuration;

namespace Fletchwise.Game.Screens.Archery;

/// <summary>How scores are written: the same in every language.</summary>
internal static class Rings
{
    public static readonly string Format = "0." + new string('0', CommonConfig.ringsPrecision);

    public static string Write(float rings) => rings.ToString(Format, CultureInfo.InvariantCulture);
}
