using ArclumeSDK.Protocol;
using Fletchwise.Engine.Time;

namespace ArclumeSDK.Linking;

/// <summary>
/// A machine that slept may call a device linked that is long gone. One that streamed and falls silent is asked something; if it
/// doesn't answer, it is lost.
/// </summary>
public sealed class LifeWatch(Clock clock, Action ask, Action lose)
{
    private const double SilenceSeconds = 5;

    private double heardSeconds;
    private bool isStreaming;
    private bool isAsked;

    public void Hear(ReadOnlySpan<byte> frame)
    {
        (heardSeconds, isAsked) = (clock.RealSeconds, false);
        isStreaming |= Frame.KindOf(frame) == FrameKind.Motion;
    }

    /// <summary>Another link begins.</summary>
    public void Forget() => isStreaming = isAsked = false;

    /// <summary>Once a frame.</summary>
    public void Listen()
    {
        if (!isStreaming || clock.RealSeconds - heardSeconds < SilenceSeconds) return;
        heardSeconds = clock.RealSeconds;
        if (isAsked)
        {
            Forget();
            lose();
        }
        else
        {
            isAsked = true;
            ask();
        }
    }
}
