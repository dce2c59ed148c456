using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Bench;

/// <summary>What an aim ray costs in a full scene, at rest and while everything moves.</summary>
public static class Rays
{
    private const int ColliderCount = 2000;

    public static void Run()
    {
        using var stage = new Stage();
        var objects = new GameObject[ColliderCount];
        for (var i = 0; i < ColliderCount; i++)
        {
            objects[i] = new GameObject { At = stage.Dice.InUnitSphere() * 100, Turned = new Vector3(0, i, 0) };
            objects[i].Add<Collider>((i % 3) switch
            {
                0 => new BoxCollider(),
                1 => new SphereCollider(),
                _ => new CapsuleCollider(),
            });
        }

        var rays = new Ray[1000];
        for (var i = 0; i < rays.Length; i++) rays[i] = new Ray(stage.Dice.InUnitSphere() * 100, stage.Dice.InUnitSphere());

        Measure.Loop($"a ray against {ColliderCount} colliders", steps =>
        {
            var met = 0;
            for (var i = 0; i < steps; i++) met += stage.Space.Cast(rays[i % rays.Length]) is null ? 0 : 1;
            return met;
        }, steps: 10_000);

        Measure.Loop("the same after 20 of them have moved", steps =>
        {
            var met = 0;
            for (var i = 0; i < steps; i++)
            {
                for (var k = 0; k < 20; k++) objects[(i * 20 + k) % ColliderCount].Transform.Turn(new Vector3(0, 1, 0));
                met += stage.Space.Cast(rays[i % rays.Length]) is null ? 0 : 1;
            }
            return met;
        }, steps: 10_000);

        var hits = new List<RayHit>();
        Measure.Loop("all hits of a ray", steps =>
        {
            var met = 0;
            for (var i = 0; i < steps; i++)
            {
                stage.Space.CastAll(rays[i % rays.Length], hits);
                met += hits.Count;
            }
            return met;
        }, steps: 10_000);

        new GameObject { At = new Vector3(0, 200, 0) }.Add(new MeshCollider { Mesh = Hills(120) });
        Measure.Loop("a ray down to a ground of 28,800 triangles", steps =>
        {
            var met = 0;
            for (var i = 0; i < steps; i++)
            {
                var ray = new Ray(new Vector3(i % 117 + 0.3f, 250, i % 113 + 0.7f), -Vector3.UnitY);
                met += stage.Space.Cast(ray) is null ? 0 : 1;
            }
            return met;
        }, steps: 10_000);
    }

    private static Mesh Hills(int size)
    {
        var row = size + 1;
        var vertices = new Vertex[row * row];
        for (var i = 0; i < vertices.Length; i++)
            vertices[i].Position = new Vector3(i % row, MathF.Sin(i % row * 0.3f) + MathF.Cos(i / row * 0.2f), i / row);

        var indices = new List<ushort>();
        for (var i = 0; i < vertices.Length - row; i++)
            if (i % row < size)
                foreach (var corner in (ReadOnlySpan<int>)[i, i + row, i + 1, i + 1, i + row, i + row + 1])
                    indices.Add((ushort)corner);
        return new Mesh(vertices, [.. indices]);
    }
}
