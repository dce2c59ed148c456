/*
 * Steers a wolf from OnFrame through the flags in WolfState. Approach alternates standing and
 * creeping along zPathPoints; once these are used up, lockingTarget hands over to GoForHunter,
 * which repeats a run in, a leap and three ways round. SetDestination starts each walk and Travel
 * reports its end, while the leap runs as the coroutine Attack over many frames, with
 * state.attacking holding other decisions off. A hit that doesn't kill sends the wolf back or
 * makes it charge, unless it is attacking. Mirrors have no Travel, so OnFrame only sees to their
 * outline.
 */
using System.Numerics;
using Fletchwise.App.Animation;
using Fletchwise.Content.Models;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Navigation;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Hunt.Grid;

namespace Fletchwise.Games.Hunt.Animals;

/// <summary>
/// Creeps near in zigzag, runs in, crouches and leaps at the hunter; then it runs back, circles, and comes again.
/// </summary>
public sealed class Wolf : Walker
{
    private const int SnapClip = 0, PounceClip = 1, AmbushClip = 3, RunClip = 4, CreepClip = 5, LandClip = 6, StandClip = 7;

    private const float ReachedMeters = 0.25f;
    private const float CreepSpeed = 0.8f, RunSpeed = 5;
    private const float OutlineFromMeters = 20;

    private const float RunInMeters = 11.5f, FleeMeters = 6;
    private const float CircleFromMeters = 13, CircleRangeMeters = 5;
    /// <summary>
    /// GoForHunter knows the first way after a leap by the count being CirclesAfterPounce, so
    /// CirclesAfterHurt must stay below it: 3 gives one run back and two slow circles, 2 only the
    /// slow ones.
    /// </summary>
    private const int CirclesAfterPounce = 3, CirclesAfterHurt = 2;

    private const float LeastTurnDegrees = 20, HalfTurnSeconds = 0.5f;
    private const float AmbushSeconds = 2, JumpSeconds = 0.8f, JumpHeight = 0.5f, LandedMeters = 1, LandedSeconds = 0.4f;
    private const int HurtValue = 2;

    private const float ChargeChance = 0.2f;

    private static readonly Slot<HashSet<Wolf>> Living = new(() => []);

    /// <summary>It has landed before the hunter: how much that hurts.</summary>
    public event Action<Wolf, int>? onAttack;

    /// <summary>Counts its deaths, for whoever shows a mirror of it.</summary>
    public int deadID;

    [NotCopied] private readonly Queue<Vector3> zPathPoints = [];
    /// <summary>
    /// While true, an empty queue means that a path has yet to be planned; once false, it means
    /// that the approach is over.
    /// </summary>
    private bool canCreateZPath = true;
    private float willStayTime;
    private bool hasRunToHunter;
    private bool willAttack;
    private bool needAmbush = true;
    private int needRunAroundCount;
    private bool hasOutLine;

    /// <summary>All that live now, mirrors too.</summary>
    public static HashSet<Wolf> wolfSet => Living.Value;

    [field: NotCopied]
    public WolfState state { get; } = new();

    /// <summary>What is drawn over it far away, where a dark wolf is lost in the night.</summary>
    public IReadOnlyList<Material> outlineMaterials { get; init; } = [];

    /// <summary>
    /// Relies on the head being the first hit zone, depth first.
    /// </summary>
    public Transform Head => targetAnimalParts[0].Transform;

    private static AreaMatrix? Area => WolfActGrid.ins?.areaMatrix;

    /// <summary>Its last howl, and its last breath.</summary>
    public void Expire()
    {
        foreach (var eye in GameObject.GetAllBelow<Glint>()) eye.Enabled = false;
        GameObject.GetBelow<Particles>()?.Stop();
        Sound("wolf_die");
        deadID++;
    }

    protected override string CrySound => "wolf_injured";

    /// <summary>
    /// From the default hp of 3 a body or head hit kills at once; a leg or tail hit leaves 1.
    /// </summary>
    protected override int DamageTo(string part) => part switch { "Leg" or "Tail" => 2, "Body" => 3, "Head" => 10, _ => 0 };

    protected override Particles Fluff() => Effects.Dust("#8A94AA", 0.05f);

    /// <summary>Snow.</summary>
    protected override Particles Cover() => Effects.Dust("#A9BBDD", 0.5f);

    protected override WrapMode? ModeOf(int clip) => clip switch
    {
        AmbushClip or RunClip or CreepClip or StandClip => WrapMode.Loop,
        >= 0 => WrapMode.Once,
        _ => null,
    };

    protected override float StrideOf(int clip)
        => clip switch { RunClip => WolfBody.LeapMeters, CreepClip => WolfBody.StrideMeters, _ => 0 };

    protected override void Dress()
    {
        // ShowOutline can call this while colorType is still -1; ChangeColorByType dresses it
        // later, with hasOutLine as it then stands.
        if (colorType < 1 || GameObject.GetBelow<MeshRenderer>() is not { } skin) return;
        if (hasOutLine) skin.Materials.Replace(materials[colorType - 1], outlineMaterials[colorType - 1]);
        else skin.Materials.Replace(materials[colorType - 1]);
    }

    protected override void OnCreated()
    {
        wolfSet.Add(this);
        FindAgent(ReachedMeters);
        ShowStone();
        if (isMirror) return;
        state.staying = true;
        Play(StandClip);
    }

    protected override void OnFrame()
    {
        // Comes before the check of travel, since mirrors need the outline too.
        ShowOutline();
        if (travel is null) return;
        if (state.dead)
        {
            PlayUnlessPlaying(DieClip);
            return;
        }

        if (state.moving && travel.Advance(Clock.FrameSeconds))
        {
            travel.Stop();
            state.ResetActionState();
        }

        if (state.lockingTarget) GoForHunter(travel.Agent);
        else Approach();

        if (state.staying) state.stayingTime += Clock.FrameSeconds;
        Animate(travel.Agent);
    }

    protected override void Hurt()
    {
        // Once it crouches, nothing holds it up.
        if (!state.attacking)
        {
            if (Stage.Dice.Real() < ChargeChance) Charge();
            else RunAwayFromHunter();
        }

        Cry();
    }

    protected override void OnDead(Arrow? arrow)
    {
        state.ResetActionState();
        state.dead = true;
        Expire();
    }

    protected override void OnDestroyed()
    {
        wolfSet.Remove(this);
        Area?.releaseOccupy(this);
    }

    private void Approach()
    {
        if (state.moving) return;
        // A way that has just ended leaves staying false, so Stay picks 2 to 6 seconds, and StepOn
        // follows when they are over. With no points and no plan left, StepOn comes without a
        // stand.
        if (!state.staying && (zPathPoints.Count > 0 || canCreateZPath)) Stay();
        else if (!state.staying || state.stayingTime > willStayTime) StepOn();
    }

    private void Stay()
    {
        willStayTime = 2 + 4 * Stage.Dice.Real();
        state.staying = true;
    }

    /// <summary>The next leg of the zigzag; after the last one it goes for the hunter.</summary>
    private void StepOn()
    {
        if (zPathPoints.TryDequeue(out var point)) SetDestination(Claim(point), quickly: false);
        else if (canCreateZPath)
        {
            // Only fills the queue. The wolf is still staying with its time over, so the next
            // frame takes the first point.
            canCreateZPath = false;
            WolfPath.Plan(animalsBaseT, Transform.Position, Stage.Dice, zPathPoints);
        }
        else state.lockingTarget = true;
    }

    private void GoForHunter(Agent agent)
    {
        // Past here the last step is over and the next one starts: the leap after a run in, then
        // the ways round while needRunAroundCount lasts, then a run in again.
        if (state.moving || state.attacking) return;
        if (willAttack)
        {
            willAttack = false;
            needRunAroundCount = CirclesAfterPounce;
            Start(Attack(agent));
        }
        else if (needRunAroundCount > 0)
        {
            RunAroundHunter(isFirst: needRunAroundCount == CirclesAfterPounce);
            needRunAroundCount--;
        }
        else
        {
            // The first run in is quick and later ones creep, until Charge clears hasRunToHunter.
            RunToAttackHunter(quickly: !hasRunToHunter);
            hasRunToHunter = willAttack = true;
        }
    }

    private void RunToAttackHunter(bool quickly)
        => SetDestination(Claim(animalsBaseT.Position + GetPointerHunterToMe().Unit() * RunInMeters), quickly);

    private void RunAroundHunter(bool isFirst)
    {
        if (isFirst && WolfActGrid.ins is { } grid)
        {
            // The point to run back to isn't claimed here, so the old spot is given up by hand.
            grid.areaMatrix.releaseOccupy(this);
            SetDestination(grid.GetRunBackPointAfterPounce(), quickly: true);
            return;
        }

        var meters = CircleFromMeters + CircleRangeMeters * Stage.Dice.Real();
        SetDestination(Claim(animalsBaseT.SomewhereAhead(meters)), isFirst);
    }

    /// <summary>Angry enough to come at once.</summary>
    private void Charge()
    {
        state.ResetActionState();
        state.lockingTarget = true;
        // Without hasRunToHunter the next run in is quick, and without needAmbush the leap after
        // it comes without crouching.
        hasRunToHunter = willAttack = needAmbush = false;
        needRunAroundCount = 0;
    }

    private void RunAwayFromHunter()
    {
        // A wolf already after the hunter drops its leap and circles twice before the next run in.
        // One still creeping near throws its path away and plans a new one from where the flight
        // ends.
        if (state.lockingTarget)
        {
            willAttack = false;
            needRunAroundCount = CirclesAfterHurt;
        }
        else
        {
            zPathPoints.Clear();
            canCreateZPath = true;
        }

        SetDestination(Claim(Transform.Position + GetPointerHunterToMe().Unit() * FleeMeters), quickly: true);
    }

    /// <summary>A spot that no other wolf wants; where all are taken, it stays.</summary>
    private Vector3 Claim(Vector3 place)
    {
        // Without a grid nobody competes for spots. With one, the place that counts is the one the
        // grid holds for this wolf, and a refused claim yields its own position, so the way ends
        // almost at once.
        if (Area is not { } area) return place;
        return area.occupyPos(place, this) ? area.PlaceOf(this) ?? place : Transform.Position;
    }

    private void SetDestination(Vector3 place, bool quickly)
    {
        state.ResetActionState();
        (state.moving, state.moveQuickly, state.moveSlowly) = (true, quickly, !quickly);
        if (travel is null) return;
        // Attack leaves the agent stopped; it starts again only here.
        travel.Agent.IsStopped = false;
        travel.Agent.Speed = quickly ? RunSpeed : CreepSpeed;
        travel.To(place);
    }

    /// <summary>One that dies in the air still comes down before the hunter, but doesn't bite.</summary>
    private IEnumerator<Wait> Attack(Agent agent)
    {
        state.ResetActionState();
        state.attacking = true;
        // Forgets the clip, so that Animate starts the next one afresh even if it is the same,
        // such as RunClip for the turn.
        curAnimIndex = -1;
        var priority = agent.Priority;
        (agent.Priority, agent.IsStopped, agent.Velocity) = (0, true, Vector3.Zero);

        var towards = Rotation.Look(-GetPointerHunterToMe());
        var degrees = Transform.Rotation.AngleTo(towards);
        // Half a turn takes 0.5 seconds, so 90 degrees take 0.25. Up to 20 degrees are left to the
        // jump, which sets the rotation outright.
        if (degrees > LeastTurnDegrees)
        {
            state.ambushRotating = true;
            yield return Transform.TurnTo(towards, degrees / 180 * HalfTurnSeconds);
            state.ambushRotating = false;
        }

        if (needAmbush)
        {
            state.ambushing = true;
            yield return Wait.Seconds(AmbushSeconds);
            state.ambushing = false;
        }

        if (IsDead) yield break;
        needAmbush = state.attackA = true;
        var from = Transform.Position;
        // One metre before the hunter on the wolf's side, at the wolf's own height, since
        // hunterPosition is that of the bow.
        var to = (hunterPosition + GetPointerHunterToMe().Unit() * LandedMeters) with { Y = from.Y };
        Transform.Rotation = Rotation.Look(-GetPointerHunterToMe());
        yield return Stage.Tweens.Number(0, 1, JumpSeconds, Fly).On(this);

        agent.Priority = priority;
        if (IsDead) yield break;
        onAttack?.Invoke(this, HurtValue);
        yield return Wait.Seconds(LandedSeconds);
        if (!IsDead) state.ResetActionState();

        void Fly(float share)
        {
            // An arc that is 0 at both ends and highest in the middle: share 0.25 gives 0.375
            // metres, 0.5 gives 0.5.
            agent.Offset = 4 * share * (1 - share) * JumpHeight;
            Transform.Position = Vector3.Lerp(from, to, share) + new Vector3(0, agent.Offset * Transform.LocalScale.Y, 0);
            // From the middle on, attackA tells that the landing hasn't begun. Clearing it plays
            // LandClip once and keeps Animate from going back to PounceClip; a dead wolf keeps its
            // DieClip.
            if (share < 0.5f || !state.attackA || IsDead) return;
            state.attackA = false;
            Play(LandClip);
        }
    }

    private void Animate(Agent agent)
    {
        if (state.staying) PlayUnlessPlaying(StandClip);
        else if (state.moving)
        {
            PlayUnlessPlaying(state.moveSlowly ? CreepClip : RunClip);
            KeepPace(agent.Velocity.Length());
        }
        else if (state.ambushRotating) PlayUnlessPlaying(RunClip);
        else if (state.ambushing) PlayUnlessPlaying(AmbushClip);
        else if (state.attackA) PlayUnlessPlaying(PounceClip);
        else if (state.attackB) PlayUnlessPlaying(SnapClip);
    }

    private void ShowOutline()
    {
        if (Camera.Main is not { } eye) return;
        var isFar = Vector3.Distance(eye.Transform.Position, Transform.Position) > OutlineFromMeters;
        // The materials change only when the distance crosses 20 metres, not in each frame.
        if (isFar == hasOutLine) return;
        hasOutLine = isFar;
        Dress();
    }
}
