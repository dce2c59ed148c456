using System.Numerics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Canvases;

/// <summary>Something that a canvas shows. Its mesh is filled again only after it was marked dirty or its size changed.</summary>
public abstract class Graphic : CanvasPart
{
    [NotCopied] private readonly CanvasMesh mesh = new();
    [NotCopied] private bool isDirty = true;
    [NotCopied] private bool hasOwnMaterial;
    [NotCopied] private int filledGeneration;
    [NotCopied] private Rect filledRect;
    [NotCopied] private float filledPixels = 1;
    private Material? material;
    private Color color = Color.White;

    public Color Color { get => color; set => Set(ref color, value); }

    /// <summary>
    /// Multiplied with all that it shows, without filling its mesh again: for fades and the states of a control.
    /// </summary>
    public Color Shade { get; set; } = Color.White;

    /// <summary>Whether pointers meet it; how much it lets shine through doesn't matter.</summary>
    public bool IsHitTarget { get; set; } = true;

    /// <summary>How far beyond its rectangle pointers still meet it: a small control is easier to hit than it looks.</summary>
    public float Reach { get; set; }

    /// <summary>null: drawn plainly. Values that are set on it change this graphic alone, also after it was copied.</summary>
    public Material? Material
    {
        get
        {
            if (!hasOwnMaterial && material is not null) material = new Material(material);
            hasOwnMaterial = true;
            return material;
        }
        set
        {
            material = value;
            hasOwnMaterial = true;
        }
    }

    /// <summary>What it shows now.</summary>
    public CanvasMesh Mesh
    {
        get
        {
            if (IsAttached) Refresh(filledPixels);
            return mesh;
        }
    }

    internal int MeshVersion { get; private set; }

    /// <summary>Fine drawings are blurred when they lie between two rows of pixels.</summary>
    internal virtual bool SnapsToPixels => false;

    /// <summary>Grows when what it took from sheets and fonts has to be asked for again.</summary>
    private protected virtual int Generation => Stage.Canvases.Atlas.Generation;

    public void MarkDirty() => isDirty = true;

    /// <summary>For properties that the mesh goes by.</summary>
    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkDirty();
    }

    /// <summary>Whether a point within its rectangle belongs to it: a round one has corners that don't.</summary>
    /// <param name="local">in the units of its rectangle</param>
    public virtual bool IsHitAt(Vector2 local) => true;

    /// <summary>Adds what is to be seen to an empty mesh.</summary>
    protected abstract void Fill(CanvasMesh mesh);

    /// <summary>How many pixels of the screen one unit of its rectangle covers, as far as the canvas scales it.</summary>
    protected float PixelsPerUnit => filledPixels;

    internal override void Join(ref Branch branch) => branch.HasGraphics = true;

    internal void Refresh(float pixelsPerUnit)
    {
        var rect = Rect.Rect;
        var atlas = Stage.Canvases.Atlas;
        var generation = Generation;
        if (atlas.IsOutdated && MeshVersion > 0) pixelsPerUnit = filledPixels;
        if (!isDirty && rect == filledRect && pixelsPerUnit == filledPixels && generation == filledGeneration) return;

        (isDirty, filledRect, filledPixels, filledGeneration) = (false, rect, pixelsPerUnit, generation);
        MeshVersion++;
        mesh.Clear();
        try
        {
            Fill(mesh);
            foreach (var component in GameObject.ComponentList)
                if (component is MeshEffect { IsRunning: true } effect)
                    effect.Modify(mesh);
        }
        catch (Exception exception)
        {
            mesh.Clear();
            Log.Error($"{GetType().Name} on '{Transform.Path}' could not be drawn", exception);
        }
    }
}
