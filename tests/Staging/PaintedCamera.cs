using Fletchwise.Vision.Cameras;

namespace Fletchwise.Staging;

/// <summary>Shows squares of light, each a little larger than the one before. It hears what is to be set, and stays as it is.</summary>
public sealed class PaintedCamera : ICamera
{
    public List<(int X, int Y)> Lights { get; } = [];

    public (int Width, int Height) Size { get; private set; }

    public string Name { get; set; } = "Painted camera";
    public bool IsPresent => true;
    public IReadOnlyList<(int Width, int Height)> Sizes { get; } = [(320, 240), (160, 120)];
    public IReadOnlyList<CameraControl> Controls { get; set; } = [];

    public void Resize(int width, int height) => Size = (width, height);

    public bool Set(string control, int value) => true;

    public bool Trade(ref CameraPicture picture)
    {
        picture.Resize(Size.Width, Size.Height).Pixels.Clear();
        for (var i = 0; i < Lights.Count; i++)
            for (var row = -2 - i; row <= 2 + i; row++) picture.Row(Lights[i].Y + row).Slice(Lights[i].X - 2 - i, 5 + 2 * i).Fill(255);
        return true;
    }

    public void Dispose() { }
}
