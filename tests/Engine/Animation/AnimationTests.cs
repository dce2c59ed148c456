using System.Numerics;
using Fletchwise.Engine.Animation;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Tests.Animation;

public sealed class AnimationTests : IDisposable
{
    private readonly Stage stage = new();
    private readonly List<string> trace = [];

    public AnimationTests() => stage.Step(0);

    public void Dispose() => stage.Dispose();

    [Fact]
    public void AMotionTakesItsTimeThoughNothingOfItIsSeen()
    {
        var player = new GameObject().Add(new MotionPlayer
        {
            Motions = [new Motion("draw", 0.5f) { Marks = [new(0, "begin"), new(0.25f, "half")] }, new Motion("hold", 0.2f)],
        });
        player.Completed += motion => trace.Add($"{motion.Name} over");
        player.Reached += trace.Add;
        stage.Step(0);

        player.Play(0);
        stage.Advance(0.45f);
        Assert.True(player.IsPlaying);
        stage.Advance(0.1f);
        Assert.False(player.IsPlaying);
        Assert.Equal(["begin", "half", "draw over"], trace);

        trace.Clear();
        player.Play("hold", isLooping: true, speed: 2);
        stage.Advance(0.35f);
        Assert.Equal(["hold over", "hold over", "hold over"], trace);
        Assert.True(player.IsPlaying);

        player.Play(0);
        player.Seconds = 0.4f;
        player.Stop();
        stage.Advance(1);
        Assert.Equal(0.4f, player.Seconds);
        player.Resume();
        stage.Advance(0.15f);
        Assert.Equal("draw over", trace[^1]);
    }

    [Fact]
    public void OnePoseChangesSoftlyIntoTheNext()
    {
        var body = new Sculpture(0.1f).Bone("trunk", null, 0, 0, 0);
        body.Egg("trunk", Vector3.Zero, new Vector3(0.2f), new Tint());
        var wolf = new GameObject { With = [new CreatureRenderer(new Creature(body))] };
        var player = wolf.Add(new MotionPlayer
        {
            Motions = [new Motion("lie", 1) { Bend = (pose, _) => pose.Clear() }, new Motion("stand", 1) { Bend = Stand }],
        });
        player.Play(0);
        stage.Advance(0.5f);

        player.Play(1, isLooping: true);
        stage.Advance(0.15f);
        Assert.Equal(0.5f, Height(), 2);
        stage.Advance(0.15f);
        Assert.Equal(1, Height(), 2);

        float Height() => wolf.Need<CreatureRenderer>().Find("trunk", Vector3.Zero).Y;

        static void Stand(Pose pose, float seconds)
        {
            pose.Clear();
            pose.Shift("trunk", 0, 1, 0);
        }
    }

    [Fact]
    public void StatesFollowFlagsCallsAndTheEndOfTheLastOne()
    {
        var graph = new StateGraph(
            new State("Born", new Motion("born", 0.5f))
            {
                Changes = [new Change("Run") { AfterProgress = 1, When = now => now.Flag("run") }],
            },
            new State("Run", new Motion("run", 0.3f)) { IsLooping = true, Changes = [new Change("Attack") { Call = "attack" }] },
            new State("Attack", new Motion("attack", 0.2f) { Marks = [new(0.1f, "strike")] })
            {
                Changes = [new Change("Run") { AfterProgress = 1 }],
            },
            new State("Dead", new Motion("dead", 1)))
        {
            Always = [new Change("Dead") { Call = "dead" }],
        };
        var monster = new GameObject().Add(new StateMachine { Layers = [graph] });
        monster.Reached += trace.Add;
        stage.Step(0);

        monster.Parameters.Set("run", true);
        stage.Advance(0.4f);
        Assert.Equal("Born", monster.State);
        Assert.InRange(monster.Progress, 0.75f, 0.85f);
        stage.Advance(0.2f);
        Assert.Equal("Run", monster.State);

        monster.Parameters.Call("attack");
        stage.Advance(0.15f);
        Assert.Equal(("Attack", "strike"), (monster.State, trace.Single()));
        stage.Advance(0.1f);
        Assert.Equal("Run", monster.State); // the call was used up

        monster.Parameters.Call("dead");
        stage.Advance(2);
        Assert.True(monster.IsIn("Dead") && monster.Progress >= 1);

        // From the pool back into the game.
        monster.GameObject.IsSwitchedOn = false;
        monster.GameObject.IsSwitchedOn = true;
        Assert.Equal(("Born", 0), (monster.State, monster.Progress));

        monster.Play("Run", progress: 0.9f);
        Assert.Equal(("Run", 0.9f), (monster.State, monster.Progress));
    }
}
