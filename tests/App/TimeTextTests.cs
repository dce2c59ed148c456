/*
 * Checks the two ways in which TimeUtil writes time: as a clock of minutes and seconds, and as the
 * time since a friend was last online.
 */
using Fletchwise.App.Moments;
using Fletchwise.Game;

namespace Fletchwise.App.Tests;

public sealed class TimeTextTests
{
    private const long Minute = 60_000, Hour = 60 * Minute, Day = 24 * Hour, Year = 365 * Day;

    /// <summary>
    /// 599.2 seconds become 600 when rounded up and 599 when rounded down. Minutes do not turn into
    /// hours, so 6000 seconds are 100 minutes.
    /// </summary>
    [Theory]
    [InlineData(599.2f, true, "10 : 00")]
    [InlineData(599.2f, false, "09 : 59")]
    [InlineData(65, true, "01 : 05")]
    [InlineData(0, true, "00 : 00")]
    [InlineData(6000, false, "100 : 00")]
    public void ClocksShowMinutesAndSeconds(float seconds, bool ceil, string text)
        => Assert.Equal(text, TimeUtil.GetTimeStr(seconds, ceil));

    /// <summary>
    /// Whole units are rounded down, with one minute as the least: a minute short of a year is 364
    /// days.
    /// </summary>
    [Theory]
    [InlineData(0, "1 min ago")]
    [InlineData(-Hour, "1 min ago")] // another clock that goes ahead
    [InlineData(59 * Minute, "59 min ago")]
    [InlineData(Hour, "1 h ago")]
    [InlineData(Day - Minute, "23 h ago")]
    [InlineData(Year - Minute, "364 d ago")]
    [InlineData(2 * Year, "2 y ago")]
    public void FriendsWereOnlineSomeTimeAgo(long milliseconds, string text)
    {
        // Language 1 is English, in which the expected texts are written.
        using var game = new GameStage(new GameStart { IsStandalone = true, Language = 1 });
        Assert.Equal(text, TimeUtil.GetOfflineTimeStr(game.Stage.Clock.UnixMilliseconds - milliseconds, online: false));
        Assert.Equal("Online", TimeUtil.GetOfflineTimeStr(game.Stage.Clock.UnixMilliseconds - milliseconds, online: true));
        // A moment of 0 counts as unknown and is not turned into a number of years.
        Assert.Equal("Offline", TimeUtil.GetOfflineTimeStr(0, online: false));
    }
}
