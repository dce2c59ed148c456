using System.Numerics;
using Fletchwise.Engine.Rendering;
using Raylib_cs;
using Mesh = Fletchwise.Engine.Rendering.Mesh;
using Shader = Fletchwise.Engine.Rendering.Shader;

namespace Fletchwise.Desktop.Rendering;

/// <summary>Sky, sun, clouds and stars, painted once for each look into a panorama that costs nothing to look at.</summary>
internal sealed unsafe class SkyDome(GpuPrograms programs)
{
    private const int Width = 4096, Height = 1024;

    private readonly Dictionary<SkyLook, uint> panoramas = [];
    private readonly GpuMesh dome = new(BuildDome());
    private readonly GpuMesh sheet = GpuMesh.MakeSheet();

    public void Draw(SkyLook look, in Matrix4x4 viewProjection, Vector3 eye)
    {
        if (programs.Find(Shader.Find("Sky")) is not { } program) return;
        if (!panoramas.TryGetValue(look, out var panorama)) return;
        program.Use();
        program.Set(FrameValue.ViewProjection, viewProjection);
        program.Set(FrameValue.Eye, eye);
        program.SetTexture(FrameValue.Panorama, 3, panorama);
        Rlgl.DisableBackfaceCulling();
        dome.Draw();
        Rlgl.EnableBackfaceCulling();
    }

    /// <summary>Must run before a picture begins, since painting changes where things are drawn to.</summary>
    public void Prepare(SkyLook look)
    {
        if (panoramas.ContainsKey(look) || programs.Find(Shader.Find("SkyPainter")) is not { } program) return;
        var panorama = Rlgl.LoadTexture(null, Width, Height, PixelFormat.UncompressedR8G8B8A8, 1);
        var buffer = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(buffer, panorama, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.EnableFramebuffer(buffer);
        Rlgl.Viewport(0, 0, Width, Height);
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthTest();

        program.Use();
        program.Set(FrameValue.DiscDirection, look.DiscDirection);
        program.Set(FrameValue.Zenith, look.Zenith);
        program.Set(FrameValue.Horizon, look.Horizon);
        program.Set(FrameValue.Glow, look.Glow);
        program.Set(FrameValue.CloudLight, look.CloudLight);
        program.Set(FrameValue.CloudShade, look.CloudShade);
        program.Set(FrameValue.SkyShape, new Vector4(look.CloudCover, look.Stars, look.DiscRadians, look.DiscLight));
        program.Set(FrameValue.Exposure, look.Exposure);
        sheet.Draw();

        Rlgl.DisableFramebuffer();
        Rlgl.UnloadFramebuffer(buffer);
        Rlgl.EnableDepthTest();
        Rlgl.EnableBackfaceCulling();
        panoramas.Add(look, panorama);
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
