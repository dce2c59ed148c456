using Fletchwise.Staging.Setbacks;

namespace Fletchwise.Bench;

/// <summary>
/// Plays hours at a server again and again. Each time its disk refuses another access to the records, once, or is full for that
/// one; or the server dies there, and begins anew. Tells which hours end otherwise than without that; none should.
/// <c>RefusedAccesses "friends*"</c> plays only those that begin so. On Linux only.
/// </summary>
public static class RefusedAccesses
{
    public static void Run()
    {
        foreach (var name in BusyHour.Names)
        {
            foreach (var fault in (string[])[BusyHour.Error, BusyHour.Full, BusyHour.Death])
            {
                if (Asked.Concerns($"{name}, {fault}"))
                    EachStep.Fail($"{name}, {fault}", access => BusyHour.Play(name, access, fault).GetAwaiter().GetResult());
            }
        }
    }
}
