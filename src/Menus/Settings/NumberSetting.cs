using System.Globalization;
using Fletchwise.App.Settings;

namespace Fletchwise.Menus.Settings;

/// <summary>A setting that is a number between two ends.</summary>
/// <param name="Key">of its name</param>
internal sealed record NumberSetting(string Key, float Min, float Max)
{
    private const int Decimals = 2;

    public required Func<UserSettings, float> Read { get; init; }

    public required Action<UserSettings, float> Write { get; init; }

    /// <summary>Writes it with its unit.</summary>
    public required Func<float, string> Show { get; init; }

    public float Value
    {
        get => Read(UserSettings.ins);
        set
        {
            Write(UserSettings.ins, value);
            UserSettings.ins.Save();
        }
    }

    /// <returns>false: this is no number between its ends, and the old one stands</returns>
    public bool Take(string text)
    {
        // Whoever is used to a decimal comma writes one, whatever the system is set to.
        if (!decimal.TryParse(text.Replace(',', '.'), NumberStyles.Float, CultureInfo.InvariantCulture, out var number))
            return false;
        var value = (float)Math.Round(number, Decimals, MidpointRounding.ToEven);
        if (value < Min || value > Max) return false;
        Value = value;
        return true;
    }
}
