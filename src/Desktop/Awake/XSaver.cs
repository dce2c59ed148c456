using System.Runtime.InteropServices;

namespace Fletchwise.Desktop.Awake;

/// <summary>The one that X itself has.</summary>
internal sealed partial class XSaver : ISaver
{
    private nint display; // 0: not open

    public void Suspend(bool isSuspended)
    {
        if (display == 0) display = XOpenDisplay(0);
        if (display == 0) return;
        XScreenSaverSuspend(display, isSuspended ? 1 : 0);
        XFlush(display);
    }

    /// <param name="name">0: the one where the window is</param>
    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XFlush(nint display);

    [LibraryImport("libXss.so.1")]
    private static partial void XScreenSaverSuspend(nint display, int isSuspended);
}
