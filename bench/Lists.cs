/*
 * Fills a PostgreSQL with a million made-up players, then asks a server in this same process for
 * each list 40 times and prints the first and the middle time. The order matters: tables come
 * before players, and Ann has to join before she can get friends, requests and a score under her
 * id. A listener adds up the time of the database calls in one variable, which starts at zero for
 * each question, so that the database's share stands beside the whole.
 */
using System.Diagnostics;
using Fletchwise.Server;
using Fletchwise.Server.Records;
using Fletchwise.Staging.Online;
using Npgsql;

namespace Fletchwise.Bench;

/// <summary>
/// What each list of people costs a server with a million players, as its game asks for it. Goal: 10 ms at most in the database.
/// Wants a PostgreSQL, as <c>scripts/postgres</c> starts one, in FLETCHWISE_DATABASE.
/// </summary>
public static class Lists
{
    private const int Players = 1_000_000, Rounds = 40;
    private static readonly TimeSpan BetweenCalls = TimeSpan.FromMilliseconds(25); // who asks too often is let go

    public static void Run() => Measure().GetAwaiter().GetResult();

    private static async Task Measure()
    {
        var shared = Environment.GetEnvironmentVariable("FLETCHWISE_DATABASE")
            ?? throw new InvalidOperationException("FLETCHWISE_DATABASE names no PostgreSQL");
        await using var source = NpgsqlDataSource.Create(shared);
        var records = new Database(source);
        await Tables.Create(records);
        await Fill(records);

        await using var club = new Club(settings => settings with { Records = () => NpgsqlDataSource.Create(shared) });
        var ann = await club.Join("Ann");
        await Befriend(records, ann.Id);
        (string Name, object[] Values)[] lists =
        [
            ("friendComp.getMyFriends", []), ("friendComp.getFriendRequestList", []), ("friendComp.getFriendRecommendList", []),
            ("friendComp.searchPlayersByID", ["500000"]), ("rankComp.getFriendRankList", []),
            .. from place in new[] { "C1/S1/T1", "C90/S1/T1" }
               let words = place.Split('/')
               from area in new[] { 0, 1, 2 }
               select ("rankComp.getRankList", new object[] { area, 9, words[0], words[1], words[2] }),
            ("rankComp.getSeasonRankListByGameType", [0, 9, "C1", "S1", "T1"]),
        ];
        var asked = TimeSpan.Zero;
        // Npgsql's source makes no activity unless a listener samples it. This one is added after
        // the filling, which therefore doesn't count. Calls that overlap are added up in full, so
        // the sum can be longer than the wait.
        using var listener = new ActivityListener
        {
            ShouldListenTo = static source => source.Name == "Npgsql",
            Sample = static (ref _) => ActivitySamplingResult.AllData,
            ActivityStopped = question => asked += question.Duration,
        };
        ActivitySource.AddActivityListener(listener);
        foreach (var (name, values) in lists)
        {
            var (times, inDatabase) = (new List<double>(), new List<double>());
            for (var round = 0; round < Rounds; round++)
            {
                await Task.Delay(BetweenCalls);
                // Set to zero after the pause, so that what the server asked its database
                // meanwhile isn't charged to this question.
                asked = TimeSpan.Zero;
                var start = Stopwatch.GetTimestamp();
                await ann.Line.Ask(name, values);
                times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
                inDatabase.Add(asked.TotalMilliseconds);
            }

            Console.WriteLine($"{name,-38} {string.Join(' ', values),-14} first {times[0],7:N1} ms, "
                + $"usually {Middle(times),6:N1} ms, of which in the database {Middle(inDatabase),6:N1} ms");
        }
    }

    /// <summary>
    /// Of 40 times this takes the 21st smallest, the upper of the two in the middle, so a slow
    /// first call hardly moves it.
    /// </summary>
    private static double Middle(List<double> times) => times.Order().ElementAt(times.Count / 2);

    /// <summary>Half of them live in one country, and few in some; all have played online.</summary>
    private static async Task Fill(Database records)
    {
        // The number of players alone decides: with a million there, nothing below runs again, and
        // a change to these statements needs an emptied database to show.
        if (await records.Read($"SELECT count(*) FROM players", row => row.GetInt64(0)) is [>= Players]) return;

        // Odd ids get a country from C0 to C98, and the square makes low numbers more frequent: id
        // 1001 gives 79, then 79 * 79 / 100 = 62, so C62. The empty JSON object comes through a
        // hole, because a bare brace in this text would open one.
        await records.Change($"""
            INSERT INTO players (
                id, name, password, phone, email, nickname, avatar_id, avatar_url, country, state, city, record, seen_at)
            SELECT id, 'player-' || id, '', '', '', 'Player ' || id, 1, '',
                CASE WHEN id % 2 = 0 THEN 'C1' ELSE 'C' || (id % 1000 * 79 % 100) * (id % 1000 * 79 % 100) / 100 END,
                'S' || id % 10, 'T' || id % 77, {"{}"}, id
            FROM generate_series(1001, 1000 + {Players}) AS id
            """);
        foreach (var season in new[] { "", $"S{DateTime.UtcNow:yyyyMM}" })
        {
            // The product passes the range of a 32-bit integer, hence bigint. Scores run from 0 to
            // 1499, so hundreds of players share each; id 1001 gets 919.
            await records.Change($"""
                INSERT INTO scores (season, game, player, score, country, town)
                SELECT {season}, 9, id, id::bigint * 7919 % 1500, country, country || '/' || state || '/' || city FROM players
                """);
        }

        await records.Change($"INSERT INTO friends (player, friend) SELECT id, id + 1 FROM players");
        await records.Change($"INSERT INTO rivals (player, rival, games) SELECT id, id + 2, id % 9 FROM players");
        await records.Change($"INSERT INTO requests (receiver, sender) SELECT id, id + 3 FROM players");
        // Gives the planner fresh statistics after the bulk inserts. PostgreSQL refuses VACUUM
        // within a transaction, so it has to go as a statement of its own.
        await records.Change($"VACUUM ANALYZE");
    }

    /// <summary>She has as many friends as anybody may.</summary>
    private static async Task Befriend(Database records, int ann)
    {
        // These are 500 friends with ids from 17017 to 25500, all among the players that Fill
        // makes. Rows that are there already are passed over.
        await records.Change($"""
            INSERT INTO friends (player, friend) SELECT {ann}, id * 17 FROM generate_series(1001, 1500) id ON CONFLICT DO NOTHING
            """);
        await records.Change($"""
            INSERT INTO requests (receiver, sender) SELECT {ann}, id * 19 FROM generate_series(1001, 1100) id ON CONFLICT DO NOTHING
            """);
        await records.Change($"""
            INSERT INTO scores (season, game, player, score, country, town) VALUES ('', 9, {ann}, 3, 'C1', 'C1/S1/T1')
            ON CONFLICT DO NOTHING
            """);
    }
}
