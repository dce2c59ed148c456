/*
 * Carries bytes to and from Base64 text and a ByteStream; null text or bytes convert to null.
 */
using System.Diagnostics.CodeAnalysis;

namespace Lu;

public static partial class Extension
{
    [return: NotNullIfNotNull(nameof(Byte))]
    public static string? ToBase64(this IEnumerable<byte>? Byte) => Byte is null ? null : Convert.ToBase64String(ArrayOf(Byte));

    [return: NotNullIfNotNull(nameof(Base64))]
    public static byte[]? FromBase64(this string? Base64) => Base64 is null ? null : Convert.FromBase64String(Base64);

    public static void Write(this ByteStream stream, IEnumerable<byte> buffer) => stream.Write(ArrayOf(buffer));

    /// <summary>The next bytes; what the stream no longer holds stays zero.</summary>
    public static byte[] Read(this ByteStream stream, int count)
    {
        var buffer = new byte[count];
        // Repeats short reads until count bytes or the end: 3 left of 5 asked gives two trailing
        // zeros.
        stream.ReadAtLeast(buffer, count, throwOnEndOfStream: false);
        return buffer;
    }

    /// <summary>
    /// An array passes through uncopied; other sequences are enumerated into a new one.
    /// </summary>
    private static byte[] ArrayOf(IEnumerable<byte> bytes) => bytes as byte[] ?? bytes.ToArray();
}
