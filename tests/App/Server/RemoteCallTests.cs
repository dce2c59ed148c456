/*
 * Checks the calls that pass between game and server as JSON texts, with HeardCalls in the
 * server's place: it keeps the texts that were sent, answers the functions listed in Answers, and
 * Say hands in a text as if it had come over the line. Type 2 marks a question or its answer, tied
 * together by uuid, and type 1 a plain call. The tests also cover what is sent again at a sign-in
 * and how a record from the server is joined with the one kept here. Much of the state is static,
 * such as LoginMgr.myUserInfo and UserPlayer.ins.
 */
using ArclumeSDK.Virtual;
using Fletchwise.App.Accounts;
using Fletchwise.App.Playing;
using Fletchwise.App.Server;
using Fletchwise.Device.Aiming;
using Fletchwise.Game;
using Fletchwise.Ui.Timing;

namespace Fletchwise.App.Tests.Server;

public sealed class RemoteCallTests : IDisposable
{
    private readonly GameStage game = new(new GameStart { Scene = "Canvas" }, bluetooth: new VirtualBluetooth());
    private readonly HeardCalls server;

    public RemoteCallTests()
    {
        game.Advance(0.1f);
        server = new HeardCalls();
        // What was sent while the line was set up is dropped, so tests compare only their own
        // calls. They rely on their first question having number 1.
        server.Texts.Clear();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void QuestionsAreNumberedAndOtherCallsAreNot()
    {
        var (session, me) = (server.Session, new MatchPlayerInfo { playerID = 7, nickname = "弓" });
        // A bare KdEntity sends nothing and uses up no number: the next question is still number
        // 1.
        Assert.False(new Stranger().call("userComp.getUserInfo"));
        Assert.True(session.call("userComp.getUserInfo"));
        Assert.True(session.call("say", ["弓", 1.5f, true, null]));
        Assert.True(session.call("pkComp.randomMatch", [me, 9]));
        Assert.Equal(
            [
                """{"uuid":"1","type":2,"func":"userComp.getUserInfo","args":[]}""",
                """{"uuid":"","type":1,"func":"say","args":["弓",1.5,true,null]}""",
                """{"uuid":"2","type":2,"func":"pkComp.randomMatch","args":[{"playerID":7,"avatarID":0,"avatarUrl":"","nickname":"弓"},9]}""",
            ],
            server.Texts);
    }

    [Theory]
    [InlineData(10, 1)]
    [InlineData(11, 0)]
    public void TooManyOldQuestionsAreForgotten(int waiting, int answered)
    {
        var answers = 0;
        // Ten waiting questions outlast the 11 seconds, and the answers to numbers 1 and 2 bring
        // the count to 1 and then 2. With eleven, both answers come to nothing.
        for (var i = 0; i < waiting; i++) server.Session.call("friendComp.getMyFriends", [], (List<Friend> _) => answers++);
        game.Advance(11);
        server.Say("""{"uuid":"1","type":2,"func":"","args":[[]]}""");
        Assert.Equal(answered, answers);
        server.Say("""{"uuid":"2","type":2,"func":"","args":[[]]}""");
        Assert.Equal(2 * answered, answers);
    }

    [Fact]
    public void AnswersComeAsRecords()
    {
        // The outer brackets hold the arguments of the callback, the inner ones the list. A null
        // avatarUrl becomes an empty string, and the unknown field x is passed over.
        server.Answers["friendComp.getMyFriends"] =
            """[[{"friendID":1002,"avatarUrl":null,"nickname":"Mika","online":true,"offlineTime":1772000000000,"x":1}]]""";
        // The name loses its line break and its < becomes ‹, so it cannot act as markup. The empty
        // second list means that the player has no rank of his own, hence null.
        server.Answers["rankComp.getSeasonRankListByGameType"] =
            """[[{"rankNum":1,"userID":1002,"nickname":"<color=red>\nMika"}],[],"S202603",["2026-03-01","2026-03-31"]]""";
        server.Answers["userComp.deleteAccount"] = "[true]";
        // Puts a record on this machine, so that the last check shows that deleting the account
        // took it away.
        LoginMgr.myUserInfo.Save();

        List<Friend> friends = [];
        Ranking? ranking = null;
        var isDeleted = false;
        FriendComp.Instance.getMyFriends(list => friends = list);
        RankComp.Instance.getSeasonRankListByGameType(RankArea.World, 9, list => ranking = list);
        UserComp.Instance.deleteAccount(done => isDeleted = done);

        var friend = Assert.Single(friends);
        Assert.Equal((1002, "", "Mika", true, 1_772_000_000_000),
            (friend.PlayerID, friend.avatarUrl, friend.nickname, friend.online, friend.offlineTime));
        Assert.Equal(("‹color=red>Mika", null, "S202603", "2026-03-31"),
            (ranking?.Best[0].nickname, ranking?.Own, ranking?.Season, ranking?.Days[1]));
        Assert.True(isDeleted);
        Assert.Null(UserInfo.LoadLocal(LoginMgr.myUserInfo.id));
    }

    [Fact]
    public void NoScreenIsGivenNothingInPlaceOfAList()
    {
        server.Answers["friendComp.getMyFriends"] = "[null]";
        List<Friend>? friends = [];
        TaskStarter.Start(Questions.Ask<List<Friend>>(
            answer => FriendComp.Instance.getMyFriends(answer), list => friends = list));
        // Fails if the null from the server is handed on to the screen's callback.
        Assert.NotNull(friends);
    }

    [Fact]
    public void NobodysNameIsLongerThanAScreen()
    {
        // Of 200 letters 32 are left by the time the friend is handed over, so a screen need not
        // cut the name itself.
        server.Answers["friendComp.getMyFriends"] = $$"""[[{"friendID":1002,"nickname":"{{new string('W', 200)}}"}]]""";
        List<Friend> friends = [];
        FriendComp.Instance.getMyFriends(list => friends = list);
        Assert.Equal(new string('W', 32), Assert.Single(friends).nickname);
    }

    [Theory]
    [InlineData("""{"uuid":"","type":1,"func":"Close","args":[]}""")]
    [InlineData("""{"uuid":"","type":1,"func":"call","args":["userComp.deleteAccount",[]]}""")]
    [InlineData("""{"uuid":"","type":1,"func":"onAuthRes","args":["perhaps"]}""")]
    [InlineData("""{"uuid":"","type":1,"func":"onAuthRes","args":[false,1]}""")]
    [InlineData("""{"uuid":"","type":1,"func":"PKComp.rejectPKInvite","args":["key"]}""")]
    [InlineData("""{"uuid":"","type":1,"func":"PKComp.onGamePKMatchSuccess","args":[[],7,"key","ws://h"]}""")]
    [InlineData("""{"uuid":"","type":1,"func":"Nobody.onAuthRes","args":[false]}""")]
    [InlineData("""{"uuid":"99999999999","type":2,"func":"","args":null}""")]
    [InlineData("""{"uuid":"","type":7,"func":"Close","args":[]}""")]
    public void AServerCallsOnlyWhatIsMeantForIt(string text)
    {
        // The texts name functions that are closed to the server, give arguments of a wrong kind
        // or number, name an unknown component, answer a question never asked, with a number
        // beyond 32 bits, or carry type 7. Each has to pass without a reply, an error or a change
        // to session and room key.
        server.Say(text);
        Assert.Equal((server.Session, true, true, ""),
            (UserPlayer.ins, server.Session.isValid, server.Session.loginAuthed, GlobalData.roomKey));
        Assert.Empty(server.Texts);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WhatWasNotSentGoesOutAtTheNextSignIn()
    {
        LoginMgr.myUserInfo.nickname = "Robin";
        // True says that the record went out over the line. The sign-in sends it once more, which
        // makes two.
        Assert.True(LoginMgr.myUserInfo.Save());
        server.Session.onAuthRes(true);
        // No answer came yet: it may have been lost on the way.
        Assert.Equal(2, server.Arguments("userComp.saveUserInfo").Count());
    }

    [Fact]
    public void ALateAnswerForOneControllerIsNoneForTheNext()
    {
        foreach (var mac in (string[])["AA:BB", "CC:DD"])
        {
            LoginMgr.myUserInfo.mac = mac;
            game.Find<AimHandler>().Records.Fetch();
        }

        // Number 1 asked about AA:BB. Its answer must not settle the later question about CC:DD,
        // which therefore goes out again at the sign-in.
        server.Say("""{"uuid":"1","type":2,"func":"","args":[]}""");
        server.Session.onAuthRes(true);
        Assert.Equal(["""["AA:BB",9]""", """["CC:DD",9]""", """["CC:DD",9]"""], server.Arguments("userComp.saveMac2"));
    }

    [Theory]
    [InlineData(false, "Robin")]
    [InlineData(true, "Marian")] // and has gone back to an older copy since
    public void WhatWasReachedHereAndElsewhereBothCounts(bool isTold, string name)
    {
        LoginMgr.myUserInfo = new UserInfo { id = 7, nickname = "Robin", timeLimitGameScores = { ["30"] = 90, ["70"] = 50 } };
        LoginMgr.myUserInfo.Save();
        if (isTold) Answer();

        // While the server has not been told, the name from here wins; once told, the server's
        // does. Scores are joined either way: 30 takes the higher 95, 50 comes from the server and
        // 70 stays from here.
        var next = new UserPlayer();
        next.Apply(new UserInfo
        {
            id = 7, phone = "123", nickname = "Marian",
            timeLimitGameScores = { ["30"] = 95, ["50"] = 10 }, challengeLevels = { [3] = 2 },
        });
        Assert.Equal((name, "123"), (LoginMgr.myUserInfo.nickname, LoginMgr.myUserInfo.phone));
        Assert.Equal([("30", 95), ("50", 10), ("70", 50)],
            LoginMgr.myUserInfo.timeLimitGameScores.Select(score => (score.Key, score.Value)).Order());
        Assert.Equal(2, LoginMgr.myUserInfo.GetChallengeLevelPass(3));
    }

    [Fact]
    public void WhoIsNewGetsNothingOfWhoeverHadHisNumberBefore()
    {
        LoginMgr.myUserInfo = new UserInfo { id = 7, timeLimitGameScores = { ["30"] = 90 } };
        LoginMgr.myUserInfo.Save();
        Answer();

        // The server has begun anew since.
        new UserPlayer().Apply(new UserInfo { id = 7, nickname = "Marian" });
        Assert.Empty(LoginMgr.myUserInfo.timeLimitGameScores);
    }

    /// <summary>Whatever was told before has arrived.</summary>
    private void Answer()
    {
        // Texts on one line keep their order, so an answer to this later question shows that the
        // earlier ones got there.
        server.Answers["friendComp.getMyFriends"] = "[[]]";
        server.Session.call("friendComp.getMyFriends");
    }

    private sealed class Stranger : KdEntity;
}
