using System.Globalization;

namespace Fletchwise.Bench;

/// <summary>
/// A minute on the archery range in the real window, an arrow every few seconds. Goals on a software renderer with 8 cores:
/// 30 frames a second, and nothing allocated in a steady frame.
/// </summary>
public static class RangeMinute
{
    private const int Seconds = 60;
    private const int SecondsBetweenShots = 6;

    public static void Run() => Console.WriteLine(RealGame.Play(Seconds, Shots(), "--scene", "Game", "--type", "0"));

    private static IEnumerable<string> Shots()
    {
        for (var second = 3; second < Seconds; second += SecondsBetweenShots)
        {
            yield return string.Create(CultureInfo.InvariantCulture, $"{second} aim {second % 5 * 0.05} 0.32");
            yield return $"{second + 2} shoot";
        }
    }
}
