using Fletchwise.App.Accounts;
using Fletchwise.App.Server;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Storage;
using Fletchwise.Menus.Social;
using Fletchwise.Staging.Online;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Tests.Social;

/// <summary>A server that answers when the test wants it to.</summary>
public sealed class SlowAnswerTests : IDisposable
{
    private const string Bob = """{"friendID":1002,"nickname":"Bob","online":true}""";

    private readonly PretendServer server = new();
    private readonly Guest ann;

    public SlowAnswerTests()
    {
        server.Answer = path => (200, path == "/gameLogin/getUserInfo"
            ? """{"code":0,"data":"{\"id\":1001}"}"""
            : $$"""{"code":0,"data":"1001&x&ws://127.0.0.1:{{server.Port}}/business"}""");
        ann = new Guest($"127.0.0.1:{server.Port}");
    }

    public void Dispose()
    {
        ann.Dispose();
        server.Dispose();
    }

    [Fact]
    public void TwoAnswersShowEachFriendOnce()
    {
        ann.Open(ViewManager2.Path_SocialView);
        ann.Press("friend_requests");
        ann.Press("friend_mine");
        // The home screen has asked first.
        for (var i = 0; i < 3; i++) Answer("friendComp.getMyFriends", i, $"[[{Bob}]]");
        Assert.Equal(1, Listed);
        Assert.NotNull(ann.Game.Stage.Find("FriendBar/Card/Row/Content/1002"));

        ann.Press("friend_requests");
        ann.Press("friend_mine");
        Assert.Equal(1, Listed);
        Answer("friendComp.getMyFriends", 3, "[[]]");
        Assert.Equal(0, Listed);
        Assert.Equal("No friends yet", ann.Game.TipText());
        Assert.Null(ann.Game.Stage.Find("FriendBar/Card/Row/Content/1002"));
    }

    [Fact]
    public void WhoSearchesAgainAtOnceIsToldToWait()
    {
        ann.Open(ViewManager2.Path_SocialView);
        ann.Press("friend_search");
        ann.Press("BtnSearch");
        Assert.Null(ann.Game.TipText());
        ann.Press("BtnSearch");
        Assert.Equal("Please wait a moment", ann.Game.TipText());
        ann.Game.Advance(3);
        ann.Press("BtnSearch");
        Assert.Equal(2, Questions("friendComp.searchPlayersByID", 2).Count);
    }

    [Fact]
    public void ARankingShowsOnlyWhatIsChosen()
    {
        const string Own = """{"rankNum":12,"userID":1001,"nickname":"Ann"}""";
        ann.Open(ViewManager2.Path_RankingView);
        ann.Press("rank_country");
        Assert.Equal("Set your region to see this ranking", ann.Game.TipText());

        LoginMgr.myUserInfo.country = "JPN";
        ann.Press("rank_world");
        ann.Press("rank_country");
        Answer("rankComp.getSeasonRankListByGameType", 2, $$"""
            [[{"rankNum":1,"userID":1003,"score":9},{"rankNum":2,"userID":1004}],[{{Own}}],"S1",["2026-03-01","2026-03-31"]]
            """);
        Answer("rankComp.getSeasonRankListByGameType", 1, """[[{"rankNum":1,"userID":1005,"score":9}],[],"S0",[]]""");

        Assert.Equal("S1 (2026.3.1~2026.3.31)", ann.Game.Stage.Find("SeasonBar")!.Need<TextGraphic>().Content);
        Assert.NotNull(ann.Game.Stage.Find("1003"));
        Assert.Null(ann.Game.Stage.Find("1004"));
        Assert.Null(ann.Game.Stage.Find("1005"));
        Assert.NotNull(ann.Game.Stage.Find("1001"));
        Assert.Equal(3, Questions("rankComp.getSeasonRankListByGameType", 3).Count);
    }

    private int Listed => ann.Game.Stage.FindAll<PersonCard>().Count;

    private List<Data> Questions(string name, int atLeast)
    {
        List<Data> asked = [];
        ann.Game.WaitOutside(() =>
        {
            asked = [.. server.Heard.Where(text => text.Contains(name)).Select(text => Json.Read<Data>(text)!)];
            return asked.Count >= atLeast;
        });
        return asked;
    }

    private void Answer(string name, int number, string values)
    {
        var uuid = Questions(name, number + 1)[number].uuid;
        UserPlayer.ins!.Hear(Json.Read<Data>($$"""{"uuid":"{{uuid}}","type":2,"func":"","args":{{values}}}""")!);
        ann.Game.Advance(0.1f);
    }
}
