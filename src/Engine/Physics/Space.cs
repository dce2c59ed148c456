/*
 * Answers ray and ball searches over the colliders of a stage and drives the contact step. A leaf
 * that moves or is added only waits in changed; ray searches, ball searches and RunStep call
 * Refresh first, which brings places up to date, so many moves between two searches cost one
 * update. A search then goes in two stages: places picks candidates by layer and box, and narrow
 * or the collider itself looks at the true shape.
 */
using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Jitter2.Collision;
using Jitter2.DataStructures;

namespace Fletchwise.Engine.Physics;

/// <summary>Finds what stands where: rays against all colliders of a stage, as they are at this moment.</summary>
public sealed class Space
{
    public static readonly Vector3 EarthGravity = new(0, -9.81f, 0);

    private readonly Whereabouts places = new();
    private readonly Narrow narrow = new();
    private readonly Contacts contacts;
    private readonly List<Leaf> changed = [];
    private readonly List<RayHit> hits = [];

    internal Space(Lifecycle lifecycle) => contacts = new Contacts(places, narrow, lifecycle);

    /// <summary>A scene may set its own; the next one starts with that of the earth again.</summary>
    public Vector3 Gravity { get; set; } = EarthGravity;

    /// <summary>The outlines on canvases.</summary>
    public FlatSpace Flat { get; } = new();

    /// <summary>The first collider on a ray; one in which the ray starts doesn't count.</summary>
    public RayHit? Cast(Ray ray, float length = float.PositiveInfinity, int layers = Layers.DefaultMask, bool withTriggers = true)
    {
        var search = new Search(ray, length, layers, withTriggers, null);
        Run(ref search);
        return search.First;
    }

    /// <summary>All colliders on a ray, nearest first.</summary>
    /// <param name="found">is emptied first</param>
    public void CastAll(
        Ray ray, List<RayHit> found,
        float length = float.PositiveInfinity, int layers = Layers.DefaultMask, bool withTriggers = true)
    {
        found.Clear();
        var search = new Search(ray, length, layers, withTriggers, found);
        Run(ref search);
        // Sort isn't stable, so equal distances go by Id, which keeps their order the same from
        // call to call.
        found.Sort(static (a, b) => (a.Distance, a.Collider.Id).CompareTo((b.Distance, b.Collider.Id)));
    }

    /// <summary>All colliders that reach into a ball.</summary>
    /// <param name="found">is emptied first</param>
    public void FindNear(Vector3 centre, float radius, List<Collider> found, int layers = Layers.All)
    {
        found.Clear();
        // A centre inside a shape is its own nearest point, so distance 0 counts; a mesh without a
        // face in reach gives an infinite distance and drops out.
        foreach (Leaf leaf in Near(centre, radius, layers))
            if (leaf.Collider.Counts(layers, withTriggers: true)
                && Vector3.Distance(narrow.Nearest(leaf, centre, radius), centre) <= radius)
                found.Add(leaf.Collider);
    }

    internal Vector3 Nearest(Leaf leaf, Vector3 point) => narrow.Nearest(leaf, point, float.PositiveInfinity);

    /// <summary>The first thing on a ray that stops debris.</summary>
    internal RayHit? CastSolid(Ray ray, float length)
    {
        // Cast wouldn't do here: it would return debris in front and hide the solid thing behind
        // it. The list is sorted, so the first solid hit is the nearest.
        CastAll(ray, hits, length, withTriggers: false);
        foreach (var hit in hits)
            if (IsSolid(hit.Collider))
                return hit;
        return null;
    }

    /// <summary>The nearest surface that stops debris, if it reaches into a ball.</summary>
    internal RayHit? Touch(Vector3 centre, float radius)
    {
        RayHit? first = null;
        foreach (Leaf leaf in Near(centre, radius, Layers.DefaultMask))
        {
            if (!leaf.Collider.Counts(Layers.DefaultMask, withTriggers: false) || !IsSolid(leaf.Collider)) continue;
            var point = narrow.Nearest(leaf, centre, radius);
            var distance = Vector3.Distance(centre, point);
            // At distance 0 the centre lies inside and there is no direction for a normal, so the
            // leaf is passed over. Each find tightens the limit: after one at 1.5, another at 1.8
            // is dropped.
            if (distance > 0 && distance <= (first?.Distance ?? radius))
                first = new RayHit(leaf.Collider, point, (centre - point) / distance, distance);
        }

        return first;
    }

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

    /// <summary>
    /// Leave clears Space, by which Refresh knows to skip a leaf that still waits in changed.
    /// </summary>
    internal void Remove(Leaf leaf)
    {
        leaf.Leave();
        places.Remove(leaf);
    }

    internal void Changed(Leaf leaf) => changed.Add(leaf);

    // Debris passes through debris.
    private static bool IsSolid(Collider collider) => collider.GameObject.Get<Body>() is null;

    /// <summary>
    /// Compares boxes only, so callers must still test layers and shape. The next ball search
    /// overwrites the returned list.
    /// </summary>
    private List<IDynamicTreeProxy> Near(Vector3 centre, float radius, int layers)
    {
        Refresh();
        return places.Find(new Bounds(centre, centre).Grown(radius), layers);
    }

    /// <summary>
    /// By reference, because Search is a struct that gathers its own result; a copy would leave
    /// First null for the caller.
    /// </summary>
    private void Run(ref Search search)
    {
        if (search.IsEmpty) return;
        Refresh();
        places.Find(ref search, search.Ray, search.Layers, search.WithTriggers);
    }

    private void Refresh()
    {
        foreach (var leaf in changed)
        {
            // It may have been removed after it was queued; putting it in now would bring it back
            // into searches.
            if (leaf.Space != this) continue;
            leaf.Refresh();
            if (leaf.HasExtent) places.Put(leaf);
            else places.Remove(leaf);
            contacts.Changed(leaf);
        }

        changed.Clear();
    }

    /// <summary>
    /// Takes candidates one by one, in whatever order they come. With a list it keeps each hit at
    /// full length; without one, each hit shortens reach, so that First ends as the nearest.
    /// </summary>
    private struct Search(Ray ray, float length, int layers, bool withTriggers, List<RayHit>? all) : ISink<IDynamicTreeProxy>
    {
        private float reach = length;

        public Ray Ray { get; } = new(ray.Origin, ray.Direction.Unit());

        public int Layers => layers;

        public bool WithTriggers => withTriggers;

        public RayHit? First { get; private set; }

        /// <summary>
        /// Written as a negation so that a length of NaN counts as empty too.
        /// </summary>
        public readonly bool IsEmpty => !(reach > 0) || Ray.Direction == Vector3.Zero;

        public void Add(in IDynamicTreeProxy proxy)
        {
            var collider = ((Leaf)proxy).Collider;
            if (!collider.Counts(layers, withTriggers) || !collider.Meets(Ray, reach, out var distance, out var normal)) return;

            var hit = new RayHit(collider, Ray.At(distance), normal, distance);
            if (all is not null) all.Add(hit);
            else
            {
                First = hit;
                reach = distance;
            }
        }
    }
}
