/*
 * Drives the profile, settings and picture screens by simulated clicks and checks what reaches
 * LoginMgr.myUserInfo, the tip text and the stage. Each test builds its own stage, in some cases
 * with a club, a cable that can be cut or a server that holds its answers. Account data, the login
 * token and the picture store are static, so a test prepares them after its game exists and reads
 * them from there. Pictures are real files in a temporary folder, read by one guest and then
 * looked up by a second member.
 */
using Fletchwise.App.Accounts;
using Fletchwise.App.Navigation;
using Fletchwise.App.Server;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Rendering;
using Fletchwise.Menus.Account.Profile;
using Fletchwise.Menus.Tests.Home;
using Fletchwise.Menus.Tests.Social;
using Fletchwise.Staging.Online;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Tests.Account;

public sealed class MeViewTests
{
    [Fact]
    public void WhatIsWrittenCountsOnceItIsSaved()
    {
        using var visitor = new Visitor();
        var game = visitor.Game;
        LoginMgr.myUserInfo.gender = 0; // he has never said, and the form has to show something
        visitor.Click("PlayerChip/CardButton");
        visitor.Click("back");
        visitor.Click("BtnAgree");
        // The form shows 1 for the unset 0, so going back already counts as a change and brings up
        // the question. Agreeing stores that 1 and closes the view, hence the null.
        Assert.Equal((1, null), (LoginMgr.myUserInfo.gender, game.Stage.Find<MeView>()));

        visitor.Click("PlayerChip/CardButton");
        Write("");
        visitor.Click("BtnSave");
        Assert.Equal("Please enter a nickname", game.TipText());

        Write("Annie");
        visitor.Click("back");
        // Going back has only raised the question. Until BtnAgree is pressed the typed name must
        // stay out of the account.
        Assert.NotEqual("Annie", LoginMgr.myUserInfo.nickname);
        visitor.Click("BtnAgree");
        Assert.Equal(("Annie", "Saved", null), (LoginMgr.myUserInfo.nickname, game.TipText(), game.Stage.Find<MeView>()));

        visitor.Click("PlayerChip/CardButton");
        visitor.Click("BtnSave");
        // The second press follows at once and has to be turned away with a tip, not taken as
        // another save.
        visitor.Click("BtnSave");
        Assert.Equal("Please wait a moment", game.TipText());
        // Nothing is new: nobody is asked.
        visitor.Click("back");
        Assert.Null(game.Stage.Find<MeView>());

        void Write(string name)
        {
            var field = game.Stage.Find("inputs")!.GetBelow<TextField>()!;
            field.Focus();
            field.Text = name;
            // Selecting nothing takes the focus from the field, which ends the entry as a click
            // elsewhere would.
            game.Stage.Pointers.Select(null);
            game.Advance(0.1f);
        }
    }

    [Fact]
    public async Task WithTheLineDownNobodyReadsThatItIsSaved()
    {
        await using var club = new Club();
        using var cable = new Cable(club.Port);
        using var ann = new Guest(cable.Address);
        cable.IsCut = true;
        // The pattern holds both when there is no UserPlayer and when there is one that is no
        // longer signed in. Saving earlier would still find the line up.
        ann.Game.WaitOutside(static () => UserPlayer.ins is not { loginAuthed: true });
        ViewMgr.Instance.ShowView<MeView>();
        ann.Game.Advance(0.5f);
        ann.Press("BtnSave");
        Assert.Equal("Saved here. The server gets it once it answers.", ann.Game.TipText());
    }

    [Fact]
    public void WhoSignsOutChoosesWhoPlaysNextAlsoWithoutALine()
    {
        using var server = new HeldAnswers();
        var ann = server.Ann;
        ann.Open(ViewManager2.Path_SettingsView);
        // Closed before the sign-out, so the whole way to the login scene has to work without a
        // connection.
        UserPlayer.ins?.Close();
        ann.Press("BtnSignOut");
        // The first button merely asks; the token must outlive it and go once BtnAgree is pressed.
        Assert.NotEqual("", LoginToken.Value);
        ann.Press("BtnAgree");
        ann.Game.Advance(1);
        Assert.Equal(("Login", ""), (ann.Game.SceneName, LoginToken.Value));
    }

    [Fact]
    public async Task APictureOfOnesOwnIsChosenAndSeenByFriends()
    {
        var folder = Directory.CreateTempSubdirectory("pictures-");
        await using var club = new Club();
        var bob = await club.Join("Bob");
        using (var ann = new Guest(club.Address))
        {
            var (good, bad) = (Path.Combine(folder.FullName, "ann.png"), Path.Combine(folder.FullName, "letter.png"));
            File.WriteAllBytes(good, new Texture(300, 200).ToPng());
            // Text under a picture's extension: the refusal has to come from reading the content,
            // since the name looks right.
            File.WriteAllText(bad, "Dear Ann");
            ann.Open(ViewManager2.Path_PersonalView);
            ann.Press("me_edit");
            ann.Press("BtnAvatar");
            Choose(bad);
            ann.Game.WaitOutside(() => ann.Game.TipText() == "Can’t open this picture");
            Choose(good);
            ann.Game.WaitOutside(static () => LoginMgr.myUserInfo.avatarID == OwnPicture.Anywhere);
            ann.Game.Advance(0.1f);
            var faces = ann.Game.Stage.Find("AddBtn")!.Transform.Parent!.Children
                .Where(static face => face.GameObject.IsActive).ToList();
            // Hidden children were filtered out above, so this is the order that the player sees,
            // with the add button first.
            Assert.Equal(["AddBtn", "-1", "0", "7"], faces.Take(4).Select(static face => face.GameObject.Name));

            var seen = ann.Meanwhile(bob.Line.Ask("friendComp.searchPlayersByID", $"{ann.Id}"));
            // The path alone is compared, so the friend may be given another host in front of it.
            Assert.EndsWith(new Uri(LoginMgr.myUserInfo.avatarUrl).AbsolutePath, (string?)seen[0]![0]!["avatarUrl"]);

            void Choose(string path)
            {
                ann.Game.Stage.Shell = new Desk(path);
                ann.Press("AddBtn");
            }
        }

        folder.Delete(recursive: true);
    }

    /// <summary>
    /// With no store set, the number is Anywhere for any address tried here. The second case
    /// differs from its address in the capital P and still matches, so letter case must not count;
    /// the third has another host.
    /// </summary>
    [Theory]
    [InlineData("", "https://a.pictures.example/1.png", OwnPicture.Anywhere)]
    [InlineData(".Pictures.example", "https://a.pictures.example/1.png", OwnPicture.AtStore)]
    [InlineData(".pictures.example", "https://elsewhere.example/1.png", OwnPicture.Anywhere)]
    public void APictureIsAtTheStoreOnlyIfThereIsOne(string store, string url, int number)
    {
        using var game = new GameStage();
        CommonConfig.PictureStore = store;
        Assert.Equal(number, OwnPicture.NumberOf(url));
    }
}
