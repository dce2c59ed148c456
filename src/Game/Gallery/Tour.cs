using System.Diagnostics;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Game.Gallery;

/// <summary>Goes from place to place, and tells of each how smoothly it began and how much memory the game has by then.</summary>
internal sealed class Tour : Component
{
    private const int Visits = 18, FramesEach = 150;

    private static readonly string[] places = ["Range", "Meadow", "Fair", "Night"];

    private long last = Stopwatch.GetTimestamp();
    private int frames, visit = -1;
    private double first, slowest;

    protected override void OnCreated() => GameObject.Persist();

    protected override void OnFrame()
    {
        // The time of the frame before this one.
        var milliseconds = Stopwatch.GetElapsedTime(last).TotalMilliseconds;
        last = Stopwatch.GetTimestamp();
        if (frames++ == 1) first = milliseconds;
        else if (frames > 1) slowest = Math.Max(slowest, milliseconds);
        if (frames < FramesEach && visit >= 0) return;

        if (visit >= 0)
            Log.Info($"{visit + 1,2} {Stage.Scenes.Active.Name,-7} first picture {first,4:0} ms, slowest later {slowest,4:0} ms, "
                + $"{Environment.WorkingSet >> 20} MB, of it {GC.GetTotalMemory(forceFullCollection: true) >> 20} MB in objects");
        if (++visit == Visits)
        {
            Stage.WantsToQuit = true;
            return;
        }

        Enabled = false;
        Stage.Scenes.Loaded += Begin;
        Stage.Scenes.Load(places[visit % places.Length]);
    }

    private void Begin(string scene, SceneMode mode)
    {
        Stage.Scenes.Loaded -= Begin;
        (frames, slowest, last) = (0, 0, Stopwatch.GetTimestamp());
        Enabled = true;
    }
}
