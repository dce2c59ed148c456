using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Rendering;

/// <summary>
/// The ordered materials of one renderer. They are shared until somebody asks for one to write to:
/// then the renderer gets a copy of its own, and others of the same template keep their look.
/// </summary>
public sealed class MaterialSlots : IOwned
{
    private readonly List<Material> materials;
    private readonly List<bool> isOwn;

    public MaterialSlots(params ReadOnlySpan<Material> materials)
    {
        this.materials = [.. materials];
        isOwn = [.. new bool[materials.Length]];
    }

    public int Count => materials.Count;

    /// <summary>The material of a slot to write to. Setting one puts it there as it is.</summary>
    public Material this[int slot]
    {
        get
        {
            if (!isOwn[slot]) (materials[slot], isOwn[slot]) = (new Material(materials[slot]), true);
            return materials[slot];
        }
        set => (materials[slot], isOwn[slot]) = (value, false);
    }

    /// <summary>The material of a slot to look at or to give to another renderer.</summary>
    public Material Shared(int slot) => materials[slot];

    /// <summary>The whole list as it is now, to put back later.</summary>
    public Material[] ToArray() => [.. materials];

    public void Replace(params ReadOnlySpan<Material> others)
    {
        materials.Clear();
        isOwn.Clear();
        foreach (var material in others)
        {
            materials.Add(material);
            isOwn.Add(false);
        }
    }

    public object Copy()
    {
        var copy = new MaterialSlots();
        for (var i = 0; i < Count; i++)
        {
            copy.materials.Add(isOwn[i] ? new Material(materials[i]) : materials[i]);
            copy.isOwn.Add(isOwn[i]);
        }
        return copy;
    }
}
