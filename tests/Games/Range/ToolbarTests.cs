/*
 * Plays rounds of the archery game in a test stage and checks the tools at its edge: speed card,
 * scope, crosshair switch, tool names and the way out through the summary. Each test builds its
 * own Archer, works the buttons by name, by key or through the toolbar, and lets game time pass
 * where the scene has to follow. What is equipped lives in PropMgr.ins, so the scope tests hand
 * Equip to the Archer as its before callback.
 */
using Fletchwise.App.Catalogues;
using Fletchwise.App.Playing;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Models;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Maths;
using Fletchwise.Games.Archer.Aiming;
using Fletchwise.Games.Archer.Eyes;
using Fletchwise.Games.Archer.Toolbar;
using Fletchwise.Games.Displays;

namespace Fletchwise.Games.Tests.Range;

public sealed class ToolbarTests
{
    /// <summary>
    /// The factor of 5 belongs to the card: closing it at the end has to bring shootScaleValue back
    /// to 1.
    /// </summary>
    [Fact]
    public void NewcomersShootWithASpeedCardAndWithoutAScope()
    {
        using var archer = new Archer();
        archer.Game.Load("Game", GameTypes.TimeLimit).Advance(0.1f); // and turn back where the distance is chosen
        archer.Game.Load("Game").Advance(0.1f);
        var toolbar = archer.Game.Find<GameAssistUI>();
        Assert.Equal((5, true, false), (archer.Bow.shootScaleValue, toolbar.scaleShootOn, toolbar.scaleAimOn));

        archer.Draw().AimAtTarget().Shoot();
        archer.Game.Advance(0.1f);
        Assert.Equal("1080.0", archer.Stage.Find("Billboard/Board/Texts/Canvas/SpeedText")?.Need<TextGraphic>().Content);

        toolbar.closeScaleShoot();
        Assert.Equal(1, archer.Bow.shootScaleValue);
    }

    /// <summary>
    /// In game type 1 the sensitivity shrinks with the field of view: 0.364 / 20 and 0.0545 / 3
    /// both give about 0.018 per degree. The third row has the same scope and view as the second
    /// but expects 0.12, so the game type has a say in it too.
    /// </summary>
    [Theory]
    [InlineData(12, 1, 20, 98, 0.364f)]
    [InlineData(15, 1, 3, 14.5f, 0.0545f)]
    [InlineData(15, 0, 3, 14.5f, 0.12f)]
    public void TheScopeBringsTheTargetNear(int prop, int gameType, float fieldOfView, float scale, float sensitivity)
    {
        using var archer = new Archer(gameType, before: () => Equip(prop));
        archer.Game.Advance(0.5f);
        if (gameType == 1) archer.Click("Item30");
        var toolbar = archer.Game.Find<GameAssistUI>();
        var eye = archer.Game.Find<BowCamera>();
        var tube = eye.GameObject.NeedChild("Scope").Transform;
        var crossHair = archer.Game.Find<CrossHair>().image.Rect;

        archer.Click("Button2");
        archer.Game.Advance(0.1f);
        Assert.Equal((fieldOfView, 500, scale), (eye.Lens.FieldOfViewDegrees, crossHair.Width, tube.LocalScale.X));
        Assert.Equal(sensitivity, toolbar.currentSensitivity, 0.001f);

        // The same button switches back. A tube scaled to 0 can't be seen, and view and crosshair
        // return to their values without a scope, 30 and 260.
        archer.Click("Button2");
        archer.Game.Advance(0.1f);
        Assert.Equal((30, 260, 0), (eye.Lens.FieldOfViewDegrees, crossHair.Width, tube.LocalScale.X));
    }

    [Fact]
    public void AScopeThatIsNotInTheBagStaysOff()
    {
        // Null takes off what is equipped and puts nothing on, so the click has no scope to switch
        // to.
        using var archer = new Archer(before: () => Equip(null));
        archer.Game.Advance(0.5f);
        archer.Click("Button2");
        archer.Game.Advance(1);
        Assert.False(archer.Game.Find<GameAssistUI>().scaleAimOn);
        var tip = archer.Stage.Find("Canvas/GameAssistUI/Sheet/Area/text1/Toast/Text");
        Assert.Equal("Equip a scope first", tip?.Need<TextGraphic>().Content);
    }

    [Fact]
    public void EachPlayerOfAMatchHasAScopeOfTheirOwn()
    {
        using var archer = new Archer(gameType: 2, before: () => Equip(12));
        var toolbar = archer.Game.Find<GameAssistUI>();
        archer.Draw().Click("Button2");
        Assert.True(toolbar.scaleAimOn);

        // After the first hit it is the other player's turn, whose scope was never switched on.
        // After the second it is the first player's again, and his must still be on without
        // another click.
        foreach (var isOn in (bool[])[false, true])
        {
            archer.Mode.HitTarget(5);
            archer.Mode.DoNextShoot();
            archer.Game.Advance(1f / 60);
            Assert.Equal(isOn, toolbar.scaleAimOn);
        }
    }

    [Fact]
    public void TheKeyOfAnInfraredBowSwitchesTheCrosshairToo()
    {
        using var archer = new Archer(hasController: true);
        archer.Draw().Game.Find<AimHandler>().Devices.SetAimDeviceType(AimDeviceType.TAVROPRO);
        var seen = new List<bool>();
        // The crosshair starts visible, so the first press hides it and the second brings it back.
        for (var press = 0; press < 2; press++)
        {
            archer.Game.Controller.PressKey();
            archer.Game.Advance(0.1f);
            seen.Add(archer.Game.Find<CrossHair>().visiable);
        }

        Assert.Equal([false, true], seen);

        // As he leaves it, he finds it in the next game.
        foreach (var isSeen in (bool[])[false, true])
        {
            // The press comes before the load, so the new scene can only know the state if it was
            // kept. The button's toggle is read along with the crosshair, as both have to agree.
            archer.Game.Controller.PressKey();
            archer.Game.Advance(0.1f);
            archer.Game.Load("Game").Advance(0.1f);
            var isLit = archer.Stage.Find("Button5")?.Need<Toggle>().IsOn;
            Assert.Equal((isSeen, isSeen), (archer.Draw().Game.Find<CrossHair>().visiable, isLit));
        }
    }

    [Fact]
    public void TheWayBackLeadsPastTheSummary()
    {
        using var archer = new Archer();
        // The count is set directly, which spares ten shots; the calories shown are those for
        // these ten.
        archer.Manager.userGameAnalyse?.changeShootingCount(10);
        archer.Game.Advance(0.5f);
        archer.Click("Button0");
        archer.Game.Advance(0.5f);

        var summary = archer.Game.Find<GameResultView>();
        Assert.Equal(("10", "4.44"), (Figure("shootCount"), Figure("calories")));
        Assert.True(archer.Manager.gameOver);

        summary.OnClick_Back();
        archer.Wait(() => archer.Game.SceneName == "Home");
        Assert.Empty(archer.Game.Errors);

        string Figure(string name)
            => summary.GameObject.GetAllBelow<TextGraphic>().Single(text => text.GameObject.Name == name).Content;
    }

    [Fact]
    public void ToolsSayWhatTheyAreInTheFirstThreeRoundsAndWhenPointedAt()
    {
        using var archer = new Archer();
        var rounds = new List<bool>();
        // The Archer itself has begun round 1, so the loop starts at 2: rounds 2 and 3 still show
        // the names, round 4 no longer does.
        for (var round = 2; round <= 4; round++)
        {
            archer.Game.Load("Game").Advance(1);
            rounds.Add(IsNamed());
        }

        Assert.Equal([true, true, false], rounds);
        var scope = archer.Stage.Find("Button2")!.Need<RectTransform>();
        archer.Stage.Input.Move(scope.ToWorld(default).XY());
        archer.Game.Advance(0.5f);
        Assert.True(IsNamed());

        // Only full opacity counts, so a name that is still fading in or out is taken as not
        // shown.
        bool IsNamed() => archer.Stage.Find("Button2/ToolWord")!.Need<CanvasGroup>().Alpha == 1;
    }

    private static void Equip(int? prop)
    {
        // Using an item that is already equipped takes it off, so the bow is bare before the
        // wanted item is used. Single makes the test fail at once if the bag holds that id not at
        // all or twice.
        foreach (var used in PropMgr.ins.ListForEquipped()) PropMgr.ins.useProp(used);
        if (prop is not null) PropMgr.ins.useProp(PropMgr.ins.ListForBag().Single(each => each.id == prop));
    }
}
