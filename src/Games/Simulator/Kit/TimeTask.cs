namespace Fletchwise.Games.Simulator.Kit;

/// <summary>Something that falls due after some game time, once or again and again.</summary>
/// <param name="callBack">null: it only measures time</param>
/// <param name="delay">seconds to the first time, and from each to the next</param>
/// <param name="count">how often it still falls due; 0: until it is removed</param>
public sealed class TimeTask(Action? callBack, double delay, int count)
{
    public Action? callBack = callBack;

    // Hours of small frames would add up to whole percents in single precision.
    public double remainingTime = delay;
    public double delay = delay;
    public float count = count;
    public bool pause;
}
