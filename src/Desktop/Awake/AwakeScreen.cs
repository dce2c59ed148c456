using Fletchwise.Engine.Logging;

namespace Fletchwise.Desktop.Awake;

/// <summary>Keeps the screen on while the program is in front: whoever plays with a bow touches neither mouse nor keys.</summary>
internal sealed class AwakeScreen(Log log)
{
    // The system forgets all of these together with the program.
    private readonly ISaver[] savers = OperatingSystem.IsWindows() ? [new WindowsSaver()]
        : OperatingSystem.IsMacOS() ? [new MacSaver()]
        : [new DesktopSaver(log), new XSaver()]; // a desktop may leave the older one to itself

    private bool isKept;

    public void Keep(bool isInFront)
    {
        if (isInFront == isKept) return;
        isKept = isInFront;
        foreach (var saver in savers)
        {
            try { saver.Suspend(isKept); }
            catch (Exception missing) when (missing is DllNotFoundException or EntryPointNotFoundException)
            {
                log.Info("The screen saver can't be held off: " + missing.Message);
            }
        }
    }
}
