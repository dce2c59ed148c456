/*
 * Keeps a list of walking figures and turns hits on their parts into points. Begin fills the list
 * through GenerateShotTarget; Hit awards the points, takes out a figure whose health is used up
 * and calls for the next wave once the list is empty. The list holds the figures that still stand,
 * and pausing, resetting and the end of a wave all depend on that. The public overrides call the
 * base class first and then do their own part.
 */
using System.Numerics;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Targets;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>Figures come in waves, walk about and hide. A new wave comes when the last of them is down.</summary>
public sealed class EnemyTideShotTrainHandle(BaseTrainCallBack? callBack, BaseTrainInfo info, DifficultyType difficultyType)
    : ScoredDrill<EnemyTideShotTrainDifficultyData, EnemyTideShotTrainScoreData>(callBack, info, difficultyType)
{
    private const float Health = 3, Ground = -2, NearestDepth = 4.5f, HalfStreet = 2;

    /// <summary>
    /// Serves twice: a figure starts at one of these places, and InitHide gets the whole array.
    /// With x at -4 or 4 they lie outside the strip from -2 to 2 that HalfStreet gives the
    /// boundary.
    /// </summary>
    private static readonly Vector3[] originPos =
        [new(-4, Ground, 15), new(4, Ground, 16), new(-4, Ground, 11), new(4, Ground, 11), new(-4, Ground, 6), new(4, Ground, 6)];

    private readonly List<AIHumanoidShotTarget> figures = [];
    /// <summary>
    /// Counts figures whose last hit was on the head. A head hit that leaves health above 0 earns
    /// its points but isn't counted here.
    /// </summary>
    private int Headshots;

    public override void ResetTrain()
    {
        base.ResetTrain();
        // The objects have to go before the list is cleared, since the list is how this class
        // finds them; otherwise the figures of the last run would stay on the stage.
        foreach (var figure in figures) figure.GameObject.Destroy();
        figures.Clear();
        Headshots = 0;
    }

    public override void PauseTrain()
    {
        base.PauseTrain();
        foreach (var figure in figures) figure.SetPause(true);
    }

    public override void ContinueTrain()
    {
        base.ContinueTrain();
        foreach (var figure in figures) figure.SetPause(false);
    }

    public override void CalculateTrainResult()
    {
        base.CalculateTrainResult();
        SetResultMetricsDataValue(MetricsType.Headshots, Headshots);
    }

    /// <summary>
    /// The first wave is made here and not in ResetTrain, which leaves the list empty.
    /// </summary>
    protected override void Begin()
    {
        GenerateShotTarget();
        StartBestHitTimer();
    }

    protected override void Hit(BaseShotTarget target)
    {
        // The drill makes only humanoid figures and expects a hit to name one of their parts;
        // another kind of target would make this cast throw.
        var part = (HumanoidPartShotTarget)target;
        var isHead = part.PartType == HumanoidPartType.Head;
        // Only who is down makes the row longer.
        Award(isHead ? m_ScoreData.headHitBaseScore : m_ScoreData.bodyHitBaseScore, comboNums);
        // Remove answers true once for a figure, so a further hit on one that is already down
        // still gets points but can't count as a second kill.
        if (part.DependTarget is AIHumanoidShotTarget { Health: <= 0 } figure && figures.Remove(figure))
        {
            if (isHead) Headshots++;
            totalKillNum++;
            // Raised after Award, so the hit that fells a figure is paid with the row before it:
            // at a row of 4 it counts with 4, and the next hit with 5.
            comboNums++;
            figure.GameObject.Destroy();
            // Works only because the figure has already left the list; with the last one still in
            // it, Count would be 1 and no new wave would come.
            if (figures.Count == 0) GenerateShotTarget();
        }

        // Every hit starts the timer anew, also one that doesn't bring the figure down.
        StartBestHitTimer();
    }

    /// <summary>
    /// A miss has no part to go by, so the body's base score is used, which is 50 in TrainInfos
    /// against 150 for the head.
    /// </summary>
    protected override void Miss() => Punish(m_ScoreData.missPunitiveMul, m_ScoreData.bodyHitBaseScore);

    private void GenerateShotTarget()
    {
        // The next wave is called for by a hit alone, so targetNums has to be at least 1; with 0
        // nobody would stand there to be hit and the drill would stay empty.
        for (var i = 0; i < m_DifficultyData.targetNums; i++)
        {
            var figure = Stage.Current.Templates.Make(TargetTemplates.Walker).Need<AIHumanoidShotTarget>();
            // Places are picked anew for each figure and may repeat. In a wave of 12 some have to
            // share, as there are six places.
            figure.InitHumanoidShotTarget(Health, Dice.Pick(originPos));
            // The two corners of the area. boundaryDistance is measured from NearestDepth and not
            // from zero: a value of 6 gives depths from 4.5 to 10.5.
            figure.InitBoundaryPosition(
                new(-HalfStreet, Ground, NearestDepth),
                new(HalfStreet, Ground, m_DifficultyData.boundaryDistance + NearestDepth));
            figure.InitHide(originPos, m_DifficultyData.hideProbability);
            figure.SetCrouchTimeProportion(m_DifficultyData.crouchTimeProportion);
            figure.SetSpeed(m_DifficultyData.speed);
            figures.Add(figure);
            // Counted when the figure is made, so those still standing at the end are in
            // totalTargetNum but not in totalKillNum.
            totalTargetNum++;
        }
    }
}
