/*
 * Runs a ball from Init until it bursts. Enter, hover, exit and click arrive as calls and count
 * only while it is running; hover and click pass through TriggerReduceHealth, which lets just the
 * chosen trigger cost health. OnStep moves the ball along its way. Health at 0 or below leads to
 * Burst, either at once or when the ball is destroyed, and a flag keeps that from happening twice.
 * Colours have to be set before Init, which paints the default one.
 */
using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Games.Simulator.Kit;

namespace Fletchwise.Games.Simulator.Targets;

/// <summary>A ball that is worn down by shots, or by the aim that rests on it, and may go along a way.</summary>
public sealed class SphereShotTarget : BaseShotTarget
{
    private const float ArrivedMeters = 0.01f, BrokenSeconds = 7;

    private readonly List<Vector3> targetPositions = [];
    private ReduceHealthTriggerType m_ReduceHealthTriggerType;
    private ReduceHealthType m_ReduceHealthType;
    private MotionType m_MotionType;
    private float curHealth;
    private float maxHealth = 1;
    private float speed;
    /// <summary>
    /// Init does not clear it, so one ball bursts at most once.
    /// </summary>
    private bool isBurst;

    public required HealthBar healthBar { get; init; }

    public required MeshRenderer meshRenderer { get; init; }

    /// <summary>Shows that it was hit and still stands.</summary>
    public required Swing Swing { get; init; }

    /// <summary>0 or less: it is done with.</summary>
    public float CurHealth
    {
        get => curHealth;
        set
        {
            curHealth = value;
            healthBar.Show(value, maxHealth);
        }
    }

    public bool ViewHealthBar { get => healthBar.IsShown; set => healthBar.IsShown = value; }

    public Color defaultColor { get; set; } = Color.White;

    public Color onClickColor { get; set; } = Color.White;

    public Color onHoveringColor { get; set; } = Color.White;

    public bool onClickCanChangeColor { get; set; }

    public bool onHoveringCanChangeColor { get; set; }

    /// <summary>The place of its way to which it goes now.</summary>
    public int curTargetPosIndex { get; set; }

    /// <param name="pos">its way; null: it stands still</param>
    public void Init(float maxHealth, ReduceHealthTriggerType rgtType, bool viewHealthBar, ReduceHealthType reduceHealthType,
        MotionType mType, Vector3 origin, IReadOnlyList<Vector3>? pos, float speed)
    {
        // Has to come before CurHealth, whose setter hands the maximum on to the bar.
        this.maxHealth = maxHealth;
        CurHealth = maxHealth;
        (m_ReduceHealthTriggerType, m_ReduceHealthType) = (rgtType, reduceHealthType);
        (ViewHealthBar, m_MotionType, this.speed) = (viewHealthBar, mType, speed);
        Transform.Position = origin;
        // Its rings look at whoever shoots.
        if (Camera.Main is { } eye) Transform.Rotation = Rotation.Look(origin - eye.Transform.Position);
        // The way is copied because PingPongUpdate reverses the list in place, which must not
        // reach the caller's list. The index is left as it is, so whoever sets it has to keep it
        // within the new way.
        targetPositions.Clear();
        if (pos is not null) targetPositions.AddRange(pos);
        Paint(defaultColor);
    }

    public override void OnEnter()
    {
        if (!IsRunning) return;
        base.OnEnter();
        if (onHoveringCanChangeColor) Paint(onHoveringColor);
    }

    public override void OnHovering()
    {
        if (!IsRunning) return;
        base.OnHovering();
        TriggerReduceHealth(ReduceHealthTriggerType.OnHovering);
    }

    public override void OnExit()
    {
        if (!IsRunning) return;
        base.OnExit();
        if (onHoveringCanChangeColor) Paint(defaultColor);
    }

    public override void OnClick()
    {
        if (!IsRunning) return;
        base.OnClick();
        // This colour stays until the next enter, exit or Init paints over it.
        if (onClickCanChangeColor) Paint(onClickColor);
        TriggerReduceHealth(ReduceHealthTriggerType.OnClick);
        // A ball that has just burst makes its own sound, so it neither swings nor rings.
        if (CurHealth <= 0) return;
        Swing.Begin();
        SoundManager.GetInstance().PlaySoundEffect(TargetSounds.Ring, false);
    }

    public void TriggerReduceHealth(ReduceHealthTriggerType type)
    {
        if (type == ReduceHealthTriggerType.None || type != m_ReduceHealthTriggerType) return;
        // Per takes 1 for each call and Time takes the length of the frame, so with Time and
        // hovering a health of 2 lasts for two seconds of aim.
        CurHealth -= m_ReduceHealthType == ReduceHealthType.Per ? 1 : Clock.FrameSeconds;
        if (CurHealth <= 0) Burst();
    }

    /// <summary>A step along its way, and at the end of it back again.</summary>
    public void PingPongUpdate()
    {
        if (targetPositions.Count == 0) return;
        // The index moves on only on arrival, because && skips the increment otherwise. On a way
        // A, B, C, reaching C makes it 3, so it returns to 0 and the list becomes C, B, A. The
        // ball then stands at its own target for the rest of this step, and the next step sends it
        // to B.
        if (Vector3.Distance(Transform.Position, targetPositions[curTargetPosIndex]) <= ArrivedMeters
            && ++curTargetPosIndex >= targetPositions.Count)
        {
            curTargetPosIndex = 0;
            targetPositions.Reverse();
        }

        Transform.Position = Transform.Position.Towards(targetPositions[curTargetPosIndex], speed * Clock.FrameSeconds);
    }

    protected override void OnStep()
    {
        if (!IsRunning || m_MotionType == MotionType.None) return;
        base.OnStep();
        PingPongUpdate();
    }

    protected override void OnDestroyed()
    {
        // Catches health that was set to 0 from outside, which does not burst the ball by itself.
        if (CurHealth <= 0) Burst();
    }

    /// <summary>At once, so that there is no picture with neither ball nor pieces.</summary>
    private void Burst()
    {
        if (isBurst) return;
        isBurst = true;
        meshRenderer.GameObject.IsSwitchedOn = false;
        var pieces = TargetTemplates.Make(TargetTemplates.Broken, Transform.Position, Transform.Rotation);
        pieces.Transform.LocalScale = Transform.Scale;
        // The pieces take the default colour, even if the ball was showing its hover or click
        // colour.
        pieces.Need<BaseBroken>().Burst(defaultColor);
        pieces.Destroy(BrokenSeconds);
        // Burst can also run while the ball is being destroyed, so it copes with there being no
        // sound manager.
        SoundManager.Present?.PlaySoundEffect(TargetSounds.Burst, false);
    }

    private void Paint(Color color) => meshRenderer.Material.Set(Material.ColorName, color);
}
