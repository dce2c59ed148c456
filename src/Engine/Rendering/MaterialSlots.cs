using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Rendering;

/// <summary>
/// The ordered materials of one renderer. They are shared until somebody asks for one to write to:
/// then the renderer gets a copy of its own, and others of the same template keep their look.
/// </summary>
public sealed class MaterialSlots : IOwned
{
    private readonly List<(Material Material, bool IsOwn)> slots = [];

    public MaterialSlots(params ReadOnlySpan<Material> materials) => Replace(materials);

    public int Count => slots.Count;

    /// <summary>The material of a slot to write to. Setting one puts it there as it is.</summary>
    public Material this[int slot]
    {
        get
        {
            if (!slots[slot].IsOwn) slots[slot] = (new Material(slots[slot].Material), true);
            return slots[slot].Material;
        }
        set => slots[slot] = (value, false);
    }

    /// <summary>The material of a slot to look at or to give to another renderer.</summary>
    public Material Shared(int slot) => slots[slot].Material;

    /// <summary>The whole list as it is now, to put back later.</summary>
    public Material[] ToArray() => [.. slots.Select(static slot => slot.Material)];

    public void Replace(params ReadOnlySpan<Material> others)
    {
        slots.Clear();
        foreach (var material in others) slots.Add((material, false));
    }

    public object Copy()
    {
        var copy = new MaterialSlots();
        foreach (var (material, isOwn) in slots) copy.slots.Add((isOwn ? new Material(material) : material, isOwn));
        return copy;
    }
}
