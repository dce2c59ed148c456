using System.Numerics;
using Fletchwise.App.Animation;
using Fletchwise.Content.Models;
using Fletchwise.Engine.Animation;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Navigation;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Ui.Sharing;

namespace Fletchwise.Games.Hunt.Animals;

/// <summary>Grazes, looks round, hops on after a while, and runs from whoever hurt it.</summary>
public sealed class Rabbit : TargetAnimal
{
    private const int DieClip = 2, JumpClip = 7;

    private const float ReachedMeters = 0.15f;
    private const float FleeMeters = 5, StartledMeters = 2, FleeSeconds = 5;
    private const float StandsSeconds = 10, StandsLongerSeconds = 2;

    private static readonly Slot<HashSet<Rabbit>> Living = new(() => []);

    private static readonly int[] idleIndexes = [0, 4, 5, 6];

    /// <summary>How far from the hunter it wanders.</summary>
    public float baseDistance = 10, baseDistanceMoveRange = 3;

    [NotCopied] private readonly CountLock hurtFlag = new();
    private Travel? travel; // null: a mirror walks nowhere
    private float stayingTime;
    private float willStayTime;
    private bool autoMoving;
    private bool autoStrategy = true;

    /// <summary>All that live now, mirrors too.</summary>
    public static HashSet<Rabbit> rabbitSet => Living.Value;

    public int colorType { get; private set; } = -1;

    /// <summary>-1: none was played yet</summary>
    public int curAnimIndex { get; private set; } = -1;

    /// <summary>It goes where it likes; after a fright it doesn't.</summary>
    public bool IsWandering => autoStrategy;

    private AnimationPlayer ap => Need<AnimationPlayer>();

    /// <summary>One for each type, from 1 on.</summary>
    public IReadOnlyList<Material> materials { get; init; } = [];

    /// <summary>What the materials lie on.</summary>
    public IReadOnlyList<Creature> coats { get; init; } = [];

    public void ChangeColorByType(int type)
    {
        colorType = type;
        if (GameObject.GetBelow<CreatureRenderer>() is not { } body) return;
        (body.Creature, body.Material) = (coats[type - 1], materials[type - 1]);
    }

    protected override string CrySound => "rabbit_injured";

    protected override int DamageTo(string part) => part switch { "Leg" or "Ear" => 1, "Body" => 2, "Head" => 3, _ => 0 };

    /// <summary>Of a mirror: what the other machine's rabbit does.</summary>
    public void Show(int clip, float metersPerSecond)
    {
        if (clip != curAnimIndex)
        {
            curAnimIndex = clip;
            if (clip is DieClip or JumpClip || idleIndexes.AsSpan().Contains(clip))
                Play(clip, clip == DieClip ? WrapMode.Once : WrapMode.Loop);
        }

        if (clip == JumpClip) Need<MotionPlayer>().Speed = Travel.Pace(metersPerSecond, RabbitBody.HopMeters);
    }

    protected override void OnCreated()
    {
        rabbitSet.Add(this);
        if (Get<Agent>() is { } agent)
        {
            if (isMirror) agent.Destroy();
            else travel = new Travel(agent, ReachedMeters);
        }

        ShowStone();
        ap.speed = 0.8f + 0.2f * Stage.Dice.Real();
        if (travel is null) return;
        Play(Stage.Dice.Pick(idleIndexes));
        willStayTime = 3 + 4 * Stage.Dice.Real();
    }

    protected override void OnFrame()
    {
        if (travel is null) return;
        travel.Advance(Clock.FrameSeconds);
        Animate();
        if (IsDead) return;
        stayingTime = travel.IsMoving ? 0 : stayingTime + Clock.FrameSeconds;
        if (autoStrategy) Wander();
    }

    /// <summary>A few hops away, and it listens.</summary>
    public override void Startle() => Flee(StartledMeters);

    protected override void Hurt()
    {
        Flee(FleeMeters);
        Cry();
    }

    protected override void OnDead(Arrow? arrow) => Cry();

    protected override void OnDestroyed() => rabbitSet.Remove(this);

    private void Flee(float meters)
    {
        Go(Transform.Position + GetPointerHunterToMe().Unit() * meters);
        autoStrategy = false;
        hurtFlag.Lock();
        After(FleeSeconds, CalmDown);
    }

    private void CalmDown()
    {
        hurtFlag.Unlock();
        if (hurtFlag.IsLocked() || IsDead) return;
        (autoStrategy, autoMoving) = (true, false);
        StandForLong();
    }

    private void Wander()
    {
        if (stayingTime > willStayTime)
        {
            autoMoving = true;
            Go(animalsBaseT.SomewhereAhead(baseDistance + Stage.Dice.Real() * baseDistanceMoveRange));
            StandForLong();
        }

        if (!autoMoving || travel is not { IsMoving: false }) return;
        travel.Stop();
        autoMoving = false;
    }

    private void StandForLong() => willStayTime = StandsSeconds + StandsLongerSeconds * Stage.Dice.Real();

    private void Go(Vector3 place)
    {
        stayingTime = 0;
        travel?.To(place);
    }

    private void Animate()
    {
        if (IsDead) PlayUnlessPlaying(DieClip, WrapMode.Once);
        else if (travel is { IsMoving: true })
        {
            PlayUnlessPlaying(JumpClip);
            Need<MotionPlayer>().Speed = travel.Pace(RabbitBody.HopMeters);
        }
        else if (!idleIndexes.AsSpan().Contains(curAnimIndex)) Play(Stage.Dice.Pick(idleIndexes));
    }

    private void PlayUnlessPlaying(int clip, WrapMode mode = WrapMode.Loop)
    {
        if (curAnimIndex != clip) Play(clip, mode);
    }

    private void Play(int clip, WrapMode mode = WrapMode.Loop)
    {
        curAnimIndex = clip;
        ap.play(clip, mode);
    }
}
