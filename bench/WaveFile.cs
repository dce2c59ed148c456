/*
 * Writes samples as an uncompressed WAV file: a 44-byte header, then the data. The header's fields
 * have fixed places, so the order and width of the writes must stay.
 */
using System.Runtime.InteropServices;
using Fletchwise.Engine.Sound.Synthesis;

namespace Fletchwise.Bench;

/// <summary>Mono, 16 bits.</summary>
public static class WaveFile
{
    private const int HeaderLength = 44;

    public static void Write(string path, short[] samples)
    {
        var length = samples.Length * sizeof(short);
        using var writer = new BinaryWriter(File.Create(path));
        writer.Write("RIFF"u8);
        // The size leaves out the first 8 bytes: 1000 samples give 36 + 2000 = 2036.
        writer.Write(HeaderLength - 8 + length);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)1);
        writer.Write(Signal.Rate);
        writer.Write(Signal.Rate * sizeof(short));
        writer.Write((short)sizeof(short));
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(length);
        writer.Write(MemoryMarshal.AsBytes(samples.AsSpan()));
    }
}
