/*
 * Plays a newcomer's first infrared game from the first shot to the return to Home, with a pistol,
 * a bow and a mouse, each in another language. The guide moves on through mTipStep as targets are
 * shot and keys are pressed, so the order of the actions is itself what is tested. The local
 * helpers hide whether the mouse or the controller acts, and each lets some time pass so that the
 * guide can answer.
 */
using System.Numerics;
using Fletchwise.App.Accounts;
using Fletchwise.App.Playing;
using Fletchwise.Device.Pointing;
using Fletchwise.Game;
using Fletchwise.Games.Archer.Aiming;
using Fletchwise.Games.Archer.Guide;
using Fletchwise.Games.Range.Modes;
using Fletchwise.Vision.Cameras;

namespace Fletchwise.Games.Tests.Archer;

public sealed class InfraredGuideTests
{
    [Theory]
    [InlineData("Pistol K7", false, 1)]
    [InlineData("TAVRO Pro", false, 0)]
    [InlineData("MELQORA Pro", true, 2)]
    public void APlayerIsLedThroughHisFirstGame(string controller, bool hasMouse, int language)
    {
        using var game = new GameStage(
            new GameStart
            {
                IsStandalone = true, Language = language, Camera = static () => new SimulatedCamera(), IsCameraWanted = true,
            },
            controller: controller);
        game.Advance(4);
        game.Stage.Store.Set("entry-guider-infrared-" + LoginMgr.myUserInfo.id, 1);
        (GameMgr.bNavBack, GameMgr.bShowDistance, GameMgr.turnOffTimer) = (true, false, true);
        game.Load("Game", GameTypes.TimeLimit).Advance(2);
        var guide = InfraredGuider.ins!;
        // No tip may show before each of the four shots; the first one comes only after the last
        // of them.
        foreach (var target in new[] { "UpperCenter", "UpperRight", "LowerCenter", "LowerRight" })
        {
            Assert.Equal(TipStep.None, guide.mTipStep);
            var place = game.PlaceOf("Target" + target);
            if (hasMouse) game.Stage.Input.Move(place);
            else game.Controller.PointAt(place.X / 1280, 1 - place.Y / 720);
            game.Advance(2);
            // The end is a time on the stage's real clock, so the span is added to the present
            // time.
            if (hasMouse) game.PlayUntil((float)game.Stage.Clock.RealSeconds + 0.2f, "0 press", "0.1 release");
            else game.Controller.Shoot();
            game.Advance(0.5f);
        }

        Assert.Equal(TipStep.CrossHairTip, guide.mTipStep);
        PressKey(); // the crosshair goes
        Press("BtnFirstPage");
        // Leaving through the first page hides the tip, and choosing a target brings the same one
        // back.
        Assert.Equal(TipStep.None, guide.mTipStep);
        Press("TargetUpperCenter");
        Assert.Equal(TipStep.CrossHairTip, guide.mTipStep);
        Hit(); // he may try: nothing ends before he is through
        Assert.Equal("Game", game.SceneName);
        // Two more keys lead from the crosshair tip to the calibration, and each page on the way
        // must fit in its language.
        for (var i = 0; i < 2; i++)
        {
            PressKey();
            AssertFits();
        }

        Assert.Equal((TipStep.CalibrationOffset, true), (guide.mTipStep, CrossHair.ins!.GetOnlyShow()));
        // Here the controller's key is held even in the mouse's row, and long enough to reach the
        // last step.
        game.Controller.HoldKey();
        game.Advance(15);
        Assert.Equal(TipStep.Finish, guide.mTipStep);
        AssertFits();
        // The same hit that ended nothing before now finishes the game, since the guide is
        // through.
        Hit();
        game.Wait(() => game.SceneName == "Home", 5);
        // The key goes on after this prefix, so only its beginning is compared.
        Assert.Contains(game.Stage.Store.Keys, static key => key.StartsWith("hideInfraredGuider-"));
        Assert.Empty(game.Errors);

        // Counts only misfits that name the guide; others on the stage don't fail this test.
        void AssertFits() => Assert.DoesNotContain(Misfits.In(game.Stage),
            static misfit => misfit.Contains(nameof(InfraredGuider)));

        void PressKey()
        {
            if (hasMouse) game.PlayUntil((float)game.Stage.Clock.RealSeconds + 0.1f, "0 key F");
            else game.Controller.PressKey();
            game.Advance(1);
        }

        void Press(string control)
        {
            game.Stage.Input.Move(game.PlaceOf(control));
            game.Advance(0.5f);
            game.Stage.Input.Press();
            game.Stage.Input.Release();
            game.Advance(0.5f);
        }

        // Tells the game mode of a hit directly, so no arrow has to fly or meet its target.
        void Hit()
        {
            ((TimeLimitGameMode)GameMgr.ins!.gameMode!).HitTarget(9);
            game.Advance(2);
        }
    }
}
