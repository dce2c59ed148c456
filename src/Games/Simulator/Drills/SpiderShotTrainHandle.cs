using System.Numerics;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Targets;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>Balls on the figure of a spider: its middle, one foot on the left, the middle, one on the right, and so on.</summary>
public sealed class SpiderShotTrainHandle(BaseTrainCallBack? callBack, BaseTrainInfo info, DifficultyType difficultyType)
    : ScoredDrill<SpiderShotTrainDifficultyData, SpiderShotTrainScoreData>(callBack, info, difficultyType)
{
    // By difficulty: the feet on the left, from the highest down. Those on the right mirror them.
    private static readonly Vector2[][] m_SpiderPosDictionary =
    [
        [new(-1.75f, 1.25f), new(-2.5f, 0.5f), new(-2, -0.5f), new(-1.25f, -1)],
        [new(-3.25f, 2), new(-4.25f, 1), new(-4, -0.75f), new(-2.25f, -1.5f)],
        [new(-5, 3.25f), new(-6.5f, 1.5f), new(-6, -1), new(-3.25f, -1.5f)],
    ];

    private static readonly (Vector3 Place, Vector3 Size)[] m_SpiderObjTransform =
    [
        (new(0, 0.5f, 6), new(2, 1, 1)), (new(0, 1.75f, 11), new(3.5f, 1.75f, 1)), (new(0, 3, 16.5f), new(7, 2.25f, 1)),
    ];

    private GameObject? spiderObj; // null: it wasn't put up yet

    private Vector2[] Feet => m_SpiderPosDictionary[(int)DifficultyType];

    // Of the ball that stands: the first one is number 0.
    private int roundIndex => totalTargetNum - 1;

    private bool HasLimit => roundIndex % 3 != 1;

    private int BaseScore => HasLimit ? m_ScoreData.secondBaseScore : m_ScoreData.firstBaseScore;

    public override void PrepareTrain()
    {
        base.PrepareTrain();
        spiderObj = Stage.Current.Templates.Make(SpiderTemplate.Path);
        var board = spiderObj.Transform.Children[0];
        (board.LocalPosition, board.LocalScale) = m_SpiderObjTransform[(int)DifficultyType];
        spiderObj.Need<SpiderWeb>().Span(Feet, m_DifficultyData.distance);
    }

    public override void ResetTrain()
    {
        base.ResetTrain();
        spiderObj.Alive()?.Destroy();
    }

    protected override void Begin() => GenerateShotTarget();

    protected override void Hit(BaseShotTarget target)
    {
        Award(BaseScore);
        EndLimit();
        GenerateShotTarget();
    }

    protected override void Miss() => Punish(m_ScoreData.missPunitiveMul, BaseScore);

    private void GenerateShotTarget()
    {
        AddSphere(new Vector3(RandomPosition(totalTargetNum % 4), m_DifficultyData.distance));
        if (HasLimit) LimitTo(m_DifficultyData.duration);
        StartBestHitTimer();
    }

    private Vector2 RandomPosition(int turn) => turn switch
    {
        1 => Dice.Pick(Feet),
        3 => Dice.Pick(Feet) * new Vector2(-1, 1),
        _ => default,
    };

    protected override void ObserveTimerTimeOut()
    {
        Punish(m_ScoreData.timeOutPunitiveMul, BaseScore, luck: Dice.Whole(-3, 3));
        base.ObserveTimerTimeOut();
        GenerateShotTarget();
    }
}
