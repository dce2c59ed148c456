using Fletchwise.Vision.Cameras;
using SkiaSharp;

namespace Fletchwise.Desktop.Cameras;

/// <summary>Makes grey pictures of what a driver sends, which begins at the top.</summary>
internal sealed class PictureReader(PictureTray tray, uint format, (int Width, int Height, int BytesPerRow) size)
{
    // Video leaves room below black and above white.
    private static readonly byte[] Levels
        = [.. Enumerable.Range(0, 256).Select(static level => (byte)Math.Clamp((level - 16) * 255 / 219, 0, 255))];

    private CameraPicture filling = new();

    public void Read(ReadOnlySpan<byte> sent)
    {
        filling.Resize(size.Width, size.Height);
        if (format == VideoDevice.Jpeg ? Unpack(sent) : CopyRows(sent)) filling = tray.Put(filling);
    }

    /// <returns>false: a part of it is missing</returns>
    private bool CopyRows(ReadOnlySpan<byte> sent)
    {
        if (sent.Length < size.BytesPerRow * size.Height) return false;

        var bytesPerPixel = format == VideoDevice.Grey ? 1 : 2;
        for (var y = 0; y < size.Height; y++)
        {
            var from = sent.Slice(y * size.BytesPerRow, size.Width * bytesPerPixel);
            var to = filling.Row(size.Height - 1 - y);
            if (bytesPerPixel == 1) from.CopyTo(to);
            else for (var x = 0; x < to.Length; x++) to[x] = Levels[from[2 * x]];
        }

        return true;
    }

    /// <returns>false: it is half a picture, as happens</returns>
    private bool Unpack(ReadOnlySpan<byte> sent)
    {
        using var packed = SKData.CreateCopy(sent);
        using var picture = SKBitmap.Decode(packed, new SKImageInfo(size.Width, size.Height, SKColorType.Bgra8888));
        if (picture is null) return false;

        var pixels = picture.GetPixelSpan();
        for (var y = 0; y < size.Height; y++)
        {
            var (from, to) = (y * picture.RowBytes, size.Height - 1 - y);
            for (var x = 0; x < size.Width; x++, from += 4)
                filling.Row(to)[x] = (byte)((59 * pixels[from + 2] + 30 * pixels[from + 1] + 11 * pixels[from]) / 100);
        }

        return true;
    }
}
