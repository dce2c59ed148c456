namespace Fletchwise.Desktop.Running;

/// <summary>How smoothly a place began.</summary>
internal sealed class Visit(string scene)
{
    public string Scene { get; } = scene;

    /// <summary>The longest after that in which the place was first seen.</summary>
    public double SlowestFrameMilliseconds { get; private set; }

    /// <summary>The most that the game's thread has worked for one of them: the same on a busy machine.</summary>
    public double MostWorkMilliseconds { get; private set; }

    /// <summary>How many frames after the first that was.</summary>
    public int MostWorkAtFrame { get; private set; }

    /// <summary>The same with all threads that helped: without a graphics chip they draw.</summary>
    public double MostWorkOfAllMilliseconds { get; private set; }

    /// <summary>All that the program held when the visit ended, and what of it were objects.</summary>
    public long Megabytes { get; private set; }

    public long MegabytesInObjects { get; private set; }

    private int frames;

    public void Add(double milliseconds, Effort effort)
    {
        // Builds the place, and then draws it for the first time.
        if (frames++ < 2) return;
        SlowestFrameMilliseconds = Math.Max(SlowestFrameMilliseconds, Math.Round(milliseconds, 1));
        MostWorkOfAllMilliseconds = Math.Max(MostWorkOfAllMilliseconds, Math.Round(effort.All.TotalMilliseconds, 1));
        if (effort.Own.TotalMilliseconds is var work && work <= MostWorkMilliseconds) return;
        (MostWorkMilliseconds, MostWorkAtFrame) = (Math.Round(work, 1), frames - 2);
    }

    public void End()
    {
        MegabytesInObjects = GC.GetTotalMemory(forceFullCollection: true) >> 20;
        Megabytes = Environment.WorkingSet >> 20;
    }
}
