/*
 * Uses the developers' card of the archery game as a person would, by typing into its fields and
 * pressing its buttons. The values typed must reach the bow, the store and the next arrow, and the
 * arrows may be cleared only after they have finished.
 */
using Fletchwise.Engine.Controls;
using Fletchwise.Game;
using Fletchwise.Games.Archer.Shooting;

namespace Fletchwise.Games.Tests.Tuning;

public sealed class BowCardTests
{
    [Fact]
    public void DevelopersSayWhatTheHandDidAndClearTheTarget()
    {
        using var game = new GameStage(new GameStart { IsStandalone = true, IsForDevelopers = true }).Load("Game");
        game.Advance(3);
        Press("btnBow");
        game.Advance(0.2f);
        Write("offsetAngleInput", "7.5");
        // Too large a number is cut down: 600 is stored as 499.
        Write("StatesBackDebug", "600");
        Write("ArmBowInputField", "9"); // there are no older steps than 5
        Assert.Equal(5, ArmBow.ins!.shootBackTime);
        Assert.Equal(499, game.Stage.Store.Whole("StatesBack-Count"));

        game.Controller.Shoot();
        game.Advance(0.1f);
        Assert.Equal(7.5f, Assert.Single(Arrow.arrowSet).offsetAngle);
        Press("deleteAllArrows"); // still on its way
        Assert.Single(Arrow.arrowSet);
        // An arrow may be deleted once it is done with its shot, so the second press empties the
        // set.
        game.Wait(() => Arrow.arrowSet[0].hasDoneNextShoot, 20);
        Press("deleteAllArrows");
        game.Advance(0.1f);
        Assert.Empty(Arrow.arrowSet);

        Press("TestAnimation");
        game.Advance(10);
        Assert.Equal(4, game.Logged.Count(static line => line.StartsWith("正在播放的动画：", StringComparison.Ordinal)));
        Assert.Empty(game.Errors);

        void Press(string name) => game.Stage.Find(name)!.Need<Button>().Invoke();

        void Write(string name, string text)
        {
            var field = game.Stage.Find(name)!.GetBelow<InputField>()
                ?? throw new InvalidOperationException($"'{name}' is no field.");
            field.Focus();
            game.Stage.Input.Type(text);
            game.Advance(0.1f);
            // Selecting nothing takes the focus from the field, which ends the input.
            game.Stage.Pointers.Select(null);
            game.Advance(0.1f);
        }
    }
}
