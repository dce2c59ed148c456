using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Games.Simulator.Targets;

/// <summary>A ball that is worn down by shots, or by the aim that rests on it, and may go along a way.</summary>
public sealed class SphereShotTarget : BaseShotTarget
{
    private readonly List<Vector3> targetPositions = [];
    private ReduceHealthTriggerType m_ReduceHealthTriggerType;
    private ReduceHealthType m_ReduceHealthType;
    private MotionType m_MotionType;
    private float speed;

    /// <summary>0 or less: it is done with.</summary>
    public float CurHealth { get; set; }

    public bool ViewHealthBar { get; set; }

    public Color defaultColor { get; set; }

    public Color onClickColor { get; set; }

    public Color onHoveringColor { get; set; }

    public bool onClickCanChangeColor { get; set; }

    public bool onHoveringCanChangeColor { get; set; }

    /// <summary>The place of its way to which it goes now.</summary>
    public int curTargetPosIndex { get; set; }

    /// <param name="pos">its way; null: it stands still</param>
    public void Init(float maxHealth, ReduceHealthTriggerType rgtType, bool viewHealthBar, ReduceHealthType reduceHealthType,
        MotionType mType, Vector3 origin, IReadOnlyList<Vector3>? pos, float speed)
    {
        CurHealth = maxHealth;
        (m_ReduceHealthTriggerType, m_ReduceHealthType) = (rgtType, reduceHealthType);
        (ViewHealthBar, m_MotionType, this.speed) = (viewHealthBar, mType, speed);
        Transform.Position = origin;
        targetPositions.Clear();
        if (pos is not null) targetPositions.AddRange(pos);
    }

    public override void OnHovering()
    {
        if (IsRunning) TriggerReduceHealth(ReduceHealthTriggerType.OnHovering);
    }

    public override void OnClick()
    {
        if (IsRunning) TriggerReduceHealth(ReduceHealthTriggerType.OnClick);
    }

    public void TriggerReduceHealth(ReduceHealthTriggerType type)
    {
        if (type == ReduceHealthTriggerType.None || type != m_ReduceHealthTriggerType) return;
        CurHealth -= m_ReduceHealthType == ReduceHealthType.Per ? 1 : Clock.FrameSeconds;
    }

    protected override void OnStep()
    {
        if (IsRunning && m_MotionType != MotionType.None) PingPongUpdate();
    }

    private void PingPongUpdate()
    {
        if (Vector3.Distance(Transform.Position, targetPositions[curTargetPosIndex]) <= 0.01f
            && ++curTargetPosIndex == targetPositions.Count)
        {
            curTargetPosIndex = 0;
            targetPositions.Reverse();
        }

        Transform.Position = Transform.Position.Towards(targetPositions[curTargetPosIndex], speed * Clock.FrameSeconds);
    }
}
