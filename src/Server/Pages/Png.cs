using System.Buffers.Binary;
using System.IO.Compression;

namespace Fletchwise.Server.Pages;

/// <summary>As much of the picture format as a server needs.</summary>
internal static class Png
{
    private const int SizeAt = 16;
    private const int HeaderBytes = SizeAt + 8;

    private static ReadOnlySpan<byte> Signature => [0x89, (byte)'P', (byte)'N', (byte)'G', 0x0d, 0x0a, 0x1a, 0x0a];

    /// <summary>What the file says of itself, without unpacking it.</summary>
    /// <returns>null: it is no such picture</returns>
    public static (uint Width, uint Height)? SizeOf(ReadOnlySpan<byte> file)
    {
        if (file.Length <= HeaderBytes || !file.StartsWith(Signature)) return null;

        return (BinaryPrimitives.ReadUInt32BigEndian(file[SizeAt..]), BinaryPrimitives.ReadUInt32BigEndian(file[(SizeAt + 4)..]));
    }

    /// <param name="greys">row by row, from 0 for black to 255</param>
    public static byte[] Write(int width, int height, ReadOnlySpan<byte> greys)
    {
        using var rows = new MemoryStream();
        using (var packed = new ZLibStream(rows, CompressionLevel.Fastest, leaveOpen: true))
        {
            for (var y = 0; y < height; y++)
            {
                packed.WriteByte(0); // the row follows as it is
                packed.Write(greys.Slice(y * width, width));
            }
        }

        var size = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(size, width);
        BinaryPrimitives.WriteInt32BigEndian(size.AsSpan(4), height);
        size[8] = 8; // bits for each pixel, and no colour
        return [.. Signature, .. Chunk("IHDR"u8, size), .. Chunk("IDAT"u8, rows.ToArray()), .. Chunk("IEND"u8, [])];
    }

    private static byte[] Chunk(ReadOnlySpan<byte> name, ReadOnlySpan<byte> content)
    {
        byte[] chunk = [0, 0, 0, 0, .. name, .. content, 0, 0, 0, 0];
        BinaryPrimitives.WriteInt32BigEndian(chunk, content.Length);
        BinaryPrimitives.WriteUInt32BigEndian(chunk.AsSpan(chunk.Length - 4), Checksum(chunk.AsSpan(4, chunk.Length - 8)));
        return chunk;
    }

    private static uint Checksum(ReadOnlySpan<byte> bytes)
    {
        var sum = uint.MaxValue;
        foreach (var one in bytes)
        {
            sum ^= one;
            for (var bit = 0; bit < 8; bit++) sum = (sum & 1) == 0 ? sum >> 1 : (sum >> 1) ^ 0xedb88320;
        }

        return ~sum;
    }
}
