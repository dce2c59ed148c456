using Fletchwise.Vision.Screens;

namespace Vek.Image;

/// <summary>A grey picture whose edges are looked for in another way, to compare with.</summary>
public sealed class ImgProcessGray
{
    private const int Kernel = 3, Steps = 10_240;

    private readonly float[] pixels;
    private readonly int width, height;

    public ImgProcessGray(float[] pixels, int width, int height)
    {
        if (pixels.Length != width * height) throw new ArgumentException("Input array length must be equal to width * height");
        (this.pixels, this.width, this.height) = (pixels, width, height);
    }

    /// <summary>Beyond the picture it is black.</summary>
    public float this[int index] => (uint)index < (uint)pixels.Length ? pixels[index] : 0;

    public float this[int i, int j] => this[i + j * width];

    /// <summary>How much of an edge there is at each pixel but those of the rim, from 0 to 1.</summary>
    public (float[] Values, int Width, int Height) FindLines()
    {
        var (columns, rows) = (width - Kernel + 1, height - Kernel + 1);
        var found = new float[columns * rows];
        Parallel.For(0, columns, i =>
        {
            for (var j = 0; j < rows; j++)
                found[i + j * columns] = new ConvEdge(this, new(i + Kernel / 2, j + Kernel / 2), Kernel, 1).Variance;
        });
        Levels.Equalize(found, Steps);
        return (found, columns, rows);
    }
}
