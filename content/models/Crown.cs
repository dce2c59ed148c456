/*
 * Builds the crown of a tree into a mesh that the caller owns. AddTo sculpts the eggs into one
 * rough, painted body, appends it to the mesh, then hands the body to AddLeaves, which scatters
 * single triangles over its surface. The height between the lowest and the highest point of the
 * eggs steers both. Seed shifts the noise and starts the dice, so the same values give the same
 * crown.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>
/// The leaves of a tree: a sculpted cloud of eggs, lighter towards the top, with loose leaves that borrow its soft normals.
/// </summary>
internal sealed class Crown
{
    /// <summary>
    /// At least one is needed: AddTo takes their Min and Max, which throw on an empty array.
    /// </summary>
    public required (Vector3 Centre, Vector3 Radii)[] Eggs { get; init; }
    public required float Cell { get; init; }
    public required Foliage Color { get; init; }
    public required int Leaves { get; init; }
    public float LeafSize { get; init; } = 0.2f;
    public float Roughness { get; init; } = 0.2f;
    public required int Seed { get; init; }

    public void AddTo(MeshBuilder mesh)
    {
        float bottom = Eggs.Min(egg => egg.Centre.Y - egg.Radii.Y), top = Eggs.Max(egg => egg.Centre.Y + egg.Radii.Y);
        // With eggs from 2 to 5, a point at 3.5 gets 0.5.
        float HeightAt(Vector3 p) => (p.Y - bottom) / (top - bottom);

        var body = new Sculpture(Cell)
        {
            Roughness = p => (Noise.At(p.X * 2.1f + p.Y * 0.7f + Seed, p.Z * 2.1f - p.Y * 1.3f) - 0.5f) * Roughness,
            Paint = (p, normal, _) => Color.At(
                HeightAt(p) * 0.75f + normal.Y * 0.25f + (Noise.At(p.X * 3 + Seed, p.Z * 3 + p.Y * 2) - 0.5f) * 0.4f),
        }.Bone("crown", null, 0, 0, 0);
        foreach (var (centre, radii) in Eggs) body.Egg("crown", centre, radii, Color.Low, 0.22f);

        var crown = body.Build();
        // The body counts its vertices from 0, so its indices move up by what the mesh already
        // holds: with 100 there, 7 becomes 107. Indices are ushort, which limits the whole mesh,
        // not just the crown.
        var first = mesh.Vertices.Count;
        foreach (var vertex in crown.Vertices)
            mesh.Add(vertex with { Surface = Tint.From(new(0.15f + 0.5f * HeightAt(vertex.Position), 0, 0), 0.35f) });
        foreach (var index in crown.Indices) mesh.Indices.Add((ushort)(first + index));
        AddLeaves(mesh, crown, HeightAt);
    }

    private void AddLeaves(MeshBuilder mesh, MeshBuilder crown, Func<Vector3, float> heightAt)
    {
        var dice = new Random(Seed);
        mesh.Thin = 0.38f;
        for (var i = 0; i < Leaves; i++)
        {
            // Times 3 lands on the first index of a triangle: draw 41 starts at 123.
            var triangle = dice.Next(crown.Indices.Count / 3) * 3;
            Vertex corner = crown.Vertices[crown.Indices[triangle]], next = crown.Vertices[crown.Indices[triangle + 1]];
            var root = Vector3.Lerp(corner.Position, next.Position, dice.NextSingle());
            var normal = corner.Normal;
            var loose = Vector3.Normalize(new(dice.NextSingle() - 0.5f, dice.NextSingle() - 0.6f, dice.NextSingle() - 0.5f));
            var along = Vector3.Normalize(normal * 0.7f + loose);
            // The weight 0.3 must differ from the 0.7 in along; with equal weights both vectors
            // would be parallel and their cross product zero.
            var side = Vector3.Normalize(Vector3.Cross(along, loose + normal * 0.3f));
            var size = LeafSize * (0.6f + 0.8f * dice.NextSingle());
            // Close to the crown's own colour, or it looks like confetti.
            var color = corner.Color.Lit(0.90f + 0.22f * dice.NextSingle());
            mesh.Sway = 0.2f + 0.5f * heightAt(root);
            // The coin toss gives -1 or 1 and tips the facing to either side, while the vertices
            // keep the crown's normal.
            mesh.Face(mesh.Add(root - side * size * 0.42f, normal, color), mesh.Add(root + side * size * 0.42f, normal, color),
                mesh.Add(root + along * size, normal, color.Lit(1.07f), 0.1f),
                normal + Vector3.Cross(side, along) * (dice.Next(2) * 2 - 1) * 0.2f);
        }
        (mesh.Thin, mesh.Sway) = (0, 0);
    }
}
