using Fletchwise.Staging.Setbacks;

namespace Fletchwise.Bench;

/// <summary>
/// Plays online matches again and again. Each time another part of what goes between a player and the server is lost, once, or
/// his game dies there. Tells which matches leave somebody waiting, or with another result than the other or the server.
/// <c>LostMatches "target break*"</c> plays only those that begin so.
/// </summary>
public static class LostMatches
{
    public static void Run()
    {
        foreach (var name in from game in OnlineMatch.Games from fault in OnlineMatch.Faults select $"{game} {fault}")
            if (Asked.Concerns(name) && name.Split(' ') is [var game, var fault]) Fail(name, new(game, fault));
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
