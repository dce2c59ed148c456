using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Time;

/// <summary>All times of a stage. Stepped from outside, so a test and a player live by the same clock.</summary>
public sealed class Clock(Func<long>? unixMilliseconds = null)
{
    public const float StepSeconds = 0.02f;
    private const float LongestFrameSeconds = 0.3f;

    // Some morning at the range: where nobody hands in a wall clock, every run starts at the same moment.
    private const long FirstMorning = 1_750_000_000_000;

    private readonly List<(Living Holder, float Speed)> hands = [];
    private bool isFirstFrame = true;
    private double steppedSeconds;

    /// <summary>Game time of this frame; inside a physics step, the length of the step.</summary>
    public float FrameSeconds { get; private set; }

    /// <summary>Real time of this frame, whatever the scale; long ones are cut.</summary>
    public float UnscaledFrameSeconds { get; private set; }

    public double GameSeconds { get; private set; }

    /// <summary>Since the start, whatever the scale; never cut.</summary>
    public double RealSeconds { get; private set; }

    public long UnixMilliseconds => unixMilliseconds?.Invoke() ?? FirstMorning + (long)(RealSeconds * 1000);

    public long FrameCount { get; private set; }

    /// <summary>How fast game time passes while nobody holds it. More than 1 is for trials.</summary>
    public float Pace { get; set; } = 1;

    /// <summary>The speed of game time, as the slowest hand holds it. 0: the game stands still, menus go on.</summary>
    public float Scale
    {
        get
        {
            var slowest = 1f;
            foreach (var (holder, speed) in hands)
                if (!holder.IsDestroyed)
                    slowest = MathF.Min(slowest, speed);
            return slowest * Pace;
        }
    }

    /// <summary>Slows game time down until its holder lets go or is destroyed; each has one hand.</summary>
    /// <param name="speed">0: it stands still</param>
    public void Hold(Living holder, float speed = 0)
    {
        Release(holder);
        hands.Add((holder, speed));
    }

    /// <summary>Others may hold on.</summary>
    public void Release(Living holder) => hands.RemoveAll(hand => hand.Holder == holder);

    internal void BeginFrame(float seconds)
    {
        FrameCount++;
        hands.RemoveAll(static hand => hand.Holder.IsDestroyed);
        if (isFirstFrame)
        {
            isFirstFrame = false;
            return;
        }

        RealSeconds += seconds;
        UnscaledFrameSeconds = Math.Min(seconds, LongestFrameSeconds);
        FrameSeconds = UnscaledFrameSeconds * Scale;
        GameSeconds += FrameSeconds;
    }

    /// <summary>Whether another physics step is due.</summary>
    internal bool TakeStep()
    {
        // A hair of tolerance: fifty sums of 0.02 must not miss the full second.
        if (Scale == 0 || steppedSeconds + StepSeconds > GameSeconds + 1e-6) return false;
        steppedSeconds += StepSeconds;
        return true;
    }

    internal void RunStep(Action step)
    {
        var frame = FrameSeconds;
        FrameSeconds = StepSeconds;
        step();
        FrameSeconds = frame;
    }
}
