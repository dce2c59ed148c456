using System.Runtime.InteropServices;
using Fletchwise.Engine.Input;

namespace Fletchwise.Desktop.Input;

/// <summary>What stands on a letter's key of this keyboard: where Americans have their W, the French have a Z.</summary>
internal static unsafe partial class KeyLabels
{
    // In the order of their scan codes; the dots are no letters in America.
    private const string Places = "QWERTYUIOP....ASDFGHJKL.....ZXCVBNM";
    private const int FirstCode = 16, FirstCodeOfX = 8;
    private const uint AnyKeyboard = 0x100, CodeToKey = 1, KeyToSign = 2;

    public static string Of(Key key)
    {
        var american = key.ToString();
        var place = Places.IndexOf(american, StringComparison.Ordinal);
        if (place < 0) return american;
        var sign = OperatingSystem.IsLinux() ? AskX(FirstCode + place + FirstCodeOfX)
            : OperatingSystem.IsWindows() ? MapVirtualKey(MapVirtualKey((uint)(FirstCode + place), CodeToKey), KeyToSign)
            : 0;
        // Russian, Greek and Japanese keyboards bear the American letters beside their own.
        return sign is > ' ' and <= 'ÿ' ? char.ToUpperInvariant((char)sign).ToString() : american;
    }

    private static nuint AskX(int code)
    {
        var display = XOpenDisplay(0);
        if (display == 0) return 0;
        var state = stackalloc byte[64]; // begins with the layout that is chosen, of up to four
        _ = XkbGetState(display, AnyKeyboard, state);
        var sign = XkbKeycodeToKeysym(display, (byte)code, state[0], 0);
        _ = XCloseDisplay(display);
        return sign;
    }

    /// <param name="name">0: the one where the window is</param>
    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XkbGetState(nint display, uint device, byte* state);

    [LibraryImport("libX11.so.6")]
    private static partial nuint XkbKeycodeToKeysym(nint display, byte code, int layout, int level);

    [LibraryImport("user32", EntryPoint = "MapVirtualKeyW")]
    private static partial uint MapVirtualKey(uint code, uint way);
}
