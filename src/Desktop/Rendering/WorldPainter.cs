/*
 * Draws the meshes, copies, sky and billboards of a frame through Raylib's low-level calls. Begin
 * stores the draw list, light and time and brings the shadow map up to date; Paint then runs for
 * each camera, and EndFrame closes the frame for the mesh and copy caches. Paint first sets the
 * fields that hold the camera's view, then Collect sorts the visible meshes into three lists, and
 * Draw sends each item through Use to its program. Use remembers the bound program, so that values
 * shared by a whole pass are set only when the program changes.
 */
using System.Numerics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Raylib_cs;
using Material = Fletchwise.Engine.Rendering.Material;
using Texture = Fletchwise.Engine.Rendering.Texture;

namespace Fletchwise.Desktop.Rendering;

/// <summary>
/// Paints the world as one camera sees it: solid things first, near before far, then the sky, then what is see-through.
/// </summary>
internal sealed class WorldPainter
{
    private const int ShadowSlot = 1, GrainSlot = 2;

    private readonly GpuPrograms programs;
    private readonly GpuTextures textures;
    private readonly GpuMeshes meshes;
    private readonly CopyCache copies;
    private readonly ShadowMap shadows;
    private readonly SkyDome sky;
    private readonly Texture grain = GrainMap.Make();
    private readonly BillboardPainter billboards;
    /// <summary>
    /// Collect empties and refills these for each camera; the lists themselves stay, so their
    /// storage is used again.
    /// </summary>
    private readonly List<Item> moving = [], still = [], seeThrough = [];

    private DrawList drawn = new();
    private Light light = Light.Day;
    private Matrix4x4 viewProjection;
    private Vector3 eye;
    private Mist? mist; // null: the air is that of the light
    private float time;
    /// <summary>
    /// The program that already holds the frame values of this pass; null makes the next Use bind
    /// and fill one again.
    /// </summary>
    private GpuProgram? current;

    /// <summary>
    /// Distance runs from the eye to the centre of the mesh's bounds in the world, so all materials
    /// of one renderer share it.
    /// </summary>
    private readonly record struct Item(MeshRenderer Renderer, Material Material, float Distance);

    public WorldPainter(GraphicsChip chip, GpuPrograms programs, GpuTextures textures)
    {
        (this.programs, this.textures) = (programs, textures);
        meshes = new GpuMeshes();
        copies = new CopyCache(meshes);
        shadows = new ShadowMap(chip, programs, meshes, copies);
        sky = new SkyDome(programs, isPatient: chip.IsSoftware);
        billboards = new BillboardPainter(programs);
    }

    /// <summary>What all cameras of this frame share.</summary>
    /// <param name="hasSky">whether any of them shows it</param>
    public void Begin(DrawList drawn, float gameSeconds, bool hasSky)
    {
        (this.drawn, light, time) = (drawn, drawn.Light, gameSeconds);
        // Paint leaves blending switched on, so the state is set again before the sky and the
        // shadows are prepared.
        SetSolidState();
        if (hasSky) sky.Prepare(light.SkyLook, drawn.Daylight);
        shadows.Update(drawn);
    }

    public void Paint(Camera camera)
    {
        eye = camera.Transform.Position;
        // A mist that is not running counts as none.
        mist = camera.Get<Mist>() is { IsRunning: true } thick ? thick : null;
        // Vectors are rows in System.Numerics, so the view stands left of the projection.
        viewProjection = camera.View * Projection.Of(camera);
        var frustum = new Frustum(viewProjection);
        Collect(camera, frustum);

        SetSolidState();
        // Eye, matrix and mist are new for this camera, while a program may still hold those of
        // the last one.
        current = null;
        foreach (var item in moving) Draw(item);
        foreach (var renderer in drawn.Copies)
            if (renderer.IsRunning && Layers.Has(camera.LayerMask, renderer.GameObject.Layer) && renderer.Materials.Count > 0
                && Use(renderer.Materials.Shared(0)) is not null)
                copies.Draw(renderer, frustum);
        foreach (var item in still) Draw(item);
        if (camera.Clear == ClearKind.Sky) sky.Draw(viewProjection, eye);

        // See-through things are tested against the depth of the solid ones but write none, so one
        // of them can't hide another that is drawn later.
        Rlgl.EnableColorBlend();
        Rlgl.DisableDepthMask();
        // The sky draws without going through Use, so the remembered program may no longer be the
        // bound one.
        current = null;
        foreach (var item in seeThrough) Draw(item);
        billboards.Paint(drawn, camera, viewProjection);
        // A depth clear obeys this mask too: left off, old depths would survive it.
        Rlgl.EnableDepthMask();
    }

    public void EndFrame()
    {
        meshes.EndFrame();
        copies.EndFrame();
    }

    private static void SetSolidState()
    {
        const int front = 0;
        Rlgl.DisableColorBlend();
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
        // A left-handed view mirrors the winding.
        Rlgl.SetCullFace(front);
    }

    private void Collect(Camera camera, in Frustum frustum)
    {
        // A narrower lens brings things nearer.
        const float usualHeight = 0.85f;
        moving.Clear();
        still.Clear();
        seeThrough.Clear();
        foreach (var renderer in drawn.Meshes)
        {
            if (renderer.Mesh is not { } mesh || !renderer.IsRunning || !Layers.Has(camera.LayerMask, renderer.GameObject.Layer))
                continue;
            var world = renderer.Transform.World;
            if (!frustum.Sees(mesh.Bounds, world)) continue;

            var distance = Vector3.Distance(Vector3.Transform(mesh.Bounds.Centre, world), eye);
            // The seen height stands in for the distance: 8.5 gives 10, and a lens that sees half
            // as much there gives 5.
            renderer.Prepare(camera.HeightAt(distance) / usualHeight);
            for (var slot = 0; slot < renderer.Materials.Count; slot++)
            {
                var material = renderer.Materials.Shared(slot);
                var opacity = material.GetVector(Material.ColorName).W;
                // Opacity counts only where the material has a colour: at 0 the slot is skipped,
                // at 0.5 it is see-through. Without a colour, the first slot is solid whatever W
                // reads.
                if (opacity <= 0 && material.Has(Material.ColorName)) continue;
                var item = new Item(renderer, material, distance);
                // A second material lies over the first and lets it show through.
                if (slot > 0 || (opacity < 1 && material.Has(Material.ColorName))) seeThrough.Add(item);
                else (renderer.IsStill ? still : moving).Add(item);
            }
        }
        // False sorts before true, so an undermost thing 5 away still comes after others 40 away.
        // Otherwise the nearest goes first, and the depth test can reject what lies hidden behind
        // it.
        still.Sort(static (a, b) => (a.Renderer.IsUndermost, a.Distance).CompareTo((b.Renderer.IsUndermost, b.Distance)));
        // Blending mixes with what is already there, so the farthest goes first.
        seeThrough.Sort(static (a, b) => b.Distance.CompareTo(a.Distance));
    }

    private void Draw(in Item item)
    {
        if (item.Renderer.Mesh is not { } mesh || Use(item.Material, "Solid") is not { } program) return;
        program.Set(FrameValue.Model, item.Renderer.Transform.World);
        meshes.Find(mesh).Draw();
    }

    private GpuProgram? Use(Material material, string? standIn = null)
    {
        if (programs.Find(material.Shader, standIn) is not { } program) return null;
        if (program != current)
        {
            current = program;
            program.Use();
            SetFrameValues(program);
        }
        // Several materials can share a program, so their own values are applied even when the
        // program stays the same.
        program.Apply(material, textures);
        return program;
    }

    private void SetFrameValues(GpuProgram program)
    {
        program.Set(FrameValue.ViewProjection, viewProjection);
        program.Set(FrameValue.Eye, eye);
        program.Set(FrameValue.Time, time);
        program.Set(FrameValue.SunMatrix, shadows.SunMatrix);
        program.Set(FrameValue.SunDirection, light.SunDirection);
        program.Set(FrameValue.Sun, light.Sun);
        program.Set(FrameValue.Sky, light.Sky);
        program.Set(FrameValue.Ground, light.Ground);
        program.Set(FrameValue.Haze, light.Haze);
        program.Set(FrameValue.HazeInSun, light.HazeInSun);
        // A mist replaces only the start and the density of the haze; its colours and the mist
        // height stay those of the light.
        program.Set(FrameValue.HazeFrom, mist?.FromMeters ?? light.HazeFromMeters);
        program.Set(FrameValue.Air,
            new Vector4(mist?.PerMeter ?? light.HazePerMeter, light.MistHeightMeters, light.Exposure, light.ShadowStrength));
        program.Set(FrameValue.Greyness, light.Greyness);
        program.Set(FrameValue.HeroLight, light.HeroLight);
        // Taking over a texture lets go of the one in the slot before, so this comes first.
        var grainId = textures.IdOf(grain);
        program.SetTexture(FrameValue.ShadowMap, ShadowSlot, shadows.Texture);
        program.SetTexture(FrameValue.GrainMap, GrainSlot, grainId);
    }
}
