using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Jitter2.Collision;
using Jitter2.DataStructures;
using Jitter2.LinearMath;

namespace Fletchwise.Engine.Physics;

/// <summary>
/// The boxes of all colliders. Solid ones stand in a tree. Triggers stand in plain lists, one for each layer: a tree grows as
/// deep as there are boxes in one place, and a shower of arrows leaves one bow.
/// </summary>
internal sealed class Whereabouts
{
    private readonly DynamicTree solid = new(static (_, _) => true);
    private readonly List<Leaf>[] triggers = new List<Leaf>[32];
    private readonly List<IDynamicTreeProxy> found = [];

    public Whereabouts()
    {
        for (var layer = 0; layer < triggers.Length; layer++) triggers[layer] = [];
    }

    /// <summary>Takes a leaf in, or notes that it moved.</summary>
    public void Put(Leaf leaf)
    {
        var list = leaf.Collider.IsTrigger ? triggers[leaf.Collider.GameObject.Layer] : null;
        if (leaf.IsKnown && leaf.List == list)
        {
            if (list is null) solid.Update(leaf);
            return;
        }

        Remove(leaf);
        if (list is null) solid.AddProxy(leaf, active: false);
        else
        {
            leaf.NodePtr = list.Count;
            list.Add(leaf);
        }
        (leaf.IsKnown, leaf.List) = (true, list);
    }

    public void Remove(Leaf leaf)
    {
        if (!leaf.IsKnown) return;
        if (leaf.List is { } list)
        {
            // The last one takes its place.
            list[leaf.NodePtr] = list[^1];
            list[^1].NodePtr = leaf.NodePtr;
            list.RemoveAt(list.Count - 1);
        }
        else solid.RemoveProxy(leaf);
        (leaf.IsKnown, leaf.List) = (false, null);
    }

    /// <summary>All whose boxes reach into another one.</summary>
    /// <returns>a list that the next search uses again</returns>
    public List<IDynamicTreeProxy> Find(in Bounds part, int layers)
    {
        found.Clear();
        solid.Query(found, new JBoundingBox(part.Min, part.Max));
        for (var layer = 0; layer < triggers.Length; layer++)
            if (Layers.Has(layers, layer))
                foreach (var leaf in triggers[layer])
                    if (leaf.Bounds.Overlaps(part)) found.Add(leaf);
        return found;
    }

    public void Find<T>(ref T search, in Ray ray, int layers, bool withTriggers) where T : ISink<IDynamicTreeProxy>
    {
        solid.Query(ref search, ray.Origin, ray.Direction);
        for (var layer = 0; withTriggers && layer < triggers.Length; layer++)
            if (Layers.Has(layers, layer))
                foreach (var leaf in triggers[layer]) search.Add(leaf);
    }
}
