using System.Runtime.InteropServices;

namespace Fletchwise.Desktop.Awake;

internal sealed partial class WindowsSaver : ISaver
{
    private const uint SystemRequired = 1, DisplayRequired = 2, Continuous = 0x80000000;

    public void Suspend(bool isSuspended)
        => SetThreadExecutionState(isSuspended ? Continuous | SystemRequired | DisplayRequired : Continuous);

    [LibraryImport("kernel32")]
    private static partial uint SetThreadExecutionState(uint state);
}
