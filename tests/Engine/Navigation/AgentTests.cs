/*
 * Lets agents walk over a ground at height 2 and checks where they are, at every frame or at the
 * end. Each test places obstacles and agents, sets destinations and then steps the stage; the
 * crowd tests go through Walk, which looks for overlaps after each step. Objects are not handed
 * the stage, yet its FindAll finds them. The agents come from one helper with a speed of 2, and
 * the checks count 0.3 around each as its own room.
 */
using System.Numerics;
using Fletchwise.Engine.Navigation;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Tests.Navigation;

public sealed class AgentTests : IDisposable
{
    private const float Frame = 1f / 60;

    private readonly Stage stage = new();
    private readonly GameObject ground = new("Ground") { At = new Vector3(0, 2, 0) };

    public AgentTests()
    {
        stage.Step(0);
        ground.Add<Ground>();
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void ItWalksToItsDestinationAndStands()
    {
        var wolf = Agent(Vector3.Zero);
        wolf.Destination = new Vector3(0, 0, 8);
        stage.Advance(1);
        Assert.Equal(2, wolf.Velocity.Length(), 2);
        Assert.True(wolf.Transform.Forward.Z > 0.99f);

        stage.Advance(5);
        Assert.True(Vector3.Distance(new Vector3(0, 2, 8), wolf.NextPosition) < 0.05f);
        Assert.InRange(wolf.Velocity.Length(), 0, 0.05f);
    }

    [Fact]
    public void ItWalksRoundTreesAndGivesWayToTheMoreImportant()
    {
        new GameObject("Tree") { At = new Vector3(0, 0, 4) }.Add(new Obstacle { Radius = 1 });
        var rabbit = Agent(Vector3.Zero);
        rabbit.Destination = new Vector3(0, 0, 8);
        var wolf = Agent(new Vector3(10, 0, 8));
        wolf.Priority = 0;
        wolf.Destination = new Vector3(10, 0, -8);
        var second = Agent(new Vector3(10, 0, -8));
        second.Destination = new Vector3(10, 0, 8);

        for (var frame = 0; frame < 600; frame++)
        {
            stage.Step(Frame);
            // 1.299 is the tree's radius of 1 and the agent's 0.3, less a thousandth for rounding;
            // 0.599 below is twice 0.3 in the same way. The Y of 2 is the ground's, so only the
            // distance on the level counts.
            Assert.True(Vector3.Distance(rabbit.NextPosition, new Vector3(0, 2, 4)) >= 1.299f);
            Assert.True(Vector3.Distance(wolf.NextPosition, second.NextPosition) >= 0.599f);
            // The wolf keeps to its line at X = 10, so the second one, coming straight at it, has
            // to make all the room.
            Assert.Equal(10, wolf.NextPosition.X, 3);
        }

        Assert.Equal(8, rabbit.NextPosition.Z, 1);
        Assert.Equal(8, second.NextPosition.Z, 1);
    }

    [Fact]
    public void TheGameMayPutItSomewhereElseAndLiftIt()
    {
        ground.Add(new BoxCollider { Size = new Vector3(100, 2, 100) }); // its top lies at 3
        var bird = Agent(Vector3.Zero);
        bird.Transform.LocalScale = new Vector3(2);
        bird.Offset = 1.5f;
        stage.Step(Frame);
        // The ground at 3 plus the offset of 1.5 times the scale of 2 gives 6, while NextPosition
        // stays on the ground.
        Assert.Equal(new Vector3(0, 6, 0), bird.Transform.Position);

        bird.Transform.Position = new Vector3(5, 0, 5);
        Assert.Equal(new Vector3(5, 3, 5), bird.NextPosition);
        stage.Step(Frame);
        Assert.Equal(new Vector3(5, 6, 5), bird.Transform.Position);

        bird.Destination = Vector3.Zero;
        bird.IsStopped = true;
        stage.Advance(1);
        Assert.Equal(new Vector3(5, 3, 5), bird.NextPosition);
        bird.Enabled = false;
        Assert.Throws<InvalidOperationException>(() => bird.IsStopped = false);

        // From a gap that is too narrow for it, it comes out again.
        foreach (var x in (float[])[-0.6f, 0.6f])
            new GameObject("Tree") { At = new Vector3(x, 0, 5) }.Add(new Obstacle { Radius = 0.45f });
        // The trees leave only 1.2 - 0.9 = 0.3 between them. The destination set before the agent
        // was disabled still holds afterwards, as it is not set again.
        bird.Transform.Position = new Vector3(0.01f, 0, 5);
        bird.Enabled = true;
        bird.IsStopped = false;
        stage.Advance(5);
        Assert.InRange(Vector3.Distance(bird.NextPosition, new Vector3(0, 3, 0)), 0, 0.1f);
    }

    [Fact]
    public void NobodyWalksThroughTreesThatStandCloseTogetherOrIntoOthersAtOneGoal()
    {
        // Four rows of five, each row 1.3 further on and shifted by 0.4: tree 7 stands at X 0.4, Z
        // 6.3. Between neighbours in a row 1.5 - 0.8 = 0.7 is open, just more than the 0.6 an
        // agent takes up.
        for (var i = 0; i < 20; i++)
            new GameObject("Tree") { At = new Vector3(i % 5 * 1.5f - 3 + i / 5 * 0.4f, 0, 5 + i / 5 * 1.3f) }
                .Add(new Obstacle { Radius = 0.4f });
        for (var i = 0; i < 12; i++) Agent(new Vector3(i * 0.7f - 4, 0, i % 3)).Destination = new Vector3(0, 0, 14);

        Walk(seconds: 20);
        Assert.All(stage.FindAll<Agent>(), rabbit =>
        {
            // Twelve cannot stand on one point, so it is enough to end near it and stand still.
            Assert.InRange(Vector3.Distance(rabbit.NextPosition, new Vector3(0, 2, 14)), 0, 2);
            Assert.InRange(rabbit.Velocity.Length(), 0, 0.05f);
        });
    }

    [Fact]
    public void ItFindsTheWayOutOfADeadEndAndAsNearAsItCanToWhatIsClosed()
    {
        // A yard that is open only behind the agent, and a closed one.
        foreach (var z in (float[])[0, 20])
        {
            Wall(new Vector3(0, 0, z + 4), 8, 0.4f);
            Wall(new Vector3(-4, 0, z), 0.4f, 8);
            Wall(new Vector3(4, 0, z), 0.4f, 8);
        }
        Wall(new Vector3(0, 0, 16), 8, 0.4f);
        var guard = Agent(new Vector3(0, 0, 2));
        guard.Destination = new Vector3(0, 0, 8);
        // The goal is only 6 ahead, but the way leads back past Z = -4 and round a side wall,
        // about 22 in all: 11 seconds at a speed of 2.
        Walk(seconds: 17);
        Assert.Equal(8, guard.NextPosition.Z, 1);

        guard.Destination = new Vector3(0, 0, 20);
        Walk(seconds: 10);
        // The wall's middle is 4 from the goal; half its thickness, 0.2, and the agent's 0.3 make
        // 4.5 the nearest it can stand.
        Assert.InRange(Vector3.Distance(guard.NextPosition, new Vector3(0, 2, 20)), 4, 5);
        Assert.InRange(guard.Velocity.Length(), 0, 0.05f);

        static void Wall(Vector3 at, float width, float depth)
            => new GameObject("Wall") { At = at }.Add(new Obstacle { Sides = new Vector2(width, depth) });
    }

    [Fact]
    public void SixtyFindTheirWaysThroughAStreetOfHouses()
    {
        for (var i = 0; i < 6; i++)
            new GameObject("House") { At = new Vector3(i % 2 * 10 - 5, 0, i / 2 * 9), Turned = new Vector3(0, i * 7, 0) }
                .Add(new Obstacle { Sides = new Vector2(6, 5) });
        var people = new List<(Agent Agent, Vector3 Goal)>();
        for (var i = 0; i < 60; i++)
        {
            // Even numbers start beyond the houses and odd ones before them, each with a goal on
            // the other side at the mirrored X: number 13 walks from X -2.5, Z -7.2 to X 2.5, Z
            // 25.2.
            var (x, z) = (i % 10 * 1.5f - 7, i / 10 * 1.2f);
            var goal = new Vector3(-x, 2, i % 2 == 0 ? -6 - z : 24 + z);
            people.Add((Agent(new Vector3(x, 0, i % 2 == 0 ? 24 + z : -6 - z)), goal));
            people[i].Agent.Destination = goal;
        }

        Walk(seconds: 50);
        Assert.All(people, person => Assert.InRange(Vector3.Distance(person.Agent.NextPosition, person.Goal), 0, 0.35f));
    }

    [Fact]
    public void TwoCrowdsPassEachOtherInANarrowStreet()
    {
        foreach (var x in (float[])[-4.5f, 4.5f])
            new GameObject("House") { At = new(x, 0, 0) }.Add(new Obstacle { Sides = new Vector2(6, 16) });
        var people = new List<(Agent Agent, float Goal)>();
        for (var i = 0; i < 20; i++)
        {
            // The last factor is -1 or 1 and picks the end of the street, which is 3 wide between
            // the houses. Number 13 starts at X -0.8, Z 10.9.
            var start = new Vector3(i / 2 % 5 * 0.8f - 1.6f, 0, (10 + i / 10 * 0.9f) * (i % 2 * 2 - 1));
            people.Add((Agent(start), -start.Z));
            people[i].Agent.Destination = start with { Z = -start.Z };
        }

        // Ten seconds are the way alone.
        Walk(seconds: 17);
        Assert.All(people, static person => Assert.InRange(person.Agent.NextPosition.Z, person.Goal - 2, person.Goal + 2));
    }

    /// <summary>Looks at every frame whether somebody stands in something or in somebody else.</summary>
    private void Walk(float seconds)
    {
        // Both lists are taken once, so whatever is to be watched must exist before Walk is
        // called.
        var (agents, obstacles) = (stage.FindAll<Agent>(), stage.FindAll<Obstacle>());
        for (var frame = 0; frame < seconds * 60; frame++)
        {
            stage.Step(Frame);
            for (var i = 0; i < agents.Count; i++)
            {
                var place = agents[i].NextPosition;
                foreach (var obstacle in obstacles)
                    Assert.True(Distance(obstacle, place) > 0.29f, $"{frame}: {place} in '{obstacle.Name}'");
                // Stopping before i looks at each pair once and keeps an agent from being measured
                // against itself.
                for (var k = 0; k < i; k++)
                    Assert.True(Vector3.Distance(agents[k].NextPosition, place) > 0.59f, $"{frame}: {place} in another one");
            }
        }
    }

    private static float Distance(Obstacle obstacle, Vector3 place)
    {
        // In the obstacle's own axes a turned house is a plain rectangle. Y is dropped, as
        // obstacles stand at 0 and agents walk at 2 or higher.
        var local = obstacle.Transform.ToLocal(place) with { Y = 0 };
        if (obstacle.Sides is not { } sides) return local.Length() - obstacle.Radius;
        // Half the sides come off and negative rests become 0, so a place inside gives 0. For a
        // wall of 8 by 0.4 and a place 0.7 before its middle, (-4, 0.5) becomes (0, 0.5): a
        // distance of 0.5.
        return Vector3.Max(Vector3.Abs(local) - new Vector3(sides.X, 0, sides.Y) / 2, Vector3.Zero).Length();
    }

    private static Agent Agent(Vector3 place) => new GameObject("Agent") { At = place }.Add(new Agent { Speed = 2 });
}
