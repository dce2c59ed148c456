using System.Numerics;
using Fletchwise.Engine.Rendering;
using Raylib_cs;
using Shader = Fletchwise.Engine.Rendering.Shader;

namespace Fletchwise.Desktop.Rendering;

/// <summary>
/// What the sun sees of the ground around the player. Shadows of everything that stands still are drawn once and copied;
/// only what moves is added for each picture.
/// </summary>
internal sealed class ShadowMap(GpuPrograms programs, GpuMeshes meshes, CopyCache copies)
{
    private const int Size = 2048;
    private const float SunDistance = 80, Depth = 200;

    private readonly DepthTarget still = new(Size);
    private readonly DepthTarget all = new(Size);
    private int stillState;

    /// <summary>From the world into the map.</summary>
    public Matrix4x4 SunMatrix { get; private set; }

    public uint Texture { get; private set; }

    public void Update(DrawList drawn)
    {
        var (daylight, light) = (drawn.Daylight, drawn.Light);
        var centre = daylight?.ShadowCentre ?? Vector3.Zero;
        var reach = daylight?.ShadowReachMeters ?? 1;
        SunMatrix = Matrix4x4.CreateLookAtLeftHanded(centre + light.SunDirection * SunDistance, centre, Vector3.UnitY)
            * Projection.Orthographic(reach * 2, reach * 2, Depth);

        var state = StateOf(drawn, light, out var hasMoving);
        if (state != stillState)
        {
            stillState = state;
            still.Begin();
            still.Clear();
            DrawMeshes(drawn, areStill: true);
            DrawCopies(drawn);
        }
        Texture = still.Texture;
        if (hasMoving)
        {
            still.CopyTo(all);
            all.Begin();
            Rlgl.EnableScissorTest();
            DrawMeshes(drawn, areStill: false);
            Texture = all.Texture;
        }
        DepthTarget.End();
    }

    private int StateOf(DrawList drawn, Light light, out bool hasMoving)
    {
        hasMoving = false;
        var state = new HashCode();
        state.Add(SunMatrix);
        state.Add(light.SunDirection);
        foreach (var renderer in drawn.Meshes)
        {
            if (!Casts(renderer)) continue;
            if (!renderer.IsStill) hasMoving = true;
            else
            {
                state.Add(renderer.Id);
                state.Add(renderer.Transform.Version);
            }
        }
        foreach (var renderer in drawn.Copies)
            if (renderer is { CastsShadow: true, IsRunning: true }) state.Add(renderer.Id);
        return state.ToHashCode();
    }

    private static bool Casts(MeshRenderer renderer) => renderer is { CastsShadow: true, Mesh: not null, IsRunning: true };

    private void DrawMeshes(DrawList drawn, bool areStill)
    {
        if (programs.Find(Shader.Find("SolidShadow")) is not { } program) return;
        program.Use();
        program.Set(FrameValue.ViewProjection, SunMatrix);
        foreach (var renderer in drawn.Meshes)
        {
            if (renderer.IsStill != areStill || !Casts(renderer) || renderer.Mesh is not { } mesh) continue;
            renderer.Prepare();
            program.Set(FrameValue.Model, renderer.Transform.World);
            meshes.Find(mesh).Draw();
        }
    }

    private void DrawCopies(DrawList drawn)
    {
        if (programs.Find(Shader.Find("PlantShadow")) is not { } program) return;
        program.Use();
        program.Set(FrameValue.ViewProjection, SunMatrix);
        foreach (var renderer in drawn.Copies)
            if (renderer is { CastsShadow: true, IsRunning: true }) copies.Draw(renderer, new Frustum(SunMatrix));
    }
}
