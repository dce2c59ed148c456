using System.Globalization;
using System.Runtime.InteropServices;

namespace Fletchwise.Desktop.Rendering;

/// <summary>Where no graphics chip is, the processor draws: on some systems with two of its cores only, if nobody says more.</summary>
internal static partial class SoftwareDrawing
{
    /// <summary>To be called before there is a window. Whoever set a number outside keeps it.</summary>
    public static void UseAllCores()
    {
        if (OperatingSystem.IsLinux())
            _ = SetVariable("LP_NUM_THREADS", Environment.ProcessorCount.ToString(CultureInfo.InvariantCulture), overwrite: 0);
    }

    // The runtime's own variables are a copy that native libraries don't see.
    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrite);
}
