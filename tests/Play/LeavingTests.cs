/*
 * Looks for leaks from one scene to the next. Visit loads a scene, lets it run for a second, takes
 * weak references to its components and goes back to Home. The test visits twice and then asks
 * which components of the first visit can still be reached.
 */
using System.Runtime.CompilerServices;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Play.Tests;

public sealed class LeavingTests
{
    [Theory]
    [InlineData("Game", 0)]
    [InlineData("GameChallenge", 3)]
    [InlineData("WildAttack", 14)]
    [InlineData("DuckHunter", 13)]
    [InlineData("FruitMaster", 15)]
    [InlineData("Hyperspace01", 16)]
    [InlineData("ShotSimulatorScene", 17)]
    public void NothingRemainsOfAGameOnceTheNextOneHasBegunAndEnded(string scene, int type)
    {
        using var game = new GameStage();
        var things = Visit(game, scene, type);
        Visit(game, scene, type);
        GC.Collect();
        // A live target alone is no failure: a component that still exists passes. Only one that
        // no longer exists and yet wasn't collected is reported, by type name.
        Assert.Equal([], things.Select(static thing => thing.Target).OfType<Component>()
            .Where(static thing => !thing.Exists()).Select(static thing => thing.GetType().Name).Distinct());
    }

    // What it names must not outlive it here.
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference[] Visit(GameStage game, string scene, int type)
    {
        game.Load(scene, type).Advance(1);
        WeakReference[] things = [.. game.Stage.FindAll<Component>().Select(static thing => new WeakReference(thing))];
        game.Load("Home").Advance(1);
        return things;
    }
}
