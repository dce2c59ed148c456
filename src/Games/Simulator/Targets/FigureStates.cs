/*
 * Builds one shared graph of four looping poses: upright or crouched, each at rest or in motion.
 * The calls Squat and Idle change the posture, while Walk sets the flag that switches between rest
 * and motion. Walk also fits playback to ground speed, so it has to be told whenever that speed
 * changes.
 */
using Fletchwise.Content.Models;
using Fletchwise.Engine.Animation;

namespace Fletchwise.Games.Simulator.Targets;

/// <summary>What figures are busy with. They crouch down and get up on call, and walk as fast as they move.</summary>
internal static class FigureStates
{
    public const string Squat = "squat", Idle = "idle";

    private const string Moving = "moving", Standing = "Standing", Walking = "Walking",
        Crouching = "Crouching", Sneaking = "Sneaking";
    private const float WalkMeters = 1.35f, SneakMeters = 0.75f, LeastSpeed = 0.15f, DownSeconds = 0.3f;

    public static readonly StateGraph Graph = new(
        Looping(Standing, TrainingFigure.Stand, 9, new(Crouching) { Call = Squat, FadeSeconds = DownSeconds }, Starts(Walking)),
        Looping(Walking, TrainingFigure.Walk, 1, new(Sneaking) { Call = Squat, FadeSeconds = DownSeconds }, Stops(Standing)),
        Looping(Crouching, TrainingFigure.Crouch, 7, new(Standing) { Call = Idle, FadeSeconds = DownSeconds }, Starts(Sneaking)),
        Looping(Sneaking, TrainingFigure.Sneak, 1, new(Walking) { Call = Idle, FadeSeconds = DownSeconds }, Stops(Crouching)));

    /// <param name="speed">in metres a second</param>
    public static void Walk(StateMachine figure, float speed)
    {
        figure.Parameters.Set(Moving, speed > LeastSpeed);
        // At 2.7 metres a second a walking figure plays at 2.7 / 1.35 = 2, so its one-second loop
        // takes half a second and covers 1.35 metres. Poses at rest keep 1, since a speed near 0
        // would all but freeze them.
        figure.Speed = figure.State switch
        {
            Walking => speed / WalkMeters,
            Sneaking => speed / SneakMeters,
            _ => 1,
        };
    }

    private static Change Starts(string state) => new(state) { When = static now => now.Flag(Moving) };

    private static Change Stops(string state) => new(state) { When = static now => !now.Flag(Moving) };

    private static State Looping(string name, Action<Engine.Modelling.Pose, float> bend, float seconds, params Change[] changes)
        => new(name, new Motion(name, seconds) { Bend = bend }) { IsLooping = true, Changes = changes };
}
