namespace Fletchwise.Bench;

/// <summary>
/// A minute in which two archers shoot side by side without a pause, in the real window. Goals on a software renderer with 8
/// cores: 30 frames a second, and nothing allocated in a steady frame.
/// </summary>
public static class PairMinute
{
    private const int Seconds = 60, SecondsBetweenShots = 4;

    public static void Run() => Console.WriteLine(RealGame.Play(Seconds, Shots(), "--scene", "GameDouble"));

    private static IEnumerable<string> Shots()
    {
        yield return "3 move 400 360";
        yield return "4 press";
        yield return "4.1 release";
        yield return "6 move 320 330";
        for (var second = 8; second < Seconds; second += SecondsBetweenShots)
        {
            yield return $"{second} key E";
            yield return $"{second} press";
            yield return $"{second}.1 release";
        }
    }
}
