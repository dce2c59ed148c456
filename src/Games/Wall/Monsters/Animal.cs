/*
 * Moves an animal between random points around the place where it started, with rests at random
 * moments. OnStarted remembers that place before it draws the first point, as Choose measures from
 * it. OnFrame then counts down to the next rest, draws a new point near the old one and moves only
 * in the Run state. Dead merely calls for the death state; OnFrame destroys the object once that
 * motion is 90 percent through.
 */
using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Engine.Animation;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Wall.Monsters;

/// <summary>A hare that wanders about its place, rests now and then, and belongs to nobody.</summary>
public sealed class Animal : Component
{
    private const float MetersPerSecond = 5, Arrived = 1, ShortestRun = 3, LongestRun = 15, EndOfState = 0.9f;

    private static readonly StateGraph graph = new(
        new State("Run", new Motion("Run", 1) { Bend = Rabbit.Hop })
        {
            IsLooping = true, Changes = [new Change("Idlerest") { Call = "idlerest" }],
        },
        new State("Idlerest", new Motion("Idlerest", 6) { Bend = Rabbit.Idle })
        {
            Changes = [new Change("Run") { AfterProgress = 1 }],
        },
        new State("Dead", new Motion("Dead", 1) { Bend = Rabbit.Die }))
    {
        Always = [new Change("Dead") { Call = "dead" }],
    };

    private Vector3 oriPos, randomPoint;
    private float idlerestSpawnTime;

    /// <summary>How far it goes from its place, along x and along z.</summary>
    public required float targetRange { get; init; }

    public StateMachine Anim { get; } = new() { Layers = [graph] };

    public void Dead() => Anim.Parameters.Call("dead");

    protected override void OnStarted()
    {
        oriPos = Transform.LocalPosition;
        idlerestSpawnTime = NextRest();
        Choose();
    }

    protected override void OnFrame()
    {
        if (Anim.IsIn("Dead"))
        {
            if (Anim.Progress > EndOfState) GameObject.Destroy();
            return;
        }

        var seconds = Clock.FrameSeconds;
        // The countdown goes on during a rest as well, so the 3 to 15 seconds run from one call to
        // the next.
        if (idlerestSpawnTime > 0) idlerestSpawnTime -= seconds;
        else
        {
            Anim.Parameters.Call("idlerest");
            idlerestSpawnTime = NextRest();
        }

        if (Vector3.Distance(Transform.LocalPosition, randomPoint) < Arrived) Choose();
        if (!Anim.IsIn("Run")) return;
        Transform.LocalRotation = Rotation.Look(randomPoint - Transform.LocalPosition);
        Transform.LocalPosition = Transform.LocalPosition.Towards(randomPoint, MetersPerSecond * seconds);
    }

    private float NextRest() => Stage.Dice.Real(ShortestRun, LongestRun);

    /// <summary>
    /// The points fill a square at the height of oriPos: with a targetRange of 10 around x 50, z
    /// 20, x lies in 40 to 60 and z in 10 to 30.
    /// </summary>
    private void Choose() => randomPoint = oriPos + new Vector3(
        Stage.Dice.Real(-targetRange, targetRange), 0, Stage.Dice.Real(-targetRange, targetRange));
}
