using SkiaSharp;

namespace Fletchwise.Engine.Rendering;

/// <summary>Pictures that a player brings: far larger than any screen, lying on their side, or no pictures at all.</summary>
public static class Photo
{
    // More takes longer than a moment, or more memory than a game should ask for.
    private const long MostPixels = 64_000_000, MostUnfolded = 4096 * 4096;

    private static readonly SKSamplingOptions smoothly = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <param name="side">in pixels: the longer one gets no longer than this</param>
    /// <returns>null: the file is not there, is no picture, or is far too large</returns>
    public static Texture? Load(string path, int side)
    {
        using var codec = SKCodec.Create(path);
        if (codec is null || (long)codec.Info.Width * codec.Info.Height > MostPixels) return null;

        // Some kinds of files can be unfolded at a part of their size.
        var share = MathF.Min(1, (float)side / Math.Max(codec.Info.Width, codec.Info.Height));
        var size = codec.GetScaledDimensions(share);
        if ((long)size.Width * size.Height > MostUnfolded) return null;
        using var unfolded = new SKBitmap(new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        if (codec.GetPixels(unfolded.Info, unfolded.GetPixels()) is not (SKCodecResult.Success or SKCodecResult.IncompleteInput))
            return null;

        return Upright(unfolded, codec.EncodedOrigin, MathF.Min(1, (float)side / Math.Max(size.Width, size.Height)));
    }

    /// <summary>Cameras don't turn their pictures: they note how they were held.</summary>
    private static Texture Upright(SKBitmap picture, SKEncodedOrigin origin, float scale)
    {
        var degrees = origin switch
        {
            SKEncodedOrigin.RightTop => 90,
            SKEncodedOrigin.BottomRight => 180,
            SKEncodedOrigin.LeftBottom => 270,
            _ => 0,
        };
        var (width, height) = (Math.Max(1, (int)(picture.Width * scale)), Math.Max(1, (int)(picture.Height * scale)));
        if (degrees is 90 or 270) (width, height) = (height, width);

        using var upright = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(upright);
        using var image = SKImage.FromBitmap(picture);
        canvas.Clear(SKColors.Transparent);
        canvas.Translate(width / 2f, height / 2f);
        canvas.RotateDegrees(degrees);
        canvas.Scale(scale);
        canvas.DrawImage(image, -picture.Width / 2f, -picture.Height / 2f, smoothly);
        canvas.Flush();
        return Texture.From(upright);
    }
}
