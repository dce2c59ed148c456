/*
 * Checks the two modes in which two players share one bow. In the rabbit hunt the turn passes
 * after an arrow or when its time is up; against the wolves the second player takes over when the
 * first has died. Both tests wait until the bow can shoot, since a new turn isn't ready at once.
 */
using Fletchwise.App.Playing;
using Fletchwise.Games.Hunt.Animals;
using Fletchwise.Games.Hunt.Modes;

namespace Fletchwise.Games.Tests.Hunt;

public sealed class TurnsTests
{
    [Fact]
    public void PlayersTakeTurnsAfterEachArrowAndEachTimeOut()
    {
        using var hunter = new Hunter(GameTypes.RabbitHuntLocalPK);
        var match = (ChallengeGameModeLocalPK)hunter.Hunt;
        hunter.Wait(() => hunter.Bow.IsCanShoot());
        Assert.Equal((0, 24), (match.GetCurrentPlayIndex(), hunter.Hunt.arrowCount));

        hunter.Game.Advance(31);
        // 31 seconds outlast the 30 of a turn. The turn passes, but no arrow is lost.
        Assert.Equal((1, 24), (match.GetCurrentPlayIndex(), hunter.Hunt.arrowCount));
        hunter.Wait(() => hunter.Bow.IsCanShoot());
        Assert.Equal(30, match.GetSingleShootReadyTime().Left, 0.1f);

        hunter.Animals[0].OnHitLogic(null, "Head");
        Assert.Equal([0, 3], match.getHunterGamePlayerScoreCounter().hitScores);

        var arrow = hunter.Miss();
        hunter.WaitFor(arrow);
        // The end of the flight doesn't pass the turn yet; that follows a little later.
        Assert.Equal(1, match.GetCurrentPlayIndex());
        hunter.Wait(() => match.GetCurrentPlayIndex() == 0);
        Assert.Equal(23, hunter.Hunt.arrowCount);
    }

    [Fact]
    public void WhoIsLeftAgainstTheWolvesPlaysOnAlone()
    {
        using var hunter = new Hunter(GameTypes.WolfHuntLocalPK);
        var hunt = (WolfHuntGameMode_LocalPK)hunter.Hunt;
        hunter.Wait(() => hunter.Bow.IsCanShoot());
        Bite(16);
        Assert.Equal((4, 0), (hunt.hp, hunt.turns.currentPlayerIndex));
        Bite(5);
        // 5 is more than the 4 left, so the first player dies and the second starts with a full
        // 20.
        Assert.Equal((20, 1, true), (hunt.hp, hunt.turns.currentPlayerIndex, hunt.playerDieList[0]));

        hunter.Wait(() => hunter.Bow.IsCanShoot());
        // Without wolves nobody is bitten, and 40 seconds show that a turn no longer runs out for
        // the one who is left.
        foreach (var wolf in hunter.Animals) wolf.GameObject.IsSwitchedOn = false;
        hunter.Game.Advance(40);
        Assert.Equal((1, 30), (hunt.turns.currentPlayerIndex, hunt.turns.singleShootReadyTime));

        Bite(20);
        Assert.True(hunter.Manager.gameOver);
        Assert.Equal([ChallengeGameMode.Loss], hunt.Settle());

        void Bite(int hurtValue)
        {
            var wolf = (Wolf)hunter.Animals[0];
            wolf.Transform.Position = TargetAnimal.hunterPosition;
            hunt.OnAttacked(wolf, hurtValue);
        }
    }
}
