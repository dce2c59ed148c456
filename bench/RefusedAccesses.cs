using Fletchwise.Staging.Setbacks;

namespace Fletchwise.Bench;

/// <summary>Lets the disk make trouble at each access of a server to its records. On Linux only.</summary>
public static class RefusedAccesses
{
    public static void Run() => EachStep.Fail(BusyHour.Names, [DiskTrouble.Once, DiskTrouble.Full, DiskTrouble.Death],
        static (name, how, access) => BusyHour.Play(name, how, access).GetAwaiter().GetResult());
}
