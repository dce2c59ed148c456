using System.Diagnostics;

namespace Fletchwise.Staging.Online;

/// <summary>The world outside a game goes at its own pace: servers answer when they can.</summary>
public static class Outside
{
    public static readonly TimeSpan LongestAnswer = TimeSpan.FromMinutes(5);

    /// <param name="play">one frame after so many seconds</param>
    /// <param name="lastWords">what was heard before: for whoever waits in vain</param>
    /// <exception cref="TimeoutException">with the last words</exception>
    public static void Await(Func<bool> until, Action<float> play, Func<string> lastWords)
    {
        var (watch, last) = (Stopwatch.StartNew(), TimeSpan.Zero);
        while (!until())
        {
            var now = watch.Elapsed;
            if (now > LongestAnswer) throw new TimeoutException($"Nobody outside answered: {lastWords()}");
            play((float)(now - last).TotalSeconds);
            last = now;
            Thread.Sleep(1); // whoever is to answer may need this core
        }
    }

    /// <summary>Asks again and again.</summary>
    public static async Task Await(Func<Task<bool>> until)
    {
        for (var watch = Stopwatch.StartNew(); !await until(); await Task.Delay(20))
            if (watch.Elapsed > LongestAnswer) throw new TimeoutException("The answer never changed");
    }
}
