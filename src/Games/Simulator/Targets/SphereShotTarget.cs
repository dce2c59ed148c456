using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Games.Simulator.Kit;

namespace Fletchwise.Games.Simulator.Targets;

/// <summary>A ball that is worn down by shots, or by the aim that rests on it, and may go along a way.</summary>
public sealed class SphereShotTarget : BaseShotTarget
{
    private const float ArrivedMeters = 0.01f, BrokenSeconds = 7;

    private readonly List<Vector3> targetPositions = []; // its way, turned round at each end of it
    private SphereKind kind = SphereKind.Usual;
    private int curTargetPosIndex; // where it goes now

    /// <summary>One that doesn't run stands still, and takes no notice of anything.</summary>
    public new bool IsRunning { get; set; }

    public required HealthBar healthBar { get; init; }

    public required MeshRenderer meshRenderer { get; init; }

    /// <summary>Shows that it was hit and still stands.</summary>
    public required Swing Swing { get; init; }

    /// <summary>0 or less: it is done with.</summary>
    public float CurHealth
    {
        get;
        private set
        {
            field = value;
            healthBar.Show(value, kind.Health);
        }
    }

    /// <summary>While nobody aims at it.</summary>
    public Color defaultColor { get; private set; }

    public void Init(SphereKind kind, Vector3 origin)
    {
        this.kind = kind;
        CurHealth = kind.Health;
        healthBar.IsShown = kind.ShowsHealth;
        targetPositions.AddRange(kind.Way);
        curTargetPosIndex = kind.FirstPlace;
        Transform.Position = origin;
        // Its rings look at whoever shoots.
        if (Camera.Main is { } eye) Transform.Rotation = Rotation.Look(origin - eye.Transform.Position);
        defaultColor = kind.Colour ?? ScreenEffectManager.GetInstance().GetTargetColor();
        Paint(defaultColor);
        IsRunning = true;
    }

    public override void OnEnter()
    {
        if (IsRunning && kind.AimedColour is { } aimed) Paint(aimed);
    }

    public override void OnHovering()
    {
        if (IsRunning) TriggerReduceHealth(ReduceHealthTriggerType.OnHovering, Clock.FrameSeconds);
    }

    public override void OnExit()
    {
        if (IsRunning) Paint(defaultColor);
    }

    public override void OnClick()
    {
        if (!IsRunning) return;
        TriggerReduceHealth(ReduceHealthTriggerType.OnClick, 1);
        if (CurHealth <= 0) return;
        Swing.Begin();
        SoundManager.GetInstance().PlaySoundEffect(TargetSounds.Ring, false);
    }

    protected override void OnStep()
    {
        if (IsRunning && targetPositions.Count > 0) PingPongUpdate();
    }

    private void TriggerReduceHealth(ReduceHealthTriggerType type, float loss)
    {
        if (type != kind.WornBy) return;
        CurHealth -= loss;
        if (CurHealth <= 0) Burst();
    }

    /// <summary>A step along its way, and at the end of it back again.</summary>
    private void PingPongUpdate()
    {
        if (Vector3.Distance(Transform.Position, targetPositions[curTargetPosIndex]) <= ArrivedMeters
            && ++curTargetPosIndex >= targetPositions.Count)
        {
            curTargetPosIndex = 0;
            targetPositions.Reverse();
        }

        Transform.Position = Transform.Position.Towards(
            targetPositions[curTargetPosIndex], kind.MetersPerSecond * Clock.FrameSeconds);
    }

    /// <summary>At once, so that there is no picture with neither ball nor pieces.</summary>
    private void Burst()
    {
        meshRenderer.GameObject.IsSwitchedOn = false;
        var pieces = TargetTemplates.Make(TargetTemplates.Broken, Transform.Position, Transform.Rotation);
        pieces.Transform.LocalScale = Transform.Scale;
        pieces.Need<BaseBroken>().Burst(defaultColor);
        pieces.Destroy(BrokenSeconds);
        SoundManager.GetInstance().PlaySoundEffect(TargetSounds.Burst, false);
    }

    private void Paint(Color color) => meshRenderer.Material.Set(Material.ColorName, color);
}
