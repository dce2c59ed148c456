/*
 * Goes from the home screen into a game and back, by clicks and by keys alone, and checks the hint
 * that may stand in the way. The views' static ins fields tell where the player is: null means
 * that a view isn't there. Each step waits for such a field before the next, because scenes and
 * pages take time to change.
 */
using Fletchwise.App.Playing;
using Fletchwise.Engine.Input;
using Fletchwise.Games.Archer.Toolbar;
using Fletchwise.Games.Range.Screens;
using Fletchwise.Menus.Home;
using Fletchwise.Play.Tests.Archery;
using Fletchwise.Ui.Views;

namespace Fletchwise.Play.Tests.Home;

public sealed class FrontDoorTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AGameIsPickedPlayedSummedUpAndLeft(bool hasBow)
    {
        using var player = new BowPlayer(gameType: 0, hasBow, scene: "Home");
        player.Click("OlynpicArchery");
        player.Click("SINGLE_PLYAER");
        player.Wait(() => GameMgr.ins is not null);
        player.Game.Advance(1);
        player.Click("Item30");
        player.ShootAtTarget();

        player.Game.Find<GameAssistUI>().onBtnBack();
        player.Game.Advance(0.5f);
        player.Click("common_back");
        player.Wait(() => HomeView.ins is not null);
        Assert.Equal("Home", player.Game.SceneName);
        Assert.Empty(player.Game.Errors);
    }

    [Fact]
    public void ABowThatComesLaterFindsNoHintInItsWay()
    {
        using var player = new BowPlayer(gameType: 0, hasBow: true, scene: "Home");
        // The hint is asked for although a bow is connected, and must be gone again a second
        // later.
        ViewManager2.getObjectAndShowView(ViewManager2.Path_HomeViewTip).Need<HomeView_Tip>().setHomeTip(0);
        player.Game.Advance(1);
        Assert.Empty(OpenPages.All);
    }

    [Fact]
    public void KeysAloneLeadThroughAGame()
    {
        using var player = new BowPlayer(gameType: 0, hasBow: false, scene: "Home");
        var input = player.Game.Stage.Input;
        input.Move(default);
        // The first hint has a press for itself.
        ViewManager2.getObjectAndShowView(ViewManager2.Path_HomeViewTip).Need<HomeView_Tip>().setHomeTip(0);
        player.Game.Advance(1);
        // True as soon as the hint is no longer the last open page, also when no page is open at
        // all.
        PressReturn(static () => OpenPages.All is not [.., HomeView_Tip]);
        // The press that closed the hint must not reach the home screen behind it as well.
        Assert.Null(ModeSelectView.ins);
        PressReturn(() => ModeSelectView.ins is not null);
        PressReturn(() => GameMgr.ins is not null);
        PressReturn(() => TimeLimitGameDistanceSelectView.ins is not null);
        // One return opened the distance choice; another must accept the chosen distance and close
        // it.
        PressReturn(() => TimeLimitGameDistanceSelectView.ins is null);
        player.Game.Find<GameAssistUI>().onBtnBack();
        PressReturn(() => HomeView.ins is not null);
        Assert.Empty(player.Game.Errors);

        // Presses return until the condition holds, looking before each press, so that none is
        // made if it holds already. Ten presses without success fail the test.
        void PressReturn(Func<bool> until)
        {
            for (var presses = 0; !until(); presses++)
            {
                Assert.True(presses < 10, "Nothing comes of it.");
                input.Press(Key.Return);
                input.Release(Key.Return);
                player.Game.Advance(1.1f);
            }
        }
    }
}
