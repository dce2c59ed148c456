using System.Numerics;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;

namespace Fletchwise.Engine.Canvases;

/// <summary>All canvases of a stage: lays them out, has them drawn, and tells what lies under a point.</summary>
public sealed class CanvasSet
{
    // A hand that drags the edge of a window pauses for less.
    private const double RestSeconds = 0.25;

    private readonly List<Canvas> canvases = [];
    private readonly CanvasWalk walk = new();
    private readonly CanvasWalk branchWalk = new();
    private readonly Screen screen;
    private readonly Clock clock;
    private double resizedSeconds;

    internal CanvasSet(Screen screen, Clock clock)
    {
        (this.screen, this.clock) = (screen, clock);
        screen.Resized += Fit;
        screen.Resized += Outdate;
    }

    /// <summary>Names for <see cref="Canvas.SortingLayer"/>, lowest first; canvases without one lie above them all.</summary>
    public List<string> SortingLayers { get; } = ["BackGround", "Base", "Popup", "Top", "Debug"];

    public Atlas Atlas { get; } = new();

    /// <summary>The canvases that show something, in the order in which they are drawn.</summary>
    public IReadOnlyList<Canvas> Shown => walk.Heads;

    /// <summary>Has a picture drawn beside the game that will cover the window, so that its screen need not wait.</summary>
    public void Prepare(Sprite cover)
        => cover.Prepare(Atlas, Image.Covering(new Rect(0, 0, screen.Width, screen.Height), cover).Size);

    /// <summary>Lays out all canvases before the next line of code.</summary>
    public void Rebuild()
    {
        Fit();
        walk.Run(canvases);
        Arrange(walk.Layouts, isForced: true);
    }

    /// <summary>Lays out one branch before the next line of code.</summary>
    public void Rebuild(Transform branch)
    {
        branchWalk.Run(branch);
        Arrange(branchWalk.Layouts, isForced: true);
    }

    /// <summary>Everything that a pointer meets at a point of the screen, topmost first.</summary>
    public void FindHits(Vector2 screen, List<CanvasHit> hits)
    {
        hits.Clear();
        walk.Run(canvases);
        for (var i = walk.Heads.Count - 1; i >= 0; i--)
        {
            var head = walk.Heads[i];
            var viewer = head.Viewer;
            if (viewer is null && head.Root.Kind != CanvasKind.Overlay) continue;

            var graphics = head.Picture.Graphics;
            for (var k = graphics.Count - 1; k >= 0; k--)
            {
                var drawn = graphics[k];
                if (!drawn.TakesHits || !drawn.Graphic.IsHitTarget) continue;

                var rect = drawn.Graphic.Rect;
                if (!rect.TryToLocal(screen, viewer, out var local)) continue;
                if (!rect.Rect.Inset(-drawn.Graphic.Reach).Contains(local)) continue;
                if (viewer is null && MathF.Abs(rect.Position.Z) > CanvasPicture.FarthestPixel) continue;
                if (IsCutOff(drawn.Clip, screen, viewer) || !IsHitAt(drawn.Graphic, local, screen, viewer)) continue;
                hits.Add(new CanvasHit(drawn.Graphic, screen, local));
            }
        }
    }

    internal void Add(Canvas canvas) => canvases.Add(canvas);

    internal void Remove(Canvas canvas) => canvases.Remove(canvas);

    /// <summary>Gives everything its place and refills what has changed.</summary>
    internal void Settle()
    {
        if (clock.RealSeconds - resizedSeconds > RestSeconds) Atlas.DropOutdated();
        Atlas.Tidy();
        Fit();
        walk.Run(canvases);
        Arrange(walk.Layouts, isForced: false);
        foreach (var head in walk.Heads) head.Picture.Refresh(head.ScaleFactor);
    }

    /// <summary>Makes the pictures of the canvases that were settled last.</summary>
    public void Paint()
    {
        foreach (var head in walk.Heads) head.Picture.Paint(head.Root.Kind == CanvasKind.Overlay);
    }

    private static bool IsCutOff(Clip? clip, Vector2 screen, Rendering.Camera? viewer)
    {
        for (; clip is not null; clip = clip.Outer)
            if (!clip.Rect.Contains(screen, viewer))
                return true;
        return false;
    }

    private static void Arrange(List<LayoutPart> layouts, bool isForced)
    {
        for (var axis = Axis.Across; axis <= Axis.Upright; axis++)
        {
            for (var i = layouts.Count - 1; i >= 0; i--)
            {
                try { layouts[i].Measure(axis); }
                catch (Exception exception) { layouts[i].SwitchOff(exception); }
            }

            for (var i = 0; i < layouts.Count; i++)
            {
                try { layouts[i].Arrange(axis, isForced); }
                catch (Exception exception) { layouts[i].SwitchOff(exception); }
            }
        }
    }

    private static bool IsHitAt(Graphic graphic, Vector2 local, Vector2 screen, Rendering.Camera? viewer)
    {
        try
        {
            foreach (var component in graphic.GameObject.ComponentList)
                if (component is IHitFilter filter && component.Enabled && !filter.IsRaycastLocationValid(screen, viewer))
                    return false;
            return graphic.IsHitAt(local);
        }
        catch (Exception exception)
        {
            graphic.SwitchOff(exception);
            return false;
        }
    }

    private void Outdate()
    {
        Atlas.Outdate();
        resizedSeconds = clock.RealSeconds;
    }

    private void Fit()
    {
        foreach (var canvas in canvases)
            if (canvas is { IsDestroyed: false } && canvas.Root == canvas)
                canvas.Fit();
    }
}
