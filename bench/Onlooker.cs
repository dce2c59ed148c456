using System.Numerics;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Sound;
using Fletchwise.Games.Simulator.Drills;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Targets;
using Fletchwise.Staging;

namespace Fletchwise.Bench;

/// <summary>Stands beside a drill with a stopwatch: from what has to be answered in time, to the answer or its end.</summary>
internal sealed class Onlooker(DrillPlayer player, TrainTaskType? drill) : Component
{
    private const string Cue = "Audio/GunShot/Pistol_01_Fire_01_SFX";
    private const int JustBegun = 4000; // samples
    private const double LongestSound = 3;

    private object? watched; // null: nothing has to be answered now
    private double start, total;
    private int answers, shots;

    public double MeanSeconds => total / answers;

    public static bool Times(TrainTaskType? drill)
        => drill is TrainTaskType.SmallTargetShot or TrainTaskType.ReactionShot or TrainTaskType.ObserveShot
            or TrainTaskType.ListenSoundShot;

    protected override void OnAfterFrame()
    {
        // What is taken away at the end was not answered.
        if (TrainTaskLoader.GetInstance().CurTrainHandle is not { IsRunning: true }) return;
        var now = Clock.GameSeconds;
        if (watched is not null && IsOver(now - start))
        {
            total += now - start;
            answers++;
            watched = null;
        }

        if (watched is null && Appeared() is { } next) (watched, start, shots) = (next, now, player.Shots);
    }

    private bool IsOver(double seconds)
        => watched is SphereShotTarget ball ? ball.IsDestroyed : player.Shots > shots || seconds >= LongestSound;

    private object? Appeared() => drill == TrainTaskType.ListenSoundShot
        ? Stage.FindAll<SoundSource>().Find(static sound => sound is { IsPlaying: true, Sample: < JustBegun, Clip.Path: Cue })
        // Among the small ones, the ball straight ahead waits for ever.
        : Stage.FindAll<SphereShotTarget>().Find(ball => ball.IsRunning
            && (drill != TrainTaskType.SmallTargetShot || ball.Transform.Position with { Z = 0 } != Vector3.Zero));
}
