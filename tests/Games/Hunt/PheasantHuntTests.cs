/*
 * Checks how pheasants enter the hunt, share out their heights, and fly, perch and fall. Birds are
 * mostly hit by calling OnHitLogic directly, which spares the tests any aiming, and Advance then
 * lets the game time pass that the outcome needs. Each case gets a fresh hunt, because xUnit
 * builds the class anew.
 */
using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Engine.Navigation;
using Fletchwise.Games.Hunt.Animals;
using Fletchwise.Games.Hunt.Modes;

namespace Fletchwise.Games.Tests.Hunt;

public sealed class PheasantHuntTests : IDisposable
{
    private readonly Hunter hunter = new(GameTypes.PheasantHunt);

    public void Dispose() => hunter.Dispose();

    [Fact]
    public void TheNextBirdComesASecondAfterADeathFromTheOtherTree()
    {
        hunter.Choose(3);
        // Four birds are still to be killed, but two at most are out at once.
        Assert.Equal((4, 24, 2), (hunter.Hunt.animalCount, hunter.Hunt.arrowCount, hunter.Animals.Length));
        var sides = hunter.Animals.Select(SideOf).ToList();

        hunter.Animals[0].OnHitLogic(null, "Head");
        hunter.Game.Advance(0.9f);
        // The dead bird has left the list at once, so the survivor is now first and the newcomer
        // will be second.
        Assert.Single(hunter.Animals);
        hunter.Game.Advance(0.2f);
        sides.Add(SideOf(hunter.Animals[1]));

        hunter.Animals[1].OnHitLogic(null, "Head");
        hunter.Game.Advance(1.1f);
        sides.Add(SideOf(hunter.Animals[1]));
        // Sides alternate in the order of arrival, whichever bird has died.
        Assert.Equal([-1, 1, -1, 1], sides);

        foreach (var bird in hunter.Animals) bird.OnHitLogic(null, "Head");
        hunter.Game.Advance(1.1f);
        Assert.Equal((0, 0), (hunter.Animals.Length, hunter.Hunt.animalCount));
    }

    [Fact]
    public void EachBirdHasAHeightOfItsOwn()
    {
        var heights = new FlyHeights();
        object first = new(), second = new();
        Assert.Equal([1.3f, 2.3f, 2.5f], [heights.Take(first), heights.Take(second), heights.Take(new object())]);
        heights.Release(first);
        // A height belongs to the object that took it, and a released one goes to the next that
        // asks, before any higher one.
        Assert.Equal(1.3f, heights.Take(new object()));
    }

    [Fact]
    public void BirdsFlyPerchStandAndBurstUp()
    {
        hunter.Choose(1);
        var bird = (Yeji)hunter.Animals[0];
        var seen = new HashSet<string>();
        // Runs for up to 240 seconds of game time at 60 frames a second, and stops once both
        // states were seen. If one never comes, the count at the end fails.
        for (var frame = 0; frame < 60 * 240 && !(seen.Contains("standing") && seen.Contains("perching")); frame++)
        {
            hunter.Game.Advance(1 / 60f);
            Assert.InRange(bird.currentHeight, 0, 2.3f);
            // Add is true just the first time, so the bird is startled once. The hit on the tail
            // drives it up without killing it, and it can go on to perch.
            if (bird.state.standing && seen.Add("standing"))
            {
                Assert.Equal(StoneRecorder.IsOnStone(bird) ? 0.35f : 0, bird.currentHeight, 0.01f);
                bird.OnHitLogic(null, "Tail");
                Assert.False(bird.state.standing);
            }

            if (bird.state.flyStaying) seen.Add("perching");
        }

        Assert.Equal(2, seen.Count);
    }

    [Fact]
    public void ABirdThatIsHitInTheAirFallsToTheGround()
    {
        hunter.Choose(1);
        var bird = (Yeji)hunter.Animals[1];
        hunter.Game.Advance(1);
        Assert.True(bird.Transform.Position.Y > 1);
        bird.OnHitLogic(null, "Head");
        hunter.Game.Advance(2);
        Assert.Equal(0, bird.Transform.Position.Y, 0.01f);
    }

    [Fact]
    public void AHitBirdFallsBesideAnotherWhoFliesUp()
    {
        hunter.Choose(1);
        hunter.Game.Advance(1);
        var (bird, below) = ((Yeji)hunter.Animals[1], (Yeji)hunter.Animals[0]);
        below.state.standing = true;
        below.Transform.Position = bird.Transform.Position - new Vector3(0, 0.5f, 0);
        bird.OnHitLogic(null, "Head");
        Assert.Equal((false, true), (below.state.standing, below.state.up));

        below.Transform.Position = bird.Transform.Position;
        // With bird and agent both off, the lower one stays put, and the falling bird alone has to
        // make room.
        below.Enabled = below.Need<Agent>().Enabled = false;
        hunter.Game.Advance(2);
        // Height is dropped, as only the distance over the ground tells whether they lie side by
        // side.
        var aside = (bird.Transform.Position - below.Transform.Position) with { Y = 0 };
        Assert.InRange(aside.Length(), 0.8f, 1.2f);
    }

    /// <summary>
    /// -1 is left and 1 right of the hunt's base along X; a bird exactly on its line would give 0.
    /// </summary>
    private static int SideOf(TargetAnimal bird)
        => Math.Sign(bird.Transform.Position.X - bird.animalsBaseT.Position.X);
}
