using System.Numerics;
using Fletchwise.App.Animation;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Simulator.Kit;

namespace Fletchwise.Games.Simulator.Targets;

/// <summary>A padded figure. Its head bears one hit, its body as many as it has health.</summary>
public abstract class HumanoidShotTarget : Component
{
    private const float ScatterMeters = 0.5f, LeastPush = 5, MostPush = 15, Twist = 50, FragmentSeconds = 0.5f;

    private float m_Health;
    private bool isDown;

    public new bool IsRunning { get; set; }

    public required HealthBar healthBar { get; init; }

    public required HumanoidPartShotTarget[] m_HumanoidParts { get; init; }

    public required CreatureRenderer Skin { get; init; }

    public required HitGlow Glow { get; init; }

    /// <summary>The parts that cost it health, in the order in which they were hit.</summary>
    public List<HumanoidPartType> m_CauseHumanoidPartReduceHPOrder { get; } = [];

    /// <summary>0 or less: it is done with.</summary>
    public float Health
    {
        get => m_Health;
        set
        {
            m_Health = value;
            healthBar.Show(value, m_MaxHealth);
            // In a crowd of unharmed ones, bars would only hide each other.
            healthBar.IsShown = value < m_MaxHealth;
        }
    }

    /// <summary>Over its feet.</summary>
    protected abstract float DustHeight { get; }

    protected float m_MaxHealth { get; private set; } = 1;

    public void InitHumanoidShotTarget(float health, Vector3 origin)
    {
        m_MaxHealth = health;
        Health = health;
        m_CauseHumanoidPartReduceHPOrder.Clear();
        Transform.Position = origin;
        foreach (var part in m_HumanoidParts) part.IsRunning = true;
        IsRunning = true;
    }

    public virtual void CauseHumanoidPartReduceHP(HumanoidPartShotTarget part) => TakeHit(part);

    protected void TakeHit(HumanoidPartShotTarget part)
    {
        Health = part.PartType == HumanoidPartType.Head ? 0 : Health - 1;
        m_CauseHumanoidPartReduceHPOrder.Add(part.PartType);
        Glow.Flash();
        if (Health <= 0) BreakDown();
        SoundManager.GetInstance().PlaySoundEffect(Health > 0 ? TargetSounds.Pad : TargetSounds.Fall, false);
    }

    protected override void OnDestroyed()
    {
        if (Health <= 0) BreakDown();
    }

    /// <summary>
    /// It tips over, dust rises, and pieces of its padding fly about: at once, so that there is no picture without the figure.
    /// </summary>
    private void BreakDown()
    {
        if (isDown) return;
        isDown = true;
        Skin.Enabled = healthBar.IsShown = false;
        Fallen.Lay(Skin, Transform);
        var dust = TargetTemplates.Make(TargetTemplates.BrokenEffect, Transform.Position + new Vector3(0, DustHeight, 0));
        dust.Transform.LocalScale = new Vector3(2);
        SpawnDebris();
    }

    private void SpawnDebris()
    {
        var fragment = Stage.Templates.Make(TargetTemplates.Fragments);
        foreach (var piece in fragment.Transform.Children)
        {
            piece.Position = Transform.Position + Stage.Dice.InUnitSphere() * ScatterMeters;
            piece.Rotation = Stage.Dice.Turn();
            var body = piece.GameObject.Need<Body>();
            var way = new Vector3(Stage.Dice.Real(-1, 1), Stage.Dice.Real(0.5f, 1), Stage.Dice.Real(-1, 1));
            body.Push(way.Unit() * Stage.Dice.Real(LeastPush, MostPush));
            body.Twist(Stage.Dice.InUnitSphere() * Twist);
        }

        fragment.Destroy(FragmentSeconds);
    }
}
