using System.Globalization;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.App.Texts;

/// <summary>How scores are written: the same in every language.</summary>
public static class Rings
{
    public static readonly string Format = "0." + new string('0', CommonConfig.ringsPrecision);

    /// <summary>That changes during a game.</summary>
    public static Number Number(string name)
        => new(Lettering.Title) { Name = name, Format = Format, Wraps = false, IsSteady = true, Align = Alignment.MiddleCenter };

    public static string Write(float rings) => rings.ToString(Format, CultureInfo.InvariantCulture);
}
