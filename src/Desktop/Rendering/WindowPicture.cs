using Fletchwise.Desktop.Running;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Raylib_cs;
using Color = Fletchwise.Engine.Rendering.Color;

namespace Fletchwise.Desktop.Rendering;

/// <summary>Shows a stage in the window: the world through each of its cameras, then the canvases in front of them all.</summary>
internal sealed class WindowPicture : IPicture
{
    // Where the system keeps no copy of each window, another one that lay over it leaves a hole.
    private const double LongestSeconds = 3;
    private const float NearlyAll = 0.75f; // of the window: the duck hunt changes all but a strip

    private readonly Stage stage;
    private readonly GpuTextures textures = new();
    private readonly Lazy<WorldPainter> world; // home shows none, and comes sooner without its shadows and its sky
    private readonly CanvasPainter canvases;
    private readonly FilterPainter filters;
    private readonly CameraTargets targets;
    private readonly SmoothTarget smooth;
    private readonly PlainTarget plain;
    private readonly DrawingTime time;
    private readonly WorldDetail detail;
    private readonly bool keepsDetail;
    private readonly float? worldSize;
    private readonly LastPicture last;
    private readonly PictureOrders orders;
    private readonly List<Camera> cameras = [];
    private double drawnSeconds;
    private int changedAll; // pictures in a row that changed nearly everywhere: from the second on, none is kept

    /// <param name="isAlwaysSmooth">see <see cref="GraphicsChip"/></param>
    /// <param name="keepsDetail">whether the world is drawn as finely as it can be, however long that takes</param>
    /// <param name="worldSize">the share of its size that the world is drawn at; null: as <see cref="WorldDetail"/> says</param>
    public WindowPicture(Stage stage, PictureOrders orders, bool isAlwaysSmooth, bool keepsDetail, float? worldSize)
    {
        (this.stage, this.orders, this.keepsDetail, this.worldSize) = (stage, orders, keepsDetail, worldSize);
        targets = new CameraTargets(textures);
        var chip = new GraphicsChip(isAlwaysSmooth);
        smooth = new SmoothTarget(chip);
        time = new DrawingTime(chip);
        detail = new WorldDetail(chip.MostSamples);
        var programs = new GpuPrograms(stage.Log);
        plain = new PlainTarget(programs);
        world = new(() => new WorldPainter(chip, programs, textures));
        canvases = new CanvasPainter(stage.Canvases, programs, textures);
        filters = new FilterPainter(programs, textures);
        last = new LastPicture(stage);
    }

    /// <summary>False: the last frame looked like the one before, whose picture stays in the window.</summary>
    public bool IsNew { get; private set; }

    public void Draw()
    {
        canvases.Begin();
        var now = stage.Clock.RealSeconds;
        var change = last.FindChange();
        IsNew = change != Bounds.Empty || orders.AreDue(now) || now - drawnSeconds > LongestSeconds;
        if (!IsNew) return;
        drawnSeconds = now;
        cameras.Clear();
        foreach (var camera in stage.Cameras)
            if (camera.IsDrawn) cameras.Add(camera);
        cameras.Sort(static (a, b) => a.Depth.CompareTo(b.Depth));

        var isWorldShown = cameras.Exists(static camera => camera.Target is null);
        if (isWorldShown && !keepsDetail && detail.IsWatching(now) && time.Begin() is { } milliseconds)
            detail.Judge(now, milliseconds);
        if (cameras.Count > 0)
        {
            var hasSky = cameras.Exists(static camera => camera.Clear == ClearKind.Sky);
            world.Value.Begin(stage.Drawn, (float)stage.Clock.GameSeconds, hasSky);
        }

        foreach (var camera in cameras)
            if (camera.Target is { } texture)
            {
                targets.Begin(texture);
                Draw(camera, 1);
                targets.End(texture);
            }

        if (isWorldShown) DrawAll(stage.Screen.Width, stage.Screen.Height);
        else DrawChange(change, stage.Screen.Width, stage.Screen.Height);
        time.End();
        if (world.IsValueCreated) world.Value.EndFrame();
        canvases.EndFrame();
        textures.EndFrame();
        targets.EndFrame();
        orders.Take(now);
    }

    private void DrawAll(int width, int height)
    {
        var share = worldSize ?? detail.Size;
        var (worldWidth, worldHeight) = ((int)(width * share), (int)(height * share));
        if (share < 1) plain.Begin(worldWidth, worldHeight);
        var isSmooth = smooth.Begin(worldWidth, worldHeight, Math.Min(stage.Screen.Antialiasing, detail.Samples));
        Clear(Color.Black, 0, 0, width, height);
        foreach (var camera in cameras)
            if (camera.Target is null) Draw(camera, share);
        if (isSmooth) smooth.End();
        if (share < 1) plain.ShowInWindow(width, height);
        Rlgl.Viewport(0, 0, width, height);
        canvases.PaintOverlays(width, height);
    }

    /// <summary>Without a world, most of the last picture is still right.</summary>
    private void DrawChange(in Bounds change, int width, int height)
    {
        var all = new Area(0, 0, width, height);
        var area = new Area((int)change.Min.X, (int)change.Min.Y, (int)change.Max.X + 1, (int)change.Max.Y + 1)
            .Within(width, height);
        var isKept = changedAll < 2;
        changedAll = area.Pixels > NearlyAll * all.Pixels ? changedAll + 1 : 0;
        if (changedAll >= 2)
        {
            // Where hardly anything ever stays, as in a flat game, a copy to go on from would only cost.
            DrawCanvases(all);
            return;
        }

        plain.Begin(width, height);
        DrawCanvases(isKept ? area : all);
        plain.ShowInWindow(width, height);
    }

    private void DrawCanvases(in Area area)
    {
        if (area.IsEmpty) return;
        Rlgl.Viewport(0, 0, stage.Screen.Width, stage.Screen.Height);
        Clear(Color.Black, area.Left, area.Bottom, area.Right - area.Left, area.Top - area.Bottom);
        Rlgl.EnableScissorTest();
        canvases.PaintOverlays(stage.Screen.Width, stage.Screen.Height);
        Rlgl.DisableScissorTest();
    }

    private void Draw(Camera camera, float share)
    {
        var pixels = camera.PixelRectangle * share;
        int x = (int)pixels.X, y = (int)pixels.Y, width = (int)pixels.Z, height = (int)pixels.W;
        if (width <= 0 || height <= 0) return;
        Rlgl.Viewport(x, y, width, height);
        // The sky covers all that a colour would.
        if (camera.Clear != ClearKind.Nothing) Clear(camera.Background, x, y, width, height, camera.Clear == ClearKind.DepthOnly);
        world.Value.Paint(camera);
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
}
