using System.Numerics;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Rendering;

/// <summary>
/// Shows a mesh where its object stands. Each further material draws the same mesh once more on top: a highlight, a frost.
/// </summary>
public class MeshRenderer : Component
{
    public MeshRenderer() { }

    public MeshRenderer(Mesh mesh, params ReadOnlySpan<Material> materials)
    {
        Mesh = mesh;
        Materials = new MaterialSlots(materials);
    }

    /// <summary>null: nothing to show yet.</summary>
    public Mesh? Mesh { get; set; }

    public MaterialSlots Materials { get; init; } = new();

    public bool CastsShadow { get; set; } = true;

    /// <summary>Scenery that never moves: its shadow is drawn once and kept.</summary>
    public bool IsStill { get; set; }

    /// <summary>Land that lies under lawns and paths: drawn after them, little of it is left to do.</summary>
    public bool IsUndermost { get; set; }

    /// <summary>The first material, to write to; see <see cref="MaterialSlots"/>.</summary>
    public Material Material
    {
        get => Materials[0];
        set
        {
            if (Materials.Count == 0) Materials.Replace(value);
            else Materials[0] = value;
        }
    }

    /// <summary>Called by the window before it draws this: the moment to bend what bends.</summary>
    /// <param name="meters">how far away it seems</param>
    public virtual void Prepare(float meters) { }

    /// <summary>The same for its shadow, which may be plainer.</summary>
    public virtual Mesh? PrepareShadow()
    {
        Prepare(0);
        return Mesh;
    }

    protected internal override void OnCreated() => Stage.Drawn.Meshes.Add(this);

    protected internal override void OnDestroyed() => Stage.Drawn.Meshes.Remove(this);
}
