using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Fletchwise.Desktop.Sound;

/// <summary>The sound library of Linux writes a page to the console for each device that it looks for in vain.</summary>
internal static unsafe partial class LinuxSound
{
    private const string Library = "libasound.so.2";

    public static void Hush()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad(Library, out _)) return;
        _ = SetErrorHandler(&Ignore);
    }

    [LibraryImport(Library, EntryPoint = "snd_lib_error_set_handler")]
    private static partial int SetErrorHandler(delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore(byte* file, int line, byte* function, int error, byte* format) { }
}
