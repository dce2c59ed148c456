/*
 * Fills one stage with ten thousand objects of one component each, then times whole frames and a
 * search by type over the same stage.
 */
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Bench;

/// <summary>What a frame costs in which ten thousand components have something small to do.</summary>
public static class Components
{
    public static void Run()
    {
        using var stage = new Stage();
        var counters = new List<Counter>();
        for (var i = 0; i < 10_000; i++) counters.Add(new GameObject().Add<Counter>());

        Measure.Loop("10,000 components with a frame hook", frames =>
        {
            for (var i = 0; i < frames; i++) stage.Step(0.01f);
            return counters[^1].Frames;
        }, steps: 200);

        // No Stranger is ever added, so each search ends without a result and cannot stop early at
        // a match. The variable counts these misses.
        Measure.Loop("the first component of a kind among them", searches =>
        {
            var found = 0;
            for (var i = 0; i < searches; i++)
                if (stage.Find<Stranger>() is null) found++;
            return found;
        }, steps: 200);
    }

    private sealed class Counter : Component
    {
        public int Frames { get; private set; }

        protected override void OnFrame() => Frames++;
    }

    /// <summary>
    /// Exists only to be searched for; adding one to the stage would change what is measured.
    /// </summary>
    private sealed class Stranger : Component;
}
