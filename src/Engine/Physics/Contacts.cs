/*
 * Queues leaves that changed and, when Run is called, compares each with its surroundings and
 * tells both objects of new contacts. Meet first drops the contacts that are over, then gathers
 * new ones, and only then calls out, in the order in which they were met. A lasting pair stands in
 * the Touched lists of both leaves, which keeps it from being told again.
 */
using System.Numerics;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Physics;

/// <summary>Tells objects when their colliders begin to touch. Only who moved or changed is looked at.</summary>
internal sealed class Contacts(Whereabouts places, Narrow narrow, Lifecycle lifecycle)
{
    private readonly List<(float Share, Leaf Other)> met = [];
    private List<Leaf> changed = [];
    private List<Leaf> running = [];

    public void Changed(Leaf leaf)
    {
        if (leaf.WaitsForStep) return;
        leaf.WaitsForStep = true;
        changed.Add(leaf);
    }

    public void Run()
    {
        (changed, running) = (running, changed);
        foreach (var leaf in running)
        {
            // Cleared before Meet, so that a change made while contacts are told queues the leaf
            // again, in the other list, for the next Run.
            leaf.WaitsForStep = false;
            if (leaf.IsKnown) Meet(leaf);
        }

        running.Clear();
    }

    private void Meet(Leaf leaf)
    {
        // Without an earlier middle the way is zero, so a newcomer isn't swept.
        var way = leaf.Collider.Middle - (leaf.LastMiddle ?? leaf.Collider.Middle);
        leaf.LastMiddle = leaf.Collider.Middle;

        // Slow ones can't jump over anything.
        var size = leaf.Bounds.Size;
        // A trigger with bounds of 1 by 2 by 1 is fast once it has moved more than 0.5.
        var isFast = leaf.Collider is { IsTrigger: true } and not FacedCollider
            && way.Length() > MathF.Min(size.X, MathF.Min(size.Y, size.Z)) / 2;
        var reach = isFast ? leaf.Bounds.With(leaf.Bounds.Shifted(-way)) : leaf.Bounds;

        Forget(leaf);
        met.Clear();
        foreach (Leaf other in places.Find(reach, leaf.Collider.IsTrigger ? leaf.Collider.NoticedLayers : Layers.All))
        {
            if (!CanTouch(leaf, other) || leaf.Touched.Contains(other)) continue;
            var impact = isFast ? narrow.Sweeps(leaf, leaf.Collider.Middle - way, way, reach, other) : null;
            var touches = narrow.Touches(leaf, other);
            // What touches without an impact on the way is sorted as if met at its end.
            if (touches || impact is not null) met.Add((impact?.Share ?? 1, other));

            // What was only passed through is a new contact the next time.
            if (touches) Join(leaf, other);
        }

        met.Sort(static (a, b) => (a.Share, a.Other.Collider.Id).CompareTo((b.Share, b.Other.Collider.Id)));
        foreach (var (_, other) in met)
        {
            // Asked again for each pair, since a contact told just before may have stopped either
            // collider.
            if (!leaf.Collider.IsRunning || !other.Collider.IsRunning) continue;
            lifecycle.RunContact(new Contact(leaf.Collider, other.Collider));
            lifecycle.RunContact(new Contact(other.Collider, leaf.Collider));
        }
    }

    /// <summary>Ends the contacts that are over.</summary>
    private void Forget(Leaf leaf)
    {
        // Backwards, because RemoveAt shifts all that follows.
        for (var i = leaf.Touched.Count - 1; i >= 0; i--)
        {
            var other = leaf.Touched[i];
            if (CanTouch(leaf, other) && other.IsKnown && narrow.Touches(leaf, other)) continue;
            leaf.Touched.RemoveAt(i);
            other.Touched.Remove(leaf);
        }
    }

    private static void Join(Leaf a, Leaf b)
    {
        a.Touched.Add(b);
        b.Touched.Add(a);
    }

    private static bool CanTouch(Leaf a, Leaf b)
        => (a.Collider.IsTrigger || b.Collider.IsTrigger) && a.Collider.Notices(b.Collider) && b.Collider.Notices(a.Collider)
        && a.Collider.GameObject != b.Collider.GameObject && a.Collider.IsRunning && b.Collider.IsRunning;
}
