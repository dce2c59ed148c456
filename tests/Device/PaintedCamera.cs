/*
 * Paints a black picture with a white square of 5 by 5 pixels around each point in Lights, so a
 * test knows exactly where light is to be found.
 */
using Fletchwise.Vision.Cameras;

namespace Fletchwise.Device.Tests;

/// <summary>Shows squares of light. It hears what is to be set, and stays as it is.</summary>
internal sealed class PaintedCamera : ICamera
{
    public List<(int X, int Y)> Lights { get; } = [];

    /// <summary>
    /// Stays 0 by 0 until Resize is called, which has to come before the first Trade.
    /// </summary>
    public (int Width, int Height) Size { get; private set; }

    public string Name => "Painted camera";
    public bool IsPresent => true;
    public IReadOnlyList<(int Width, int Height)> Sizes { get; } = [(320, 240), (160, 120)];
    public IReadOnlyList<CameraControl> Controls { get; set; } = [];

    public void Resize(int width, int height) => Size = (width, height);

    public bool Set(string control, int value) => true;

    /// <summary>
    /// A light at 10, 20 fills columns 8 to 12 and rows 18 to 22, so each light has to lie at least
    /// two pixels inside the picture.
    /// </summary>
    public bool Trade(ref CameraPicture picture)
    {
        picture.Resize(Size.Width, Size.Height).Pixels.Clear();
        foreach (var (x, y) in Lights)
            for (var row = y - 2; row <= y + 2; row++) picture.Row(row).Slice(x - 2, 5).Fill(255);
        return true;
    }

    public void Dispose() { }
}
