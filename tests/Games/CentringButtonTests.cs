/*
 * Checks that the reset button of three scenes tells a short press from a long one. A simulated
 * mouse holds it for 1.5 and then 0.1 seconds, and each time the test reads whether the centring
 * view exists and whether the pointer is awake.
 */
using Fletchwise.Device.Centring;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Scenes;
using Fletchwise.Staging;

namespace Fletchwise.Games.Tests;

public sealed class CentringButtonTests
{
    [Theory]
    [InlineData("Game", 0, "Button4")]
    [InlineData("WildAttack", 14, "_btnResetAim")]
    [InlineData("DuckHunter", 13, "btnAim")]
    public void AClickCentresAndALongPressWakesThePointer(string scene, int gameType, string button)
    {
        using var game = new GameStage();
        game.Advance(4);
        game.Load(scene, gameType);
        game.Advance(2);

        Press(1.5f);
        Assert.Equal((false, true), (AutoResetView.ins.Exists(), SB_EventSystem.ins?.simulateMouseIsAwaked));
        // Puts the pointer the long press woke back to sleep, so that the second check can show
        // that a short press leaves it asleep.
        SB_EventSystem.ins?.AwakenSimulateMouse();
        Press(0.1f);
        Assert.Equal((true, false), (AutoResetView.ins.Exists(), SB_EventSystem.ins?.simulateMouseIsAwaked));

        void Press(float seconds)
        {
            var input = game.Stage.Input;
            input.Move(game.PlaceOf(button));
            game.Advance(0.1f);
            input.Press();
            game.Advance(seconds);
            input.Release();
            game.Advance(0.1f);
        }
    }
}
