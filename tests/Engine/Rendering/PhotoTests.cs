using Fletchwise.Engine.Rendering;
using SkiaSharp;

namespace Fletchwise.Engine.Tests.Rendering;

public sealed class PhotoTests : IDisposable
{
    private readonly string path = Path.GetTempFileName();

    public void Dispose() => File.Delete(path);

    /// <summary>Held upright, a camera notes that its picture lies on its side.</summary>
    [Theory]
    [InlineData(1, 100, 50, 1)]
    [InlineData(6, 50, 100, 0)]
    public void APhotoStandsAsItWasTaken(byte orientation, int width, int height, int redAtTop)
    {
        using var bitmap = new SKBitmap(800, 400);
        bitmap.Erase(SKColors.Blue);
        using (var canvas = new SKCanvas(bitmap)) canvas.DrawRect(0, 0, 800, 200, new SKPaint { Color = SKColors.Red });
        var jpeg = bitmap.Encode(SKEncodedImageFormat.Jpeg, 90).ToArray();
        byte[] note =
        [
            0xFF, 0xE1, 0, 34, .. "Exif\0\0"u8, .. "MM"u8, 0, 42, 0, 0, 0, 8, 0, 1, 0x01, 0x12, 0, 3, 0, 0, 0, 1, 0,
            orientation, 0, 0,
            0, 0, 0, 0,
        ];
        File.WriteAllBytes(path, [.. jpeg[..2], .. note, .. jpeg[2..]]);

        var photo = Photo.Load(path, 100)!;
        Assert.Equal((width, height), (photo.Width, photo.Height));
        // The red half was above, and lies on the right once the picture stands.
        var red = redAtTop == 1 ? photo[width / 2, height - 5] : photo[width - 5, height / 2];
        Assert.True(red is { R: > 0.9f, B: < 0.1f });
    }

    [Fact]
    public void WhatIsNoPictureIsNone()
    {
        File.WriteAllText(path, "Dear Ann");
        Assert.Null(Photo.Load(path, 100));
        Assert.Null(Photo.Load(path + "gone", 100));
    }

    /// <summary>Only its head is read: it says how large the rest would be.</summary>
    [Fact]
    public void AHugePictureIsLeftAlone()
    {
        var gif = Convert.FromBase64String("R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7");
        File.WriteAllBytes(path, gif);
        Assert.NotNull(Photo.Load(path, 100));
        (gif[7], gif[9]) = (0x40, 0x30); // 16,385 x 12,289
        File.WriteAllBytes(path, gif);
        Assert.Null(Photo.Load(path, 100));
    }
}
