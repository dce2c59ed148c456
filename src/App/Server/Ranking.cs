namespace Fletchwise.App.Server;

/// <summary>The best of a game, and where the player himself stands.</summary>
/// <param name="Own">null: he has no score yet</param>
/// <param name="Season">empty: it counts all time</param>
/// <param name="Days">the first and the last of the season, as "2026-03-01"</param>
public sealed record Ranking(IReadOnlyList<RankEntry> Best, RankEntry? Own, string Season, IReadOnlyList<string> Days);
