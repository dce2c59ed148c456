/*
 * Steers a figure by two loops. A timer draws a new stance every five seconds, and OnFrame passes
 * the walking speed to the animator and picks a new goal on arrival or after standing too long.
 * OnStarted begins both, SetPause halts or resumes them, and OnDestroyed removes the timer. Hiding
 * places, boundary and crouch share must be set before the start if they are to count for the
 * first draw.
 */
using System.Numerics;
using Fletchwise.Engine.Animation;
using Fletchwise.Engine.Navigation;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Simulator.Kit;

namespace Fletchwise.Games.Simulator.Targets;

/// <summary>
/// A figure that walks about, goes into hiding, and crouches as it likes. A paper before its chest takes the first hit.
/// </summary>
public sealed class AIHumanoidShotTarget : HumanoidShotTarget
{
    private const float ArrivedMeters = 0.5f, BehaviorSeconds = 5;

    // Whoever can't get nearer to his goal than this long looks for another one.
    private const float PatienceSeconds = 1, StandingMetersPerSecond = 0.05f;

    private readonly List<Vector3> m_HidePositions = [];
    private AIBehaviorState current_BehaviorState;
    private Vector3 current_TargetPos, minBoundaryPos, maxBoundaryPos;
    private TimeTask? m_AIBehaviorStateChangeTimer; // null: it has just been made
    private float m_HideProbability, standingSeconds;
    private bool toBoundary;

    public required Agent m_NavMeshAgent { get; init; }

    public required StateMachine m_Animator { get; init; }

    /// <summary>The paper that it carries.</summary>
    public required GameObject m_ShieldObj { get; init; }

    /// <summary>The same one, on its way to the ground.</summary>
    public required GameObject m_ShieldAnimator { get; init; }

    /// <summary>From 0 to 1.</summary>
    public float m_CrouchTimeProportion { get; set; }

    protected override float DustHeight => 0.5f;

    /// <summary>
    /// Copies the places into its own list, so the caller may change his afterwards.
    /// </summary>
    public void InitHide(IEnumerable<Vector3> hidePositions, float hideProbability)
    {
        m_HidePositions.Clear();
        m_HidePositions.AddRange(hidePositions);
        m_HideProbability = hideProbability;
    }

    public void InitBoundaryPosition(Vector3 min, Vector3 max) => (minBoundaryPos, maxBoundaryPos) = (min, max);

    public void SetCrouchTimeProportion(float value) => m_CrouchTimeProportion = value;

    public void SetSpeed(float speed) => m_NavMeshAgent.Speed = speed;

    public void SetPause(bool pause)
    {
        IsRunning = !pause;
        if (m_AIBehaviorStateChangeTimer is { } timer) timer.pause = pause;
        m_NavMeshAgent.IsStopped = pause;
        // Only stops the animation. After a pause, OnFrame hands the animator to FigureStates.Walk
        // again.
        if (pause) m_Animator.Speed = 0;
    }

    public override void CauseHumanoidPartReduceHP(HumanoidPartShotTarget part)
    {
        TakeHit(part);
        // Compares the health after the hit: with a maximum of 3, a fall to 2 swaps the carried
        // paper for the falling one, and a later fall to 1 leaves both alone.
        if (m_MaxHealth - Health != 1) return;
        m_ShieldObj.IsSwitchedOn = false;
        m_ShieldAnimator.IsSwitchedOn = true;
    }

    protected override void OnStarted()
    {
        IsRunning = true;
        StartAIBehaviorState();
        SetCurrentTargetPos();
    }

    protected override void OnFrame()
    {
        if (!IsRunning) return;
        var speed = m_NavMeshAgent.Velocity.Length();
        FigureStates.Walk(m_Animator, speed);
        standingSeconds = speed < StandingMetersPerSecond ? standingSeconds + Clock.FrameSeconds : 0;
        // Height is left out, or a goal above or below the figure's origin might never count as
        // reached: 0.3 m away on the ground is near enough, whatever the difference in height.
        var way = (current_TargetPos - Transform.Position) with { Y = 0 };
        if (way.Length() <= ArrivedMeters || standingSeconds > PatienceSeconds) SetCurrentTargetPos();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // Otherwise the timer could still call a figure that is gone. The timer system may itself
        // be gone by now, hence Present and the question mark.
        TimerSystem.Present?.RemoveTimeTask(m_AIBehaviorStateChangeTimer);
    }

    private void StartAIBehaviorState()
    {
        var state = m_CrouchTimeProportion >= Stage.Dice.Real() ? AIBehaviorState.Crouch : AIBehaviorState.Stand;
        // Calls the animator only on a change, so the same stance isn't begun again. The field
        // starts as None, so the first draw always calls it.
        if (state != current_BehaviorState)
        {
            current_BehaviorState = state;
            m_Animator.Parameters.Call(state == AIBehaviorState.Crouch ? FigureStates.Squat : FigureStates.Idle);
        }

        // The method hands itself to the timer again, which keeps the draws going. The field must
        // hold the newest task, since SetPause and OnDestroyed reach it only there.
        m_AIBehaviorStateChangeTimer = TimerSystem.GetInstance().AddTimeTask(StartAIBehaviorState, BehaviorSeconds, 1);
    }

    /// <summary>Into hiding, until it dares to come out: then it stays out.</summary>
    private void SetCurrentTargetPos()
    {
        // Starts the patience anew; otherwise a figure that stood too long would pick another goal
        // in the very next frame.
        standingSeconds = 0;
        m_NavMeshAgent.Enabled = true;
        // The count is checked before Pick, so an empty list leads to the boundary.
        if (!toBoundary && m_HidePositions.Count > 0 && m_HideProbability >= Stage.Dice.Real())
            current_TargetPos = Stage.Dice.Pick(m_HidePositions);
        else
        {
            toBoundary = true;
            current_TargetPos = new Vector3(
                Stage.Dice.Real(minBoundaryPos.X, maxBoundaryPos.X), minBoundaryPos.Y,
                Stage.Dice.Real(minBoundaryPos.Z, maxBoundaryPos.Z));
        }

        m_NavMeshAgent.Destination = current_TargetPos;
    }
}
