/*
 * Draws lines that rush outwards while the game says that the ship is under way. OnFrame eases
 * hurry towards 1 or 0 and moves way on by it; Fill works out every line from these two alone, so
 * no line has a state of its own.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;

namespace HyperspaceGame;

/// <summary>The stars that the ship passes: lines that fly out of the middle while it is under way.</summary>
internal sealed class Warp(Color light) : Graphic
{
    private const int Lines = 90;
    private const float HurryPerSecond = 3.5f, WaysPerSecond = 0.55f, Unseen = 0.01f;
    private const float Free = 0.1f, Length = 0.45f, WidthUnits = 8;

    private float hurry, way;

    protected override void OnFrame()
    {
        var wanted = GeneratingTarget.gm is { IsUnderWay: true } ? 1 : 0;
        // The exponential makes the easing independent of the frame rate. It would never quite
        // reach 0, so a small rest is cut off, and Fill can stop drawing.
        var next = hurry + (wanted - hurry) * (1 - MathF.Exp(-HurryPerSecond * Clock.FrameSeconds));
        Set(ref hurry, next < Unseen ? 0 : next);
        Set(ref way, way + WaysPerSecond * hurry * Clock.FrameSeconds);
    }

    protected override void Fill(CanvasMesh mesh)
    {
        if (hurry == 0) return;
        var white = Stage.Canvases.Atlas.White;
        mesh.Texture = white.Texture;
        var (middle, reach) = (Rect.Rect.Centre, Rect.Size.Length() / 2);
        for (var line = 0; line < Lines; line++)
        {
            // The golden angle: no two of them lie side by side.
            var (sin, cos) = MathF.SinCos(line * 2.39996f);
            var (along, across) = (new Vector2(cos, sin), new Vector2(-sin, cos));
            var share = (way + line * 0.754878f) % 1;
            // The square lets a line gather speed on its way out. It begins with no width or
            // brightness and ends at 1.1 times the reach, beyond the corners, so its return to the
            // start is not seen.
            var near = Free + share * share;
            var (from, to) = (middle + along * (near * reach), middle + along * ((near + Length * share * hurry) * reach));
            var side = across * (WidthUnits / 2 * share);
            // Bright in front, and gone at its end.
            var (bright, gone) = (light.WithAlpha(0.9f * MathF.Sqrt(share) * hurry), light.WithAlpha(0));
            // The tail is a single point, so the shape is a wedge; the point in the middle of its
            // front makes up the four corners of a quad.
            mesh.AddVertex(from, gone, white.Uv.Min);
            mesh.AddVertex(to - side, bright, white.Uv.Min);
            mesh.AddVertex(to, bright, white.Uv.Min);
            mesh.AddVertex(to + side, bright, white.Uv.Min);
            mesh.AddQuad();
        }
    }
}
