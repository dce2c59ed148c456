/*
 * Builds a snowman of two balls on two bones and checks its closed skin, hits by part, bending,
 * plainer meshes and stains. The path runs from Sculpture over Creature to CreatureRenderer, whose
 * pose is changed and then settled before anything is read from it. The expected numbers follow
 * from the measures in Snowman: a body of radius 0.5 around height 0.5 and a head of radius 0.35
 * around 1.5.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Tests.Modelling;

public sealed class SculptureTests : IDisposable
{
    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void TheSkinIsClosedAndLooksOutwards()
    {
        var skin = Snowman().Build();

        // Around a closed body every edge is walked once in each direction.
        var edges = new HashSet<(int, int)>();
        // Add refuses a pair it already holds, so an edge walked twice in the same direction fails
        // here; a hole shows below as an edge without its reverse.
        for (var i = 0; i < skin.Indices.Count; i += 3)
            for (var k = 0; k < 3; k++) Assert.True(edges.Add((skin.Indices[i + k], skin.Indices[i + (k + 1) % 3])));
        Assert.All(edges, edge => Assert.Contains((edge.Item2, edge.Item1), edges));

        // What looks outwards everywhere encloses as much as two balls do.
        var volume = 0f;
        // Each triangle spans a tetrahedron with the origin, and a sixth of the triple product is
        // its signed volume; triangles that look inwards count negative. The balls hold 0.524 and
        // 0.180, about 0.70.
        for (var i = 0; i < skin.Indices.Count; i += 3) volume += Vector3.Dot(At(i), Vector3.Cross(At(i + 1), At(i + 2))) / 6;
        Assert.Equal(0.70f, volume, 0.03f);
        Vector3 At(int corner) => skin.Vertices[skin.Indices[corner]].Position;
    }

    [Fact]
    public void AnArrowNamesThePartItHitsAsPosed()
    {
        var snowman = new GameObject("Snowman")
        {
            At = new(0, 0, 10), With = [new CreatureRenderer(new Creature(Snowman()))],
        }.Need<CreatureRenderer>();
        string? PartAt(float x, float y) => snowman.Hit(new(x, y, 0), new(x, y, 20), 0, out _);

        Assert.Equal(("body", "head"), (PartAt(0, 0.5f), PartAt(0, 1.5f)));
        Assert.Null(PartAt(0.9f, 1.5f));
        Assert.Equal("body", snowman.Hit(new(0, 0.5f, 0), new(0, 0.5f, 20), 0, out var where));
        Assert.Equal(9.5f, where.Z, 0.01f);

        // Lying on its side, the head is where the left hand would be.
        snowman.Pose.Turn("body", 0, 0, 90);
        // A quarter turn about Z takes the head from (0, 1.5) to (-1.5, 0).
        snowman.Settle();
        Assert.Equal((null, "head"), (PartAt(0, 1.5f), PartAt(-1.5f, 0)));
    }

    [Fact]
    public void TheSkinFollowsItsBones()
    {
        var creature = new Creature(Snowman());
        var pose = new Pose(creature.Body);
        pose.Shift("head", 0, 2, 0);
        pose.Settle();
        // The pose bends a copy, so that the creature's own skin stays as the measure to compare
        // with.
        var bent = creature.Skin.Copy();
        pose.Bend(creature, bent);
        bent.MeasureBounds();

        Assert.Equal(creature.Skin.Bounds.Min.Y, bent.Bounds.Min.Y, 0.001f);
        Assert.Equal(creature.Skin.Bounds.Max.Y + 2, bent.Bounds.Max.Y, 0.001f);
    }

    [Fact]
    public void FromAfarAndForItsShadowItIsPlainer()
    {
        var creature = new Creature(Snowman);
        var snowman = new GameObject("Snowman") { With = [new CreatureRenderer(creature)] }.Need<CreatureRenderer>();
        int TrianglesAt(float meters)
        {
            snowman.Prepare(meters);
            return snowman.Mesh?.TriangleCount ?? 0;
        }

        var near = TrianglesAt(5);
        Assert.InRange(TrianglesAt(15), 1, near * 0.6f);
        Assert.Equal(near, TrianglesAt(5));
        Assert.InRange(snowman.PrepareShadow()?.TriangleCount ?? 0, 1, near * 0.6f);
        Assert.Equal(near, snowman.Mesh?.TriangleCount);

        snowman.Creature = new Creature(Snowman, (10, 1.5f), (20, 2.5f));
        // Arguments are worked out from left to right, which leaves the renderer prepared for 15
        // metres; the next line prepares it for 30 again before it asks for the shadow.
        Assert.InRange(TrianglesAt(30), 1, TrianglesAt(15) * 0.7f);
        Assert.Equal(TrianglesAt(30), snowman.PrepareShadow()?.TriangleCount);
    }

    [Fact]
    public void AHitColoursOnePartAndWhatHangsOnABoneFollowsIt()
    {
        var snowman = new GameObject("Snowman") { At = new(5, 0, 0), With = [new CreatureRenderer(new Creature(Snowman))] };
        var hat = new GameObject("Hat") { With = [new BoneFollower { Bone = "head", Place = new(0, 1.9f, 0) }] };
        hat.Transform.SetParent(snowman.Transform, keepWorldPose: false);
        var renderer = snowman.Need<CreatureRenderer>();

        renderer.Stain("#FF0000", 1, "head");
        foreach (var meters in (float[])[5, 15])
        {
            renderer.Prepare(meters);
            // Full red takes the green from 255 to about 0 on the head alone; heights from 0.5 to
            // 1.6, around the neck, are not judged.
            foreach (var vertex in renderer.Mesh!.Vertices)
                if (vertex.Position.Y is < 0.5f or > 1.6f)
                    Assert.Equal(vertex.Position.Y < 1 ? 255 : 0, vertex.Color.G, 10f);
        }
        renderer.Stain("#FF0000", 0, "head");
        renderer.Prepare(5);
        Assert.All(renderer.Mesh!.Vertices, vertex => Assert.Equal(255, vertex.Color.G));

        // It bows, and the hat with it.
        renderer.Pose.Turn("head", 90);
        renderer.Settle();
        stage.Step(0.02f);
        stage.Step(0.02f);
        // The hat's place is 0.9 above the head bone, which sits at height 1. Turned by 90 degrees
        // about X, that becomes 0.9 along Z, and the snowman's own 5 along X is added.
        Assert.True(Vector3.Distance(new(5, 1, 0.9f), hat.Transform.Position) < 0.001f);
        Assert.True(Vector3.Distance(new(0, -1, 0), hat.Transform.Forward) < 0.001f);
    }

    private static Sculpture Snowman() => Snowman(1);

    /// <summary>
    /// Creature is handed this method itself where plainer meshes are wanted, so it can ask for
    /// other coarsenesses; the overload above gives one finished sculpture.
    /// </summary>
    private static Sculpture Snowman(float coarseness)
    {
        var body = new Sculpture(0.1f, coarseness).Bone("body", null, 0, 0, 0).Bone("head", "body", 0, 1, 0);
        body.Egg("body", new(0, 0.5f, 0), new(0.5f), "#FFFFFF", 0.1f);
        body.Egg("head", new(0, 1.5f, 0), new(0.35f), "#FFFFFF", 0.1f);
        return body;
    }
}
