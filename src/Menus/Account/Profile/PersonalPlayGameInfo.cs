using Fletchwise.App.Playing;
using Fletchwise.App.Server;

namespace Fletchwise.Menus.Account.Profile;

/// <summary>How long the player has played a game, alone and with others.</summary>
internal sealed record PersonalPlayGameInfo(GameCard Card, int playTime)
{
    private const int LastListed = 15; // later games keep no times here

    /// <summary>Hours, minutes and seconds.</summary>
    public object?[] Time => [playTime / 3600, playTime % 3600 / 60, playTime % 60];

    /// <summary>In the order in which the games come first.</summary>
    public static List<PersonalPlayGameInfo> Sum(IEnumerable<GamePlayTime> times) =>
    [
        .. times.Where(static time => time.gameType <= LastListed)
            .GroupBy(static time => GameCards.Of(time.gameType))
            .Where(static game => game.Key is { HasSummary: true })
            .Select(static game => new PersonalPlayGameInfo(game.Key!, game.Sum(static time => Math.Max(time.totalDuration, 0)))),
    ];
}
