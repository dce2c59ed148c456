using System.Globalization;

namespace Fletchwise.Bench;

/// <summary>
/// A minute of the wolf hunt in the real window: mist, several wolves, an arrow every few seconds. Goals on a software renderer
/// with 8 cores: 30 frames a second, and nothing allocated in a steady frame.
/// </summary>
public static class HuntMinute
{
    private const int Seconds = 60;
    private const int SecondsBetweenShots = 6;

    public static void Run() => Console.WriteLine(RealGame.Play(Seconds, Script(), "--scene", "GameChallenge", "--type", "5"));

    private static IEnumerable<string> Script()
    {
        // The last level, where most wolves come.
        yield return "1.5 move 1110 460";
        yield return "2 press";
        yield return "2.1 release";
        for (var second = 8; second < Seconds; second += SecondsBetweenShots)
        {
            yield return string.Create(CultureInfo.InvariantCulture, $"{second} aim {second % 5 - 2} 2.5");
            yield return $"{second + 2} shoot";
        }
    }
}
