/*
 * Steps a bare stage by hand and checks how motions play, blend into each other and drive a graph
 * of states. MotionPlayer is tested both alone and on a small one-boned body whose height shows
 * the pose; StateMachine is tested through its flags, calls and progress. The names of marks and
 * finished motions are gathered in one trace list, which a test clears when it begins a new count.
 * Time passes only through Step and Advance, so the expected moments follow from the lengths of
 * the motions.
 */
using System.Numerics;
using Fletchwise.Engine.Animation;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Staging;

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
        // 0.45 s is just short of the motion's 0.5 s and 0.55 s just past it. The mark at 0 must
        // be reported too, although the motion starts right on it.
        stage.Advance(0.45f);
        Assert.True(player.IsPlaying);
        stage.Advance(0.1f);
        Assert.False(player.IsPlaying);
        Assert.Equal(["begin", "half", "draw over"], trace);

        trace.Clear();
        // At double speed 0.2 s pass in 0.1 s, so the ends fall at 0.1, 0.2 and 0.3 s: three
        // within 0.35 s. A loop reports each round and goes on playing.
        player.Play("hold", isLooping: true, speed: 2);
        stage.Advance(0.35f);
        Assert.Equal(["hold over", "hold over", "hold over"], trace);
        Assert.True(player.IsPlaying);

        player.Play(0);
        // Seconds can be set while playing, and Stop keeps the place. After Resume 0.4 + 0.15
        // passes 0.5, so the motion ends; had it restarted from 0, it would not.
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
        var wolf = Wolf(out var player);
        player.Play("lie");
        stage.Advance(0.5f);

        player.Play("stand", isLooping: true);
        // The change from height 0 to 1 takes 0.3 s: half the way after 0.15 s, all of it after
        // another 0.15 s.
        stage.Advance(0.15f);
        Assert.Equal(0.5f, Height(wolf), 2);
        stage.Advance(0.15f);
        Assert.Equal(1, Height(wolf), 2);
    }

    [Fact]
    public void AChangeOfMindDoesNotMakeABodyJump()
    {
        var wolf = Wolf(out var player);
        player.Play("lie");
        stage.Advance(0.1f);

        var before = Height(wolf);
        foreach (var motion in (string[])["stand", "lie", "stand", "jump", "lie"])
        {
            player.Play(motion);
            // Seven frames are about 0.12 s, less than the 0.3 s of a change, so the next motion
            // begins while the last blend is still under way. It has to start from the height now
            // seen: a hard switch between lying and standing would move the body by 1 in one
            // frame, where 0.2 is allowed.
            for (var frame = 0; frame < 7; frame++)
            {
                stage.Step(1 / 60f);
                Assert.InRange(Height(wolf) - before, -0.2f, 0.2f);
                before = Height(wolf);
            }
        }
    }

    [Fact]
    public void WhoMovesAllocatesNothing()
    {
        for (var i = 0; i < 10; i++)
        {
            Wolf(out var player);
            // The empty listeners make the reporting of marks part of what is measured.
            player.Reached += _ => { };
            player.Play("jump", isLooping: true);
            var graph = new StateGraph(new State("Run", new Motion("run", 1))
            {
                IsLooping = true, Changes = [new Change("Run") { Call = "again" }],
            })
            {
                // Never true, but it keeps a condition in the graph to be tested while the state
                // loops.
                Always = [new Change("Run") { When = now => now.Flag("never") }],
            };
            new GameObject().Add(new StateMachine { Layers = [graph] }).Reached += _ => { };
        }

        // A warm-up of about 1.7 s, longer than the 1 s motions, so that loops and marks have been
        // through once and what is allocated only the first time is not counted.
        for (var frame = 0; frame < 100; frame++) stage.Step(1 / 60f);
        Assert.Equal(0, Garbage.Of(() =>
        {
            for (var frame = 0; frame < 100; frame++) stage.Step(1 / 60f);
        }));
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

        // The flag is set at once, but AfterProgress = 1 holds Born to its end: 0.4 of 0.5 s is a
        // progress of 0.8, and only after 0.6 s is it Run.
        monster.Parameters.Set("run", true);
        stage.Advance(0.4f);
        Assert.Equal("Born", monster.State);
        Assert.InRange(monster.Progress, 0.75f, 0.85f);
        stage.Advance(0.2f);
        Assert.Equal("Run", monster.State);

        monster.Parameters.Call("attack");
        // 0.15 s is past the mark at 0.1 and short of the end at 0.2; another 0.1 s leads back to
        // Run.
        stage.Advance(0.15f);
        Assert.Equal(("Attack", "strike"), (monster.State, trace.Single()));
        stage.Advance(0.1f);
        Assert.Equal("Run", monster.State); // the call was used up

        monster.Parameters.Call("dead");
        // Dead has no changes of its own and does not loop, so it stays after its 1 s with a
        // progress of at least 1.
        stage.Advance(2);
        Assert.True(monster.IsIn("Dead") && monster.Progress >= 1);

        // From the pool back into the game.
        monster.GameObject.IsSwitchedOn = false;
        monster.GameObject.IsSwitchedOn = true;
        // Checked without a step in between: switching on alone must bring back the first state of
        // the graph at progress 0.
        Assert.Equal(("Born", 0), (monster.State, monster.Progress));

        monster.Play("Run", progress: 0.9f);
        Assert.Equal(("Run", 0.9f), (monster.State, monster.Progress));
    }

    /// <summary>
    /// The three motions differ only in how high they lift the bone: lie 0, stand 1, and jump
    /// rising from 0 to 1 within each second. That makes the height a direct measure of the blend.
    /// </summary>
    private static GameObject Wolf(out MotionPlayer player)
    {
        var body = new Sculpture(0.1f).Bone("trunk", null, 0, 0, 0);
        body.Egg("trunk", Vector3.Zero, new Vector3(0.2f), new Tint());
        var wolf = new GameObject { With = [new CreatureRenderer(new Creature(body))] };
        player = wolf.Add(new MotionPlayer
        {
            Motions =
            [
                new Motion("lie", 1) { Bend = (pose, _) => pose.Clear() },
                new Motion("stand", 1) { Bend = (pose, _) => Lift(pose, 1) },
                new Motion("jump", 1) { Bend = (pose, seconds) => Lift(pose, seconds % 1), Marks = [new(0.5f, "highest")] },
            ],
        });
        return wolf;

        static void Lift(Pose pose, float height)
        {
            // Cleared first, so that the result depends on the given height alone.
            pose.Clear();
            pose.Shift("trunk", 0, height, 0);
        }
    }

    private static float Height(GameObject wolf) => wolf.Need<CreatureRenderer>().Find("trunk", Vector3.Zero).Y;
}
