/*
 * Takes the developers' camera panel through its buttons once per language, with a simulated
 * camera and controller. It is one long run in which each step starts from the state that the last
 * one left: the panel is opened, enlarged, used to look for the screen, closed and opened again.
 * InfraredDemo.ins and ScreenLocate.Main hold the settings that the panel shows and changes, and
 * the store shows what was kept.
 */
using Fletchwise.App.Navigation;
using Fletchwise.App.Playing;
using Fletchwise.Device.Cameras;
using Fletchwise.Engine.Input;
using Fletchwise.Game;
using Fletchwise.Menus.Cameras;
using Fletchwise.Menus.Dialogs;
using Fletchwise.Vision.Cameras;

namespace Fletchwise.Menus.Tests.Cameras;

public sealed class InfraredPanelTests
{
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void DevelopersSeeAndSetTheCamera(int language)
    {
        using var game = new GameStage(
            new GameStart
            {
                IsStandalone = true, IsForDevelopers = true, Language = language, Camera = static () => new SimulatedCamera(),
                IsCameraWanted = true,
            },
            controller: "Pistol K7");
        game.Load("Home").Advance(2);
        InfraredPanel.OnClick_See();
        game.Advance(1);
        Assert.Empty(Misfits.In(game.Stage));
        foreach (var isLarge in new[] { true, false }) // the back key makes it small again
        {
            if (isLarge) game.Stage.Find("Enlarge")!.Need<Ui.Controls.IconButton>().Clicked!();
            else game.Stage.Input.Press(Key.Escape);
            // A frame is needed for the change to show. Escape has to shrink the picture and must
            // not close the panel with it.
            game.Advance(0.1f);
            Assert.Equal(isLarge, game.Stage.Find("Large")?.IsActive == true);
            Assert.NotNull(game.Stage.Find<InfraredPanel>());
        }
        game.Stage.Find("find-screen_title")!.Need<Ui.Controls.Button>().Clicked!();
        game.Advance(0.1f);
        game.Find<InfraredScreenPositioningView>().OnClick_EnterGame(); // it leads back
        game.Advance(1);
        Assert.Equal((null, "Home"), (game.Stage.Find<InfraredScreenPositioningView>(), game.SceneName));

        // Aimed away from the middle, so that the offset set next is not zero; otherwise the
        // comparison after the search would prove nothing.
        game.Controller.AimAt(5, 3);
        game.Advance(0.5f);
        InfraredDemo.ins!.SetAdjustPointsOffset(PlayerType.FirstPlayer);
        var camera = ScreenLocate.Main!;
        var ahead = camera.UVOffset;
        Assert.NotEqual(default, ahead);
        game.Stage.Find("find-screen_start")!.Need<Ui.Controls.Button>().Clicked!();
        game.Advance(1);
        Assert.True(camera.ScreenIdentification.IsLocating);
        game.Stage.Input.Press(Key.Escape); // he gives it up
        game.Advance(0.1f);
        InfraredPanel.OnClick_Back();
        game.Advance(0.1f);
        // A search that is given up must leave the known screen and the offset as they were.
        Assert.Equal((true, ahead), (camera.IsScreenLoateOK(), camera.UVOffset));

        InfraredPanel.OnClick_See();
        game.Advance(0.1f);
        InfraredDemo.ins!.SetShakeFilterValue(9);
        game.Stage.Find("infrared_clear-all")!.Need<Ui.Controls.DangerButton>().Clicked!();
        game.Advance(1);
        Assert.NotNull(game.Stage.Find<ModalView>()); // it asks first
        // The value is still stored while the question is open. Agreeing is what clears it, and it
        // then reads 0.
        Assert.Equal(9, game.Stage.Store.Number("ic_shakeFilterValue2"));
        game.Stage.Find<ModalView>()!.onAgree!();
        Assert.Equal(0, game.Stage.Store.Number("ic_shakeFilterValue2"));

        // The panel is open already, and the same call now closes it.
        InfraredPanel.OnClick_See();
        game.Advance(0.1f);
        Assert.Null(game.Stage.Find<InfraredPanel>());
        Assert.Empty(game.Errors);
    }
}
