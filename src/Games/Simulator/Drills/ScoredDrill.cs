using Fletchwise.Games.Simulator.Drills.Data;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>A drill with numbers for each difficulty, in which hits earn points, and misses cost some.</summary>
public abstract class ScoredDrill<TDifficulty, TScore>(
    BaseTrainCallBack? callBack, BaseTrainInfo info, DifficultyType difficultyType) : TargetDrill(callBack, info, difficultyType)
    where TDifficulty : BaseDifficultyData
    where TScore : BaseScoreData
{
    protected TDifficulty m_DifficultyData { get; } = info.GetDifficultyData<TDifficulty>(difficultyType)
        ?? throw new ArgumentException($"{info.trainHandleClassName} has no numbers for {difficultyType}.");

    protected TScore m_ScoreData { get; } = info.GetScoreData<TScore>(difficultyType)
        ?? throw new ArgumentException($"{info.trainHandleClassName} has no points for {difficultyType}.");

    /// <summary>A hit in a row of them.</summary>
    protected void Award(int points)
    {
        Award(points, comboNums);
        comboNums++;
    }

    /// <param name="combo">for how many hits before this one there is more</param>
    /// <param name="luck">points more for a quick hit</param>
    protected void Award(int points, int combo, int luck = 0) => IncreaseScore(points
        + RoundUp(m_ScoreData.comboMul * (points * combo))
        + (m_IsBestHit ? RoundUp(m_ScoreData.bestHitMul * points) + luck : 0));

    /// <summary>The row of hits is over, and that costs a part of what a hit would have earned.</summary>
    protected void Punish(float share, int points, int luck = 0)
    {
        comboNums = 0;
        IncreaseScore(-(RoundUp(share * points) + luck));
    }
}
