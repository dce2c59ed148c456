using System.Numerics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Canvases;

/// <summary>
/// A sheet that shows the graphics below it. The root of a canvas over the screen or in front of a camera gets its place and size
/// from the window; one that stands below another canvas belongs to that one's sheet.
/// </summary>
public sealed class Canvas : CanvasPart
{
    [NotCopied] private float factor = 1;

    public CanvasKind Kind { get; set; }

    /// <summary>
    /// The one that a canvas of the kind <see cref="CanvasKind.Camera"/> stands in front of; null: the main camera.
    /// </summary>
    public Camera? Camera { get; set; }

    /// <summary>How far in front of its camera it stands, in metres.</summary>
    public float Distance { get; set; } = 100;

    /// <summary>Canvases with a lower number are drawn first.</summary>
    public int SortOrder { get; set; }

    /// <summary>Comes before <see cref="SortOrder"/>: one of <see cref="CanvasSet.SortingLayers"/>.</summary>
    public string SortingLayer { get; set; } = "";

    /// <summary>For a canvas below another one: whether its own order counts, or its place in the tree.</summary>
    public bool OverridesOrder { get; set; }

    /// <summary>Whether pointers meet what it shows.</summary>
    public bool TakesHits { get; set; } = true;

    /// <summary>Pixels for each unit of a canvas in the world: how finely its texts are drawn.</summary>
    public float WorldPixelsPerUnit { get; set; } = 1;

    public Canvas Root
    {
        get
        {
            var root = this;
            for (var above = Transform.Parent; above is not null; above = above.Parent)
                if (above.GameObject.Get<Canvas>() is { } canvas)
                    root = canvas;
            return root;
        }
    }

    /// <summary>Pixels for each unit.</summary>
    public float ScaleFactor => Root.factor;

    /// <summary>Whom it is seen by; null: it lies over the screen.</summary>
    public Camera? Viewer => Root is { Kind: not CanvasKind.Overlay } root ? root.Camera.Alive() ?? Camera.Main : null;

    /// <summary>What it shows, as of the last frame.</summary>
    [field: NotCopied]
    public CanvasPicture Picture { get; } = new();

    internal int WalkIndex { get; set; }

    internal int LayerIndex
    {
        get
        {
            var layers = Stage.Canvases.SortingLayers;
            return SortingLayer.Length == 0 ? layers.Count : layers.IndexOf(SortingLayer);
        }
    }

    /// <summary>Takes place and size from the window, if it is the root of a canvas that goes by it.</summary>
    internal void Fit()
    {
        if (Kind == CanvasKind.World)
        {
            factor = WorldPixelsPerUnit;
            return;
        }

        var size = new Vector2(Stage.Screen.Width, Stage.Screen.Height);
        var (place, turn, unit) = (new Vector3(size / 2, 0), Quaternion.Identity, 1f);
        if (Kind == CanvasKind.Camera)
        {
            if (Viewer is not { } camera) return;
            var pixels = camera.PixelRectangle;
            size = new Vector2(pixels.Z, pixels.W);
            (place, turn) = (camera.Transform.Position + camera.Transform.Forward * Distance, camera.Transform.Rotation);
            unit = camera.HeightAt(Distance) / size.Y;
        }

        factor = GameObject.Get<CanvasScaler>() is { IsRunning: true } scaler ? scaler.FactorFor(size) : 1;
        var rect = Rect;
        rect.Pivot = new Vector2(0.5f);
        rect.Resize(size / factor);
        if (rect.Position != place) rect.Position = place;
        if (rect.Rotation != turn) rect.Rotation = turn;
        if (rect.LocalScale != new Vector3(factor * unit)) rect.LocalScale = new Vector3(factor * unit);
    }

    internal override void Join(ref Branch branch)
    {
        branch.IsHidden = !Enabled;
        branch.TakesHits &= TakesHits;
        if (branch.Head is not null && !OverridesOrder) return;

        branch.Head = this;
        branch.Walk.Add(this);
    }

    protected internal override void OnCreated()
    {
        if (Root == this) Fit();
        Stage.Canvases.Add(this);
    }

    protected internal override void OnDestroyed() => Stage.Canvases.Remove(this);
}
