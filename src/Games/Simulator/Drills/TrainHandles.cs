/*
 * Turns the name in a drill's data into a new object with its rules. Make looks up
 * trainHandleClassName in the table and lets the maker found there call the constructor with the
 * same three arguments. A name without an entry gives null, which TrainTaskLoader logs, keeping
 * the drill it had. An exception from a constructor isn't caught here: ScoredDrill throws one when
 * the info has no numbers or points for the difficulty.
 */
using Fletchwise.Games.Simulator.Drills.Data;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>The rules of all drills, by the names that their data know.</summary>
public static class TrainHandles
{
    /// <summary>
    /// Makes a new handle at each call, so balls, timers and counts of one drill don't reach the
    /// next. Starting the same drill again goes through its ResetTrain and PrepareTrain instead,
    /// not through here.
    /// </summary>
    private delegate BaseTrainHandle Maker(BaseTrainCallBack callBack, BaseTrainInfo info, DifficultyType difficulty);

    /// <summary>
    /// A new drill needs an entry here, or Make returns null for it. The keys follow the class
    /// names, so renaming a class changes its key, and the trainHandleClassName in the data must
    /// change with it. Upper and lower case count. If a key stood here twice, the later entry would
    /// replace the earlier one without an error.
    /// </summary>
    private static readonly IReadOnlyDictionary<string, Maker> makers = new Dictionary<string, Maker>
    {
        [nameof(MotionTargetShotTrainHandle)] = static (call, info, level) => new MotionTargetShotTrainHandle(call, info, level),
        [nameof(PistolSniperTrainHandle)] = static (call, info, level) => new PistolSniperTrainHandle(call, info, level),
        [nameof(JudgeShotTrainHandle)] = static (call, info, level) => new JudgeShotTrainHandle(call, info, level),
        [nameof(MemoryShotTrainHandle)] = static (call, info, level) => new MemoryShotTrainHandle(call, info, level),
        [nameof(SixTargetsShotTrainHandle)] = static (call, info, level) => new SixTargetsShotTrainHandle(call, info, level),
        [nameof(ReactionShotTrainHandle)] = static (call, info, level) => new ReactionShotTrainHandle(call, info, level),
        [nameof(ObserveShotTrainHandle)] = static (call, info, level) => new ObserveShotTrainHandle(call, info, level),
        [nameof(ListenSoundTrainHandle)] = static (call, info, level) => new ListenSoundTrainHandle(call, info, level),
        [nameof(GridShotTrainHandle)] = static (call, info, level) => new GridShotTrainHandle(call, info, level),
        [nameof(ReloadShotTrainHandle)] = static (call, info, level) => new ReloadShotTrainHandle(call, info, level),
        [nameof(HorizontalMotionShotTrainHandle)] =
            static (call, info, level) => new HorizontalMotionShotTrainHandle(call, info, level),
        [nameof(SmallTargetShotTrainHandle)] = static (call, info, level) => new SmallTargetShotTrainHandle(call, info, level),
        [nameof(SpiderShotTrainHandle)] = static (call, info, level) => new SpiderShotTrainHandle(call, info, level),
        [nameof(EnemyTideShotTrainHandle)] = static (call, info, level) => new EnemyTideShotTrainHandle(call, info, level),
        [nameof(MozambiqueTrainHandle)] = static (call, info, level) => new MozambiqueTrainHandle(call, info, level),
        [nameof(TrackBallTrainHandle)] = static (call, info, level) => new TrackBallTrainHandle(call, info, level),
        [nameof(SwitchTargetTrackTrainHandle)]
            = static (call, info, level) => new SwitchTargetTrackTrainHandle(call, info, level),
        [nameof(HorizontalMotionTargetTrackTrainHandle)] =
            static (call, info, level) => new HorizontalMotionTargetTrackTrainHandle(call, info, level),
        [nameof(CustomizeTrainHandle)] = static (call, info, level) => new CustomizeTrainHandle(call, info, level),
    };

    /// <returns>null: there is no such drill</returns>
    public static BaseTrainHandle? Make(BaseTrainCallBack callBack, BaseTrainInfo info, DifficultyType difficulty)
        => makers.GetValueOrDefault(info.trainHandleClassName)?.Invoke(callBack, info, difficulty);
}
