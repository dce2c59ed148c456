using Fletchwise.App.Playing;
using Fletchwise.App.Server;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Menus.Account.Profile;

/// <summary>How long the player has played a game, alone and with others.</summary>
internal sealed record PersonalPlayGameInfo(GameCard Card, int playTime)
{
    private const int LastListed = 15; // later games keep no times here

    /// <summary>In hours, minutes and seconds. What is nought says nothing, unless all is.</summary>
    public string Time
    {
        get
        {
            (int Number, string Unit)[] parts =
            [
                (playTime / 3600, "result_hours"), (playTime % 3600 / 60, "result_minutes"), (playTime % 60, "result_seconds"),
            ];
            var told = playTime == 0 ? parts[^1..] : parts.Where(static part => part.Number > 0);
            return string.Join(' ', told.Select(static part => $"{part.Number} {Words.Of(part.Unit)}"));
        }
    }

    /// <summary>In the order in which the games come first.</summary>
    public static List<PersonalPlayGameInfo> Sum(IEnumerable<GamePlayTime> times) =>
    [
        .. times.Where(static time => time.gameType <= LastListed)
            .GroupBy(static time => GameCards.Of(time.gameType))
            .Where(static game => game.Key is { HasSummary: true })
            .Select(static game => new PersonalPlayGameInfo(game.Key!, game.Sum(static time => Math.Max(time.totalDuration, 0)))),
    ];
}
