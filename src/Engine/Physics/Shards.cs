using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Physics;

/// <summary>Breaks a mesh into closed pieces: each takes what lies nearer to its seed than to any other.</summary>
public static class Shards
{
    /// <summary>Puts pieces with bodies where a thing stands; what becomes of the thing is up to the caller.</summary>
    /// <param name="at">in the world</param>
    public static List<GameObject> Break(MeshRenderer thing, Vector3 at, int pieces, Inside inside)
    {
        var shards = new List<GameObject>();
        if (thing.Mesh is not { } mesh) return shards;

        var place = thing.Transform;
        foreach (var shard in Split(mesh, place.ToLocal(at), pieces, thing.Stage.Dice, inside))
        {
            var middle = shard.Bounds.Centre;
            foreach (ref var vertex in shard.Vertices.AsSpan()) vertex.Position -= middle;
            shard.MeasureBounds();

            var piece = new GameObject($"{thing.Name} {shards.Count + 1}")
            {
                Layer = thing.GameObject.Layer,
                Scaled = place.Scale,
            };
            piece.Transform.Position = place.ToWorld(middle);
            piece.Transform.Rotation = place.Rotation;
            piece.Add(new MeshRenderer(shard, thing.Materials.ToArray()));
            piece.Add(new MeshCollider { Mesh = shard });
            piece.Add<Body>();
            shards.Add(piece);
        }

        return shards;
    }

    /// <param name="at">where it was hit: the pieces are smallest there</param>
    /// <param name="inside">the look of the fresh faces</param>
    public static List<Mesh> Split(Mesh mesh, Vector3 at, int pieces, Dice dice, Inside inside)
    {
        var size = mesh.Bounds.Size;
        var seeds = new Vector3[pieces];
        for (var i = 0; i < pieces; i++)
        {
            // The square of the distance draws the seeds together round the hit.
            var aside = dice.InUnitSphere();
            seeds[i] = Vector3.Clamp(at + aside * aside.Length() * size * 0.8f, mesh.Bounds.Min, mesh.Bounds.Max);
        }

        var shards = new List<Mesh>();
        foreach (var seed in seeds)
        {
            var cut = new Cut(mesh);
            foreach (var other in seeds)
            {
                if (other == seed) continue;
                var towards = Vector3.Normalize(seed - other);
                cut.Keep(new Plane(towards, -Vector3.Dot(towards, (seed + other) / 2)), inside);
            }

            if (cut.ToMesh() is { } shard) shards.Add(shard);
        }

        return shards;
    }
}
