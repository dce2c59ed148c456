using Fletchwise.Staging.Setbacks;

namespace Fletchwise.Bench;

/// <summary>
/// Loses each part of what goes between two players of an online match and their server. Tells which matches leave somebody
/// waiting, or with another result than the other or the server.
/// </summary>
public static class LostMatches
{
    public static void Run()
    {
        foreach (var (game, how) in EachStep.Chosen(OnlineMatch.Games, Enum.GetValues<LineTrouble>()))
            Fail($"{game}, {how}", new(game, how));
    }

    private static void Fail(string name, OnlineMatch match)
    {
        string? whole = null; // nothing was lost yet
        EachStep.Fail(name, part =>
        {
            var end = match.Play(part);
            whole ??= end;
            return part is { } number && end is not null && end != whole ? $"{match.NameOf(number)}\n{end}" : end;
        });
    }
}
