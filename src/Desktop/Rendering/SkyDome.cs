using System.Numerics;
using Fletchwise.Engine.Rendering;
using Raylib_cs;
using Mesh = Fletchwise.Engine.Rendering.Mesh;
using Shader = Fletchwise.Engine.Rendering.Shader;

namespace Fletchwise.Desktop.Rendering;

/// <summary>
/// Sky, sun, clouds and stars, painted into panoramas that cost nothing to look at. A new place begins with a quick sketch; a
/// sky that changes is painted a little in each frame, and then takes the place of the old one softly.
/// </summary>
/// <param name="isPatient">without a graphics chip painting takes long</param>
internal sealed class SkyDome(GpuPrograms programs, bool isPatient)
{
    private const int Width = 4096, Height = 1024, SketchWidth = 1024, SketchHeight = 256;
    private const float FadeFrames = 40;

    private readonly int rowsAFrame = isPatient ? 32 : Height;
    private readonly GpuMesh dome = new(BuildDome());
    private readonly GpuMesh sheet = GpuMesh.MakeSheet();
    private readonly Panorama sketch = new(SketchWidth, SketchHeight, isSmooth: true);
    private Panorama next = new(Width, Height, isSmooth: false), other = new(Width, Height, isSmooth: false);
    private Panorama? shown, before; // null: there was no sky yet; nothing fades
    private Daylight? place;
    private float faded;

    public void Draw(in Matrix4x4 viewProjection, Vector3 eye)
    {
        if (shown is null || programs.Find(Shader.Find(before is null ? "Sky" : "SkyChange")) is not { } program) return;
        program.Use();
        program.Set(FrameValue.ViewProjection, viewProjection);
        program.Set(FrameValue.Eye, eye);
        program.SetTexture(FrameValue.Panorama, 3, shown.Texture);
        if (before is not null)
        {
            program.SetTexture(FrameValue.PanoramaBefore, 2, before.Texture);
            program.Set(FrameValue.Faded, faded);
        }
        Rlgl.DisableBackfaceCulling();
        dome.Draw();
        Rlgl.EnableBackfaceCulling();
    }

    /// <summary>Must run before a picture begins.</summary>
    /// <param name="daylight">of the place; null: it has none of its own</param>
    public void Prepare(SkyLook look, Daylight? daylight)
    {
        if (shown is null || place != daylight) Begin(look);
        place = daylight;

        if (before is not null && (faded += 1 / FadeFrames) >= 1) before = null;
        if (before is not null || shown?.Look == look && shown != sketch) return;

        // One that is under way is finished first, however fast the sky goes on changing.
        if (next.Look is null || next.IsFinished) next.Begin(look);
        next.Paint(rowsAFrame, programs, sheet);
        if (!next.IsFinished) return;
        (before, shown, faded) = (shown, next, 0);
        (next, other) = (other, next);
    }

    /// <summary>In another place no sky fades into the next.</summary>
    private void Begin(SkyLook look)
    {
        before = null;
        if (other.IsFinished && other.Look == look) shown = other;
        else if (next.IsFinished && next.Look == look) (shown, next, other) = (next, other, next);
        else
        {
            sketch.Begin(look);
            sketch.Paint(SketchHeight, programs, sheet);
            shown = sketch;
            next.Begin(look);
        }
    }

    /// <summary>
    /// The upper half of a sphere, with a skirt below the horizon; close rings near the horizon, where the eye is.
    /// </summary>
    private static Mesh BuildDome()
    {
        const int around = 48, rings = 12, row = around + 1;
        var vertices = new List<Vertex>();
        var indices = new List<ushort>();
        for (var ring = -1; ring <= rings; ring++)
            for (var s = 0; s <= around; s++)
            {
                var v = MathF.Max(0, ring / (float)rings);
                var (sinPitch, cosPitch) = MathF.SinCos(ring < 0 ? -0.5f : v * v * MathF.PI / 2);
                var (sinYaw, cosYaw) = MathF.SinCos((s / (float)around - 0.5f) * MathF.Tau);
                vertices.Add(new Vertex
                {
                    Position = new Vector3(sinYaw * cosPitch, sinPitch, cosYaw * cosPitch) * 100,
                    Uv = new(s / (float)around, Math.Clamp(v, 0.001f, 0.998f)),
                });
                if (ring < 0 || s == 0) continue;
                var at = vertices.Count - 1;
                foreach (var corner in (ReadOnlySpan<int>)[at - 1, at, at - row, at - 1, at - row, at - row - 1])
                    indices.Add((ushort)corner);
            }
        return new Mesh([.. vertices], [.. indices]);
    }
}
