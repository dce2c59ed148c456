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
            Assert.True(Vector3.Distance(rabbit.NextPosition, new Vector3(0, 2, 4)) > 1.1f);
            Assert.True(Vector3.Distance(wolf.NextPosition, second.NextPosition) > 0.4f);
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
    }

    private static Agent Agent(Vector3 place) => new GameObject("Agent") { At = place }.Add(new Agent { Speed = 2 });
}
