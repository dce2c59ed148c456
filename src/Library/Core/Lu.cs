using System.Runtime.CompilerServices;

namespace Lu;

/// <summary>What the whole library leans on: search and extremes, time stamps and the diagnostic line.</summary>
public static partial class Lu
{
    public const float PIf = MathF.PI;
    public const double Root2 = 1.4142135623730951;

    /// <summary>Every table of the library fills itself on first use, so there is nothing left to prepare.</summary>
    public static void Init() { }

    /// <summary>The span since 1970; the zero date-time means now.</summary>
    public static TimeSpan ToTimeSpan(DateTime time = default)
        => (time.Ticks == 0 ? DateTime.UtcNow : time) - DateTime.UnixEpoch;

    /// <summary>Milliseconds since 1970; the zero date-time means now.</summary>
    public static long ToTimestampMilliseconds(DateTime time = default)
        => (long)(ToTimeSpan(time).Ticks * 0.0001); // recorded stamps were rounded by this very product

    /// <summary>Hands the text, with the place it was written at, to <see cref="global::Lu.Log.Func"/>.</summary>
    public static void Log(string s, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0)
        => global::Lu.Log.Func($"{s}    ——{file.AsSpan(file.AsSpan().LastIndexOfAny('/', '\\') + 1)} {line}");
}
