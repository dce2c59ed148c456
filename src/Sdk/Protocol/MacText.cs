using System.Buffers;
using System.Text;

namespace ArclumeSDK.Protocol;

/// <summary>A controller's address as it tells it itself, such as {0A:1B:2C:3D:4E:5F}.</summary>
public static class MacText
{
    public const int Length = 19;

    private static readonly SearchValues<char> HexDigits = SearchValues.Create("0123456789ABCDEF");

    public static bool IsValid(ReadOnlySpan<char> text)
    {
        text = text.Trim();
        if (text.Length != Length || text[0] != '{' || text[^1] != '}') return false;
        for (var i = 1; i < Length - 1; i++)
            if (i % 3 == 0 ? text[i] != ':' : !HexDigits.Contains(text[i])) return false;
        return true;
    }

    /// <summary>A controller tells it in a frame of its own, among others; null: this is another one.</summary>
    public static string? In(ReadOnlySpan<byte> frame)
    {
        var text = frame[Ascii.Trim(frame)];
        if (text.Length != Length) return null;
        var address = Encoding.ASCII.GetString(text);
        return IsValid(address) ? address : null;
    }

    /// <summary>Whether a found device is the one whose address is on record. A device without an address is nobody's.</summary>
    public static bool IsOf(string address, string recorded)
    {
        var digits = Digits(address);
        return digits.Length > 0 && Digits(recorded).Contains(digits, StringComparison.Ordinal);
    }

    /// <summary>Any spelling as pairs joined by colons. A last digit without a partner is dropped.</summary>
    public static string WithColons(string address)
        => string.Join(':', Digits(address).Chunk(2).Where(pair => pair.Length == 2).Select(pair => new string(pair)));

    private static string Digits(string text) => string.Concat(text.ToUpperInvariant().Where(HexDigits.Contains));
}
