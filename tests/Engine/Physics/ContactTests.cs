/*
 * Checks when a trigger and another collider tell their objects of a contact, and what a search
 * within a ball finds. Most tests build objects through Witness, which gives each a Listener; a
 * stage step then finds the contacts, and OnContact writes a line into the shared trace. The
 * assertions read that trace, so its count runs on through a test until it is cleared. Passing and
 * Mortal remove a component or a whole object in the middle of the telling.
 */
using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Tests.Physics;

public sealed class ContactTests : IDisposable
{
    private const float Step = 0.02f;

    private readonly Stage stage = new();
    private readonly List<string> trace = [];

    public ContactTests() => stage.Step(0);

    public void Dispose() => stage.Dispose();

    [Fact]
    public void BothObjectsAreToldOnceForEachContact()
    {
        var zone = Witness("Zone", Vector3.Zero, new SphereCollider { IsTrigger = true, Radius = 3 });
        var head = new SphereCollider { Centre = new Vector3(0, 1.5f, 0) };
        var walker = Witness("Walker", new Vector3(10, 0, 0), new CapsuleCollider(), head);
        // The walker stands 10 away from a zone of radius 3, so nothing is told. At the centre its
        // two colliders make two pairs, and each pair is told to both sides: four lines.
        stage.Step(Step);
        Assert.Empty(trace);

        walker.Transform.Position = Vector3.Zero;
        stage.Step(Step);
        Assert.Equal(
            [
                "Walker: Capsule meets Sphere of Zone", "Walker: Sphere meets Sphere of Zone",
                "Zone: Sphere meets Capsule of Walker", "Zone: Sphere meets Sphere of Walker",
            ],
            trace.Order());

        trace.Clear();
        // Still overlapping, so the contact goes on and isn't told a second time.
        walker.Transform.Position = new Vector3(0.5f, 0, 0);
        stage.Step(Step);
        Assert.Empty(trace);

        // Gone and back again, by place, by switch and by size.
        walker.Transform.Position = new Vector3(10, 0, 0);
        stage.Step(Step);
        walker.Transform.Position = Vector3.Zero;
        stage.Step(Step);
        Assert.Equal(4, trace.Count);
        // Off and on with no step in between still ends the old contacts: both pairs are told
        // anew, 4 + 4 = 8.
        walker.IsSwitchedOn = false;
        walker.IsSwitchedOn = true;
        stage.Step(Step);
        Assert.Equal(8, trace.Count);
        // Only the capsule's pair begins again, which adds one line for each side.
        walker.Need<CapsuleCollider>().Enabled = false;
        walker.Need<CapsuleCollider>().Enabled = true;
        stage.Step(Step);
        Assert.Equal(10, trace.Count);
        walker.Transform.Position = new Vector3(8, 0, 0);
        stage.Step(Step);
        // Passing removes itself at its first contact, yet the Listener added after it must still
        // hear both pairs. The walker writes 2 lines and the zone's two listeners 2 each: 10 + 6 =
        // 16.
        zone.Add<Passing>();
        zone.Add(new Listener(trace)); // hears it, too
        zone.Need<SphereCollider>().Radius = 20;
        stage.Step(Step);
        Assert.Equal(16, trace.Count);
    }

    [Fact]
    public void NothingHappensWithoutATrigger()
    {
        Witness("A", Vector3.Zero, new BoxCollider());
        Witness("B", Vector3.Zero, new BoxCollider());
        stage.Step(Step);
        Assert.Empty(trace);
    }

    [Fact]
    public void ATriggerMeetsOnlyTheLayersItLooksAt()
    {
        const int MonsterLayer = 12, ArrowLayer = 20;
        var monsters = Layers.Mask(MonsterLayer);
        // The three arrows overlap one another as well, but their own layer isn't in the mask, so
        // only the monster can give lines.
        for (var i = 0; i < 3; i++)
            Witness("Arrow", Vector3.Zero, new SphereCollider { IsTrigger = true, NoticedLayers = monsters }).Layer = ArrowLayer;
        var monster = Witness("Monster", Vector3.Zero, new BoxCollider());
        stage.Step(Step);
        Assert.Empty(trace);

        monster.Layer = MonsterLayer;
        stage.Step(Step);
        Assert.Equal(3, trace.Count(line => line.StartsWith("Monster")));
        Assert.Equal(3, trace.Count(line => line.StartsWith("Arrow")));
    }

    [Theory]
    [InlineData(false, new[] { "Head", "Body", "Wall" })]
    [InlineData(true, new[] { "Head" })]
    public void AFastArrowMeetsWhatLiesOnItsWayNearestFirst(bool endsAtFirstHit, string[] met)
    {
        // Built farthest first, so that the order of building can't pass for the order along the
        // way.
        Witness("Wall", new Vector3(0, 0, 5), new MeshCollider { Mesh = Wall() });
        Witness("Body", new Vector3(0, 0, 4), new CapsuleCollider { Radius = 0.2f });
        Witness("Head", new Vector3(0, 0, 3), new SphereCollider { Radius = 0.1f });
        Witness("Aside", new Vector3(1, 0, 3), new SphereCollider { Radius = 0.1f });
        var shaft = new CapsuleCollider { Radius = 0.02f, Height = 0.8f, Axis = Vector3.UnitZ, IsTrigger = true };
        var arrow = Witness("Arrow", Vector3.Zero, shaft);
        if (endsAtFirstHit) arrow.Add<Mortal>();
        // Gives the arrow a place to start from. The next step carries it from 0 to 6, past
        // everything: its shaft then begins at 5.6, behind the wall at 5, so only the way between
        // can yield contacts.
        stage.Step(Step);

        arrow.Transform.Position = new Vector3(0, 0, 6);
        stage.Step(Step);
        // Not sorted, unlike the trace of the first test: here the order is what is checked.
        Assert.Equal(met, trace.Where(line => !line.StartsWith("Arrow")).Select(line => line.Split(':')[0]));
    }

    [Fact]
    public void WhatAnEarlierContactSwitchedOffHearsNoMore()
    {
        var target = Witness("Target", Vector3.Zero, new BoxCollider());
        target.Add<Mortal>();
        // All three darts touch the target in one step. Its Listener comes before Mortal and notes
        // the first contact; the destroyed target must not hear the other two.
        for (var i = 0; i < 3; i++) Witness("Dart", Vector3.Zero, new SphereCollider { IsTrigger = true });
        stage.Step(Step);
        Assert.Single(trace, line => line.StartsWith("Target"));
    }

    [Fact]
    public void ABallFindsWhatReachesIntoItAndTheNearestPoints()
    {
        // The quarter turn lays the long side along x, so the box reaches from 1 to 5 and its
        // nearest point to the origin is (1, 0, 0).
        var box = new GameObject("Box") { At = new Vector3(3, 0, 0), Turned = new Vector3(0, 90, 0) }
            .Add(new BoxCollider { Size = new Vector3(1, 1, 4) });
        var ball = new GameObject("Ball") { At = new Vector3(0, 5, 0) }.Add(new SphereCollider { Radius = 1 });
        var wall = new GameObject("Wall") { At = new Vector3(0, 0, 2) }.Add(new MeshCollider { Mesh = Wall() });
        new GameObject("Corner") { At = new Vector3(1.9f, 1.9f, 0) }.Add(new BoxCollider()); // its box reaches in, it doesn't

        var found = new List<Collider>();
        // The corner's nearest point is (1.4, 1.4, 0), about 1.98 away, and the wall is 2 away:
        // both just out of reach. With 4.1 all four are found, and the count of 4 shows that the
        // list was emptied first.
        stage.Space.FindNear(Vector3.Zero, 1.9f, found);
        Assert.Equal([box], found);
        stage.Space.FindNear(Vector3.Zero, 4.1f, found, layers: 1);
        Assert.Equal(4, found.Count);

        Assert.True(Vector3.Distance(new Vector3(1, 0, 0), box.Nearest(Vector3.Zero)) < 1e-3f);
        Assert.True(Vector3.Distance(new Vector3(0, 4, 0), ball.Nearest(Vector3.Zero)) < 1e-3f);
        Assert.True(Vector3.Distance(new Vector3(0, 0.5f, 2), wall.Nearest(new Vector3(0, 0.5f, -3))) < 1e-3f);
        Assert.Equal(new Vector3(3, 0.1f, 0), box.Nearest(new Vector3(3, 0.1f, 0)));
    }

    private static Mesh Wall()
    {
        var vertices = new Vertex[4];
        // Bit 0 of i chooses left or right and bit 1 below or above: i = 2 gives (-2, 2, 0).
        for (var i = 0; i < 4; i++) vertices[i].Position = new Vector3((i & 1) * 4 - 2, (i >> 1) * 4 - 2, 0);
        return new Mesh(vertices, [0, 2, 1, 1, 2, 3]);
    }

    /// <summary>
    /// The Listener goes in before the colliders, and components added later come after it, so it
    /// writes its line before a Mortal ends the object.
    /// </summary>
    private GameObject Witness(string name, Vector3 place, params Component[] colliders)
        => stage.Build(() => new GameObject(name) { At = place, With = [new Listener(trace), .. colliders] });

    private sealed class Listener(List<string> trace) : Component
    {
        protected override void OnContact(in Contact contact)
            => trace.Add($"{Name}: {Kind(contact.Own)} meets {Kind(contact.Other)} of {contact.GameObject.Name}");

        private static string Kind(Collider collider) => collider.GetType().Name.Replace("Collider", "");
    }

    private sealed class Passing : Component
    {
        protected override void OnContact(in Contact contact) => Destroy();
    }

    private sealed class Mortal : Component
    {
        protected override void OnContact(in Contact contact) => GameObject.Destroy();
    }
}
