using ArclumeSDK.Protocol;
using Fletchwise.Engine.Time;

namespace ArclumeSDK.Linking;

/// <summary>
/// Sends a controller that is awake its letters, no faster than it can take them, and asks now and then how full it is.
/// </summary>
internal sealed class LetterQueue(Clock clock, Action<string> write)
{
    private const double LetterSeconds = 0.2;
    private const double BatterySeconds = 10;

    private readonly LinkedList<string> _commands = new();
    private double _lastWriteDataTime;
    private double batteryDueSeconds;

    public string Battery { get; set; } = Command.Battery;

    public void Begin()
    {
        _commands.Clear();
        batteryDueSeconds = clock.RealSeconds + BatterySeconds;
    }

    /// <summary>One that waits already is not sent twice in a row.</summary>
    public void Add(string letter)
    {
        if (_commands.Last?.Value != letter) _commands.AddLast(letter);
    }

    /// <summary>Past all that wait. They keep their distance from it.</summary>
    public void Write(string letter)
    {
        _lastWriteDataTime = clock.RealSeconds;
        write(letter);
    }

    /// <summary>Once a frame.</summary>
    public void Send()
    {
        if (clock.RealSeconds >= batteryDueSeconds)
        {
            batteryDueSeconds += BatterySeconds;
            Add(Battery);
        }

        if (_commands.First is not { } next || Math.Round(clock.RealSeconds - _lastWriteDataTime, 3) < LetterSeconds) return;
        _commands.Remove(next);
        Write(next.Value);
    }
}
