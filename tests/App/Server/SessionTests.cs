/*
 * Follows a player's account and line through sign-in: how a fresh game gets its account, how he
 * comes back after keys, servers or lines were lost, and how things that could not be sent are
 * handed over later. Some tests use a Club with real accounts, others a PretendServer whose
 * answers are written out, and a Cable between game and server is cut, silenced or pulled to break
 * the line. A test steers by waiting with WaitOutside for one state before it changes the next
 * thing. Games opened on the same data folder go on from one another, and what the Outbox holds is
 * kept by player number.
 */
using System.Text.Json.Nodes;
using DuckHunter;
using Fletchwise.App.Accounts;
using Fletchwise.App.Catalogues;
using Fletchwise.App.Playing;
using Fletchwise.App.Server;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Scenes;
using Fletchwise.Game;
using Fletchwise.Staging.Online;
using Fletchwise.Ui.Timing;

namespace Fletchwise.App.Tests.Server;

public sealed class SessionTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("fletchwise-tests-");

    private string Data => Path.Combine(folder.FullName, "data");

    public void Dispose() => folder.Delete(recursive: true);

    [Fact]
    public async Task AFreshGameMakesItsPlayerAnAccountOnceAndForAll()
    {
        // Played without a server, as number 0: the 88 and the duck hunt result stay in the data
        // folder for the account that is made further down.
        using (new GameStage(dataFolder: Data))
        {
            LoginMgr.myUserInfo.timeLimitGameScores["30"] = 88;
            LoginMgr.myUserInfo.Save();
            GlobalData.singlePlayerGameType = GameTypes.DuckHunt;
            RankComp.Instance.uploadSinglePlayerGameRes(7);
        }

        await using var club = new Club();
        var killed = Path.Combine(folder.FullName, "killed");
        int player;
        (string Name, int Face, int Sign) who;
        using (var game = Open(club.Address))
        {
            // The secret is on disk before the sign-in is through. A copy taken in between is what
            // a game killed at that moment would find at its next start.
            game.WaitOutside(() => File.ReadAllText(Path.Combine(Data, "store.json")).Contains("OwnAccountSecret"));
            // The plug is pulled while the account is being made.
            CopyData(killed);
            game.WaitOutside(GameStage.IsSignedIn);
            player = LoginMgr.myUserInfo.id;
            who = Who();
            Assert.Contains(who.Name, RoleMgr.roleNames);
            Assert.Equal(88, LoginMgr.myUserInfo.timeLimitGameScores["30"]);
            Assert.False(AuthLoginMask.ins?.IsVisiable());
            Assert.False(Outbox.Instance.Holds($"score {GameTypes.DuckHunt} 7", player: 0)); // it is the account's now
            Assert.Empty(game.Errors);
        }

        using (var game = Open(club.Address, killed))
        {
            game.WaitOutside(GameStage.IsSignedIn);
            // The copied data must lead to the account already begun, not to a second one.
            Assert.Equal((player, 88), (LoginMgr.myUserInfo.id, LoginMgr.myUserInfo.timeLimitGameScores["30"]));
            // This change is made in the copied folder's game and not saved there, so the games on
            // Data below still expect 88.
            LoginMgr.myUserInfo.timeLimitGameScores["30"] = 99;
        }

        // A server that has lost its accounts gets this one again, with all that the player reached and was.
        await using var emptied = new Club();
        await emptied.Join("Ann"); // his number is hers now
        using (var game = Open(emptied.Address))
        {
            game.Stage.Store.Set("Heritage", -1); // his sister has registered since
            game.WaitOutside(GameStage.IsSignedIn);
            Assert.NotEqual(player, LoginMgr.myUserInfo.id);
            // The number is a new one, but name, face, gender and score come from what this
            // machine kept, although the server knows nothing of them.
            Assert.Equal((who, 88), (Who(), LoginMgr.myUserInfo.timeLimitGameScores["30"]));
        }

        // Without a server the game is number 0 again and still shows the 88: what the account was
        // given also stayed here.
        using (new GameStage(dataFolder: Data))
            Assert.Equal((0, 88), (LoginMgr.myUserInfo.id, LoginMgr.myUserInfo.timeLimitGameScores["30"]));

        static (string, int, int) Who()
            => (LoginMgr.myUserInfo.nickname, LoginMgr.myUserInfo.avatarID, LoginMgr.myUserInfo.gender);
    }

    [Fact]
    public async Task WhoeverComesWhileHisServerFailsToStartWaitsForTheNextStart()
    {
        using var hasCome = new ManualResetEventSlim();
        var starts = 0;
        await using var club = new Club(settings => settings with
        {
            Records = () =>
            {
                // Only the first call waits for the game to come and then throws; later starts get
                // the usual records. So the failure falls just when somebody is waiting to be let
                // in.
                if (starts++ > 0) return settings.Records();
                hasCome.Wait();
                throw new IOException("The disk gives no answer, once");
            },
        });
        using var game = Open(club.Address);
        // A count of zero or more shows that the sign-in has begun, so the failing start is
        // released only once the game is at the door.
        game.WaitOutside(() => UserPlayer._RetryLoginByTokenCount >= 0);
        hasCome.Set();
        // Waits for either end, so a game that gives up fails the check below at once.
        game.WaitOutside(() => GameStage.IsSignedIn() || game.Stage.Find("Strip/Row/BtnRetry") is { IsActive: true });
        Assert.True(GameStage.IsSignedIn());
    }

    [Fact]
    public async Task WhoeverLostTheKeyToHisSecretsPlaysOnWithWhatHeReached()
    {
        await using var club = new Club();
        using (var game = Open(club.Address))
        {
            game.WaitOutside(GameStage.IsSignedIn);
            game.Stage.Store.Set("Heritage", -1); // his sister has registered since
            LoginMgr.myUserInfo.timeLimitGameScores["30"] = 88;
            LoginMgr.myUserInfo.Save();
        }

        // Deletes the key for good. The secrets kept in the store are lost with it, but the scores
        // have to be readable without it.
        File.Delete(Path.Combine(Data, "store.key"));
        using (var game = Open(club.Address))
        {
            game.WaitOutside(GameStage.IsSignedIn);
            Assert.Equal(88, LoginMgr.myUserInfo.timeLimitGameScores["30"]);
        }
    }

    [Fact]
    public async Task NobodyTakesOverWhatADeletedAccountReached()
    {
        await using var club = new Club();
        using var game = Open(club.Address);
        game.WaitOutside(GameStage.IsSignedIn);
        game.Stage.Store.Set(GameManager.GetBestScoreKey(), 4200);
        var isDone = false;
        UserComp.Instance.deleteAccount(done => isDone = done);
        game.WaitOutside(() => isDone);
        UserPlayer.SignOut();
        game.WaitOutside(() => game.Stage.Find("Guest") is not null);
        // Guest makes a new account on the same machine. It has to begin at 0, although 4200 was
        // stored here for the deleted one.
        game.Stage.Find("Guest")!.Need<Button>().Invoke();
        game.WaitOutside(GameStage.IsSignedIn);
        Assert.Equal(0, GameManager.GetBestScore());
    }

    [Fact]
    public async Task WhoeverHasNoKeyToHisSecretsForAWhileStaysWhoHeIs()
    {
        if (OperatingSystem.IsWindows()) return;

        await using var club = new Club();
        int player;
        using (var game = Open(club.Address))
        {
            game.WaitOutside(GameStage.IsSignedIn);
            player = LoginMgr.myUserInfo.id;
        }

        // The key file is there but held without sharing, so the game cannot open it for now.
        // Making a new account in this state would part him from his old one, so the game has to
        // stop at the retry button.
        var key = new FileStream(Path.Combine(Data, "store.key"), FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        using (var game = Open(club.Address))
        {
            game.WaitOutside(() => game.Stage.Find("Strip/Row/BtnRetry") is { IsActive: true });
            // The file has to be let go before retrying, or the retry would meet the same lock.
            await key.DisposeAsync();
            AuthLoginMask.ins!.OnClick_Retry();
            game.WaitOutside(GameStage.IsSignedIn);
            Assert.Equal(player, LoginMgr.myUserInfo.id);
        }
    }

    [Fact]
    public async Task WhoeverComesBackWhileTheServerIsAwayGoesOnFromWhatHeReached()
    {
        await using var club = new Club();
        using var cable = new Cable(club.Port);
        using var game = Open(cable.Address);
        game.WaitOutside(GameStage.IsSignedIn);
        var player = LoginMgr.myUserInfo.id;
        LoginMgr.myUserInfo.timeLimitGameScores["30"] = 88;
        LoginMgr.myUserInfo.Save();
        UserPlayer.SignOut();
        // Signing out leaves nobody, number 0, so the number found below can only come from what
        // was kept.
        Assert.Equal(0, LoginMgr.myUserInfo.id);

        cable.IsCut = true;
        var isBack = false;
        // The cable is cut by now, so the callback has to come without an answer from the server,
        // with number and score taken from this machine.
        TaskStarter.Start(OwnAccount.Return(_ => isBack = true));
        game.WaitOutside(() => isBack);
        Assert.Equal((player, 88), (LoginMgr.myUserInfo.id, LoginMgr.myUserInfo.timeLimitGameScores["30"]));
    }

    [Theory]
    [InlineData("", 0, "Robin 14 2", "ハナ")]
    [InlineData("Max", 14, "Max 14 1", "リク")] // as an earlier version had named him
    [InlineData("Maxine", 14, "Maxine 14 1", "Maxine")]
    public void AGivenNameSuitsTheFaceAndAKnownOneStays(string before, int face, string after, string inJapanese)
    {
        using var server = new PretendServer();
        server.Answer = path => (200, path == "/gameLogin/getUserInfo"
            ? $$"""{"code":0,"data":"{\"id\":7,\"nickname\":\"{{before}}\",\"avatarID\":{{face}}}"}"""
            : $$"""{"code":0,"data":"7&x&ws://127.0.0.1:{{server.Port}}/business"}""");
        using var game = Open($"127.0.0.1:{server.Port}");
        // This says that the game itself handed out Max. A Max from the server therefore changes
        // with the language and becomes リク, while Maxine differs from it, counts as the player's
        // own and stays. An empty name is filled in with Robin, which then changes to ハナ in the
        // same way.
        game.Stage.Store.Set("GivenNameOf7", "Max");
        game.WaitOutside(GameStage.IsSignedIn);
        var user = LoginMgr.myUserInfo;
        Assert.Equal(after, $"{user.nickname} {user.avatarID} {user.gender}");
        LanguageSwitch.To(LanguageEnum.Japan);
        Assert.Equal(inJapanese, user.nickname);
    }

    [Fact]
    public void WithoutAServerThePlayerPlaysOnAndIsToldInAStrip()
    {
        // Only the number is taken; nothing listens there, so each try to sign in fails.
        var port = Ports.Take();
        using var game = Open($"127.0.0.1:{port}");
        List<string> texts = [];
        // The condition also gathers: whenever the strip's text differs from the last one noted,
        // it is added. The list thus holds the messages in the order they appeared, without
        // repeats in a row.
        game.WaitOutside(() =>
        {
            if (game.Stage.Find("AuthLoginMask/Sheet/Sheet/Area/Strip/Row/Text")?.Need<TextGraphic>().Content is { Length: > 0 } text
                && texts.LastOrDefault() != text)
            {
                if (texts.Count == 0) Assert.Null(game.Stage.Find("Strip")); // it may be done in a moment
                texts.Add(text);
            }

            return game.Stage.Find("Strip/Row/BtnRetry") is { IsActive: true };
        });
        Assert.Equal(
            [
                "Signing in…", "Trying again (1)…", "Trying again (2)…", "Trying again (3)…",
                "Couldn’t sign in. Check your network.",
            ],
            texts);
        // The strip is already on the screen, so its text has to follow the language without a new
        // try.
        LanguageSwitch.To(LanguageEnum.Japan);
        Assert.Equal(
            TextAutoLanguage2.GetTextByKey("home_loginAuthFail"), game.Stage.Find("Strip/Row/Text")?.Need<TextGraphic>().Content);
        Assert.False(LoginMgr.myUserInfo.Save());

        // Whoever played here last can leave all the same.
        LoginMgr.myUserInfo.id = 7;
        UserPlayer.SignOut();
        Assert.Equal(0, LoginMgr.myUserInfo.id);
    }

    [Fact]
    public void WhatAHaltedLineTookWithItWaitsForItsPlayer()
    {
        using var server = new PretendServer();
        // The answers below read this variable anew each time, so setting it to 8 later changes
        // whom the server takes the same token for.
        var (player, isAnswered) = (7, false);
        var token = $"7&x&ws://127.0.0.1:{server.Port}/business";
        server.Answer = path => (200, path == "/gameLogin/getUserInfo"
            ? $$"""{"code":0,"data":"{\"id\":{{player}},\"diamond\":5}"}"""
            : $$"""{"code":0,"data":"{{token}}"}""");
        var signIn = server.Reply;
        // The answer repeats the question's own uuid, which ties it to the waiting callback.
        // Everything else gets the replies that the server came with.
        server.Reply = text => player == 8 && text.Contains("getMyFriends")
            ? $$"""{"uuid":{{JsonNode.Parse(text)!["uuid"]!.ToJsonString()}},"type":2,"func":"","args":[[]]}"""
            : signIn(text);
        using var game = Open($"127.0.0.1:{server.Port}");
        game.WaitOutside(GameStage.IsSignedIn);
        LoginMgr.myUserInfo.Save();
        UserPlayer.SignOut();

        player = 8;
        LoginToken.Accept(token);
        UserPlayer.ConnectServer();
        game.WaitOutside(GameStage.IsSignedIn);
        FriendComp.Instance.getMyFriends(_ => isAnswered = true);
        game.WaitOutside(() => isAnswered);
        // The answer settles what was sent on the line of player 8. The record that 7 saved was
        // sent on an earlier line and never confirmed, so it has to be held for him still.
        Assert.True(Outbox.Instance.Holds("user", player: 7));
    }

    [Fact]
    public void WhoeverLeavesWhileTheServerThinksIsNotSignedInAfterAll()
    {
        using var server = new PretendServer();
        // Holds back the answer to the first sign-in until the player has left and come in as 8,
        // so that the token for 7 arrives too late.
        using var isDecided = new ManualResetEventSlim();
        server.Answer = path =>
        {
            if (path == "/gameLogin/loginNormal") isDecided.Wait();
            return (200, path == "/gameLogin/getUserInfo"
                ? """{"code":0,"data":"{\"id\":8}"}"""
                : $$"""{"code":0,"data":"7&x&ws://127.0.0.1:{{server.Port}}/business"}""");
        };
        using var game = Open($"127.0.0.1:{server.Port}");
        game.WaitOutside(() => server.Posted.Any(static post => post.StartsWith("/gameLogin/loginNormal")));
        UserPlayer.SignOut();

        LoginToken.Accept($"8&x&ws://127.0.0.1:{server.Port}/business");
        UserPlayer.ConnectServer();
        isDecided.Set();
        game.WaitOutside(GameStage.IsSignedIn);
        // The late answer carries a token that begins with 7&. It belongs to a sign-in he has
        // left, and must not take the place of the newer one.
        Assert.StartsWith("8&", LoginToken.Value);
    }

    [Fact]
    public void AServerThatIsBusyIsAskedAgainLater()
    {
        using var server = new PretendServer();
        var isBusy = true;
        // While busy, the sign-in is turned away with 429. After that the first question for the
        // record fails with 500 and the second is answered; the count is 1 at the first, since
        // Posted holds a request before its answer is made.
        server.Answer = path => isBusy && path == "/gameLogin/loginNormal"
            ? (429, """{"code":1,"msg":"操作过于频繁"}""")
            : path != "/gameLogin/getUserInfo" ? (200, $$"""{"code":0,"data":"7&x&ws://127.0.0.1:{{server.Port}}/business"}""")
            : server.Posted.Count(post => post.StartsWith(path)) == 1 ? (500, "")
            : (200, """{"code":0,"data":"{\"id\":7}"}""");
        using var game = Open($"127.0.0.1:{server.Port}");
        // Waits for one retry to be counted, so the server gives way only after the game has met
        // the refusal.
        game.WaitOutside(() => UserPlayer._RetryLoginByTokenCount == 1);
        isBusy = false;
        game.WaitOutside(GameStage.IsSignedIn);
    }

    [Theory]
    [InlineData(500, "")]
    [InlineData(200, """{"code":0,"data":"{\"id\":0,\"diamond\":5}"}""")] // as of whoever plays without a server
    public void ARecordThatNeverCameIsAskedForWhenThePlayerIsBackAtHome(int status, string body)
    {
        using var server = new PretendServer();
        var isThere = false;
        server.Answer = path => path != "/gameLogin/getUserInfo"
            ? (200, $$"""{"code":0,"data":"7&x&ws://127.0.0.1:{{server.Port}}/business"}""")
            : isThere ? (200, """{"code":0,"data":"{\"id\":7}"}""") : (status, body);
        using var game = Open($"127.0.0.1:{server.Port}");
        // The line is accepted but the record is missing, so the retry button shows although
        // loginAuthed is true. A record with number 0 counts as missing, just like the failed
        // transfer.
        game.WaitOutside(() => UserPlayer.ins is { loginAuthed: true }
            && game.Stage.Find("Strip/Row/BtnRetry") is { IsActive: true });
        // The game knows nobody yet: that must not take the place of his record.
        Assert.False(LoginMgr.myUserInfo.Save());
        isThere = true;
        // Coming back to Home makes the game ask for the record again; nobody presses the retry
        // button.
        game.Load("Home");
        game.WaitOutside(GameStage.IsSignedIn);
    }

    [Fact]
    public void OnlyARefusedSecretSendsThePlayerAway()
    {
        using var server = new PretendServer();
        var token = $"7&x&ws://127.0.0.1:{server.Port}/business";
        // Once this is false, loginNormal falls through to the last arm and gets code 2, which the
        // game takes as a refused secret. Until then a lost token can be had again with the
        // secret.
        var knowsSecret = true;
        server.Answer = path => (200, path switch
        {
            "/gameLogin/getUserInfo" => """{"code":0,"data":"{\"id\":7}"}""",
            "/gameLogin/loginNormal" when knowsSecret => $$"""{"code":0,"data":"{{token}}"}""",
            "/gameLogin/register" => """{"code":0}""",
            _ => """{"code":2}""",
        });
        using var game = Open($"127.0.0.1:{server.Port}");
        // An empty scene is enough: the test only looks at whether the game goes there.
        game.Stage.Scenes.Add("Login", () => { });
        game.WaitOutside(GameStage.IsSignedIn);

        // The line refuses the token, which is emptied. The secret still holds, so a new token is
        // fetched and the player never leaves Home.
        UserPlayer.ins!.onAuthRes(false);
        Assert.Equal("", LoginToken.Value);
        game.WaitOutside(GameStage.IsSignedIn);
        Assert.Equal("Home", game.SceneName);

        // Whoever is in a game plays it to its end, and is asked at home.
        knowsSecret = false;
        game.Stage.Scenes.Load("Game");
        game.WaitOutside(() => game.SceneName == "Game");
        UserPlayer.ins!.onAuthRes(false);
        // A count below zero means that the tries are over. The three seconds after it show that
        // the refusal does not take him out of the running game.
        game.WaitOutside(() => UserPlayer._RetryLoginByTokenCount < 0);
        game.Advance(3);
        Assert.Equal(("Game", false), (game.SceneName, game.Stage.WantsToQuit));
        game.Stage.Scenes.Load("Home");
        game.WaitOutside(() => game.SceneName == "Login");
        Assert.Equal(("", null), (LoginToken.Value, UserPlayer.ins));
    }

    [Fact]
    public void HoweverOftenTheLineBreaksThereIsOne()
    {
        using var server = new PretendServer();
        using var cable = new Cable(server.Port);
        // The token names the cable's address, so the session's line runs through the cable as
        // well and breaks when that is pulled.
        server.Answer = path => (200, path == "/gameLogin/getUserInfo"
            ? """{"code":0,"data":"{\"id\":7}"}"""
            : $$"""{"code":0,"data":"7&x&ws://{{cable.Address}}/business"}""");
        using var game = Open(cable.Address);
        // Away and back while the sign-in is under way.
        foreach (var scene in new[] { "Home", "Canvas", "Home" })
        {
            game.Stage.Scenes.Load(scene);
            game.WaitOutside(() => game.SceneName == scene);
        }

        for (var i = 0; i < 20; i++)
        {
            game.WaitOutside(GameStage.IsSignedIn);
            cable.Pull();
            game.WaitOutside(() => !GameStage.IsSignedIn());
            LoginMgr.myUserInfo.nickname = $"Robin {i}";
            // Without a line Save gives false, but the change is kept for later. Each round
            // changes the name again, and the server has to hear the last one, Robin 19.
            Assert.False(LoginMgr.myUserInfo.Save());
        }

        // Three loaded scenes and twenty breaks each give a reason to connect, and no second line
        // may be left over from them.
        game.WaitOutside(() => GameStage.IsSignedIn() && server.OpenLines == 1);
        game.WaitOutside(() => server.Heard.Any(text => text.Contains("userComp.saveUserInfo") && text.Contains("Robin 19")));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task ACalibrationGoesWhereItsControllerGoes()
    {
        const string Mac = "AA:BB";
        const string OthersMac = "CC:DD";
        const int Other = 99;
        // Two calibrations are saved without a server, the first as number 0 and the second as
        // player 99. Only the first may go to the account that is made below.
        using (new GameStage(dataFolder: Data))
        {
            UserComp.Instance.saveCalibrateRecord(9, "alone", Mac);
            LoginMgr.myUserInfo.id = Other;
            UserComp.Instance.saveCalibrateRecord(9, "another's", OthersMac);
        }

        await using var club = new Club();
        using var cable = new Cable(club.Port);
        using var game = Open(cable.Address);
        game.WaitOutside(() => GameStage.IsSignedIn() && !Outbox.Instance.Holds("calibration " + Mac, LoginMgr.myUserInfo.id));
        Assert.True(Outbox.Instance.Holds("calibration " + OthersMac, Other));
        // A second line with the same token stands for the same player at another machine.
        var elsewhere = Meanwhile(Line.SignIn(LoginToken.Value));
        Meanwhile(elsewhere.Ask("userComp.saveMac2", Mac, 9));
        Assert.Equal("alone", (string?)Meanwhile(elsewhere.Hear("UserComp.onResumeCalibrateRecord"))[0]);

        // It is calibrated there, and comes back, also to whoever asked for it on a line that was about to end.
        Meanwhile(elsewhere.Ask("userComp.saveCalibrateRecord2", 9, "elsewhere", Mac));
        var aim = new Aim();
        LoginMgr.myUserInfo.mac = Mac;
        // The question goes out on a silenced line that is pulled right after, so it has to be
        // asked again after the next sign-in. The aim then gets the record kept here and the newer
        // one from elsewhere, in that order.
        cable.Silence();
        UserComp.Instance.saveMac(aim);
        cable.Pull();
        game.WaitOutside(() => aim.Records.Count == 2);
        Assert.Equal(["alone", "elsewhere"], aim.Records);

        // The game goes on while the task runs; simply blocking on the task would halt it.
        // GetResult then throws the task's own exception, not one wrapped around it.
        T Meanwhile<T>(Task<T> work)
        {
            game.WaitOutside(() => work.IsCompleted);
            return work.GetAwaiter().GetResult();
        }
    }

    [Fact]
    public async Task WhoAgreesOnADeadLineAndThenAsksHimselfHasAFriend()
    {
        await using var club = new Club();
        var bob = await club.Join("bob");
        using var cable = new Cable(club.Port);
        using var game = Open(cable.Address);
        game.WaitOutside(GameStage.IsSignedIn);
        var request = bob.Line.Ask("friendComp.requestAddFriend", LoginMgr.myUserInfo.id);
        game.WaitOutside(() => request.IsCompleted);

        // Both calls go out on a line that brings nothing back, so they have to be made again
        // after the next sign-in. The request comes after the agreement, and the two together must
        // come to one friendship.
        cable.Silence();
        FriendComp.Instance.decideAddFriend(true, bob.Id);
        FriendComp.Instance.requestAddFriend(bob.Id);
        cable.Pull();
        game.WaitOutside(() => !GameStage.IsSignedIn());
        game.WaitOutside(GameStage.IsSignedIn);
        List<Friend>? friends = null;
        FriendComp.Instance.getMyFriends(answer => friends = answer);
        game.WaitOutside(() => friends is not null);
        Assert.Equal(bob.Id, Assert.Single(friends!).PlayerID);
    }

    [Fact]
    public async Task WhatIsPlayedWithoutALineIsAddedToWhatHappenedElsewhere()
    {
        await using var club = new Club();
        using var cable = new Cable(club.Port);
        string token;
        using (var game = Open(cable.Address))
        {
            // Waiting until the outbox has let go of the record makes sure that the server has it.
            // What differs later was then changed without a line.
            game.WaitOutside(() => GameStage.IsSignedIn() && !Outbox.Instance.Holds("user", LoginMgr.myUserInfo.id));
            token = LoginToken.Value;
            cable.IsCut = true;
            game.WaitOutside(() => !GameStage.IsSignedIn());
            LoginMgr.myUserInfo.diamond = 5;
            Assert.False(LoginMgr.myUserInfo.Save());
            // He plays on for months.
            for (var day = 0; day < 500; day++)
                Outbox.Instance.Send($"game {day}", "UserGameAnalyseComp.uploadUserGameRecord", GameTypes.DuckHunt, day, 60);
        }

        using var elsewhere = await Line.SignIn(token, $"ws://{club.Address}/business");
        // The birthday is set only elsewhere, diamond on both sides: 7 there and 5 here. Joined,
        // the birthday comes from there and the 5 from here, as this machine's own change had not
        // been sent yet.
        await elsewhere.Ask("userComp.saveUserInfo", new { birthday = "2001-02-03", diamond = 7 });
        cable.IsCut = false;
        using (var game = Open(cable.Address))
        {
            game.WaitOutside(() => GameStage.IsSignedIn() && !Outbox.Instance.Holds("user", LoginMgr.myUserInfo.id));
            Assert.Equal(("2001-02-03", 5), (LoginMgr.myUserInfo.birthday, LoginMgr.myUserInfo.diamond));
        }

        // Asks the server too, over the other line: the joined record has to be there as well, not
        // only in this game.
        var kept = (await elsewhere.Ask("userComp.getUserInfo"))[0]!;
        Assert.Equal("2001-02-03 5", $"{kept["birthday"]} {kept["diamond"]}");
    }

    private GameStage Open(string address, string? data = null)
        => new(new GameStart { Server = $"http://{address}", Scene = "Home", Language = 1 }, data ?? Data);

    /// <summary>
    /// The pattern takes store.key along with store.json, as the secrets in the copy are of no use
    /// without their key.
    /// </summary>
    private void CopyData(string to)
    {
        Directory.CreateDirectory(to);
        // What is just being written goes under another name, and is gone a moment later.
        foreach (var file in Directory.GetFiles(Data, "store.*").Where(static file => !file.EndsWith(".new")))
            File.Copy(file, Path.Combine(to, Path.GetFileName(file)));
    }

    /// <summary>
    /// Notes the records it is given and accepts each one. Its device type 9 is the number that the
    /// calibrations above are saved under.
    /// </summary>
    private sealed class Aim : ICalibratedAim
    {
        public List<string> Records { get; } = [];
        public int DeviceType => 9;

        public void InitGyr(string record) { }

        public void InitMag(string record) { }

        public bool ResumeCalibrateRecord(string mac, string record)
        {
            Records.Add(record);
            return true;
        }
    }
}
