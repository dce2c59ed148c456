/*
 * Starts several server nodes on one PostgreSQL and checks what must hold across them: matches,
 * tokens, deleted accounts and new passwords, also when a node dies, ends or loses the database.
 * Join brings a new player with a token and a line to a node, and Enter opens a further line
 * elsewhere with that token. On a line, Ask waits for an answer, Hear for a named message and
 * HearEnd for its closing. ClusterFact skips these tests where no database is named.
 */
using System.Diagnostics;
using System.Text.Json.Nodes;
using Fletchwise.Staging.Online;
using Fletchwise.Staging.Setbacks;
using Npgsql;

namespace Fletchwise.Host.Tests;

public sealed class ClusterTests
{
    private const int Game = 9;

    private static readonly TimeSpan HeartBeat = TimeSpan.FromSeconds(1);

    [ClusterFact]
    public async Task WhenANodeDiesTheOthersPlayOn()
    {
        using var living = await Node.Start();
        using var doomed = await Node.Start();
        var (ann, bob) = (await living.Join(), await doomed.Join());

        // Ann waits on one node and Bob comes to the other: both are told, and play where Ann is.
        await bob.Line.Ask("pkComp.randomMatch", new { }, Game);
        await ann.Line.Ask("pkComp.randomMatch", new { }, Game);
        var (bobsMatch, annsMatch) = (await HearMatch(bob.Line), await HearMatch(ann.Line));
        using var bobsRoom = await Line.EnterRoom(bobsMatch);
        using var annsRoom = await Line.EnterRoom(annsMatch);
        await Task.WhenAll(bobsRoom.Hear("OnRoomReadyComplete"), annsRoom.Hear("OnRoomReadyComplete"));

        // Cat waits for another game than the one being played, and does so before the node dies,
        // so that her waiting has to outlast it.
        var cat = await living.Join();
        await cat.Line.Ask("pkComp.randomMatch", new { }, Game + 1);
        await doomed.Halt();

        // The match goes on, the token is good everywhere, and whoever waited is still found.
        await bobsRoom.Say("""{"type":1,"func":"UploadPKGameData","args":["score","9.5"]}""");
        Assert.Equal("""["score","9.5"]""", (await annsRoom.Hear("OnReceivePKGameData")).ToJsonString());
        // Bob's token came from the node that is gone, and the other one has to know him by it.
        using var bobsNewLine = await living.Enter(bob.Token);
        Assert.Equal(bob.Id, (int)(await bobsNewLine.Ask("userComp.getUserInfo"))[0]!["id"]!);
        await bobsNewLine.Ask("pkComp.randomMatch", new { }, Game + 1);

        // Whoever knew of one of them may have gone, and the others notice it after a moment: games say again that they wait.
        var match = HearMatch(bobsNewLine);
        while (await Task.WhenAny(match, Task.Delay(HeartBeat)) != match)
        {
            foreach (var line in new[] { cat.Line, bobsNewLine })
                await line.Say("""{"uuid":"","type":0,"func":"doHeartBeat","args":[]}""");
        }

        // The ids are sorted, and Bob, who joined before Cat, has the lower one.
        Assert.Equal([bob.Id, cat.Id], (await match)[0]!.AsArray().Select(one => (int)one!["playerID"]!).Order());
    }

    [ClusterFact]
    public async Task AStatementFailsAndAllEndsWell()
    {
        using (var country = await Country.Begin(Node.Database!, Mishap.Untold))
            Assert.StartsWith("the thief is out", await country.Play("new password", 0, about: "COMMIT"));
        // The records keep for a while what was locked by somebody who is out of reach.
        using (var country = await Country.Begin(Node.Database!, Mishap.Lost))
            Assert.Equal(await country.Play("match"), await country.Play("match", 0, about: "INSERT INTO scores"));
    }

    [ClusterFact]
    public async Task WhoIsDeletedOrHasANewPasswordIsOutOnEveryNode()
    {
        using var one = await Node.Start();
        using var other = await Node.Start();
        var (ann, bob) = (await one.Join(), await one.Join());
        using var annElsewhere = await other.Enter(ann.Token);
        using var bobElsewhere = await other.Enter(bob.Token);

        // Many who come at once wait for the records, and are not turned away.
        var answers = await Task.WhenAll(Enumerable.Range(0, 400).Select(
            time => (time % 2 == 0 ? one : other).Post("/gameLogin/getUserInfo", ("token", ann.Token))));
        Assert.All(answers, answer => Assert.Equal(0, (int)answer["code"]!));

        Assert.True((bool)(await ann.Line.Ask("userComp.deleteAccount"))[0]!);
        // Ann is deleted through her line to the first node, yet it is her line to the other that
        // has to close.
        await annElsewhere.HearEnd();
        // The new password is set through the first node, and Bob's lines to both must end.
        await one.ResetPassword(bob);
        await Task.WhenAll(bob.Line.HearEnd(), bobElsewhere.HearEnd());
    }

    [ClusterFact]
    public async Task ANewPasswordShutsOutAlsoWhomNobodyKnewOfAtThatMoment()
    {
        using var one = await Node.Start();
        using var other = await Node.Start();
        // Each node knows where some of them are, and takes that along.
        var thieves = await Task.WhenAll(Enumerable.Range(0, 8).Select(_ => one.Join()));
        await other.End();
        string[] words = // a changed game may say only the second
        [
            """{"uuid":"","type":0,"func":"doHeartBeat","args":[]}""",
            """{"uuid":"1","type":2,"func":"userComp.getUserInfo","args":[]}""",
        ];
        foreach (var thief in thieves)
        {
            await one.ResetPassword(thief);
            // The id picks the message, so players with odd and even ids try different ones.
            // Neither may keep a line open after the new password.
            await thief.Line.Say(words[thief.Id % words.Length]);
            await thief.Line.HearEnd();
        }
    }

    [ClusterFact]
    public async Task WhomANodeCouldNotShutOutBeforeItWentIsOutAllTheSame()
    {
        using var one = await Node.Start();
        using var other = await Node.Start();
        var thieves = await Task.WhenAll(Enumerable.Range(0, 8).Select(_ => one.Join()));
        // Deleting the tokens straight from the table goes past the nodes, so none of them is
        // told. They have to find out from the records.
        await using (var records = NpgsqlDataSource.Create(Node.Database!))
        await using (var newPasswords = records.CreateCommand("DELETE FROM tokens WHERE player = ANY ($1)"))
        {
            newPasswords.Parameters.AddWithValue(thieves.Select(static thief => thief.Id).ToArray());
            await newPasswords.ExecuteNonQueryAsync();
        }

        await other.End();
        // Heartbeats go on until the line closes. WaitAsync puts a bound on it, and a line that
        // stays open ends in a TimeoutException.
        await Task.WhenAll(thieves.Select(static async thief =>
        {
            var end = thief.Line.HearEnd();
            while (await Task.WhenAny(end, Task.Delay(HeartBeat)) != end)
                await thief.Line.Say("""{"uuid":"","type":0,"func":"doHeartBeat","args":[]}""");
        })).WaitAsync(Outside.LongestAnswer);
    }

    [ClusterFact]
    public async Task ANodeThatIsGivenUpAsksToBeStartedAnew()
    {
        using var node = await Node.Start();
        // The node has to end with 75 before it is started again, and the test passes only if the
        // new start succeeds.
        Assert.Equal(75, await node.GiveUp());
        using var newOne = await node.StartAnew();
    }

    [ClusterFact]
    public async Task WhoTriesOutACopyOfTheDatabaseIsAmongHimself()
    {
        using var node = await Node.Start();
        var ann = await node.Join();
        // The copy is made after Ann has joined, so it holds her and her token. Her deletion in
        // the first database must then not reach the node on the copy, though both databases run
        // on the same server.
        using var trial = await Node.Start(await CopyDatabase());
        using var annInCopy = await trial.Enter(ann.Token);

        Assert.True((bool)(await ann.Line.Ask("userComp.deleteAccount"))[0]!);
        Assert.Equal(ann.Id, (int)(await annInCopy.Ask("userComp.getUserInfo"))[0]!["id"]!);
    }

    [ClusterFact]
    public async Task NobodyIsGivenUpBecauseTheDatabaseWentToAnotherMachine()
    {
        var place = new NpgsqlConnectionStringBuilder(Node.Database);
        // The cable sits between the node and the database. It takes the real port before the next
        // line puts its own in place.
        using var cable = new Cable(place.Port);
        (place.Host, place.Port) = ("127.0.0.1", cable.Port);
        using var node = await Node.Start(place.ConnectionString);
        // The first node now gets no word from the database, while the new one reaches it
        // directly. Its start must not make the first count as given up.
        cable.Silence();
        using var newOne = await Node.Start();

        Assert.False(await node.IsGivenUp());
    }

    /// <summary>As whoever runs the servers backs it up and puts it back, while they run.</summary>
    private static async Task<string> CopyDatabase()
    {
        // A new name for each call, so copies of several runs do not collide.
        var (first, copy) = (new NpgsqlConnectionStringBuilder(Node.Database), $"copy_{Guid.NewGuid():N}");
        // The dump runs only if the new database could be created, and goes straight into it.
        // Server, port and user reach all three tools through the environment.
        var start = new ProcessStartInfo("bash", ["-c", $"createdb {copy} && pg_dump {first.Database} | psql -q {copy}"])
        {
            Environment = { ["PGHOST"] = first.Host, ["PGPORT"] = $"{first.Port}", ["PGUSER"] = first.Username },
            RedirectStandardOutput = true,
        };
        using var tools = Process.Start(start) ?? throw new InvalidOperationException("There is no bash");
        await tools.WaitForExitAsync();
        // Built from a second builder, so that only the database name differs from the first
        // connection.
        return new NpgsqlConnectionStringBuilder(first.ConnectionString) { Database = copy }.ConnectionString;
    }

    private static Task<JsonArray> HearMatch(Line line) => line.Hear("PKComp.onGamePKMatchSuccess");
}
