using System.Runtime.CompilerServices;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Vision.Cameras;
using Fletchwise.Vision.Screens;
using Lu.Project;
using LuInfraredLocate.Vek;

namespace Fletchwise.Device.Cameras;

/// <summary>Textures of what a camera sees. Pictures that nobody looks at never become one.</summary>
public static class PictureTextures
{
    /// <summary>So much brighter that half of the brightest pixel is white, for people to see the room.</summary>
    /// <param name="brightness">how many times more</param>
    /// <returns>null: all of it is black</returns>
    public static Texture? vekAutoLight(this CameraPicture picture, int brightness = 0)
    {
        byte brightest = 0;
        foreach (var pixel in picture.Pixels) brightest = Math.Max(brightest, pixel);
        return brightest == 0 ? null : picture.ToTexture((brightness + 2) * 255f / brightest);
    }

    /// <summary>Brings the brightest pixels but for one in a thousand to 85 % of white. It looks at every seventh only.</summary>
    /// <param name="texture">that is to show it; null, or of another size: a new one does</param>
    /// <returns>null: all of it is black</returns>
    public static Texture? vekAutoLightSimple(this CameraPicture picture, Texture? texture = null)
    {
        const int Step = 7;
        Span<int> counts = stackalloc int[256];
        for (var y = 0; y < picture.Height / Step; y++)
            for (var x = 0; x < picture.Width / Step; x++)
                counts[picture.Row(y * Step)[x * Step]]++;

        var left = (int)(picture.Width * picture.Height / (Step * Step) * 0.001f);
        var level = 255;
        while (level > 0 && (left -= counts[level]) >= 1) level--;
        return level == 0 ? null : picture.ToTexture(0.85f * 256 / level, texture);
    }

    /// <summary>For lights: a picture without any is not torn up to white.</summary>
    public static Texture vekAutoLightSpot(this CameraPicture picture)
    {
        byte brightest = 0;
        foreach (var pixel in picture.Pixels) brightest = Math.Max(brightest, pixel);
        return picture.ToTexture(brightest >= 128 ? 255f / brightest : 1.3f);
    }

    /// <summary>Spreads the brightnesses, in red, so that each of so many steps has as many pixels.</summary>
    /// <returns>null: all of it is black</returns>
    public static Texture? vekAutoLevelEqualization(this CameraPicture picture, int bit)
    {
        var mat = picture.ToLuMat();
        return Levels.Equalize(mat.Element, bit) ? mat.ToTex(ColorChannel.Red) : null;
    }

    /// <summary>Writes a picture into a texture, which is made anew only for another size.</summary>
    /// <param name="step">2: every second pixel of every second row is enough</param>
    // The runtime improves loops later, and the first large picture would hold the game up.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void DrawOn(this CameraPicture picture, ref Texture? texture, float gain = 1, int step = 1)
    {
        var (width, height) = (picture.Width / step, picture.Height / step);
        if (texture is null || (texture.Width, texture.Height) != (width, height)) texture = new Texture(width, height);
        Span<Tint> greys = stackalloc Tint[256];
        for (var i = 0; i < greys.Length; i++)
        {
            var grey = (byte)Math.Min(i * gain, 255);
            greys[i] = new Tint(grey, grey, grey);
        }

        for (var y = 0; y < height; y++)
        {
            var from = picture.Row(y * step);
            var to = texture.Pixels.Slice(y * width, width);
            for (var x = 0; x < to.Length; x++) to[x] = greys[from[x * step]];
        }

        texture.Changed();
    }

    private static Texture ToTexture(this CameraPicture picture, float gain, Texture? texture = null)
    {
        picture.DrawOn(ref texture, gain);
        return texture!;
    }
}
