using Fletchwise.App.Accounts;
using Fletchwise.Game;

namespace Fletchwise.App.Tests;

public sealed class UserInfoTests : IDisposable
{
    private readonly GameStage game = new(new GameStart { Scene = "Canvas" });

    public UserInfoTests() => game.Advance(0.1f);

    public void Dispose() => game.Dispose();

    [Fact]
    public void AFinishedGuideIsToldToTheServerOnce()
    {
        var server = new HeardCalls();
        var user = new UserInfo();

        user.SaveGuideFinish(3);
        user.SaveGuideFinish(3);

        Assert.Equal("0001", user.guideRecord);
        Assert.Equal([false, false, false, true, false], Enumerable.Range(0, 5).Select(user.IsGuideFinish));
        Assert.Equal(["""["0001"]"""], server.Arguments("userComp.saveGuideRecord"));
    }

    [Fact]
    public void TheGuideForNewPlayersIsKeptForEachPlayerOnThisMachine()
    {
        LoginMgr.myUserInfo = new UserInfo { id = 7 };
        LoginMgr.myUserInfo.SaveGuideFinish(0);
        Assert.True(LoginMgr.myUserInfo.IsGuideFinish(0));

        LoginMgr.myUserInfo = new UserInfo { id = 8 };
        Assert.False(LoginMgr.myUserInfo.IsGuideFinish(0));
    }

    [Fact]
    public void AStandalonePlayerComesBackAsSaved()
    {
        var user = new UserInfo { id = 5, nickname = "Robin" };
        user.timeLimitGameScores["30"] = 96.5f;
        user.SetChallengeLevelPass(3, 4);
        user.SetChallengeLevelPass(3, 2); // a lower level takes nothing away
        user.SetChallengeLevelPass(6, 4); // matches have no levels
        user.Save();

        var loaded = UserInfo.LoadLocal(5);
        Assert.NotNull(loaded);
        Assert.Equal(("Robin", 96.5f, 4, 0), (loaded.nickname, loaded.timeLimitGameScores["30"], loaded.GetChallengeLevelPass(3),
            loaded.GetChallengeLevelPass(6)));
        Assert.Null(UserInfo.LoadLocal(6));
    }
}
