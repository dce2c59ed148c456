using System.Diagnostics;

namespace Fletchwise.Desktop.Rendering;

/// <summary>
/// Chooses how large the world is drawn: with fewer pixels when the processor draws and can't keep up, and in full again when
/// it has time to spare.
/// </summary>
/// <param name="wanted">a share that somebody asked for; null: as the frames go</param>
internal sealed class WorldSize(float? wanted, bool isSoftware)
{
    private const float Small = 0.75f;
    private const int FramesToJudge = 60;
    private const double SlowMilliseconds = 33, QuickMilliseconds = 18;

    private long last;
    private int slow, quick, frames;

    public float Share { get; private set; } = wanted ?? 1;

    /// <summary>To be called once a picture: what is drawn is finished only while the next one begins.</summary>
    public void Judge()
    {
        if (wanted is not null || !isSoftware) return;
        var milliseconds = Stopwatch.GetElapsedTime(last).TotalMilliseconds;
        last = Stopwatch.GetTimestamp();
        if (milliseconds > SlowMilliseconds) slow++;
        if (milliseconds < QuickMilliseconds) quick++;
        if (++frames < FramesToJudge) return;

        // A few slow frames are a scene that loads, or another program.
        if (slow > FramesToJudge * 3 / 4) Share = Small;
        else if (quick > FramesToJudge * 3 / 4) Share = 1;
        (slow, quick, frames) = (0, 0, 0);
    }
}
