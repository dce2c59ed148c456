using Fletchwise.App.Texts;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Moments;

/// <summary>Times as players read them.</summary>
public static class TimeUtil
{
    private const long MinuteMilliseconds = 60_000;
    private const int HourMinutes = 60;
    private const int DayMinutes = 24 * HourMinutes;
    private const int YearMinutes = 365 * DayMinutes;

    /// <param name="ceil">a clock that runs down shows a second until it is over</param>
    public static string GetTimeStr(float seconds, bool ceil)
    {
        var whole = (int)(ceil ? MathF.Ceiling(seconds) : MathF.Floor(seconds));
        return $"{whole / 60:00} : {whole % 60:00}";
    }

    /// <param name="offlineTime">when the player left, in Unix milliseconds; 0: nobody knows</param>
    public static string GetOfflineTimeStr(long offlineTime, bool online)
    {
        var (key, number) = OfflineTimeKey(offlineTime, online);
        return TextAutoLanguage2.GetTextByKey(key, number);
    }

    /// <summary>As <see cref="GetOfflineTimeStr"/>, for an element that follows the language.</summary>
    public static void SetOfflineTimeTextKey(long offlineTime, bool online, TextAutoLanguage2 output)
    {
        var (key, number) = OfflineTimeKey(offlineTime, online);
        output.textFormatArgs = [number];
        output.SetTextKey(key);
    }

    /// <summary>The key of the text, and what fills its gap.</summary>
    public static (string Key, long Number) OfflineTimeKey(long offlineTime, bool online)
    {
        if (online) return ("friend_offline-time_0", 0);
        if (offlineTime == 0) return ("friend_offline-time_1", 0);
        return Math.Max(1, (Stage.Current.Clock.UnixMilliseconds - offlineTime) / MinuteMilliseconds) switch
        {
            < HourMinutes and var minutes => ("friend_offline-time_2", minutes),
            < DayMinutes and var minutes => ("friend_offline-time_3", minutes / HourMinutes),
            < YearMinutes and var minutes => ("friend_offline-time_4", minutes / DayMinutes),
            var minutes => ("friend_offline-time_5", minutes / YearMinutes),
        };
    }
}
