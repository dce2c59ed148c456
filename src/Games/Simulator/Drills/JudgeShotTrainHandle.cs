/*
 * Alternates between two steps, with SwitchTrainStep as the one place that clears the balls, sets
 * curStep and puts up what the step needs. In Observe a hit stores the colour of the ball in
 * curTargetColor and leads to Judge, where two balls stand under a time limit. A hit on either of
 * them, or the end of the limit, counts as a decision and leads back to Observe. A miss costs
 * points but leaves the step as it is.
 */
using Fletchwise.Engine.Rendering;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Targets;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>One ball shows a colour; of the next two, the one that has it is to be shot, and soon.</summary>
public sealed class JudgeShotTrainHandle(BaseTrainCallBack? callBack, BaseTrainInfo info, DifficultyType difficultyType)
    : JudgementDrill<JudgeShotTrainDifficultyData, JudgeShotTrainScoreData>(callBack, info, difficultyType)
{
    private static readonly Color[] colors = ["#FF0000", "#00FF00"];

    private Color? curTargetColor; // null: none was learned yet
    private JudgeShotStep curStep;

    public override void ResetTrain()
    {
        base.ResetTrain();
        // With null the first draw of the next run may be either colour.
        curTargetColor = null;
    }

    protected override void Begin() => SwitchTrainStep(JudgeShotStep.Observe);

    protected override void Hit(BaseShotTarget target)
    {
        var colour = ((SphereShotTarget)target).defaultColor;
        if (curStep == JudgeShotStep.Observe)
        {
            Praise(m_ScoreData.singleWheelBaseScore);
            curTargetColor = colour;
            SwitchTrainStep(JudgeShotStep.Judge);
            return;
        }

        // Compared before the step changes; curTargetColor then stays, so that the next ball to
        // learn gets another colour.
        var isRight = colour == curTargetColor;
        Decide(isRight, EndLimit());
        if (isRight) Praise(m_ScoreData.doubleWheelBaseScore);
        else Punish(m_ScoreData.doubleWheelFalsePunitiveMul, m_ScoreData.doubleWheelBaseScore, Dice.Whole(-3, 3));
        SwitchTrainStep(JudgeShotStep.Observe);
    }

    protected override void Miss()
    {
        if (curStep == JudgeShotStep.Judge)
            Punish(m_ScoreData.doubleWheelMissPunitiveMul, m_ScoreData.doubleWheelBaseScore, Dice.Whole(-2, 2));
        else Punish(m_ScoreData.singleWheelMissPunitiveMul, m_ScoreData.singleWheelBaseScore, Dice.Whole(-2, 2));
    }

    private void Praise(int points)
    {
        // The combo is raised after the award, so a hit counts the successes before it and not
        // itself.
        Award(points, comboNums, luck: Dice.Whole(-1, 3));
        comboNums++;
    }

    private void SwitchTrainStep(JudgeShotStep step)
    {
        RemoveTargets();
        curStep = step;
        StartBestHitTimer();
        if (step == JudgeShotStep.Observe)
        {
            AddSphere(new(0, 0, m_DifficultyData.targetDistance), new SphereKind { Colour = RandomTargetColorType() });
            return;
        }

        // The learned colour first, then one that differs from it, so exactly one of the two balls
        // is right.
        AddAside(curTargetColor);
        AddAside(RandomTargetColorType());
        LimitTo(m_DifficultyData.observeTime);
    }

    private void AddAside(Color? colour)
    {
        var (box, ahead) = (StandardBox(m_DifficultyData.targetDistance), m_DifficultyData.targetDistance);
        AddSphere(FreePlace(box, apart: 1, isInt: false, otherwise: new(0, 0, ahead)), new SphereKind { Colour = colour });
    }

    /// <summary>Another one than was learned last.</summary>
    private Color RandomTargetColorType()
    {
        // The loop can end because colors holds two entries and at most one is ruled out. After
        // red, it draws until green comes.
        while (true)
            if (Dice.Pick(colors) is var colour && colour != curTargetColor)
                return colour;
    }

    protected override void ObserveTimerTimeOut()
    {
        // Too late counts as a wrong decision that took the whole limit, so waiting raises the
        // mean reaction time.
        Decide(isRight: false, m_DifficultyData.observeTime);
        Punish(m_ScoreData.doubleWheelOutTimePunitiveMul, m_ScoreData.doubleWheelBaseScore, Dice.Whole(-2, 2));
        SwitchTrainStep(JudgeShotStep.Observe);
    }
}
