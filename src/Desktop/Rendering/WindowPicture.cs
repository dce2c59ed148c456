using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Raylib_cs;
using Color = Fletchwise.Engine.Rendering.Color;

namespace Fletchwise.Desktop.Rendering;

/// <summary>Shows a stage in the window: the world through each of its cameras, then the canvases in front of them all.</summary>
internal sealed class WindowPicture : IPicture
{
    private readonly Stage stage;
    private readonly GpuTextures textures = new();
    private readonly WorldPainter world;
    private readonly CanvasPainter canvases;
    private readonly FilterPainter filters;
    private readonly CameraTargets targets;
    private readonly SmoothTarget smooth;
    private readonly List<Camera> cameras = [];

    /// <param name="isAlwaysSmooth">see <see cref="GraphicsChip"/></param>
    public WindowPicture(Stage stage, bool isAlwaysSmooth)
    {
        this.stage = stage;
        targets = new CameraTargets(textures);
        smooth = new SmoothTarget(new GraphicsChip(isAlwaysSmooth));
        var programs = new GpuPrograms(stage.Log);
        world = new WorldPainter(programs, textures);
        canvases = new CanvasPainter(stage.Canvases, programs, textures);
        filters = new FilterPainter(programs, textures);
    }

    /// <summary>Called when the picture is complete, before it is shown.</summary>
    public event Action? Drawn;

    public void Draw()
    {
        Rlgl.DrawRenderBatchActive();
        cameras.Clear();
        foreach (var camera in stage.Cameras)
            if (camera.IsRunning) cameras.Add(camera);
        cameras.Sort(static (a, b) => a.Depth.CompareTo(b.Depth));

        world.Begin(stage.Drawn, (float)stage.Clock.GameSeconds, cameras.Exists(static camera => camera.Clear == ClearKind.Sky));
        canvases.Begin();
        foreach (var camera in cameras)
            if (camera.Target is { } texture)
            {
                targets.Begin(texture);
                Draw(camera);
                targets.End(texture);
            }

        var isSmooth = smooth.Begin(stage.Screen.Width, stage.Screen.Height, stage.Screen.Antialiasing);
        Clear(Color.Black, 0, 0, stage.Screen.Width, stage.Screen.Height);
        foreach (var camera in cameras)
            if (camera.Target is null) Draw(camera);
        if (isSmooth) smooth.ShowInWindow();
        Rlgl.Viewport(0, 0, stage.Screen.Width, stage.Screen.Height);
        canvases.PaintOverlays(stage.Screen.Width, stage.Screen.Height);
        world.EndFrame();
        canvases.EndFrame();
        textures.EndFrame();
        targets.EndFrame();
        RestoreDefaults();
        Drawn?.Invoke();
    }

    private void Draw(Camera camera)
    {
        var pixels = camera.PixelRectangle;
        int x = (int)pixels.X, y = (int)pixels.Y, width = (int)pixels.Z, height = (int)pixels.W;
        if (width <= 0 || height <= 0) return;
        Rlgl.Viewport(x, y, width, height);
        // The sky covers all that a colour would.
        if (camera.Clear != ClearKind.Nothing) Clear(camera.Background, x, y, width, height, camera.Clear == ClearKind.DepthOnly);
        world.Paint(camera);
        canvases.Paint(camera);
        filters.Paint(camera, x, y, width, height);
    }

    private static void Clear(Color color, int x, int y, int width, int height, bool isDepthOnly = false)
    {
        var tint = (Tint)color;
        Rlgl.EnableDepthMask();
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(x, y, width, height);
        if (isDepthOnly) Rlgl.ColorMask(false, false, false, false);
        Rlgl.ClearColor(tint.R, tint.G, tint.B, tint.A);
        Rlgl.ClearScreenBuffers();
        if (isDepthOnly) Rlgl.ColorMask(true, true, true, true);
        Rlgl.DisableScissorTest();
    }

    /// <summary>raylib's own 2D drawing counts on these.</summary>
    private void RestoreDefaults()
    {
        const int back = 1;
        Rlgl.Viewport(0, 0, stage.Screen.Width, stage.Screen.Height);
        Rlgl.EnableColorBlend();
        Rlgl.EnableDepthMask();
        Rlgl.DisableDepthTest();
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetCullFace(back);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
    }
}
