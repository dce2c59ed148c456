/*
 * Checks the personal page: playing times, changes to the player, deletion of the account and room
 * for its texts. HeldAnswers leaves the server's replies to the test, which can therefore look at
 * the game between a question and its answer. Ann is the signed-in player, and her clicks go
 * through Press. Changes are verified in what she sends to the server as well as in what the home
 * screen shows.
 */
using Fletchwise.App.Accounts;
using Fletchwise.App.Server;
using Fletchwise.Engine.Canvases;
using Fletchwise.Menus.Account.Profile;
using Fletchwise.Menus.Tests.Social;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Tests.Account;

public sealed class PersonalViewTests
{
    /// <summary>
    /// The names under which the game asks the server; the same string finds a question and answers
    /// it.
    /// </summary>
    private const string Times = "UserGameAnalyseComp.getUserGamePlayTime", Deletion = "userComp.deleteAccount";

    /// <summary>
    /// Types 1 and 9 share one sum: 600 + 300 = 900 s, or 15 min. Type 3 stands alone: 3725 = 3600
    /// + 2 * 60 + 5. A time of zero is still shown, while types 0, 16 and 17 show nothing.
    /// </summary>
    [Theory]
    [InlineData("1 600, 9 300, 3 3725", "15 min, 1 h 2 min 5 s")]
    [InlineData("9 0, 3 3600", "0 s, 1 h")]
    [InlineData("0 600, 16 300, 17 20", "")]
    public void TimesOfAGameAreOneSum(string told, string shown)
    {
        using var server = new HeldAnswers();
        server.Ann.Open(ViewManager2.Path_PersonalView);
        // Turns "1 600" into {"gameType":1,"totalDuration":600} and wraps the list in two arrays.
        server.Answer(Times, $"[[{string.Join(',', told.Split(", ").Select(time => time.Split(' '))
            .Select(time => $$"""{"gameType":{{time[0]}},"totalDuration":{{time[1]}}}"""))}]]");
        Assert.Equal(shown, string.Join(", ", server.Ann.Game.Stage.FindAll<TextGraphic>()
            .Where(text => text.IsRunning && text.GameObject.Name == "time").Select(text => text.Content)));
    }

    [Fact]
    public void WhatThePlayerChangesIsKeptAndSeenAtHome()
    {
        using var server = new HeldAnswers();
        var (ann, stage) = (server.Ann, server.Ann.Game.Stage);
        ann.Open(ViewManager2.Path_PersonalView);
        ann.Press("me_edit");
        var nickname = stage.Find("inputs")!.GetBelow<TextField>()!;
        // Blanks alone count as no name.
        Rename("  ");
        Assert.Equal("Please enter a nickname", ann.Game.TipText());
        Rename("Annie");
        ann.Press("BtnAvatar");
        ann.Press("12");
        ann.Press("register_female");
        // Each change sends the whole player, and signing in does, too.
        var kept = "";
        ann.Game.WaitOutside(() =>
        {
            // The latest message is read again until it holds the last change; since it carries
            // the whole player, the name and the picture must be in it too.
            kept = $"{server.Questions("userComp.saveUserInfo")[^1].args[0]}";
            return kept.Contains("\"gender\":2");
        });
        Assert.Contains("\"nickname\":\"Annie\"", kept);
        Assert.Contains("\"avatarID\":12", kept);
        Assert.Equal("Annie", stage.Find("PlayerChip")!.Transform.Tree().Find(part => part.Name == "Nickname")!
            .GetBelow<TextGraphic>()!.Content);

        void Rename(string name)
        {
            nickname.Focus();
            nickname.Text = name;
            // Draws the form anew while the entry is unfinished. The typed name has to outlive
            // that and be taken when the focus goes.
            ann.Game.Find<BoxUserSettings>().RenderInfo();
            stage.Pointers.Select(null);
            ann.Game.Advance(0.1f);
        }
    }

    [Theory]
    [InlineData("true", "Login")]
    [InlineData("false", "Home")]
    public void AnAccountGoesAfterTwoQuestionsOrNotAtAll(string answer, string scene)
    {
        using var server = new HeldAnswers();
        var (ann, game) = (server.Ann, server.Ann.Game);
        ann.Open(ViewManager2.Path_PersonalView);
        ann.Press("BtnDeleteAccount");
        // Turning down the question leaves the account alone, so the button can be pressed again.
        ann.Press("BtnReject");
        ann.Press("BtnDeleteAccount");
        ann.Press("BtnAgree");
        game.SolvePuzzle();
        server.Questions(Deletion);
        // The game may end before the answer.
        Assert.Equal((null, true), (UserInfo.LoadLocal(1001), OwnAccount.IsLeft));
        server.Answer(Deletion, $"[{answer}]");
        game.Advance(4.5f);
        // With "false" the player stays at home, keeps the token, and the local copy that was gone
        // a moment ago can be loaded again.
        Assert.Equal((scene, answer == "true", answer == "true"),
            (game.SceneName, LoginToken.Value == "", UserInfo.LoadLocal(1001) is null));
    }

    [Fact]
    public void EverythingHasRoom()
    {
        var misfits = new List<string>();
        for (var language = 0; language < 3; language++)
        {
            // The language is given at the start, so each one needs a server and a game of its
            // own.
            using var server = new HeldAnswers(language);
            var (ann, stage) = (server.Ann, server.Ann.Game.Stage);
            LoginMgr.myUserInfo.nickname = "Maximilian von Hohenberg";
            foreach (var (width, height) in new[] { (1280, 720), (2532, 1170), (1024, 768) })
            {
                stage.Screen.Resize(width, height);
                ann.Open(ViewManager2.Path_PersonalView);
                // Long times make long texts: 4000000 s are 1111 h 6 min 40 s, and 3599 s are 59
                // min 59 s.
                server.Answer(Times, """[[{"gameType":1,"totalDuration":4000000},{"gameType":14,"totalDuration":3599}]]""");
                See();
                // Each question is turned down before the next button is pressed, so nothing
                // covers it.
                foreach (var step in new[] { "BtnSignOut", "BtnReject", "BtnDeleteAccount", "BtnReject", "me_edit", "BtnAvatar", "close" })
                {
                    ann.Press(step);
                    See();
                }
            }

            // Texts of the home view are left out; they are not what this page is measured for.
            void See() => misfits.AddRange(Misfits.In(stage).Where(text => !text.Contains("/HomeView/")));
        }

        // Gathered over all sizes and languages, so one failure names every misfit, each once.
        Assert.Equal("", string.Join('\n', misfits.Distinct()));
    }
}
