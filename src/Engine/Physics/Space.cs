using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Jitter2.Collision;
using Jitter2.DataStructures;
using Jitter2.LinearMath;

namespace Fletchwise.Engine.Physics;

/// <summary>Finds what stands where: rays against all colliders of a stage, as they are at this moment.</summary>
public sealed class Space
{
    public static readonly Vector3 EarthGravity = new(0, -9.81f, 0);

    private readonly DynamicTree tree = new(static (_, _) => true);
    private readonly Narrow narrow = new();
    private readonly Contacts contacts;
    private readonly List<Leaf> changed = [];

    internal Space(Lifecycle lifecycle) => contacts = new Contacts(tree, narrow, lifecycle);

    /// <summary>A scene may set its own; the next one starts with that of the earth again.</summary>
    public Vector3 Gravity { get; set; } = EarthGravity;

    /// <summary>The first collider on a ray; one in which the ray starts doesn't count.</summary>
    public Hit? Cast(Ray ray, float length = float.PositiveInfinity, int layers = Layers.DefaultMask, bool withTriggers = true)
    {
        var search = new Search(ray, length, layers, withTriggers, null);
        Run(ref search);
        return search.First;
    }

    /// <summary>All colliders on a ray, nearest first.</summary>
    /// <param name="hits">is emptied first</param>
    public void CastAll(
        Ray ray, List<Hit> hits, float length = float.PositiveInfinity, int layers = Layers.DefaultMask, bool withTriggers = true)
    {
        hits.Clear();
        var search = new Search(ray, length, layers, withTriggers, hits);
        Run(ref search);
        hits.Sort(static (a, b) => a.Distance != b.Distance ? a.Distance.CompareTo(b.Distance) : a.Collider.Id.CompareTo(b.Collider.Id));
    }

    /// <summary>All colliders that reach into a ball.</summary>
    /// <param name="colliders">is emptied first</param>
    public void FindNear(Vector3 centre, float radius, List<Collider> colliders, int layers = Layers.All)
    {
        colliders.Clear();
        Refresh();
        var search = new NearSearch(centre, radius, layers, narrow, colliders);
        tree.Query(ref search, new JBoundingBox(centre - new Vector3(radius), centre + new Vector3(radius)));
    }

    internal Vector3 Nearest(Leaf leaf, Vector3 point) => narrow.Nearest(leaf, point);

    internal void RunStep()
    {
        Refresh();
        contacts.Run();
    }

    internal void Add(Leaf leaf)
    {
        leaf.Join(this);
        changed.Add(leaf);
    }

    internal void Remove(Leaf leaf)
    {
        leaf.Leave();
        if (!leaf.IsInTree) return;
        leaf.IsInTree = false;
        tree.RemoveProxy(leaf);
    }

    internal void Changed(Leaf leaf) => changed.Add(leaf);

    private void Run(ref Search search)
    {
        if (search.IsEmpty) return;
        Refresh();
        tree.Query(ref search, search.Ray.Origin, search.Ray.Direction);
    }

    private void Refresh()
    {
        foreach (var leaf in changed)
        {
            if (leaf.Space != this) continue;
            leaf.Refresh();
            if (leaf.HasExtent && leaf.IsInTree) tree.Update(leaf);
            else if (leaf.HasExtent) tree.AddProxy(leaf, active: false);
            else if (leaf.IsInTree) tree.RemoveProxy(leaf);
            leaf.IsInTree = leaf.HasExtent;
            contacts.Changed(leaf);
        }

        changed.Clear();
    }

    private readonly struct NearSearch(Vector3 centre, float radius, int layers, Narrow narrow, List<Collider> found) : ISink<IDynamicTreeProxy>
    {
        public void Add(in IDynamicTreeProxy proxy)
        {
            var leaf = (Leaf)proxy;
            if (leaf.Collider.IsRunning && Layers.Has(layers, leaf.Collider.GameObject.Layer)
                && Vector3.DistanceSquared(narrow.Nearest(leaf, centre), centre) <= radius * radius)
                found.Add(leaf.Collider);
        }
    }

    private struct Search(Ray ray, float length, int layers, bool withTriggers, List<Hit>? all) : ISink<IDynamicTreeProxy>
    {
        private float reach = length;

        public Ray Ray { get; } = new(ray.Origin, ray.Direction.Unit());

        public Hit? First { get; private set; }

        public readonly bool IsEmpty => !(reach > 0) || Ray.Direction == Vector3.Zero;

        public void Add(in IDynamicTreeProxy proxy)
        {
            var collider = ((Leaf)proxy).Collider;
            if (!collider.IsRunning || !Layers.Has(layers, collider.GameObject.Layer) || (collider.IsTrigger && !withTriggers)) return;
            if (!collider.Meets(Ray, reach, out var distance, out var normal)) return;

            var hit = new Hit(collider, Ray.At(distance), normal, distance);
            if (all is not null) all.Add(hit);
            else
            {
                First = hit;
                reach = distance;
            }
        }
    }
}
