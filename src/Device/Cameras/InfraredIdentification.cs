using Fletchwise.Engine.Rendering;
using Fletchwise.Vision.Cameras;
using Fletchwise.Vision.Screens;
using Lu;
using Lu.Geometry2D;
using Lu.Project;
using Color = Fletchwise.Engine.Rendering.Color;
using Extension = Lu.Project.Extension;
using Line = Lu.Geometry2D.Float.Line;
using Point = Lu.Geometry2D.Float.Vector;

namespace Fletchwise.Device.Cameras;

/// <summary>
/// Looks for the display with any camera, and shows each step on the way: white, black, the difference, its edges and lines.
/// It is there to try things out, and changes nothing that the game knows of its screen.
/// </summary>
/// <param name="Size">of the pictures that count</param>
public sealed class InfraredIdentification(Vector<int> Size)
{
    private const int Window = 15, IgnoredPixels = 10, ThickLines = 4;
    private const float ShortestLine = 100;

    private PictureMean white = new(), black = new();
    private int delayWhite, captureWhite, delayBlack, captureBlack;
    private Texture? live;

    /// <summary>Something is to be seen: in which of five places, and what.</summary>
    public event Action<int, Texture>? DebugTexture;

    /// <param name="Capture">so many pictures are looked at of each colour</param>
    /// <param name="Delay">so many are left out before</param>
    public void LocateScreen(int Capture, int Delay)
    {
        (white, black) = (new PictureMean(), new PictureMean());
        delayWhite = delayBlack = Delay;
        captureWhite = captureBlack = Math.Clamp(Capture, 1, PictureMean.MostPictures);
        ScreenLocate.SetScreen(Color.White);
    }

    public void Update(CameraPicture picture)
    {
        if ((picture.Width, picture.Height) != (Size.x, Size.y)) return;
        if (delayWhite > 0) delayWhite--;
        else if (captureWhite > 0)
        {
            white.Add(picture);
            if (--captureWhite == 0) ScreenLocate.SetScreen(Color.Black);
        }
        else if (delayBlack > 0) delayBlack--;
        else if (captureBlack > 0)
        {
            black.Add(picture);
            if (--captureBlack == 0) Finish();
        }
        else
        {
            picture.DrawOn(ref live);
            Show(1, live!);
        }
    }

    /// <summary>The player doesn't want to wait: the game is seen again.</summary>
    public void Cancel()
    {
        if (captureBlack > 0) ScreenLocate.SetScreen(null);
        delayWhite = captureWhite = delayBlack = captureBlack = 0;
    }

    private void Finish()
    {
        ScreenLocate.SetScreen(null);
        var seen = white.Minus(black).AutoLight(IgnoredPixels).ToLuMat();
        Show(3, seen.ToTex(ColorChannel.Red));
        var (edges, directions) = Extension.vekIdentifyEdgeGradientAny(seen, Window);
        Show(4, edges.ToTex(ColorChannel.Red));
        var sides = Extension.VekIdentifyQuadLSD(
            seen, edges, directions, out _, out var possible, out _, null, Window, ShortestLine);
        Show(5, Drawn(sides, static _ => 10));
        Show(2, Drawn(possible, static index => index < ThickLines ? 10 : 2));
    }

    private Texture Drawn(IReadOnlyList<Line?> lines, Func<int, float> width)
    {
        var drawing = new Matrix(Size, 0, true);
        for (var i = 0; i < lines.Count; i++)
            LuExtension.DrawLine(drawing, lines[i], static (_, _) => 1, new Point(0, width(i)), dashedLine: false);
        return drawing.ToTex(ColorChannel.Red);
    }

    private void Show(int place, Texture texture) => DebugTexture?.Invoke(place, texture);
}
