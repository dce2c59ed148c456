/*
 * Checks what rays cast through the stage's Space hit: the distance, point and normal for each
 * shape, the choice by layer and trigger, and the order of hits. Objects are made directly and
 * mostly queried without a step, so a cast has to see moves, switches and destruction at once.
 * Only the canvas and scene tests step the stage, after a resize or a load. The last tests feed in
 * extreme places and check the gravity a scene begins with.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Tests.Physics;

public sealed class RayTests : IDisposable
{
    private static readonly Ray Ahead = new(Vector3.Zero, Vector3.UnitZ);

    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// The target's centre is at z = 10 and the ray starts at z = 0. At x = 0.6 a ball of radius 1
    /// is met at 10 - sqrt(1 - 0.36) = 9.2. The capsule of height 6 has its round ends centred at y
    /// = 2 and -2, so y = 2.6 is again 0.6 off a centre and gives 9.2. A null distance means a
    /// miss.
    /// </summary>
    [Theory]
    [InlineData("box", 0, 0, 9f)]
    [InlineData("box", 0, 0.99f, 9f)]
    [InlineData("box", 0, 1.01f, null)]
    [InlineData("sphere", 0, 0, 9f)]
    [InlineData("sphere", 0.6f, 0, 9.2f)]
    [InlineData("capsule", 0, 0, 9f)]
    [InlineData("capsule", 0, 1, 9f)] // on the round wall, where a ball would be over
    [InlineData("capsule", 0, 2.6f, 9.2f)] // on the round end
    [InlineData("capsule", 0, 3.01f, null)]
    public void ARayMeetsTheSurface(string shape, float x, float y, float? distance)
    {
        var target = new GameObject { At = new Vector3(0, 0, 10) };
        Collider collider = shape switch
        {
            "box" => target.Add(new BoxCollider { Size = new Vector3(2) }),
            "sphere" => target.Add(new SphereCollider { Radius = 1 }),
            _ => target.Add(new CapsuleCollider { Radius = 1, Height = 6 }),
        };

        var hit = stage.Space.Cast(new Ray(new Vector3(x, y, 0), Vector3.UnitZ));
        Assert.Equal(distance is null, hit is null);
        if (hit is not { } met) return;

        Assert.Same(collider, met.Collider);
        Assert.Equal(distance!.Value, met.Distance, 4);
        Assert.True(met.Point.IsSame(new Vector3(x, y, met.Distance)));
        Assert.Equal(1, met.Normal.Length(), 4);
        Assert.True(met.Normal.Z < 0);

        // A hit beyond the given length doesn't count, be it by a hundredth.
        Assert.Null(stage.Space.Cast(new Ray(new Vector3(x, y, 0), Vector3.UnitZ), met.Distance - 0.01f));
        Assert.Null(stage.Space.Cast(new Ray(new Vector3(x, y, 10), Vector3.UnitZ))); // starts inside
        Assert.Null(stage.Space.Cast(new Ray(new Vector3(x, y, 0), -Vector3.UnitZ)));
    }

    [Fact]
    public void TheTrianglesOfACubeMeetRaysAsABoxDoes()
    {
        // The fixed seed gives the same 500 rays in each run.
        var dice = new Dice(5);
        // The scales multiply to a block of 2 x 4 x 1, so the normals must come out right under
        // uneven scaling, too.
        var holder = new GameObject("Holder") { Scaled = new Vector3(2) };
        var cube = new GameObject("Cube") { Scaled = new Vector3(1, 2, 0.5f) };
        cube.Transform.SetParent(holder.Transform);
        var box = cube.Add<BoxCollider>();
        var mesh = cube.Add(new MeshCollider { Mesh = Cube() });

        var met = 0;
        for (var i = 0; i < 500; i++)
        {
            holder.Transform.Position = dice.InUnitSphere() * 3;
            holder.Transform.Rotation = dice.Turn();
            // The ray is made in two steps because its direction needs its own origin: it starts
            // 20 away from the middle and aims at a point within 2 of the holder.
            var ray = new Ray(dice.InUnitSphere().Unit() * 20, Vector3.Zero);
            ray = ray with { Direction = holder.Transform.Position + dice.InUnitSphere() * 2 - ray.Origin };

            (box.Enabled, mesh.Enabled) = (true, false);
            var expected = stage.Space.Cast(ray);
            (box.Enabled, mesh.Enabled) = (false, true);
            var found = stage.Space.Cast(ray);

            // The box is the measure for the mesh. Both must hit or both miss, so the continue
            // below skips nothing but shared misses.
            Assert.Equal(expected is null, found is null);
            if (expected is not { } a || found is not { } b) continue;
            met++;
            Assert.Equal(a.Distance, b.Distance, 3);
            Assert.True(Vector3.Distance(a.Normal, b.Normal) < 1e-3f);
        }

        // Guards the test itself: with nearly all rays hitting or nearly all missing, the
        // comparison would prove little.
        Assert.InRange(met, 50, 450);
    }

    /// <summary>
    /// Bit n of the mask stands for layer n: 256 is bit 8, and 0x80041 has bits 0, 6 and 19. The
    /// default mask leaves out layer 2 of the layers placed here.
    /// </summary>
    [Theory]
    [InlineData(256, new[] { 8 })]
    [InlineData(0x80041, new[] { 0, 6, 19 })]
    [InlineData(Layers.DefaultMask, new[] { 0, 6, 7, 8, 19 })]
    public void AMaskChoosesTheLayersAndAllHitsComeNearestFirst(int mask, int[] found)
    {
        // Placed so that neither age nor place in the tree is the order of the hits.
        foreach (var layer in new[] { 19, 2, 8, 0, 7, 6 })
            new GameObject { Layer = layer, At = new Vector3(0, 0, 5 + layer) }.Add<BoxCollider>();

        // A box stands at 5 plus its layer, so nearest first is the same as ascending layers.
        var hits = new List<RayHit>();
        stage.Space.CastAll(Ahead, hits, layers: mask);
        Assert.Equal(found, hits.Select(hit => hit.GameObject.Layer));
        Assert.Equal(found[0], stage.Space.Cast(Ahead, layers: mask)?.GameObject.Layer);
    }

    [Fact]
    public void CollidersCountWhereAndAsTheyAreNow()
    {
        var parent = new GameObject("Parent");
        var target = new GameObject("Target") { At = new Vector3(0, 0, 10) };
        target.Transform.SetParent(parent.Transform);
        var collider = target.Add<BoxCollider>();
        Assert.True(IsMet());

        // The target has no move of its own here; the parent's must reach its collider without a
        // step.
        parent.Transform.Position = new Vector3(5, 0, 0);
        Assert.False(IsMet());
        parent.Transform.Position = Vector3.Zero;
        Assert.True(IsMet());

        // Shrunk to nothing in all directions there is no surface to meet, whereas flat in z alone
        // there still is one.
        parent.Transform.LocalScale = Vector3.Zero;
        Assert.False(IsMet());
        parent.Transform.LocalScale = new Vector3(1, 1, 0); // flat, as simulator views are: it lies at the parent's depth now
        Assert.Equal(1, stage.Space.Cast(new Ray(new Vector3(0, 0, -1), Vector3.UnitZ))?.Distance);
        parent.Transform.LocalScale = Vector3.One;

        // Triggers are met by default and left out only on request.
        collider.IsTrigger = true;
        Assert.True(IsMet());
        Assert.Null(stage.Space.Cast(Ahead, withTriggers: false));

        collider.Enabled = false;
        Assert.False(IsMet());
        collider.Enabled = true;
        parent.IsSwitchedOn = false;
        Assert.False(IsMet());
        parent.IsSwitchedOn = true;
        Assert.True(IsMet());

        // The copy stands where the target stood, so the ray goes on to hit something, and Same
        // tells which of the two it is.
        var copy = target.Copy();
        target.Destroy();
        Assert.Same(copy, stage.Space.Cast(Ahead)?.GameObject);
        copy.Destroy();
        Assert.False(IsMet());

        bool IsMet() => stage.Space.Cast(Ahead) is not null;
    }

    [Fact]
    public void OnAnOverlayCanvasAUnitIsAPixel()
    {
        var sheet = new GameObject("Canvas", new RectTransform()) { With = [new Canvas()] };
        var button = new GameObject("BtnNext", RectTransform.Standing(Alignment.MiddleCenter, 200, 80));
        // Without keeping the world pose, the button takes its place from its alignment in the
        // canvas.
        button.Transform.SetParent(sheet.Transform, keepWorldPose: false);
        button.Add(new BoxCollider { Size = new Vector3(200, 80, 1) });

        foreach (var (width, height) in new[] { (1280, 720), (1920, 1080) })
        {
            stage.Screen.Resize(width, height);
            // The step lets the layout follow the new size. The button reaches 100 to each side of
            // the middle and 40 up and down, so 99 and 39 are inside and 101 is outside, in both
            // sizes.
            stage.Step(0);
            Assert.NotNull(stage.Space.Cast(new Ray(new Vector3(width / 2 + 99, height / 2 + 39, -10), Vector3.UnitZ)));
            Assert.Null(stage.Space.Cast(new Ray(new Vector3(width / 2 + 101, height / 2, -10), Vector3.UnitZ)));
        }
    }

    [Fact]
    public void PlacesBeyondReasonHurtNobody()
    {
        // Too far, not a number, too large and without triangles: none of them may throw or hide
        // the target. The ray starts inside the endless box, which therefore isn't hit, and the
        // empty mesh lies nearer than the target but has nothing to meet.
        new GameObject("Far") { At = new Vector3(0, 0, 2147483648f) }.Add<BoxCollider>();
        new GameObject("Nowhere") { At = new Vector3(float.NaN) }.Add<BoxCollider>();
        new GameObject("Endless") { Scaled = new Vector3(1e30f) }.Add<BoxCollider>();
        new GameObject("Target") { At = new Vector3(0, 0, 10) }.Add<BoxCollider>();
        new GameObject("Empty") { At = new Vector3(0, 0, 5) }.Add(new MeshCollider { Mesh = new Mesh([], []) });

        Assert.Equal("Target", stage.Space.Cast(Ahead)?.GameObject.Name);
        Assert.Null(stage.Space.Cast(Ahead, length: 0));
        Assert.Null(stage.Space.Cast(new Ray(Vector3.Zero, Vector3.Zero)));
    }

    [Fact]
    public void ASceneStartsWithTheGravityOfTheEarth()
    {
        // The second scene sets no gravity, so the value of the first must not outlive it.
        stage.Scenes.Add("Space", () => stage.Space.Gravity = new Vector3(0, -1, 0));
        stage.Scenes.Add("Meadow", () => { });

        stage.Scenes.Load("Space");
        stage.Step(0);
        Assert.Equal(-1, stage.Space.Gravity.Y);
        stage.Scenes.Load("Meadow");
        stage.Step(0);
        Assert.Equal(new Vector3(0, -9.81f, 0), stage.Space.Gravity);
    }

    private static Mesh Cube()
    {
        var vertices = new Vertex[8];
        // Bits 0, 1 and 2 of i choose x, y and z: i = 5 gives (0.5, -0.5, 0.5). That is the extent
        // of a BoxCollider left at its default size. The triangles below all wind the same way
        // round as seen from outside; keep that when changing them.
        for (var i = 0; i < 8; i++) vertices[i].Position = new Vector3(i & 1, i >> 1 & 1, i >> 2) - new Vector3(0.5f);
        return new Mesh(vertices,
        [
            0, 2, 1, 1, 2, 3, 4, 5, 6, 5, 7, 6, // near, far
            0, 1, 4, 1, 5, 4, 2, 6, 3, 3, 6, 7, // below, above
            0, 4, 2, 2, 4, 6, 1, 3, 5, 3, 7, 5, // left, right
        ]);
    }
}
