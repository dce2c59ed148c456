using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Raylib_cs;
using Shader = Fletchwise.Engine.Rendering.Shader;

namespace Fletchwise.Desktop.Rendering;

/// <summary>Paints the canvases: those of the world at their place in it, those over the screen at the very end.</summary>
internal sealed class CanvasPainter(CanvasSet canvases, GpuPrograms programs, GpuTextures textures)
{
    private const int PictureSlot = 0;
    private const string Plain = "Canvas";

    private readonly Dictionary<Canvas, GpuCanvas> entries = [];
    private readonly List<(Canvas Canvas, float Distance)> seen = [];

    public void Begin() => canvases.Paint();

    public void Paint(Camera camera)
    {
        var view = camera.View;
        seen.Clear();
        for (var i = 0; i < canvases.Shown.Count; i++)
            if (canvases.Shown[i] is var canvas && IsSeenBy(camera, canvas))
                Insert(canvas, Vector3.Transform(canvas.Transform.Position, view).Z);
        if (seen.Count == 0) return;

        var viewProjection = view * Projection.Of(camera);
        foreach (var (canvas, _) in seen) Paint(canvas, viewProjection, hasDepth: true);
    }

    public void PaintOverlays(int width, int height)
    {
        var pixels = Projection.Pixels(width, height);
        for (var i = 0; i < canvases.Shown.Count; i++)
            if (canvases.Shown[i] is { Root.Kind: CanvasKind.Overlay } canvas)
                Paint(canvas, pixels, hasDepth: false);
    }

    /// <summary>Lets go of what left the stage.</summary>
    public void EndFrame()
    {
        foreach (var (canvas, entry) in entries)
        {
            if (!canvas.IsDestroyed) continue;
            entry.Unload();
            entries.Remove(canvas);
        }
    }

    private static bool IsSeenBy(Camera camera, Canvas canvas) => canvas.Root.Kind switch
    {
        CanvasKind.World => Layers.Has(camera.LayerMask, canvas.GameObject.Layer),
        CanvasKind.Camera => canvas.Viewer == camera,
        _ => false,
    };

    /// <summary>Of canvases with the same order, far ones come before near ones.</summary>
    private void Insert(Canvas canvas, float distance)
    {
        var place = seen.Count;
        while (place > 0 && seen[place - 1] is var before && before.Distance < distance
            && before.Canvas.SortOrder == canvas.SortOrder && before.Canvas.SortingLayer == canvas.SortingLayer)
            place--;
        seen.Insert(place, (canvas, distance));
    }

    private void Paint(Canvas canvas, in Matrix4x4 viewProjection, bool hasDepth)
    {
        if (canvas.Picture.Batches.Count == 0) return;
        if (!entries.TryGetValue(canvas, out var entry)) entries.Add(canvas, entry = new GpuCanvas());
        entry.Update(canvas.Picture);

        Rlgl.EnableColorBlend();
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthMask();
        if (hasDepth) Rlgl.EnableDepthTest();
        else Rlgl.DisableDepthTest();

        GpuProgram? current = null;
        for (var i = 0; i < canvas.Picture.Batches.Count; i++)
        {
            var batch = canvas.Picture.Batches[i];
            if (programs.Find(batch.Material?.Shader ?? Shader.Find(Plain), Plain) is not { } program) continue;
            if (program != current)
            {
                current = program;
                program.Use();
                program.Set(FrameValue.ViewProjection, viewProjection);
            }

            if (batch.Material is { } material) program.Apply(material, textures);
            program.SetTexture(FrameValue.Picture, PictureSlot, textures.IdOf(batch.Texture));
            entry.Draw(batch);
        }

        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
    }
}
