namespace Fletchwise.Engine.Rendering;

/// <summary>
/// Chooses how finely the world is drawn: with fewer samples for each pixel, then with fewer pixels, while drawing takes too
/// long, and more finely again after a while with time to spare.
/// </summary>
public sealed class WorldDetail
{
    private const int FewestPictures = 8;
    private const int UsualPatience = 10, LongestPatience = 320; // seconds with time to spare, before more is tried
    private const double TrialSeconds = 30, RestSeconds = 3;

    // Smooth edges are given up for sixty pictures a second, a sharp world only for thirty.
    private static readonly Step[] steps =
    [
        new(8, 1, Slow: 18, Quick: 0),
        new(4, 1, Slow: 18, Quick: 12),
        new(2, 1, Slow: 18, Quick: 12),
        new(1, 1, Slow: 30, Quick: 10),
        new(1, 0.75f, Slow: double.PositiveInfinity, Quick: 16),
    ];

    private readonly int finest;
    private int step, pictures, slow, quick;
    private double since, rested, raised = double.NegativeInfinity;
    private int spareSeconds, patience = UsualPatience;

    /// <param name="mostSamples">how many the chip can take for each pixel; less than two: it smooths no edges</param>
    public WorldDetail(int mostSamples)
        => step = finest = Array.FindIndex(steps, one => one.Samples <= Math.Max(mostSamples, 1));

    /// <summary>For each pixel, at most. 1: edges aren't smoothed.</summary>
    public int Samples => steps[step].Samples;

    /// <summary>The share of its width and height that the world is drawn at.</summary>
    public float Size => steps[step].Size;

    /// <summary>
    /// Whether it matters how long the next picture takes. Measuring costs time, too: while the finest will do, it is done now and
    /// then.
    /// </summary>
    public bool IsWatching(double seconds) => seconds >= rested;

    /// <param name="seconds">when the picture was drawn</param>
    /// <param name="milliseconds">how long it was worked at, without waiting for the screen or the next frame</param>
    public void Judge(double seconds, double milliseconds)
    {
        if (pictures++ == 0) since = seconds;
        if (milliseconds > steps[step].Slow) slow++;
        if (milliseconds < steps[step].Quick) quick++;
        if (pictures < FewestPictures || seconds - since < 1) return;

        // A few slow pictures are a scene that loads, or another program.
        var most = pictures * 3 / 4;
        spareSeconds = quick > most ? spareSeconds + 1 : 0;
        if (slow > most)
        {
            step++;
            // What was tried in vain is tried again later each time.
            patience = seconds - raised < TrialSeconds ? Math.Min(patience * 2, LongestPatience) : UsualPatience;
        }
        else if (spareSeconds >= patience && step > finest)
        {
            step--;
            (raised, spareSeconds) = (seconds, 0);
        }

        if (step == finest) rested = seconds + RestSeconds;
        (pictures, slow, quick) = (0, 0, 0);
    }

    /// <param name="Slow">above so many milliseconds for a picture, the next step is better</param>
    /// <param name="Quick">below so many, there is time for the one before</param>
    private readonly record struct Step(int Samples, float Size, double Slow, double Quick);
}
