using Fletchwise.Engine.Modelling;
using Texture = Fletchwise.Engine.Rendering.Texture;
using Tint = Fletchwise.Engine.Rendering.Tint;

namespace Fletchwise.Desktop.Rendering;

/// <summary>One tiling grey noise that roughens grass, bark and fur alike.</summary>
internal static class GrainMap
{
    private const int Size = 256;

    public static Texture Make()
    {
        var pixels = new Tint[Size * Size];
        Parallel.For(0, Size, y =>
        {
            for (var x = 0; x < Size; x++)
            {
                float grey = 0.5f, strength = 0.37f;
                for (var period = 16; period <= 128; period *= 2, strength *= 0.62f)
                    grey += (Noise.At(x * period / (float)Size, y * period / (float)Size, period) - 0.5f) * strength;
                pixels[y * Size + x] = Tint.From(new(grey));
            }
        });
        return new Texture(Size, Size, pixels) { IsRepeating = true, HasMipmaps = true };
    }
}
