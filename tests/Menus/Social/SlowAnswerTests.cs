/*
 * Checks how the friend and ranking screens behave when answers come late, twice, out of order, in
 * great numbers or not at all. HeldAnswers holds each question back, and the tests answer by
 * number, so they decide which reply arrives when. The numbers run on through a whole test: a
 * screen that asked once more or once less would shift those after it. The last test uses the same
 * answers to fill each screen with overlong names and measure it.
 */
using Fletchwise.App.Accounts;
using Fletchwise.App.Navigation;
using Fletchwise.App.Server;
using Fletchwise.Engine.Canvases;
using Fletchwise.Menus.Social;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Tests.Social;

public sealed class SlowAnswerTests
{
    private const string Friends = "friendComp.getMyFriends", Season = "rankComp.getSeasonRankListByGameType";
    private const string Bob = """[[{"friendID":1002,"nickname":"Bob","online":true}]]""";

    [Fact]
    public void TwoAnswersShowEachFriendOnce()
    {
        using var server = new HeldAnswers();
        server.Ann.Open(ViewManager2.Path_SocialView);
        server.Ann.Press("friend_requests");
        server.Ann.Press("friend_mine");
        // The home screen has asked first.
        for (var i = 0; i < 3; i++) server.Answer(Friends, Bob, i);
        Assert.Equal((1, true), (Listed(), IsAtHome()));

        // What was known is there at once, until the server says otherwise.
        server.Ann.Press("friend_requests");
        server.Ann.Press("friend_mine");
        Assert.Equal(1, Listed());
        // Returning to the tab has asked number 3. An empty answer must clear both the list and
        // the bar at home, and do so without a tip.
        server.Answer(Friends, "[[]]", 3);
        Assert.Equal((0, false, null), (Listed(), IsAtHome(), server.Ann.Game.TipText()));

        server.Ann.Game.Stage.Input.Move(new(9));
        ViewMgr.Instance.ShowView<PKMatchView>();
        server.Ann.Game.Find<PKMatchView>().EnterFriendSelectView();
        // Entering the friend selection asks once more, which makes this number 4.
        server.Answer(Friends, "[[]]", 4);
        Assert.Equal("Swap numbers to become friends. Yours is 1001.",
            server.Ann.Game.Stage.Find("FrameBox/Card/Nobody")!.GetBelow<TextGraphic>()!.Content);

        int Listed() => server.Ann.Game.Stage.FindAll<PersonCard>().Count;
        bool IsAtHome() => server.Ann.Game.Stage.Find("FriendBar/Either/Card/Row/Content/1002") is not null;
    }

    [Fact]
    public void WhatWasAskedOnALineThatBreaksIsAskedAgain()
    {
        using var server = new HeldAnswers();
        server.Ann.Open(ViewManager2.Path_SocialView);
        // One question is from the home screen and one from the view. Both must be on their way
        // before the line is pulled, or there would be nothing to repeat.
        server.Questions(Friends, atLeast: 2);
        server.Pull();
        // Heard keeps the old messages, so two lost questions and their two repeats make four.
        server.Questions(Friends, atLeast: 4);
        // Without a number the last question is answered, which is one of the repeats.
        server.Answer(Friends, Bob);
        Assert.Single(server.Ann.Game.Stage.FindAll<PersonCard>());
    }

    /// <summary>
    /// Entries pass through string.Format, so their own braces are doubled: number 3 becomes
    /// {"friendID":3,"nickname":"Friend 3","offlineTime":1}. The joined entries then replace {0} in
    /// the answer.
    /// </summary>
    [Theory]
    [InlineData(ViewManager2.Path_SocialView, Friends, "[[{0}]]", """{{"friendID":{0},"nickname":"Friend {0}","offlineTime":1}}""")]
    [InlineData(ViewManager2.Path_RankingView, Season, """[[{0}],[],"S1",[]]""",
        """{{"rankNum":{0},"userID":{0},"score":{0},"nickname":"Archer {0}"}}""")]
    public void HundredsCostNoMoreThanThoseOnTheScreen(string view, string question, string answer, string entry)
    {
        using var server = new HeldAnswers();
        var game = server.Ann.Game;
        // With counts this up at each call, so friends are answered as numbers 1 and 2, rankings
        // as 0 and 1.
        var asked = question == Friends ? 1 : 0; // the home screen was first
        var few = With(20);
        // Being equal takes two things: 280 further entries add nothing to the stage, and opening
        // the view a second time leaves nothing behind from the first.
        Assert.Equal(few, With(300));

        game.Stage.Input.Move(game.PlaceOf("Turn/down"));
        for (var turns = 0; turns < 3; turns++)
        {
            game.Stage.Input.Press();
            game.Stage.Input.Release();
            game.Advance(1);
        }

        // Scrolling may bring in a few more objects, but not one for each of the 300 entries: 40
        // is the most that may be added.
        Assert.InRange(Census.Of(game.Stage).Objects, few.Objects, few.Objects + 40);
        var busyFrames = 0;
        for (var frame = 0; frame < 60; frame++)
        {
            // This counter only grows, even when garbage is collected, so any rise means that the
            // frame allocated on this thread. Sixty frames make one second of play.
            var before = GC.GetAllocatedBytesForCurrentThread();
            game.Advance(1 / 60f);
            if (GC.GetAllocatedBytesForCurrentThread() > before) busyFrames++;
        }

        // Now and then the line to the server says that it stands.
        Assert.InRange(busyFrames, 0, 2);

        Census With(int entries)
        {
            server.Ann.Open(view);
            var all = string.Join(',', Enumerable.Range(1, entries).Select(number => string.Format(null, entry, number)));
            server.Answer(question, string.Format(null, answer, all), asked++);
            // Twelve seconds let whatever moves on opening come to rest before the objects are
            // counted.
            game.Advance(12);
            return Census.Of(game.Stage);
        }
    }

    [Fact]
    public void WhoSearchesAgainAtOnceIsToldToWait()
    {
        using var server = new HeldAnswers();
        server.Ann.Open(ViewManager2.Path_SocialView);
        server.Ann.Press("friend_search");
        server.Ann.Press("BtnSearch");
        Assert.Null(server.Ann.Game.TipText());
        server.Ann.Press("BtnSearch");
        // Only about a tenth of a second has passed since the first search, as a press advances
        // the game by that much.
        Assert.Equal("Please wait a moment", server.Ann.Game.TipText());
        server.Ann.Game.Advance(3);
        server.Ann.Press("BtnSearch");
        // Three presses but two questions: the one that was told to wait has sent nothing.
        Assert.Equal(2, server.Questions("friendComp.searchPlayersByID", 2).Count);

        UserPlayer.ins?.Close();
        // Waiting again makes sure that the next tip is about the closed line and not about
        // searching too soon.
        server.Ann.Game.Advance(3);
        server.Ann.Press("BtnSearch");
        Assert.StartsWith("Something went wrong with the network", server.Ann.Game.TipText());
    }

    [Fact]
    public void ARankingShowsOnlyWhatIsChosen()
    {
        using var server = new HeldAnswers();
        server.Ann.Open(ViewManager2.Path_RankingView);
        server.Ann.Press("rank_country");
        // Without a country this press must not ask the server either, or the question numbers
        // below would be off by one.
        Assert.Equal("Set your region to see this ranking", server.Ann.Game.TipText());

        LoginMgr.myUserInfo.country = "JPN";
        server.Ann.Press("rank_world");
        server.Ann.Press("rank_country");
        // Opening asked number 0, the world tab 1 and the country tab 2. The chosen tab is
        // answered first and the one left behind afterwards, so the late "S0" list with player
        // 1005 must change nothing.
        server.Answer(Season, """
            [[{"rankNum":1,"userID":1003,"score":9},{"rankNum":2,"userID":1004}],
            [{"rankNum":12,"userID":1001}],"S1",["2026-03-01","2026-03-31"]]
            """, 2);
        server.Answer(Season, """[[{"rankNum":1,"userID":1005,"score":9}],[],"S0",[]]""", 1);

        var stage = server.Ann.Game.Stage;
        Assert.Equal("S1 (2026.3.1~2026.3.31)", stage.Find("SeasonBar")!.Need<TextGraphic>().Content);
        // Whoever has no score is left out, but for the player himself.
        Assert.Equal([true, false, false, true], new[] { 1003, 1004, 1005, 1001 }.Select(id => stage.Find($"{id}") is not null));
        // The first argument tells the lists apart: 0 for the two world questions, 1 for the
        // country.
        Assert.Equal([0, 0, 1], server.Questions(Season, 3).Select(question => int.Parse($"{question.args[0]}")));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void EverythingHasRoom(int language)
    {
        // Players choose their names: what is too long ends in "…".
        const string LongName = "Maximilian von Hohenberg-Coburg";
        // The object is left open after the comma, because each list names the player's id
        // differently: friendID, otherID or id.
        var person = $$"""{"nickname":"{{LongName}}","offlineTime":1,"playCount":999,""";
        var entry = $$"""{"nickname":"{{LongName}}","rankNum":123,"userID":7,"score":123456,"country":"JPN"}""";
        var misfits = new List<string>();
        using var server = new HeldAnswers(language);
        var ann = server.Ann;
        LoginMgr.myUserInfo.country = "JPN";
        foreach (var (width, height) in new[] { (1280, 720), (2532, 1170) })
        {
            ann.Game.Stage.Screen.Resize(width, height);
            ann.Open(ViewManager2.Path_SocialView);
            See(Friends, $$"""[[{{person}}"friendID":2}]]""");
            ann.Press("BtnDelete", 2);
            ann.Press("BtnNo");
            See("friend_requests", "friendComp.getFriendRequestList", $$"""[[{{person}}"otherID":2}]]""");
            See("friend_suggested", "friendComp.getFriendRecommendList", $$"""[[{{person}}"id":2}]]""");
            ann.Press("friend_search");
            See(Friends, "[[]]");
            ann.Press("back");

            ViewMgr.Instance.ShowView<FriendView>();
            See(Friends, $$"""[[{{person}}"friendID":2}]]""");
            See("friend_requests", "friendComp.getFriendRequestList", $$"""[[{{person}}"otherID":2}]]""");
            See("friend_suggested", "friendComp.getFriendRecommendList", $$"""[[{{person}}"id":2}]]""");
            ann.Press("back");

            ann.Open(ViewManager2.Path_RankingView);
            See(Season, $$"""[[{{entry}},{{entry}},{{entry}},{{entry}}],[{{entry}}],"S202612",["2026-12-01","2026-12-31"]]""");
            ann.Press("back");
            ViewMgr.Instance.ShowView<RankView>();
            See("rankComp.getRankList", $"[[{entry}],[{entry}]]");
            ann.Press("back");
        }

        // Joined into one text, so that a failure names all misfits of both screen sizes at once.
        Assert.Equal("", string.Join('\n', misfits));

        void See(params string[] steps)
        {
            // Three steps start with a tab to press; two steps only answer what opening the view
            // has asked. The last two are the question and its answer in either case.
            if (steps is [var tab, _, _]) ann.Press(tab);
            server.Answer(steps[^2], steps[^1]);
            // The long name is meant to be cut short, and the home screen isn't what is measured
            // here, so both are left out.
            misfits.AddRange(Misfits.In(ann.Game.Stage).Where(text => !text.Contains(LongName) && !text.Contains("/HomeView/")));
        }
    }
}
