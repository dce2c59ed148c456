/*
 * Times writing a vector as JSON text, an array of vectors to bytes, and reading such bytes back,
 * with one stream shared by both byte loops.
 */
using Lu;
using Lu.Geometry;

namespace Fletchwise.Bench;

/// <summary>The general library's texts and bytes.</summary>
public static class LibraryTexts
{
    public static void Run()
    {
        var vector = new Vector<double>(12.5, -3, 40.25);
        Measure.Loop("JSON text of a Vector<double>", n =>
        {
            var length = 0;
            for (var i = 0; i < n; i++) length += vector.ToJson(Indent: true).Length;
            return length;
        }, steps: 100_000);

        var bytes = new MemoryStream();
        Measure.Loop("Vector<float> of an array to bytes", n =>
        {
            bytes.Position = 0;
            new Vector<float>[n].ToByte(bytes);
            return bytes.Position;
        }, steps: 100_000);
        // Here n is not used: each call reads the whole array that the loop above wrote last,
        // 100,000 vectors, so both need the same steps.
        Measure.Loop("Vector<float> of an array from bytes", n =>
        {
            bytes.Position = 0;
            return bytes.FromByte<Vector<float>[]>()?.Length;
        }, steps: 100_000);
    }
}
