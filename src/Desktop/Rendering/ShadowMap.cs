/*
 * Keeps two depth maps seen from the sun: one with the shadows of still things only, and one that
 * adds the moving things and is handed out as Texture. Update compares hashes with those of the
 * last call, redraws the still map only if its content or the sun's matrix changed, and then
 * repairs just the part of the other map that moving shadows touched. The hashes and the area in
 * changed carry over from one call to the next.
 */
using System.Numerics;
using Fletchwise.Engine.Rendering;
using Mesh = Fletchwise.Engine.Rendering.Mesh;
using Shader = Fletchwise.Engine.Rendering.Shader;

namespace Fletchwise.Desktop.Rendering;

/// <summary>
/// What the sun sees of the ground around the player. Shadows of everything that stands still are drawn once; for each picture
/// what moves is added, and taken away again afterwards.
/// </summary>
internal sealed class ShadowMap(GraphicsChip chip, GpuPrograms programs, GpuMeshes meshes, CopyCache copies)
{
    private const int Size = 2048;
    /// <summary>
    /// In metres: the sun's eye stands 80 from the centre and sees 200 deep, so the map holds what
    /// lies up to 80 before the centre and 120 behind it, given a SunDirection of length 1.
    /// </summary>
    private const float SunDistance = 80, Depth = 200;

    private static readonly Area Whole = new(0, 0, Size, Size);

    private readonly DepthTarget still = new(Size, chip);
    private readonly DepthTarget all = new(Size, chip);
    private readonly List<(MeshRenderer Renderer, Mesh Mesh)> moving = [];
    /// <summary>
    /// Hashes from the last Update. HashCode uses a different seed in each run of the program, so
    /// they are good only for comparing within one run.
    /// </summary>
    private int stillState, movingState;
    /// <summary>
    /// Where the map in all may differ from still, because moving shadows were drawn there. At
    /// first that is everything, as nothing has been copied yet.
    /// </summary>
    private Area changed = Whole;

    /// <summary>From the world into the map.</summary>
    public Matrix4x4 SunMatrix { get; private set; }

    public uint Texture => all.Texture;

    public void Update(DrawList drawn)
    {
        var (daylight, light) = (drawn.Daylight, drawn.Light);
        var centre = daylight?.ShadowCentre ?? Vector3.Zero;
        var reach = daylight?.ShadowReachMeters ?? 1;
        SunMatrix = Matrix4x4.CreateLookAtLeftHanded(centre + light.SunDirection * SunDistance, centre, Vector3.UnitY)
            * Projection.Orthographic(reach * 2, reach * 2, Depth);

        // SunMatrix is part of the hash, so a shifted centre, another reach or a turned sun also
        // redraws the still shadows.
        var isNew = StateOf(drawn) is var state && state != stillState;
        if (isNew)
        {
            stillState = state;
            changed = Whole;
            DrawStill(drawn);
        }
        // The map is reach * 2 metres wide: a reach of 32 gives 2048 / 64 = 32 pixels for each
        // metre.
        var shadows = FindMoving(drawn, Size / (reach * 2));
        // Things that could move but didn't leave the finished map right as it is. After a redraw
        // of the still ones it has to be built again in any case.
        if (StateOf(moving) is var now && now == movingState && !isNew) return;
        movingState = now;

        // Copying the still map over the former area wipes out the old moving shadows, so this
        // must read changed before the next line replaces it.
        still.CopyTo(all, changed.With(shadows));
        changed = shadows;
        all.Begin();
        if (UseProgram("SolidShadow") is { } program)
            foreach (var (renderer, mesh) in moving) Draw(renderer, mesh, program);
        DepthTarget.End();
    }

    private static bool Casts(MeshRenderer renderer) => renderer is { CastsShadow: true, Mesh: not null, IsRunning: true };

    private int StateOf(DrawList drawn)
    {
        var state = new HashCode();
        state.Add(SunMatrix);
        foreach (var renderer in drawn.Meshes)
        {
            if (!renderer.IsStill || !Casts(renderer)) continue;
            state.Add(renderer.Id);
            state.Add(renderer.Transform.Version);
        }
        foreach (var renderer in drawn.Copies)
            if (renderer is { CastsShadow: true, IsRunning: true }) state.Add(renderer.Id);
        return state.ToHashCode();
    }

    /// <summary>
    /// The mesh and its version count too, since a thing may change its shape without changing its
    /// transform.
    /// </summary>
    private static int StateOf(List<(MeshRenderer Renderer, Mesh Mesh)> moving)
    {
        var state = new HashCode();
        foreach (var (renderer, mesh) in moving)
        {
            state.Add(renderer.Id);
            state.Add(renderer.Transform.Version);
            state.Add(mesh);
            state.Add(mesh.Version);
        }
        return state.ToHashCode();
    }

    private void DrawStill(DrawList drawn)
    {
        still.Begin();
        still.Clear();
        if (UseProgram("SolidShadow") is { } solid)
            foreach (var renderer in drawn.Meshes)
                if (renderer.IsStill && Casts(renderer) && renderer.PrepareShadow() is { } mesh) Draw(renderer, mesh, solid);
        // Called for what it sets, the program in use and its matrix, as copies.Draw is handed no
        // program.
        if (UseProgram("PlantShadow") is not null)
            foreach (var renderer in drawn.Copies)
                if (renderer is { CastsShadow: true, IsRunning: true }) copies.Draw(renderer, new Frustum(SunMatrix));
        DepthTarget.End();
    }

    /// <summary>Collects what moves within the map, and tells which part of it their shadows may cover.</summary>
    private Area FindMoving(DrawList drawn, float pixelsPerMeter)
    {
        moving.Clear();
        var area = Area.Empty;
        foreach (var renderer in drawn.Meshes)
        {
            if (renderer.IsStill || !Casts(renderer) || renderer.Mesh is not { } mesh) continue;
            var bounds = mesh.Bounds.Through(renderer.Transform.World);
            // From -1 to 1 into pixels: 0 becomes 1024, and 1 becomes 2048. No division by w is
            // needed, since the projection is orthographic.
            var centre = (Vector3.Transform(bounds.Centre, SunMatrix) + Vector3.One) * (Size / 2);
            // One pixel more on each side for rounding. With 32 pixels a metre, a radius of 1
            // gives 33, so a thing at the centre covers 991 to 1058.
            var radius = new Vector3(bounds.Radius * pixelsPerMeter + 1);
            var (low, high) = (centre - radius, centre + radius);
            var own = new Area((int)low.X, (int)low.Y, (int)high.X + 1, (int)high.Y + 1).Within(Size, Size);
            // The shadow mesh is prepared only for things that touch the map.
            if (own.IsEmpty || renderer.PrepareShadow() is not { } shadow) continue;
            moving.Add((renderer, shadow));
            area = area.With(own);
        }
        return area;
    }

    private GpuProgram? UseProgram(string shader)
    {
        // Use comes before Set, because OpenGL sets values on the program in use. Null if there is
        // no such program; callers then leave out that group of shadows.
        var program = programs.Find(Shader.Find(shader));
        program?.Use();
        program?.Set(FrameValue.ViewProjection, SunMatrix);
        return program;
    }

    private void Draw(MeshRenderer renderer, Mesh mesh, GpuProgram program)
    {
        program.Set(FrameValue.Model, renderer.Transform.World);
        meshes.Find(mesh).Draw();
    }
}
