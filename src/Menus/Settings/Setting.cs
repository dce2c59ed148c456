using Fletchwise.App.Settings;
using Fletchwise.Ui.Controls;

namespace Fletchwise.Menus.Settings;

/// <summary>A setting with a few values, however a screen shows it: its words, and how it is read and kept.</summary>
/// <param name="Key">of its name</param>
internal sealed record Setting(string Key)
{
    /// <summary>Of a setting that is on or off, where on comes first.</summary>
    public const int On = 0, Off = 1;

    public required Entry[] Values { get; init; }

    /// <summary>Gives the number of the value that stands; -1: it is none of those that are offered</summary>
    public required Func<UserSettings, int> Read { get; init; }

    public required Action<UserSettings, int> Write { get; init; }

    public int Chosen => Read(UserSettings.ins);

    public void Choose(int value)
    {
        if (value == Chosen) return;
        Write(UserSettings.ins, value);
        UserSettings.ins.Save();
    }
}
