using System.Runtime.InteropServices;

namespace Fletchwise.Desktop.Awake;

internal sealed partial class MacSaver : ISaver
{
    private const string Foundation = "/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation";
    private const string Power = "/System/Library/Frameworks/IOKit.framework/IOKit";
    private const uint Utf8 = 0x08000100, On = 255;

    private uint assertion;

    public void Suspend(bool isSuspended)
    {
        if (!isSuspended)
        {
            IOPMAssertionRelease(assertion);
            return;
        }

        var (kind, reason) = (Text("PreventUserIdleDisplaySleep"), Text("Fletchwise is played"));
        IOPMAssertionCreateWithName(kind, On, reason, out assertion);
        CFRelease(kind);
        CFRelease(reason);
    }

    private static nint Text(string text) => CFStringCreateWithCString(0, text, Utf8);

    [LibraryImport(Foundation, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint CFStringCreateWithCString(nint allocator, string text, uint encoding);

    [LibraryImport(Foundation)]
    private static partial void CFRelease(nint thing);

    [LibraryImport(Power)]
    private static partial int IOPMAssertionCreateWithName(nint kind, uint level, nint reason, out uint assertion);

    [LibraryImport(Power)]
    private static partial int IOPMAssertionRelease(uint assertion);
}
