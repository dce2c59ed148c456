/*
 * Plays named scenes of player activity against a server whose record file refuses one numbered
 * access, and returns as text what is kept afterwards. The static Play makes an hour, runs its
 * scene and, if the refusal took place, lets Look read the records, the backup, the names of
 * broken files and the players' wonders. A scene first sets things up undisturbed, then calls
 * StumbleOnce or Restart, from which the accesses are counted. On a death the folder is copied,
 * place moves on to the copy, and a second server is begun in the background as rebirth, which
 * Look and DisposeAsync wait for.
 */
using System.Text.Json.Nodes;
using Fletchwise.Server.Records;
using Fletchwise.Staging.Online;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.Logging.Abstractions;

namespace Fletchwise.Staging.Setbacks;

/// <summary>
/// What players do at a server whose disk refuses it a single access, or which dies at that moment and begins anew. Before and
/// after that all is well: so it has to end as if nothing had happened.
/// </summary>
public sealed class BusyHour : IAsyncDisposable
{
    private const int Game = 10, Scored = 15;
    /// <summary>
    /// Counts the failures that Keep waits out; the next one after them is thrown.
    /// </summary>
    private const int MostTries = 50;
    private const string Mac = "AA:BB";

    private static readonly HttpClient Http = new();

    /// <summary>
    /// Scenes by name. Whatever stands before StumbleOnce or Restart is preparation and meets no
    /// refusal, so a step that is to be tested has to come after it.
    /// </summary>
    private static readonly Dictionary<string, Func<BusyHour, Task>> hours = new()
    {
        ["first start"] = static async hour =>
        {
            // Bob's registration needs a running server, so there is one to be replaced and a file
            // to be deleted. Ann then comes to a server that finds an empty folder.
            await hour.bob.Register();
            await hour.Restart(() =>
            {
                foreach (var file in Directory.GetFiles(hour.place)) System.IO.File.Delete(file);
            });
            await hour.ann.Register();
        },
        ["next start"] = static async hour =>
        {
            await hour.ann.Register();
            // Nothing is done to the files here, but Restart still empties the connection pools
            // and arms the disk, so the refusal can hit the opening of sound records.
            await hour.Restart(static () => { });
            await hour.ann.Renew();
            await hour.ann.Ask("userComp.getUserInfo");
        },
        ["damaged file"] = static async hour =>
        {
            await hour.ann.Register();
            // Ann is in the backup, while Bob registers only after it. The players that Look lists
            // therefore tell whether the records come from the backup or from the later file.
            await hour.Keep(static records => records.BackUp());
            await hour.bob.Register();
            await hour.Restart(() => System.IO.File.WriteAllText(hour.File, "damaged"));
            await hour.ann.Renew();
            await hour.Keep(static records => records.BackUp());
        },
        ["copy that was put back"] = static async hour =>
        {
            await hour.ann.Register();
            await hour.Keep(static records => records.BackUp());
            await hour.bob.Register();
            // Only server.db itself is overwritten. Other files that lie beside it in the folder
            // stay as they are, and the next server has to open the old copy among them.
            await hour.Restart(() => System.IO.File.Copy(RecordFile.BackupOf(hour.File), hour.File, overwrite: true));
            await hour.ann.Renew();
            await hour.Keep(static records => records.BackUp());
        },
        ["registration"] = static async hour =>
        {
            await hour.bob.Register();
            hour.StumbleOnce();
            await hour.ann.Register();
            await hour.ann.Ask("userComp.getUserInfo");
        },
        ["phone"] = static async hour =>
        {
            await hour.bob.Register();
            hour.StumbleOnce();
            await hour.ann.RegisterByPhone();
        },
        ["back"] = static async hour =>
        {
            await hour.ann.Register();
            hour.StumbleOnce();
            // The accesses are counted on through the three rounds, so a higher number puts the
            // refusal into a later return of the same player.
            for (var time = 0; time < 3; time++)
            {
                await hour.ann.Renew();
                await hour.ann.Ask("userComp.getUserInfo");
            }
        },
        ["scores"] = static async hour =>
        {
            await hour.ann.Register();
            // The first element of the answer is her whole record. It is changed in place and sent
            // back as a whole, so the fields that are not touched here go back as they came.
            var record = (await hour.ann.Ask("userComp.getUserInfo"))[0]!;
            hour.StumbleOnce();
            record["diamond"] = 900;
            record["timeLimitGameScores"]!["30"] = 88;
            await hour.ann.Ask("userComp.saveUserInfo", record);
            await hour.ann.Ask("rankComp.uploadSeasonSinglePlayerGameRes", Scored, 88);
            await hour.ann.Ask("UserGameAnalyseComp.uploadUserGameRecord", 1, 1_700_000_000_000, 60);
            await hour.ann.Ask("rankComp.getSeasonRankListByGameType", 0, Scored, "JP", "", "");
            await hour.ann.Post("/ArclumeSDK/UploadCustomLeaderboardScore", ("token", hour.ann.Token), ("score", 50),
                ("taskId", 1), ("difficultType", 1), ("modeType", 1), ("deviceType", 1));
        },
        ["removal"] = static async hour =>
        {
            await hour.ann.Register();
            // Record and score are there before the disk is armed, so the refusal can only come
            // with the change of country or after it. Look prints country and town, which shows a
            // change that was made in one table and not in the other.
            var record = (await hour.ann.Ask("userComp.getUserInfo"))[0]!;
            await hour.ann.Ask("rankComp.uploadSeasonSinglePlayerGameRes", Scored, 88);
            hour.StumbleOnce();
            record["country"] = "FR";
            await hour.ann.Ask("userComp.saveUserInfo", record);
        },
        ["friends"] = static async hour =>
        {
            await hour.ann.Register();
            await hour.bob.Register();
            hour.StumbleOnce();
            await hour.ann.Ask("friendComp.requestAddFriend", hour.bob.Id);
            await hour.bob.Ask("friendComp.getFriendRequestList");
            await hour.bob.Ask("friendComp.decideAddFriend", true, hour.ann.Id);
            await hour.bob.Ask("friendComp.getMyFriends");
            await hour.bob.Ask("rankComp.getFriendRankList");
        },
        ["calibration"] = static async hour =>
        {
            await hour.ann.Register();
            hour.StumbleOnce();
            // Look prints the length of the kept record, so one that was cut short would show as a
            // number below 80000.
            await hour.ann.Ask("userComp.saveCalibrateRecord2", 9, new string('x', 80_000), Mac);
            await hour.ann.Ask("userComp.saveMac", Mac);
        },
        ["match"] = static hour => hour.Play(winnerOfAnn: 0, winnerOfBob: 0),
        ["quarrel"] = static hour => hour.Play(winnerOfAnn: 0, winnerOfBob: 1),
        ["picture"] = static async hour =>
        {
            await hour.ann.Register();
            await hour.ann.Ask("userComp.getUserInfo");
            // Fetched before the disk is armed, so that getting the picture uses up none of the
            // counted accesses.
            var picture = await Http.GetByteArrayAsync($"{hour.Club.GateAddress}/api/createCaptcha?code=1234");
            hour.StumbleOnce();
            var reply = await hour.ann.Insist("uploadAvatar", async () =>
            {
                // The form is built within the repeated step, because it is disposed of together
                // with its contents after each attempt and can't be sent twice.
                using var form = new MultipartFormDataContent
                {
                    { new StringContent(hour.ann.Token), "token" }, { new ByteArrayContent(picture), "file", "avatar.png" },
                };
                using var answer = await Http.PostAsync($"{hour.Club.GateAddress}/ArclumeSDK/uploadAvatar", form);
                return JsonNode.Parse(await answer.Content.ReadAsStringAsync())!;
            });
            if ((int)reply["code"]! != 0) hour.ann.Wonders.Add(reply.ToJsonString());
        },
        ["password"] = static async hour =>
        {
            await hour.ann.Register();
            // The token from before the change is kept for the last step: if it still gets code 0,
            // that goes into Wonders, and so into the text that Look returns.
            var old = hour.ann.Token;
            hour.StumbleOnce();
            await hour.ann.ChangePassword("another1");
            await hour.ann.SignIn();
            if ((int)(await hour.ann.Post("/gameLogin/loginByToken", ("token", old)))["code"]! == 0)
                hour.ann.Wonders.Add("The old sign-in still opens");
        },
        ["deletion"] = static async hour =>
        {
            await hour.ann.Register();
            await hour.bob.Register();
            await hour.ann.Ask("friendComp.requestAddFriend", hour.bob.Id);
            await hour.bob.Ask("friendComp.decideAddFriend", true, hour.ann.Id);
            await hour.ann.Ask("rankComp.uploadSeasonSinglePlayerGameRes", Scored, 88);
            await hour.ann.Ask("userComp.saveCalibrateRecord2", 9, "x", Mac);
            hour.StumbleOnce();
            await hour.ann.Delete();
        },
        ["cleaning"] = static async hour =>
        {
            await hour.ann.Register();
            // Look lists codes with sent_at below 10. This one has 5, so it appears in the result
            // as "old old" for as long as it has not been swept away.
            await hour.Keep(static records => records.Change(
                $"INSERT INTO codes (account, sign, sent_at, tries) VALUES ('old', '', 5, 0)"));
            // This backup knows Ann only. Bob comes after it, so "copy of" his name appears in the
            // result only if the backup at the end of the scene has taken its place.
            await hour.Keep(records => records.BackUp());
            await hour.bob.Register();
            hour.StumbleOnce();
            // As the server does each hour.
            await hour.Keep(async records =>
            {
                // Both steps are one change for Keep: if the backup fails with a SqliteException,
                // the sweep is run again as well, on records that may already be swept.
                await Sweeper.Sweep(records);
                await records.BackUp();
            });
            await hour.ann.Renew();
        },
        ["full journal"] = static async hour =>
        {
            await hour.ann.Register();
            // It is written into the file when it has grown to a thousand pages.
            await hour.Keep(records => records.Change(
                $"INSERT INTO avatars (player, name, picture) VALUES (5, 'large', zeroblob(4050000))"));
            // With pages of 4096 bytes the picture alone takes about 989 of them, just short of
            // the thousand. The eleven small uploads that follow are to carry the journal over
            // that mark while the disk is armed.
            hour.StumbleOnce();
            for (var score = 1; score < 12; score++)
                await hour.ann.Ask("rankComp.uploadSeasonSinglePlayerGameRes", Scored, score);
        },
    };

    /// <summary>
    /// Holds the folder of the first server, that of the second after a death, and the copy of the
    /// backup that Look opens. DisposeAsync deletes the whole of it.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory("hour-").FullName;
    private readonly StumblingRecordFile disk;
    private readonly Regular ann, bob;
    private readonly int? access;
    /// <summary>
    /// The folder of the present server, which Die changes, and the name of the access that was
    /// refused last, which is put before each wonder and before the message of a timeout.
    /// </summary>
    private string place, call = "";
    /// <summary>
    /// They begin as completed tasks, so that waiting for them returns at once where no restart or
    /// death took place.
    /// </summary>
    private Task restart = Task.CompletedTask, rebirth = Task.CompletedTask;
    private Action? whileClosed; // null: nothing happens to the records then

    private BusyHour(DiskTrouble how, int? access)
    {
        this.access = access;
        place = Directory.CreateDirectory(Path.Combine(folder, "first")).FullName;
        disk = new(place)
        {
            Fault = refused =>
            {
                // Runs within the refused access. On a death the copy has to be made here, before
                // the error code goes back, so that it holds what the disk held at that moment and
                // nothing the server does in answer to the error.
                call = refused;
                if (how == DiskTrouble.Death) Die();
                return how == DiskTrouble.Full ? StumblingRecordFile.NoSpaceLeft : StumblingRecordFile.InputOutputError;
            },
            // Whoever only reads needs no room.
            Concerns = call => how != DiskTrouble.Full || call is "pwrite" or "ftruncate",
        };
        (ann, bob) = (new(this, "ann"), new(this, "bob"));
    }

    public static string[] Names => [.. hours.Keys];

    /// <summary>
    /// Made at first use, which starts the first server. The Records function is used again for a
    /// later server and reads File then, so after a death it opens the records in the second
    /// folder.
    /// </summary>
    public Club Club => field ??= new(settings => settings with
    {
        Records = () =>
        {
            // Taking the action out while reading it makes it run once. Otherwise a server begun
            // after a death in "first start" would delete the files and arm the disk a second
            // time.
            Interlocked.Exchange(ref whileClosed, null)?.Invoke();
            return RecordFile.OpenOrBegin(File, NullLogger.Instance);
        },
    });

    private string File => Path.Combine(place, "server.db");

    /// <param name="access">the number of the one that is refused; null: none is</param>
    /// <returns>what is kept afterwards, and what players wondered at; null: there were not so many accesses</returns>
    public static async Task<string?> Play(string name, DiskTrouble how, int? access = null)
    {
        await using var hour = new BusyHour(how, access);
        // A scene that runs out of patience gives a text of its own, such as the refused call and
        // the message, in place of the kept records. Other exceptions go on to the caller.
        try { await hours[name](hour); }
        catch (TimeoutException vain) { return $"{hour.call}: {vain.Message}"; }

        // The count falls below zero only when the chosen access has been reached. It has to be
        // read before Look, which sets it to the highest value.
        var isRefused = hour.disk.AccessesLeft < 0;
        return access is null || isRefused ? await hour.Look() : null;
    }

    public async ValueTask DisposeAsync()
    {
        disk.AccessesLeft = int.MaxValue; // who ends has accesses, too
        ann.Dispose();
        bob.Dispose();
        // The second server is still being put in place by this task, which uses Club. It has to
        // end before Club is disposed of, and both before the disk and the folder go.
        await rebirth;
        await Club.DisposeAsync();
        disk.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>As whoever has patience.</summary>
    public async Task Keep(Func<Database, Task> change)
    {
        // The change may run several times, so it must bear repetition. Failures with tries from 0
        // to 49 are each followed by a tenth of a second, five seconds together; the 51st is
        // thrown. The file is opened anew for each attempt, so after a death the next one goes to
        // the second folder.
        for (var tries = 0; ; tries++)
        {
            try
            {
                await change(new(RecordFile.Open(File)));
                return;
            }
            catch (SqliteException) when (tries < MostTries) { await Task.Delay(100); }
        }
    }

    /// <summary>Each tells who won.</summary>
    private async Task Play(int winnerOfAnn, int winnerOfBob)
    {
        await ann.Register();
        await bob.Register();
        using var annsLine = await Line.SignIn(ann.Token);
        using var bobsLine = await Line.SignIn(bob.Token);
        await annsLine.Ask("pkComp.randomMatch", new { }, Game);
        await bobsLine.Ask("pkComp.randomMatch", new { }, Game);
        var match = await annsLine.Hear("PKComp.onGamePKMatchSuccess");
        using var annsRoom = await Line.EnterRoom(match);
        using var bobsRoom = await Line.EnterRoom(await bobsLine.Hear("PKComp.onGamePKMatchSuccess"));
        await annsRoom.Hear("OnRoomReadyComplete");
        // Matching and entering the rooms are over by now, so only the two reports of the result
        // meet the refusal. Ann's is finished before Bob's begins.
        StumbleOnce();
        foreach (var (player, winner) in new[] { (ann, winnerOfAnn), (bob, winnerOfBob) })
            await player.Ask("rankComp.uploadSeasonPKGameRes", (string)match[2]!, Game, ann.Id, bob.Id, winner);
    }

    private void StumbleOnce()
    {
        // Without a number the disk is left as it is, and the scene runs undisturbed to its end.
        if (access is { } number) disk.AccessesLeft = number;
    }

    /// <summary>What the disk holds at this moment is what the next server finds.</summary>
    private void Die()
    {
        // The copy comes first, then place, since the second server looks up File when it opens
        // the records. Starting it is left to another task, because this method runs inside an
        // access of the dying server and must return; that task waits for a running restart before
        // it replaces anything.
        var next = Path.Combine(folder, "second");
        Wreck.Keep(place, next);
        place = next;
        disk.IsGone = true;
        rebirth = Task.Run(async () =>
        {
            await restart;
            await Club.Replace();
        });
    }

    /// <param name="whileClosed">comes between the end of one server and the start of the next, which the disk makes hard</param>
    private Task Restart(Action whileClosed)
    {
        // Pooled connections would hold the old file open, so they are closed before the action
        // touches it. The disk is armed last, so that counting starts with the opening of the
        // records by the next server.
        this.whileClosed = () =>
        {
            SqliteConnection.ClearAllPools(); // as a program that has ended
            whileClosed();
            StumbleOnce();
        };
        return restart = Club.Replace();
    }

    private async Task<string> Look()
    {
        // Reading needs accesses too, so the disk is put right first. Then the second server is
        // awaited, if there is one, before its file is read.
        disk.AccessesLeft = int.MaxValue;
        await rebirth;
        var records = new Database(RecordFile.Open(File));
        // The backup is copied out of the server's folder and opened there, so that reading it
        // leaves the backup itself alone. Without a backup the result simply has no "copy of"
        // lines.
        var copy = new FileInfo(RecordFile.BackupOf(File)) is { Exists: true } backup
            ? new Database(RecordFile.Open(backup.CopyTo(Path.Combine(folder, "copy")).FullName))
            : null;
        // The rows are sorted and large contents are given by length, so that the texts of two
        // runs can be compared. A friendship of players 1 and 2, for instance, becomes "friends 1
        // 2".
        return string.Join('\n',
        [
            .. await Read($"SELECT 'player', id, name, phone, email, country, avatar_url, record FROM players ORDER BY id"),
            .. await Read($"SELECT 'friends', player, friend FROM friends ORDER BY player, friend"),
            .. await Read($"SELECT 'request', sender, receiver FROM requests ORDER BY sender, receiver"),
            .. await Read($"SELECT 'score', season, game, player, score, town FROM scores ORDER BY season, game, player"),
            .. await Read($"SELECT 'play', player, game, started_at, seconds FROM plays ORDER BY player, game, started_at"),
            .. await Read($"SELECT 'calibration', player, mac, kind, length(record) FROM calibrations ORDER BY player"),
            .. await Read($"SELECT 'picture', player, name, length(picture) FROM avatars ORDER BY player"),
            .. await Read($"SELECT 'match', first, second, result, teller FROM matches ORDER BY first"),
            .. await Read($"SELECT 'secret', name FROM secrets ORDER BY name"),
            .. await Read($"SELECT 'old', account FROM codes WHERE sent_at < 10"),
            .. copy is null ? [] : await copy.Read($"SELECT name FROM players ORDER BY id", static row => $"copy of {row[0]}"),
            .. Directory.GetFiles(place, "*.broken").Select(Path.GetFileName),
            .. ann.Wonders.Concat(bob.Wonders).Select(wonder => $"{call}: {wonder}"),
        ]);

        Task<List<string>> Read(FormattableString rows) => records.Read(rows,
            row => string.Join(' ', Enumerable.Range(0, row.FieldCount).Select(row.GetValue)));
    }
}
