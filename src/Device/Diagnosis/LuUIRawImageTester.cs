/*
 * Keeps a plot in a texture used as a ring of columns. Callers draw into the column at Offset and
 * then call UpdateOffset, which moves on and shifts the shown part, so older columns needn't be
 * copied.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Device.Diagnosis;

/// <summary>A plot that scrolls by a column with each reading.</summary>
public sealed class LuUIRawImageTester(int width, int height) : Component
{
    private static readonly Tint Paper = new(255, 255, 255, 128);

    private readonly Texture texture = new(width, height) { IsRepeating = true, IsSmooth = false };

    /// <summary>The column that is drawn on.</summary>
    public int Offset { get; private set; }

    private RawImage Image => field ??= GameObject.Add(new RawImage { Texture = texture });

    /// <param name="share">of the height</param>
    public void DrawPoint(float share, Tint color) => DrawPoint((int)(share * height), color);

    public void DrawPoint(int row, Tint color)
    {
        // Rows outside the plot land on its edge: with a height of 120, a share of 1 gives row
        // 120, drawn in 119.
        texture.Pixels[Math.Clamp(row, 0, height - 1) * width + Offset] = color;
        texture.Changed();
    }

    /// <param name="share">of the height</param>
    public void DrawLine(float share, Tint color) => DrawLine((int)(share * height), color);

    public void DrawLine(int row, Tint color)
    {
        for (var y = Math.Clamp(row, 0, height - 1); y >= 0; y--) texture.Pixels[y * width + Offset] = color;
        texture.Changed();
    }

    public void UpdateOffset()
    {
        Offset = (Offset + 1) % width;
        // The view starts one column after Offset and wraps round, which is why the texture
        // repeats: the oldest column comes first, the current one last.
        Image.Source = new Rect((Offset + 1f) / width, 0, 1, 1);
        // This column still holds the oldest reading, which must go before a new one is drawn.
        for (var y = 0; y < height; y++) texture.Pixels[y * width + Offset] = Paper;
        texture.Changed();
    }

    protected override void OnCreated()
    {
        texture.Pixels.Fill(Paper);
        texture.Changed();
        _ = Image;
    }
}
