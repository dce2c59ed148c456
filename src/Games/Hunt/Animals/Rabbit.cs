/*
 * Moves a rabbit between two states in OnFrame: hopping while its Travel is under way, otherwise
 * idling until its waiting time is over and it wanders. A hit or a fright sends it away from the
 * hunter and locks hurtFlag for five seconds, in which it doesn't wander by itself. Mirrors have
 * no Travel, so OnFrame leaves them alone and Show gives them their clips.
 */
using System.Numerics;
using Fletchwise.App.Animation;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Ui.Sharing;

namespace Fletchwise.Games.Hunt.Animals;

/// <summary>Grazes, looks round, hops on after a while, and runs from whoever hurt it.</summary>
public sealed class Rabbit : Walker
{
    private const int JumpClip = 7;

    private const float ReachedMeters = 0.15f;
    private const float FleeMeters = 5, StartledMeters = 2, FleeSeconds = 5;

    private static readonly Slot<HashSet<Rabbit>> Living = new(() => []);

    private static readonly int[] idleIndexes = [0, 4, 5, 6];

    /// <summary>How far from the hunter it wanders.</summary>
    public float baseDistance = 10, baseDistanceMoveRange = 3;

    [NotCopied] private readonly CountLock hurtFlag = new();
    private float stayingTime;
    private float willStayTime;

    /// <summary>All that live now, mirrors too.</summary>
    public static HashSet<Rabbit> rabbitSet => Living.Value;

    /// <summary>It goes where it likes; after a fright it doesn't.</summary>
    public bool autoStrategy => hurtFlag.IsReleased();

    /// <summary>What the materials lie on.</summary>
    public IReadOnlyList<Creature> coats { get; init; } = [];

    protected override string CrySound => "rabbit_injured";

    /// <summary>
    /// From the default hp of 3 a head hit kills at once, body hits need two, leg or ear hits
    /// three. The tail takes nothing, but the rabbit still flees and cries.
    /// </summary>
    protected override int DamageTo(string part) => part switch { "Leg" or "Ear" => 1, "Body" => 2, "Head" => 3, _ => 0 };

    protected override WrapMode? ModeOf(int clip)
        => clip == DieClip ? WrapMode.Once : clip == JumpClip || IsIdle(clip) ? WrapMode.Loop : null;

    protected override float StrideOf(int clip) => clip == JumpClip ? RabbitBody.HopMeters : 0;

    protected override void Dress()
    {
        if (GameObject.GetBelow<CreatureRenderer>() is { } body)
            (body.Creature, body.Material) = (coats[colorType - 1], materials[colorType - 1]);
    }

    protected override void OnCreated()
    {
        rabbitSet.Add(this);
        FindAgent(ReachedMeters);
        ShowStone();
        ap.speed = 0.8f + 0.2f * Stage.Dice.Real();
        if (isMirror) return;
        Play(Stage.Dice.Pick(idleIndexes));
        willStayTime = 3 + 4 * Stage.Dice.Real();
    }

    protected override void OnFrame()
    {
        if (travel is null) return;
        if (IsDead)
        {
            PlayUnlessPlaying(DieClip);
            return;
        }

        // On its last inches it would slide.
        if (travel.Advance(Clock.FrameSeconds)) travel.Stop();
        if (travel.IsMoving)
        {
            PlayUnlessPlaying(JumpClip);
            KeepPace(travel.Agent.Velocity.Length());
            return;
        }

        // After a hop the clip is still JumpClip, so one idle clip is picked here and then kept
        // for the whole stand.
        if (!IsIdle(curAnimIndex)) Play(Stage.Dice.Pick(idleIndexes));
        stayingTime += Clock.FrameSeconds;
        if (autoStrategy && stayingTime > willStayTime) Wander();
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

    private static bool IsIdle(int clip) => idleIndexes.AsSpan().Contains(clip);

    private void Flee(float meters)
    {
        Go(Transform.Position + GetPointerHunterToMe().Unit() * meters);
        // Each Flee locks once and each CalmDown unlocks once; the two must stay paired when
        // frights overlap.
        hurtFlag.Lock();
        After(FleeSeconds, CalmDown);
    }

    private void CalmDown()
    {
        hurtFlag.Unlock();
        StandForLong();
    }

    private void Wander()
    {
        // Measured from animalsBaseT and not from where it sits, so that it can't drift off: with
        // the defaults 10 to 13 metres ahead.
        Go(animalsBaseT.SomewhereAhead(baseDistance + Stage.Dice.Real() * baseDistanceMoveRange));
        StandForLong();
    }

    private void StandForLong() => willStayTime = 10 + 2 * Stage.Dice.Real();

    private void Go(Vector3 place)
    {
        // Waiting counts from the last departure and grows only while it stands, so the hops
        // themselves don't shorten the stand.
        stayingTime = 0;
        travel?.To(place);
    }
}
