using Fletchwise.Engine.Scenes;

namespace Fletchwise.Ui.Timing;

public static class TimeUtils
{
    /// <summary>Whole milliseconds since 1970. Other threads have no clock of their own and read that of the machine.</summary>
    public static long GetTimestamp()
        => Stage.HasCurrent ? Stage.Current.Clock.UnixMilliseconds : DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();
}
