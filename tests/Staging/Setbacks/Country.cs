/*
 * Runs days in the life of two players at two server nodes that share one PostgreSQL, while a
 * chosen statement on its way to the database fails. Begin starts the nodes, whose connections
 * lead through the stumbling way; Play then makes both players anew, lets Bob join, runs the day
 * and compares nothing itself, but returns its end and the rows that Look finds. A day arms the
 * failure with StumbleOnce after its preparations. Look reads through a connection of its own that
 * doesn't pass the stumbling way.
 */
using System.Net.WebSockets;
using System.Text.Json.Nodes;
using Fletchwise.Server.Records;
using Fletchwise.Staging.Online;
using Npgsql;

namespace Fletchwise.Staging.Setbacks;

/// <summary>
/// What Ann and Bob do, each at another node, while one statement of both nodes fails. Before and after that all is well: so it
/// has to end as if none had failed.
/// </summary>
public sealed class Country : IDisposable
{
    private const int Game = 9, Drill = 3, Points = 77;
    private static readonly TimeSpan LongestDay = TimeSpan.FromMinutes(2), Pause = TimeSpan.FromSeconds(0.1);

    private static readonly Dictionary<string, Func<Country, Task<string>>> days = new()
    {
        ["sign-in"] = static async here =>
        {
            // Armed before she joins, as joining is itself what is tested here; the other days arm
            // it only afterwards.
            here.StumbleOnce();
            await here.ann.Join();
            await here.ann.Renew();
            await here.ann.Ask("rankComp.uploadSeasonSinglePlayerGameRes", Drill, Points);
            return "she is in";
        },
        ["friends"] = static async here =>
        {
            await here.ann.Join();
            here.StumbleOnce();
            await here.bob.Ask("friendComp.requestAddFriend", here.ann.Id);
            await here.ann.Ask("friendComp.decideAddFriend", true, here.bob.Id);
            return "both are told";
        },
        ["match"] = static async here =>
        {
            await here.ann.Join();
            here.StumbleOnce();
            await here.Meet(here.ann);
            return "she has won";
        },
        ["update"] = static async here =>
        {
            await here.ann.Join();
            here.StumbleOnce();
            // The node ends while her upload is under way, so the upload may meet it before,
            // during or after its end.
            await Task.WhenAll(
                here.nodes[0].End(), here.ann.Ask("rankComp.uploadSeasonSinglePlayerGameRes", Drill, Points));
            while (!here.nodes[0].IsServing) await Task.Delay(Pause);
            // A new traveller with Ann's token stands for her return, after the first node is
            // serving again.
            using var back = new Traveller(() => here.Near(0)) { Token = here.ann.Token };
            await here.Meet(back);
            return "they meet again";
        },
        ["code"] = static async here =>
        {
            await here.ann.Join();
            here.StumbleOnce();
            var email = ("email", $"{here.ann.Name}@example.org");
            var proof = await here.Prove(email);
            await here.ann.Post("/gameUser/saveEmail", [("token", here.ann.Token), email, .. Node.Signed(proof)]);
            var known = await here.ann.Post("/gameLogin/listUsernamesByEmail", [email, .. Node.Signed(proof)]);
            return $"by that address {known["data"]?.AsArray().Count} is known";
        },
        ["new password"] = static async here =>
        {
            const string Next = "another secret";
            await here.ann.Join();
            // The thief holds Ann's token at the other node, while the proof for the reset comes
            // from the first. So the day shows whether a new password counts at both.
            using var thief = new Traveller(() => here.Near(1)) { Token = here.ann.Token };
            await thief.Enter();
            var proof = await here.nodes[0].ProveForReset(here.ann.Token);
            here.StumbleOnce();
            await here.ann.Post("/gameLogin/resetPassword", [.. proof, ("password", Next)]);
            await here.ann.SignIn(Next); // also if she read that her proof is worth nothing any more
            return await thief.IsOut() ? "the thief is out" : "the thief is still in";
        },
    };

    private readonly StumblingDatabase way;
    private readonly Database records;
    /// <summary>
    /// Filled by Begin, since starting a node has to be awaited and a constructor can't do that.
    /// </summary>
    private Node[] nodes = [];
    /// <summary>
    /// Each is given a function and not a node, so that Near can choose at the time of asking: Ann
    /// is led to node 0 and Bob to node 1, or to the other one while their own isn't serving.
    /// </summary>
    private Traveller ann, bob;
    private int? step; // null: none fails
    private string about = "";

    private Country(string database, Mishap mishap)
    {
        (way, records) = (new(database, mishap), new(NpgsqlDataSource.Create(database)));
        (ann, bob) = (new(() => Near(0)), new(() => Near(1)));
    }

    public static string[] Names => [.. days.Keys];

    /// <param name="database">a PostgreSQL</param>
    public static async Task<Country> Begin(string database, Mishap mishap)
    {
        var country = new Country(database, mishap);
        // The names "0" and "1" are also the places in the array. When a statement fails under
        // Mishap.Orphaned, the name that is reported is parsed back to find the node that has to
        // die.
        country.nodes = [await Node.Start(country.way.AddressFor("0")), await Node.Start(country.way.AddressFor("1"))];
        foreach (var node in country.nodes) _ = node.Keep();
        if (mishap == Mishap.Orphaned) country.way.Failed += name => country.nodes[int.Parse(name)].Die();
        return country;
    }

    /// <param name="step">the number of the statement that fails; null: none does</param>
    /// <param name="about">only statements with these words count</param>
    /// <returns>what is known of both afterwards; null: there were not so many statements</returns>
    public async Task<string?> Play(string day, int? step = null, string about = "")
    {
        (this.step, this.about) = (step, about);
        using (ann = new(() => Near(0)))
        using (bob = new(() => Near(1)))
        {
            // Bob joins before the day arms anything, so each day can count on him.
            await bob.Join();
            // The days contain loops without a limit of their own. After two minutes this throws a
            // TimeoutException, though it doesn't stop the day's task.
            var end = await days[day](this).WaitAsync(LongestDay);
            if (step is not null && !way.HasFailed) return null;

            // The failure is lifted and both nodes are awaited before the rows are read, so that
            // Look sees them at rest.
            way.Fail(null);
            while (!nodes.All(node => node.IsServing)) await Task.Delay(Pause);
            return $"{end}\n{await Look()}";
        }
    }

    public void Dispose()
    {
        foreach (var node in nodes) node.Dispose();
        way.Dispose();
    }

    private static Task<JsonArray> Seek(Traveller who)
        => who.Hear("PKComp.onGamePKMatchSuccess", "pkComp.randomMatch", new { }, Game);

    /// <returns>false: it ended before it began</returns>
    private static async Task<bool> Play(JsonArray[] matches)
    {
        // A room that is gone shows as one of two exceptions and means another search. Others are
        // passed on, so they end the day.
        try
        {
            using var first = await Line.EnterRoom(matches[0]);
            using var second = await Line.EnterRoom(matches[1]);
            await Task.WhenAll(first.Hear("OnRoomReadyComplete"), second.Hear("OnRoomReadyComplete"));
            return true;
        }
        catch (Exception gone) when (gone is WebSocketException or InvalidOperationException) { return false; }
    }

    /// <summary>Ann tries each code that has come, and asks for another one where none is right.</summary>
    private async Task<JsonNode> Prove((string, string) address)
    {
        while (true)
        {
            await ann.Post("/emailValidate/sendEmailValidateCode", address);
            // Either node may have sent the code, so the last one of each is tried; a node that
            // has sent none is left out.
            foreach (var code in nodes.Select(static node => node.LastCode).OfType<string>())
            {
                var answer = await ann.Post("/emailValidate/validateEmail", address, ("code", code));
                if ((int)answer["code"]! == 0) return answer["data"]!;
            }
        }
    }

    /// <summary>Bob and somebody whom Ann's token let in: she wins.</summary>
    private async Task Meet(Traveller one)
    {
        JsonArray[] matches;
        // Both have to seek at the same time, since neither search ends without a partner. The
        // pair is sought anew until both rooms are ready.
        do matches = await Task.WhenAll(Seek(one), Seek(bob));
        while (!await Play(matches)); // both read that it has ended, and seek again
        // Both name the same match and the same winner, taken from the first seeker's message, so
        // their reports agree.
        foreach (var who in new[] { one, bob })
            await who.Ask("rankComp.uploadSeasonPKGameRes", $"{matches[0][2]}", Game, 0, 0, (int)matches[0][1]!);
    }

    /// <summary>Where one is led whose own node is gone.</summary>
    private Node Near(int node) => nodes[nodes[node].IsServing ? node : 1 - node];

    private void StumbleOnce() => way.Fail(step, about);

    private async Task<string> Look()
    {
        // Numbers of players differ from run to run, so they are replaced by names, which makes
        // the texts comparable. Ann's score in the drill becomes "points Ann 77".
        var rows = await records.Read(
            $"""
            SELECT 'friends', player, friend FROM friends WHERE player IN ({ann.Id}, {bob.Id})
            UNION ALL SELECT 'request', sender, receiver FROM requests WHERE sender = {bob.Id}
            UNION ALL SELECT 'points', player, score FROM scores WHERE season = '' AND player IN ({ann.Id}, {bob.Id})
            ORDER BY 1, 2, 3
            """,
            row => $"{row.GetString(0)} {NameOf(row.GetInt32(1))} {NameOf(row.GetInt32(2))}");
        return string.Join('\n', rows);

        string NameOf(int number) => number == ann.Id ? "Ann" : number == bob.Id ? "Bob" : $"{number}";
    }
}
