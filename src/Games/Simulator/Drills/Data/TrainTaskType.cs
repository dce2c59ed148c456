namespace Fletchwise.Games.Simulator.Drills.Data;

/// <summary>The drills that have a board in the ranking, by the numbers that the server knows.</summary>
public enum TrainTaskType
{
    JudgeShot, MemoryShot, GridShot, EnemyTideShot, ReactionShot, MozambiqueShot, MotionTargetShot, SixTargetsShot, PistolSniper,
    SpiderShot, HorizontalMotionShot, SmallTargetShot, ReloadShot, ObserveShot, ListenSoundShot, BallTrack, SwitchTargetTrack,
    HorizontalMotionTargetTrack,
}
