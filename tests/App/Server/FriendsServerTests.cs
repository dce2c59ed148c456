/*
 * Plays the game against Club servers on this machine to check what a player keeps when a server
 * is reached by another address, begins anew, or gives him a number that somebody has elsewhere.
 * Each new GameStage in a test goes on from what the last one stored. Ports are taken beforehand
 * and passed as OpenPort, so that a second Club can stand where the first one stood, and a Cable
 * gives the same server a further address.
 */
using System.Net;
using DuckHunter;
using Fletchwise.App.Accounts;
using Fletchwise.App.Server;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Game;
using Fletchwise.Staging.Online;
using Fletchwise.Ui.Timing;

namespace Fletchwise.App.Tests.Server;

/// <summary>A friend lets others in: they know his server again, wherever it stands.</summary>
public sealed class FriendsServerTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so a case has this folder to itself while the
    /// games it opens share it.
    /// </summary>
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("fletchwise-tests-");

    public void Dispose() => folder.Delete(recursive: true);

    [Fact]
    public async Task TheSameServerByAnotherNameKnowsItsPlayer()
    {
        var port = Ports.Take();
        await using var club = new Club(settings => settings with { OpenPort = port });
        using var otherWay = new Cable(port) { PartsLeft = 0 }; // the first question is lost
        var players = new List<int>();
        // Directly, through the cable, and directly again: each pass is a new game on the same
        // data, so only what was stored can tell who he is.
        foreach (var way in new[] { port, otherWay.Port, port })
        {
            using var game = Open(way);
            game.WaitOutside(GameStage.IsSignedIn);
            players.Add(LoginMgr.myUserInfo.id);
            Assert.Empty(game.Errors);
        }

        using var thirdWay = new Cable(port) { IsCut = true };
        using (var game = Open(thirdWay.Port))
        {
            // He leaves before the server has ever answered there, and then reads what he has agreed to.
            UserPlayer.SignOut();
            thirdWay.IsCut = false;
            var text = "";
            TaskStarter.Start(GateDocuments.GetUserAgreement(agreement => text = agreement));
            game.WaitOutside(() => text != "");
            game.Stage.Find("Guest")!.Need<Button>().Invoke();
            game.WaitOutside(GameStage.IsSignedIn);
            players.Add(LoginMgr.myUserInfo.id);
        }

        // Four sign-ins over three addresses have to give one number.
        Assert.Single(players.Distinct());
    }

    [Fact]
    public async Task WhoeverSignsInByAnotherNameOfTheServerIsStillHimselfTheNextTime()
    {
        var port = Ports.Take();
        await using var club = new Club(settings => settings with { OpenPort = port });
        using (var game = Open(port)) game.WaitOutside(GameStage.IsSignedIn);
        // Ann is an account besides the one this machine has just been given, so the last check
        // can tell whose sign-in was remembered.
        var ann = await club.Join("Ann");
        using var otherWay = new Cable(port) { IsCut = true };
        using (var game = Open(otherWay.Port))
        {
            // The server has never answered there before she signs in.
            UserPlayer.SignOut();
            otherWay.IsCut = false;
            var token = "";
            TaskStarter.Start(LoginController.Instance.LoginNormal("Ann@example.org", "abc123", reply => token = reply.DataText));
            game.WaitOutside(() => token != "");
            Assert.True(LoginToken.Accept(token));
        }

        using (var game = Open(otherWay.Port))
        {
            game.WaitOutside(GameStage.IsSignedIn);
            Assert.Equal(ann.Id, LoginMgr.myUserInfo.id);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoeverTrustsAServerThatHasBegunAnewGoesOnThere(bool whileHeIsThere)
    {
        var port = Ports.Take();
        GameStage game;
        await using (var club = new Club(settings => settings with { OpenPort = port }))
        {
            game = Open(port);
            game.WaitOutside(GameStage.IsSignedIn);
            LoginMgr.myUserInfo.timeLimitGameScores["30"] = 88;
            LoginMgr.myUserInfo.Save();
            game.Stage.Store.Set(GameManager.GetBestScoreKey(), 4200);
            // A record for number 7 of the old server is planted here. After he agrees to the new
            // one it has to be gone, while his own 88 and 4200 go over with him.
            game.Stage.Store.SetRecord(CommonConfig.KeyAtServer("UserInfo_7"), new UserInfo());
            // In the true case the running game outlives its club and meets the next one itself.
            // Otherwise it is closed here and opened again from the stored data.
            if (!whileHeIsThere) game.Dispose();
        }

        await using var anew = new Club(settings => settings with { OpenPort = port });
        using (game = whileHeIsThere ? game : Open(port))
        {
            game.WaitOutside(() => game.Stage.Find("Strip/Row/BtnRetry") is { IsActive: true });
            Assert.Equal("This is another server than last time", game.Stage.Find("Strip/Row/Text")!.Need<TextGraphic>().Content);
            // Retrying only leads to BtnAgree here, and the sign-in is waited for once that is
            // pressed too.
            game.Stage.Find("Strip/Row/BtnRetry")!.Need<Button>().Invoke();
            game.Advance(0.5f);
            game.Stage.Find("BtnAgree")!.Need<Button>().Invoke();
            game.WaitOutside(GameStage.IsSignedIn);
            Assert.Equal((88, 4200), (LoginMgr.myUserInfo.timeLimitGameScores["30"], GameManager.GetBestScore()));
            Assert.Null(UserInfo.LoadLocal(7)); // he may be somebody else there
        }
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 5000)] // nobody can say any more who of them reached it
    public async Task WhoeverHasHisBrothersNumberAtAFriendsIsSomebodyElse(bool isKnownFromAnEarlierVersion, int best)
    {
        var port = Ports.Take();
        await using var home = new Club();
        await using var club = new Club(settings => settings with { OpenPort = port });
        if (isKnownFromAnEarlierVersion)
            using (var game = Open(port)) game.WaitOutside(GameStage.IsSignedIn);
        using (var game = Open($"http://{home.Address}"))
        {
            game.WaitOutside(GameStage.IsSignedIn);
            // This key holds the player's number but no server, so it would fit whoever has the
            // same number at the club.
            game.Stage.Store.Set($"DuckHunter_{LoginMgr.myUserInfo.id}_1", 5000);
            // Without this mark the next start has to decide whose the score is. If the club was
            // known before, the 5000 counts there as well; if not, he begins there with 0.
            if (isKnownFromAnEarlierVersion) game.Stage.Store.Delete("AreServersParted");
        }

        using (var game = Open(port))
        {
            game.WaitOutside(GameStage.IsSignedIn);
            Assert.Equal(best, GameManager.GetBestScore());
            game.Stage.Store.Set(GameManager.GetBestScoreKey(), 7000);
        }

        // Home still gives 5000, so the 7000 set at the club went under a key of its own.
        using (Open($"http://{home.Address}")) Assert.Equal(5000, GameManager.GetBestScore());
    }

    [Fact]
    public void WhoeverIsKnownAtAFriendsFindsThereWhatEarlierVersionsKeptOfHim()
    {
        // The number 1001 stands in the middle or at the end of a key, between underscores, commas
        // or dashes, and has to be found in each of these places.
        string[] own = ["DuckHunter_1001_1", "ScaleAim,0,1001", "aim-device-info-1001", "hideInfraredGuider-1001-TAVRO"];
        // Somebody else's, everybody's, and how whoever has his number at home is called.
        string[] others = ["DuckHunter_1002_1", "sv1_UserSettings_2", "GivenNameOf1001", "GivenRoleOf1001"];
        var port = Ports.Take();
        using (var game = Open(port))
        {
            // Emptying the store also removes what this first start wrote, so the next one finds
            // just these eight keys and a record saying that 1001 is known at this server.
            game.Stage.Store.DeleteAll();
            foreach (var key in own.Concat(others)) game.Stage.Store.Set(key, 1);
            game.Stage.Store.SetRecord(CommonConfig.KeyAtServer("UserInfo_1001"), new UserInfo());
        }

        using (var game = Open(port))
            Assert.Equal(own, own.Concat(others).Where(key => game.Stage.Store.Has(CommonConfig.KeyAtServer(key))));
    }

    // Not the name of this machine to itself: what is here has no address.
    private GameStage Open(int port) => Open($"https://{Dns.GetHostName()}:{port}");

    private GameStage Open(string server)
        => new(new GameStart { Server = server, Scene = "Home", Language = 1 }, Path.Combine(folder.FullName, "data"));
}
