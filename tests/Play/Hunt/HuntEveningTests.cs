/*
 * Plays six hunts, three alone and three as local matches, from the home screen to the result and
 * back, each with and without a bow. Play leads through the menus and then shoots at one animal
 * after another until the game is over. Choose turns the home screen's cards by key, and
 * ShootAtAny picks the target.
 */
using Fletchwise.App.Playing;
using Fletchwise.Engine.Input;
using Fletchwise.Games.Hunt.Animals;
using Fletchwise.Games.Hunt.Modes;
using Fletchwise.Games.Hunt.Screens;
using Fletchwise.Menus.Home;

namespace Fletchwise.Play.Tests.Hunt;

public sealed class HuntEveningTests
{
    private const int MostArrows = 60;

    /// <summary>
    /// The first number says how many cards to turn: -2 is two presses to the left, 1 is one to the
    /// right.
    /// </summary>
    [Theory]
    [InlineData(-2, GameTypes.RabbitHunt)]
    [InlineData(-1, GameTypes.PheasantHunt)]
    [InlineData(1, GameTypes.WolfHunt)]
    [InlineData(-2, GameTypes.RabbitHuntLocalPK)]
    [InlineData(-1, GameTypes.PheasantHuntLocalPK)]
    [InlineData(1, GameTypes.WolfHuntLocalPK)]
    public void AHuntLeadsFromTheHomeScreenToItsResultAndBack(int cards, int gameType)
    {
        Play(cards, gameType, hasBow: true);
        Play(cards, gameType, hasBow: false);
    }

    private static void Play(int cards, int gameType, bool hasBow)
    {
        using var player = new BowPlayer(gameType: 0, hasBow, scene: "Home");
        Choose(player, cards);
        // Relies on the numbering of the game types: local matches start at RabbitHuntLocalPK, and
        // hunts for one player lie below it.
        var isMatch = gameType >= GameTypes.RabbitHuntLocalPK;
        player.Click(isMatch ? "PLAY_LOCALLY" : "SINGLE_PLYAER");
        if (isMatch) player.Click("common_start");
        player.Wait(() => GameMgr.ins is not null);
        player.Game.Advance(1);
        Assert.Equal(gameType, GameMgr.gameType);
        if (!isMatch) player.Click("Level1");

        var hunt = Assert.IsAssignableFrom<ChallengeGameMode>(player.Manager.gameMode);
        // The limit keeps a hunt that can't be finished from shooting for ever.
        for (var arrows = 0; !player.Manager.gameOver && arrows < MostArrows; arrows++) ShootAtAny(player, hunt);
        player.Wait(() => player.Game.Stage.Find<HunterGameSettleView>() is not null, mostSeconds: 20);
        player.Game.Advance(1);
        player.Click("Btn3");
        player.Click("common_back");
        player.Wait(() => HomeView.ins is not null);
        Assert.Empty(player.Game.Errors);
    }

    private static void Choose(BowPlayer player, int cards)
    {
        var input = player.Game.Stage.Input;
        input.Move(default);
        for (var i = 0; i < Math.Abs(cards); i++) Press(cards < 0 ? Key.Left : Key.Right);
        Press(Key.Return);
        player.Wait(() => ModeSelectView.ins is not null);
        player.Game.Advance(1);

        void Press(Key key)
        {
            input.Press(key);
            input.Release(key);
            // Each key gets its time to take effect, so that two quick presses don't count as one.
            player.Game.Advance(1.1f);
        }
    }

    private static void ShootAtAny(BowPlayer player, ChallengeGameMode hunt)
    {
        // Waits for the end too, since no further animal may come once the game is over.
        player.Wait(() => player.Manager.gameOver || hunt.animalSet.Count > 0);
        if (player.Manager.gameOver) return;
        // An animal is there for certain now, so MinBy finds one. The nearest is the one with the
        // shortest way to the hunter.
        var nearest = hunt.animalSet.MinBy(static animal => animal.GetPointerHunterToMe().Length());
        // The place is passed as a function and not as a value, so it can be read afresh while the
        // animal runs.
        player.ShootAt(() => nearest!.targetAnimalParts.First(static part => part.Name.EndsWith("Body")).Transform.Position);
    }
}
