using Fletchwise.Device.Linking;
using Fletchwise.Device.Shooting;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Game.Tuning;

/// <summary>The last commands that went to the controller, and what it measured of the last shots.</summary>
public sealed class DeviceLetters : Component
{
    private const int MostCommands = 5, MostShots = 3;

    private static readonly Slot<DeviceLetters?> sole = new(static () => null);

    // Its first line stays free until it was full once.
    private readonly Queue<string> commands = new([""]);
    private readonly Queue<string> shots = new();
    private int commandCount, shotCount;

    /// <summary>null: no developer looks</summary>
    public static DeviceLetters? ins { get => sole.Value; private set => sole.Value = value; }

    /// <summary>Of all that came.</summary>
    public int Count => commandCount + shotCount;

    public string Commands => string.Join('\n', commands);

    public string Shots => string.Join('\n', shots);

    public void ShowCMD(string cmd) => Keep(commands, $"序号{commandCount++}: {cmd}", MostCommands);

    public void LogInfrared(string info) => Keep(shots, $"第{++shotCount}波信息\n{info}", MostShots);

    protected override void OnCreated()
    {
        ins = this;
        if (BluetoothAim.ins is { } link) link.Written += ShowCMD;
        if (ShootCheck.ins is { } check) check.Measured += LogInfrared;
    }

    private static void Keep(Queue<string> lines, string line, int most)
    {
        lines.Enqueue(line);
        if (lines.Count > most) lines.Dequeue();
    }
}
