using System.Runtime.InteropServices;

namespace Fletchwise.Desktop.Running;

/// <summary>
/// Full screen as desktops of Linux know it: their panels stay below, and the window goes along when the screen changes.
/// </summary>
internal static unsafe partial class XFullScreen
{
    private const string X = "libX11.so.6";
    private const int ClientMessage = 33, Numbers = 32;
    private const nint ToDesktop = 0x180000; // the events that only it is told

    public static void Set(bool isFull)
    {
        var display = XOpenDisplay(0);
        if (display == 0) return;
        // Another window that closes meanwhile would else end the program.
        var handler = XSetErrorHandler(&Ignore);
        var root = XDefaultRootWindow(display);
        foreach (var window in Read(display, root, "_NET_CLIENT_LIST"))
            if (Read(display, window, "_NET_WM_PID") is [var owner] && owner == Environment.ProcessId)
                Ask(display, root, window, isFull);
        XCloseDisplay(display);
        XSetErrorHandler(handler);
    }

    private static void Ask(nint display, nint root, nint window, bool isFull)
    {
        // Type, serial, sent, display, window, message, format, and the five numbers of the message itself.
        var message = stackalloc nint[24]
        {
            ClientMessage, 0, 0, 0, window, XInternAtom(display, "_NET_WM_STATE", 0), Numbers,
            isFull ? 1 : 0, XInternAtom(display, "_NET_WM_STATE_FULLSCREEN", 0), 0, 1, 0,
            0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0,
        };
        XSendEvent(display, root, 0, ToDesktop, message);
    }

    private static nint[] Read(nint display, nint window, string property)
    {
        var name = XInternAtom(display, property, 0);
        XGetWindowProperty(display, window, name, 0, 4096, 0, 0, out _, out var format, out var count, out _, out var data);
        if (data == null) return [];
        var numbers = format == Numbers ? new ReadOnlySpan<nint>(data, (int)count).ToArray() : [];
        XFree(data);
        return numbers;
    }

    [UnmanagedCallersOnly]
    private static int Ignore(nint display, nint error) => 0;

    /// <param name="name">0: the one where the window is</param>
    [LibraryImport(X)]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport(X)]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport(X)]
    private static partial delegate* unmanaged<nint, nint, int> XSetErrorHandler(delegate* unmanaged<nint, nint, int> handler);

    [LibraryImport(X)]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport(X, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XInternAtom(nint display, string name, int mustExist);

    [LibraryImport(X)]
    private static partial int XGetWindowProperty(
        nint display, nint window, nint property, nint start, nint length, int isDeleted, nint wantedType,
        out nint type, out int format, out nint count, out nint left, out nint* data);

    [LibraryImport(X)]
    private static partial int XFree(void* data);

    [LibraryImport(X)]
    private static partial int XSendEvent(nint display, nint window, int isPropagated, nint mask, nint* message);
}
