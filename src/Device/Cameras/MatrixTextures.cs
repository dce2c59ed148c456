/*
 * Turns one colour channel of a texture into a matrix of floats and back, element i standing for
 * pixel i. ToLuMat divides bytes by 255, so its values run from 0 to 1; ToTex goes through
 * ToTexRGBA to write values into a single channel. ToRGB picks out a channel without a matrix
 * between.
 */
using Fletchwise.Engine.Rendering;
using Lu;
using Lu.Project;
using Color = Fletchwise.Engine.Rendering.Color;

namespace Fletchwise.Device.Cameras;

/// <summary>Between the pictures that people see and the numbers that edges are looked for in.</summary>
public static class MatrixTextures
{
    public static Matrix ToLuMat(this Texture Tex, ColorChannel channel)
    {
        var mat = new Matrix(new(Tex.Width, Tex.Height), 0, true);
        // Each index writes only its own element, so the threads need no lock.
        Parallel.For(0, mat.Element.Length, i => mat.Element[i] = Of(Tex.Pixels[i], channel) / 255f);
        return mat;
    }

    /// <summary>In one channel; the others stay dark.</summary>
    public static Texture ToTex(this Matrix mat, ColorChannel channel)
        => mat.ToTexRGBA(value => (Color)Only(Tint.ToByte(value), channel));

    /// <param name="ToColorFunc">is asked from several threads at once</param>
    public static Texture ToTexRGBA(this Matrix mat, Func<float, Color> ToColorFunc)
    {
        var texture = new Texture(mat.Size.x, mat.Size.y);
        Parallel.For(0, mat.Element.Length, i => texture.Pixels[i] = (Tint)ToColorFunc(mat.Element[i]));
        // Parallel.For returns only when the whole loop is done, so this follows the last pixel.
        texture.Changed();
        return texture;
    }

    public static Texture ToRGB(this Texture Tex, ColorChannel channel)
    {
        var texture = new Texture(Tex.Width, Tex.Height);
        for (var i = 0; i < Tex.Pixels.Length; i++) texture.Pixels[i] = Only(Of(Tex.Pixels[i], channel), channel);
        texture.Changed();
        return texture;
    }

    /// <summary>
    /// Whatever is neither green nor blue counts as red, as in Only, so reading and writing agree.
    /// </summary>
    private static byte Of(Tint pixel, ColorChannel channel) => channel switch
    {
        ColorChannel.Green => pixel.G,
        ColorChannel.Blue => pixel.B,
        _ => pixel.R,
    };

    private static Tint Only(byte value, ColorChannel channel) => channel switch
    {
        ColorChannel.Green => new(0, value, 0),
        ColorChannel.Blue => new(0, 0, value),
        _ => new(value, 0, 0),
    };
}
