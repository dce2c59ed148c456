using System.Runtime.InteropServices;

namespace Fletchwise.Desktop.Running;

/// <summary>
/// What a picture needs of memory beside our own. Where the processor draws, that is many megabytes, given back at the end of
/// each picture: asking the system for them again took up to half of the next one.
/// </summary>
internal static partial class NativeMemory
{
    // From malloc.h of the GNU C library.
    private const int TrimThreshold = -1, MmapThreshold = -3;

    /// <summary>What becomes free stays with the program, for the next picture.</summary>
    public static void Keep()
    {
        if (!OperatingSystem.IsLinux()) return;
        _ = mallopt(TrimThreshold, 256 << 20);
        _ = mallopt(MmapThreshold, 32 << 20);
    }

    [LibraryImport("libc")]
    private static partial int mallopt(int setting, int value);
}
