/*
 * Throws, drops and breaks bodies, casts rays at hilly land and asks which outlines on a canvas
 * lie at or below a point. Each test builds its objects, lets the stage run where something has to
 * move, and compares with heights, distances or volumes that follow from the sizes given. Volume
 * measures a mesh before and after it is broken, and Square gives the flat ground its mesh form.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Navigation;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Tests.Physics;

public sealed class BodyTests : IDisposable
{
    private readonly Stage stage = new();

    public BodyTests() => stage.Step(0);

    public void Dispose() => stage.Dispose();

    [Fact]
    public void WhatIsThrownFliesAsFarAsItShould()
    {
        var stone = new GameObject().Add(new Body { Mass = 2 });
        stone.Push(new Vector3(0, 10, 6));
        stage.Advance(1);

        Assert.Equal(3, stone.Transform.Position.Z, 1);
        // A push of 10 up and 6 along Z on a mass of 2 gives speeds of 5 and 3. After one second
        // the stone is 3 along Z and 5 - 4.905, about 0.1, up.
        Assert.Equal(5 - 9.81f / 2, stone.Transform.Position.Y, 1);
    }

    [Theory]
    [InlineData("box")]
    [InlineData("mesh")]
    public void DebrisBouncesAndComesToRestOnTheGround(string ground)
    {
        // Both kinds of ground end at Y = 0: the box is lowered by half its height, and the mesh
        // lies flat there.
        var floor = new GameObject("Ground") { Scaled = new Vector3(200, 1, 200) };
        if (ground == "box") floor.Add(new BoxCollider { Centre = new Vector3(0, -0.5f, 0) });
        else floor.Add(new MeshCollider { Mesh = Square() });

        var tins = new List<Body>();
        for (var i = 0; i < 20; i++)
        {
            // The tins are 0.15 high but start only 0.1 apart, so they overlap and have to push
            // each other away.
            var tin = new GameObject("Tin") { At = new Vector3(0, 1 + i * 0.1f, 0) };
            tin.Add(new BoxCollider { Size = new Vector3(0.1f, 0.15f, 0.1f) });
            tins.Add(tin.Add<Body>());
            tins[i].Blast(8, new Vector3(0.1f, 0, 0.1f), 5, lift: 1);
            tins[i].Twist(stage.Dice.InUnitSphere());
        }

        stage.Advance(10);
        Assert.All(tins, tin => Assert.True(tin.IsAsleep));
        // A tin's centre rests at 0.05 when it lies and at 0.075 when it stands; the range also
        // leaves room for one that lies on another.
        Assert.All(tins, tin => Assert.InRange(tin.Transform.Position.Y, 0.03f, 0.3f));
    }

    [Fact]
    public void RaysAgentsAndDebrisFindTheSameHills()
    {
        static float Height(float x, float z) => 1.5f * MathF.Sin(x * 0.3f) + 0.05f * z;
        var land = new GameObject("Land") { At = new Vector3(100, 3, 0) };
        var hills = land.Add(new HillCollider { Height = Height, Reach = 50 });
        land.Add<Ground>();
        // Height works in the land's own coordinates. The land stands at X 100 and Y 3, so 100
        // comes off before the call and 3 is added after it.
        float HeightAt(Vector3 place) => 3 + Height(place.X - 100, place.Z);

        foreach (var way in (Vector3[])[new(0, -1, 0), new(0.3f, -0.4f, 0.8f), new(-1, -0.05f, 0)])
        {
            var hit = stage.Space.Cast(new Ray(new Vector3(103, 6, 2), way));
            Assert.Equal(hills, hit?.Collider);
            Assert.Equal(HeightAt(hit!.Value.Point), hit.Value.Point.Y, 0.01f);
        }
        // At Z = 2 the hills reach 3 + 1.5 + 0.1 = 4.6 at most, so a ray that rises from 6 must
        // miss them.
        Assert.Null(stage.Space.Cast(new Ray(new Vector3(103, 6, 2), new Vector3(1, 0.1f, 0))));
        Assert.NotNull(stage.Space.Cast(new Ray(new Vector3(0, 30, 0), new Vector3(1, -0.25f, 0)))); // from beyond its end

        var agent = new GameObject("Agent") { At = new Vector3(95, 0, 0) }.Add<Agent>();
        agent.Destination = new Vector3(105, 0, 0);
        var pieces = new List<Body>();
        for (var i = 0; i < 10; i++)
        {
            var piece = new GameObject("Piece")
            {
                At = new Vector3(92 + i * 1.7f, 8, 0), With = [new BoxCollider { Size = new(0.2f) }],
            };
            pieces.Add(piece.Add<Body>());
        }
        for (var frame = 0; frame < 300; frame++)
        {
            stage.Step(1 / 60f);
            Assert.Equal(HeightAt(agent.Transform.Position), agent.Transform.Position.Y, 0.01f);
        }
        Assert.Equal(105, agent.Transform.Position.X, 0.1f);
        Assert.All(pieces,
            piece => Assert.InRange(piece.Transform.Position.Y - HeightAt(piece.Transform.Position), 0.02f, 0.25f));
    }

    [Theory]
    [InlineData(9.81f)]
    [InlineData(24.5f)]
    [InlineData(60)]
    public void SmallDebrisLiesStillSoonHoweverHeavyItIs(float gravity)
    {
        // More gravity means harder blows: a piece that just falls from a height of 1 lands at
        // about 4.4 metres a second with 9.81, and at about 11 with 60.
        stage.Space.Gravity = new Vector3(0, -gravity, 0);
        new GameObject("Ground") { At = new Vector3(0, -0.5f, 0) }.Add(new BoxCollider { Size = new Vector3(200, 1, 200) });
        var pieces = new List<Body>();
        for (var i = 0; i < 30; i++)
        {
            Collider shape = (i % 3) switch
            {
                0 => new BoxCollider { Size = new Vector3(0.03f, 0.05f, 0.04f) },
                1 => new SphereCollider { Radius = 0.02f },
                _ => new CapsuleCollider { Radius = 0.02f, Height = 0.08f },
            };
            var piece = new GameObject("Piece") { At = new Vector3(i, 1, 0), With = [shape] }.Add<Body>();
            piece.Push(stage.Dice.InUnitSphere() * 3);
            piece.Spin = stage.Dice.InUnitSphere() * 8;
            pieces.Add(piece);
        }

        stage.Advance(5);
        Assert.All(pieces, piece => Assert.True(piece.IsAsleep));
        // A ball's centre rests at 0.02, a box's between 0.015 and 0.025, and a capsule's at 0.02
        // lying or 0.04 upright.
        Assert.All(pieces, piece => Assert.InRange(piece.Transform.Position.Y, 0.01f, 0.05f));
    }

    [Fact]
    public void PiecesOfAMeshAreClosedAndFillItsPlace()
    {
        var builder = new MeshBuilder();
        builder.Ball(Vector3.Zero, new Vector3(0.5f, 0.3f, 0.4f), new Tint(200, 0, 0), 12, 24);
        var apple = new GameObject("Apple") { At = new Vector3(0, 5, 0), Turned = new Vector3(0, 30, 0) }
            .Add(new MeshRenderer(builder.ToMesh()));
        var whole = Volume(builder.ToMesh());

        var pieces = Shards.Break(apple, new Vector3(0, 5.2f, 0.1f), pieces: 12, inside: new Inside("#FFFFC8", Rind: "#C8E0A0"));
        Assert.InRange(pieces.Count, 8, 12);
        // The volume of a closed mesh does not depend on where the origin is, so each piece can be
        // measured in its own coordinates. Gaps, overlaps or open cuts would change the sum.
        Assert.Equal(whole, pieces.Sum(piece => Volume(piece.Need<MeshRenderer>().Mesh)), 4);
        Assert.All(pieces,
            piece => Assert.InRange(Vector3.Distance(piece.Transform.Position, apple.Transform.Position), 0, 0.5f));
    }

    [Fact]
    public void OutlinesOnACanvasAreFoundByPointAndFromAbove()
    {
        var sheet = new GameObject("Canvas", new RectTransform()) { With = [new Canvas()] };
        var hill = new GameObject("Hill", RectTransform.Standing(Alignment.LowerLeft, 400, 100));
        hill.Transform.SetParent(sheet.Transform, keepWorldPose: false);
        hill.Add(new FlatCollider { Outline = [new(0, 0), new(200, 100), new(400, 0)] });
        var ground = new GameObject("Ground", RectTransform.Standing(Alignment.LowerLeft, 1000, 20));
        ground.Transform.SetParent(sheet.Transform, keepWorldPose: false);
        ground.Add<FlatCollider>();
        stage.Step(0);

        var found = new List<FlatCollider>();
        // At X = 150 the slope is 75 high, so 70 lies inside and 80 outside, though both are
        // within the rectangle of 400 by 100. The list is used twice: the second search has to
        // remove what the first one found.
        stage.Space.Flat.Find(new Vector2(150, 70), found);
        Assert.Equal(["Hill"], found.Select(collider => collider.Name));
        stage.Space.Flat.Find(new Vector2(150, 80), found);
        Assert.Empty(found);

        var hits = new List<FlatHit>();
        // At X = 100 the slope is 50 high. The ground has no outline of its own and counts with
        // its rectangle, whose top is at 20. The hits are expected from the top down.
        stage.Space.Flat.Drop(new Vector2(100, 500), hits);
        Assert.Equal([("Hill", 50f), ("Ground", 20f)], hits.Select(hit => (hit.Collider.Name, hit.Point.Y)));
    }

    private static float Volume(Mesh? mesh)
    {
        Assert.NotNull(mesh);
        var volume = 0f;
        // Adds up signed tetrahedra between the origin and each triangle. Corners in the wrong
        // order make a part negative, so the sum is right only for a closed mesh that looks
        // outwards.
        for (var i = 0; i < mesh.Indices.Length; i += 3) volume += Vector3.Dot(At(i), Vector3.Cross(At(i + 1), At(i + 2))) / 6;
        return volume;

        Vector3 At(int index) => mesh.Vertices[mesh.Indices[index]].Position;
    }

    private static Mesh Square()
    {
        var vertices = new Vertex[4];
        // The lowest bit of i picks X and the next one Z, so corner 2 is (-0.5, 0, 0.5). With the
        // order of indices below, both triangles face upwards, towards what falls on them.
        for (var i = 0; i < 4; i++) vertices[i].Position = new Vector3((i & 1) - 0.5f, 0, (i >> 1) - 0.5f);
        return new Mesh(vertices, [0, 2, 1, 1, 2, 3]);
    }
}
