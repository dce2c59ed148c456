/*
 * Follows the choices between a card on the home screen and the start of a match: mode, roles,
 * opponent and the way back. Most tests click through a Visitor and then read the static state
 * that the choice leaves behind, in GlobalData, GlobalDataTemp and GameMgr. That state outlives
 * the pages, so the tests also check what an earlier match may leave there and what must not be
 * set too soon.
 */
using Fletchwise.App.Accounts;
using Fletchwise.App.Catalogues;
using Fletchwise.App.Playing;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;
using Fletchwise.Menus.Dialogs;
using Fletchwise.Menus.Home;
using Fletchwise.Menus.Social;
using Fletchwise.Ui.Views;
using Kd.Picker;

namespace Fletchwise.Menus.Tests.Home;

public sealed class ChoiceTests
{
    [Theory]
    [InlineData("PheasuntHunt", "SINGLE_PLYAER", "GameChallenge", 4)]
    [InlineData("OlynpicArchery", "DOUBLE_PLYAER", "GameDouble", 0)]
    public void AfterAnOnlineMatchNobodySitsAtAnotherMachine(string game, string mode, string scene, int gameType)
    {
        using var visitor = new Visitor(isStandalone: false);
        // Stands for what an online match has left behind. Choosing a mode on this machine must
        // put it back to None, or the new game would still count as one against somebody
        // elsewhere.
        GlobalData.pkMatchType = PKMatchType.OnlinePK;

        visitor.Click(game);
        visitor.Click(mode);
        Assert.Equal((gameType, PKMatchType.None, scene), (GameMgr.gameType, GlobalData.pkMatchType, visitor.Game.SceneName));
    }

    [Fact]
    public void AfterAMatchThePlayersAreBackWhereTheyChoseIt()
    {
        using var visitor = new Visitor();
        // An empty scene takes the place of the range, as only the arrival there matters.
        visitor.Game.Stage.Scenes.Add("Game", () => { });
        visitor.Click("OlynpicArchery");
        visitor.Click("PLAY_LOCALLY");
        visitor.Click("common_start");
        Assert.Equal("Game", visitor.Game.SceneName);

        visitor.Game.Load("Home");
        visitor.Game.Advance(0.5f);
        // Home comes back with the pages on which the match was chosen. One step back must take
        // the role page away, and the same choice must then work a second time.
        visitor.Click("back");
        Assert.Null(visitor.Game.Stage.Find<RoleSelectView>());
        visitor.Click("OlynpicArchery");
        visitor.Click("PLAY_LOCALLY");
        visitor.Click("common_start");
        Assert.Equal("Game", visitor.Game.SceneName);
        Assert.Empty(visitor.Game.Errors);
    }

    [Fact]
    public void RolesAreCalledAsThePlayersSpeakNow()
    {
        using var visitor = new Visitor();
        visitor.Click("OlynpicArchery");
        visitor.Click("PLAY_LOCALLY");
        // The language changes while the role page is open, so the names must be fetched again and
        // not stay as they were when the page was made.
        LanguageSwitch.To(LanguageEnum.Japan);
        Assert.Equal(["プレイヤー", "リク"], visitor.Game.Stage.FindAll<RolePicker>().Select(
            static picker => picker.GameObject.GetAllBelow<TextGraphic>().Single(static text => text.GameObject.Name == "Name").Content));
    }

    [Fact]
    public void AGunIsNotCalledABow()
    {
        using var visitor = new Visitor();
        visitor.Click("OlynpicArchery");
        visitor.Click("back");
        // Tab 1 is the one for guns. The bow's page was opened and closed before, so its title
        // must not stay behind on the gun's page.
        visitor.Home.MyTopBarView.onChangeType(1);
        visitor.Click("OlynpicArcheryGun");
        Assert.Equal("Target shooting",
            visitor.Game.Stage.Find("ModeSelectView/Sheet/Page/Header/Title")?.Need<TextGraphic>().Content);
    }

    [Fact]
    public void AnOnlineHuntWaitsForItsOpponentBeforeAnythingIsDecided()
    {
        using var visitor = new Visitor(isStandalone: false);
        visitor.Click("home_online");
        visitor.Click("Challenge");
        visitor.Click("Item");
        // The choice waits in GlobalDataTemp. GlobalData and GameMgr keep their zeros until an
        // opponent is found, so giving up the search leaves nothing to undo.
        Assert.Equal((PKMatchType.OnlinePK, 10), (GlobalDataTemp.pkMatchType, GlobalDataTemp.matchGameType));
        Assert.Equal((PKMatchType.None, 0, 0), (GlobalData.pkMatchType, GlobalData.matchGameType, GameMgr.gameType));
        Assert.NotNull(visitor.Game.Stage.Find<PKMatchView>());
    }

    [Theory]
    [InlineData(13)]
    [InlineData(15)]
    public void WhatIsNotPlayedOnlineOpensNoMatch(int gameType)
    {
        using var visitor = new Visitor(isStandalone: false);
        visitor.Click("home_online");
        visitor.Click("Challenge");
        // Both ways to an online match are tried with the same game, first the list of challenges
        // and then the choice of mode. Neither may open the search.
        visitor.Game.Find<ChallengeOptionView>().StartGame(gameType);
        GameMgr.judgmentGameType = gameType;
        new ModeSelectView().GoToLocalByName("PLAY_GLOBALLY");
        Assert.Null(visitor.Game.Stage.Find<PKMatchView>());
    }

    [Fact]
    public void TheBackKeyClosesTheTopmostThingFirst()
    {
        using var visitor = new Visitor();
        visitor.Game.Advance(3);
        visitor.Click("home_all-games");
        // Three things lie above each other: the page of games, this question and the date picker.
        // Escape takes the picker first and leaves 2 open. The second press closes the question
        // and counts as a refusal, the third closes the page, and a refusal is not counted again.
        var (answers, question) = (0, ModalView.Show());
        question.onReject = () => answers++;
        new DatePickerGroupNew().Open(question);
        visitor.Game.Advance(0.5f);

        Assert.Equal((2, 0), Press());
        Assert.Equal((1, 1), Press());
        Assert.Equal((0, 1), Press());
        Assert.Equal("Home", visitor.Game.SceneName);

        (int Open, int Answers) Press()
        {
            visitor.Game.Stage.Input.Press(Key.Escape);
            visitor.Game.Stage.Input.Release(Key.Escape);
            visitor.Game.Advance(0.1f);
            return (OpenPages.All.Count, answers);
        }
    }

    [Fact]
    public void TwoPlayersTakeDifferentFacesAndNames()
    {
        using var visitor = new Visitor();
        visitor.Game.Advance(3);
        visitor.Click("home_all-games");
        // The first player bears the name that belongs to role 2, so that role would give both the
        // same name. The second player gets 3 instead.
        LoginMgr.myUserInfo.nickname = RoleMgr.NameOf(2);
        visitor.Click("PK");
        Assert.Equal([0, 3], GlobalData.localPK_playerRoleIDs);

        // Three steps from 0 would end on 3, but the second player has that face, so it is left
        // out and the third step lands on 4.
        for (var step = 0; step < 3; step++) visitor.Click("Player1/Card/Row/Right");
        Assert.Equal([4, 3], GlobalData.localPK_playerRoleIDs);
        // Three steps back do not return to 0: they run round the low end and finish on 6, again
        // without touching the other player's 3.
        for (var step = 0; step < 3; step++) visitor.Click("Player1/Card/Row/Left");
        Assert.Equal([6, 3], GlobalData.localPK_playerRoleIDs);

        visitor.Click("common_start");
        Assert.Equal((GameTypes.LocalPK, PKMatchType.LocalPK), (GameMgr.gameType, GlobalData.pkMatchType));
    }
}
