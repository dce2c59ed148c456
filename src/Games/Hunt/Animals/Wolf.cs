using System.Numerics;
using Fletchwise.App.Animation;
using Fletchwise.Content.Models;
using Fletchwise.Engine.Animation;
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
public sealed class Wolf : TargetAnimal
{
    private const int PounceClip = 1, DieClip = 2, AmbushClip = 3, RunClip = 4, CreepClip = 5, LandClip = 6, StandClip = 7;

    private const float ReachedMeters = 0.25f;
    private const float CreepSpeed = 0.8f, RunSpeed = 5;
    private const float OutlineFromMeters = 20;

    private const float RunInMeters = 11.5f, FleeMeters = 6;
    private const float CircleFromMeters = 13, CircleRangeMeters = 5;
    private const int CirclesAfterPounce = 3, CirclesAfterHurt = 2;

    private const float LeastTurnDegrees = 20, HalfTurnSeconds = 0.5f;
    private const float AmbushSeconds = 2, JumpSeconds = 0.8f, LandedMeters = 1, JumpHeight = 1;
    private const float HoldSeconds = 0.3f, EndSeconds = 0.1f;
    private const int HurtValue = 2;

    private const float ChargeChance = 0.2f;

    private static readonly Slot<HashSet<Wolf>> Living = new(() => []);

    /// <summary>It has landed before the hunter: how much that hurts.</summary>
    public event Action<Wolf, int>? onAttack;

    /// <summary>Counts its deaths, for whoever shows a mirror of it.</summary>
    public int deadID;

    private Agent? agent; // null: a mirror walks nowhere
    private Travel? travel;
    [NotCopied] private readonly Queue<Vector3> zPathPoints = [];
    private bool canCreateZPath = true;
    private bool hasMovedOnApproach;
    private float willStayTime;
    private bool willAttack;
    private bool hasRunAround;
    private int needRunAroundCount;
    private bool hasRunToHunter;
    private bool needAmbush = true;
    private bool useRunbackPoint;
    private bool hasOutLine;

    /// <summary>All that live now, mirrors too.</summary>
    public static HashSet<Wolf> wolfSet => Living.Value;

    [field: NotCopied]
    public WolfState state { get; } = new();

    public int colorType { get; private set; } = -1;

    /// <summary>-1: the next clip starts whatever played before</summary>
    public int curAnimIndex { get; private set; } = -1;

    /// <summary>One for each type, from 1 on.</summary>
    public IReadOnlyList<Material> materials { get; init; } = [];

    /// <summary>What is drawn over it far away, where a dark wolf is lost in the night.</summary>
    public IReadOnlyList<Material> outlineMaterials { get; init; } = [];

    private MeshRenderer? Skin => GameObject.GetBelow<MeshRenderer>();

    private static AreaMatrix? Area => WolfActGrid.ins?.areaMatrix;

    public void ChangeColorByType(int type)
    {
        colorType = type;
        Dress();
    }

    /// <summary>Its last howl, and its last breath.</summary>
    public void Expire()
    {
        foreach (var eye in GameObject.GetAllBelow<Glint>()) eye.Enabled = false;
        GameObject.GetBelow<Particles>()?.Stop();
        Sound("wolf_die");
        deadID++;
    }

    /// <summary>Of a mirror: what the other machine's wolf does.</summary>
    /// <param name="clip">-1: nothing new</param>
    public void Show(int clip, float metersPerSecond)
    {
        if (clip != curAnimIndex)
        {
            curAnimIndex = clip;
            var isLoop = clip is AmbushClip or RunClip or CreepClip or StandClip;
            if (clip >= 0) Play(clip, isLoop ? WrapMode.Loop : WrapMode.Once);
        }

        if (clip is RunClip or CreepClip)
            Need<MotionPlayer>().Speed = Travel.Pace(metersPerSecond, StrideOf(isQuick: clip == RunClip));
    }

    protected override string CrySound => "wolf_injured";

    protected override int DamageTo(string part) => part switch { "Leg" or "Tail" => 2, "Body" => 3, "Head" => 10, _ => 0 };

    protected override Particles Fluff() => Effects.Dust("#8A94AA", 0.05f);

    /// <summary>Snow.</summary>
    protected override Particles Cover() => Effects.Dust("#A9BBDD", 0.5f);

    protected override void OnCreated()
    {
        wolfSet.Add(this);
        if (Get<Agent>() is { } found)
        {
            if (isMirror) found.Destroy();
            else (agent, travel) = (found, new Travel(found, ReachedMeters));
        }

        ShowStone();
        if (!isMirror) Play(StandClip, WrapMode.Loop);
    }

    protected override void OnFrame()
    {
        ShowOutline();
        if (travel is null) return;
        var seconds = Clock.FrameSeconds;
        if (state.moving)
        {
            travel.Advance(seconds);
            if (!travel.IsMoving)
            {
                Halt();
                state.ResetActionState();
            }
        }

        if (!IsDead)
        {
            if (state.lockingTarget) Attack();
            else Approach();
        }

        if (state.staying) state.stayingTime += seconds;
        Animate();
    }

    protected override void Hurt()
    {
        if (!state.attacking)
        {
            if (Stage.Dice.Real() < ChargeChance) Charge();
            else
            {
                if (state.lockingTarget) CircleFirst();
                else ForgetPath();
                GoTo(Transform.Position + GetPointerHunterToMe().Unit() * FleeMeters, isQuick: true);
            }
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
        if (state.staying)
        {
            if (state.stayingTime > willStayTime) StepOn();
        }
        else if (state.moving) hasMovedOnApproach = true;
        else if (hasMovedOnApproach && (zPathPoints.Count > 0 || canCreateZPath)) Pause();
        else StepOn();
    }

    /// <summary>The next leg of the zigzag; after the last one it goes for the hunter.</summary>
    private void StepOn()
    {
        if (zPathPoints.TryDequeue(out var point)) GoTo(point, isQuick: false);
        else if (canCreateZPath)
        {
            canCreateZPath = false;
            WolfPath.Plan(animalsBaseT, Transform.Position, Stage.Dice, zPathPoints);
        }
        else state.lockingTarget = true;
    }

    private void Attack()
    {
        if (!hasRunToHunter)
        {
            hasRunToHunter = willAttack = true;
            RunToAttackHunter(isQuick: true);
        }
        else if (state.moving || state.attacking) return;
        else if (willAttack)
        {
            willAttack = false;
            Pounce();
            needRunAroundCount = CirclesAfterPounce;
        }
        else if (needRunAroundCount > 0)
        {
            needRunAroundCount--;
            var isFirst = !hasRunAround;
            (useRunbackPoint, hasRunAround) = (isFirst, true);
            RunAroundHunter(isFirst);
        }
        else
        {
            if (hasRunAround)
            {
                hasRunAround = false;
                RunToAttackHunter(isQuick: false);
            }

            willAttack = true;
        }
    }

    private void Pause()
    {
        willStayTime = 2 + 4 * Stage.Dice.Real();
        Halt();
        state.ResetActionState();
        state.staying = true;
    }

    private void RunToAttackHunter(bool isQuick)
        => GoTo(animalsBaseT.Position + GetPointerHunterToMe().Unit() * RunInMeters, isQuick);

    private void RunAroundHunter(bool isQuick)
    {
        var place = useRunbackPoint && WolfActGrid.ins is { } grid
            ? grid.GetRunBackPointAfterPounce()
            : animalsBaseT.SomewhereAhead(CircleFromMeters + CircleRangeMeters * Stage.Dice.Real());
        GoTo(place, isQuick);
    }

    private void GoTo(Vector3 place, bool isQuick)
    {
        state.ResetActionState();
        state.moving = true;
        (state.moveQuickly, state.moveSlowly) = (isQuick, !isQuick);
        if (agent is null || travel is null) return;

        agent.IsStopped = false;
        agent.Speed = isQuick ? RunSpeed : CreepSpeed;
        travel.To(Claim(place));
    }

    /// <summary>Two wolves never want the same spot.</summary>
    private Vector3 Claim(Vector3 place)
    {
        if (Area is not { } area) return place;
        if (useRunbackPoint)
        {
            useRunbackPoint = false;
            area.releaseOccupy(this);
            return place;
        }

        return area.occupyPos(place, this) ? area.PlaceOf(this) ?? place : Transform.Position;
    }

    private void Halt()
    {
        travel?.Stop();
        if (agent is { IsRunning: true }) agent.IsStopped = true;
    }

    /// <summary>Angry enough to come at once.</summary>
    private void Charge()
    {
        Cancel(goesOn: false);
        state.ResetActionState();
        state.lockingTarget = true;
        needAmbush = false;
    }

    private void CircleFirst() => Cancel(goesOn: true);

    private void Cancel(bool goesOn)
    {
        if (!state.lockingTarget) return;
        state.lockingTarget = hasRunAround = hasRunToHunter = goesOn;
        willAttack = false;
        needRunAroundCount = goesOn ? CirclesAfterHurt : 0;
        willStayTime = 2 + 4 * Stage.Dice.Real();
    }

    private void ForgetPath()
    {
        zPathPoints.Clear();
        canCreateZPath = true;
    }

    private void Pounce()
    {
        if (agent is null) return;
        Halt();
        state.ResetActionState();
        state.attacking = true;
        curAnimIndex = -1;
        var (priority, offset) = (agent.Priority, agent.Offset);
        agent.Priority = 0;

        var from = Transform.Rotation;
        var towards = (hunterPosition - Transform.Position).Level();
        var degrees = Rotation.AngleTo(from, Rotation.Look(towards));
        var turned = degrees > LeastTurnDegrees ? Rotation.Look(towards) : from;
        var leap = new WolfLeap(this, agent, offset);

        var story = Stage.Tweens.Storyboard();
        if (degrees > LeastTurnDegrees)
        {
            state.ambushRotating = true;
            story.Next(Stage.Tweens.Number(0, 1, degrees / 180 * HalfTurnSeconds,
                share => Transform.Rotation = Quaternion.Lerp(from, turned, share)));
        }

        story.Next(() => (state.ambushRotating, state.ambushing) = (false, needAmbush && !IsDead));
        if (needAmbush) story.Next(Stage.Tweens.Number(0, 1, AmbushSeconds, _ => Face(turned)));
        story.Next(() =>
            {
                if (IsDead)
                {
                    story.Kill();
                    return;
                }

                (needAmbush, state.ambushing, state.attackA) = (true, false, true);
                leap.TakeOff(hunterPosition, LandedMeters);
            })
            .Next(Stage.Tweens.Number(0, 1, JumpSeconds, share =>
            {
                leap.Fly(share, JumpHeight);
                if (share < 0.5f || !state.attackA || IsDead) return;
                state.attackA = false;
                Play(LandClip, WrapMode.Once);
            }))
            .Next(() =>
            {
                agent.Priority = priority;
                leap.Land();
                if (!IsDead) onAttack?.Invoke(this, HurtValue);
            })
            .Next(Stage.Tweens.Number(0, 1, HoldSeconds + EndSeconds, _ => leap.Land()))
            .Next(() =>
            {
                if (!IsDead) state.ResetActionState();
            })
            .On(this);
    }

    private void Face(Quaternion turned)
    {
        if (!IsDead) Transform.Rotation = turned;
    }

    private void Animate()
    {
        if (state.dead) PlayUnlessPlaying(DieClip, WrapMode.Once);
        else if (state.staying) PlayUnlessPlaying(StandClip);
        else if (state.moving) PlayGait();
        else if (state.ambushRotating) PlayUnlessPlaying(RunClip);
        else if (state.ambushing) PlayUnlessPlaying(AmbushClip);
        else if (state.attackA) PlayUnlessPlaying(PounceClip, WrapMode.Once);
    }

    private void PlayGait()
    {
        PlayUnlessPlaying(state.moveQuickly ? RunClip : CreepClip);
        if (travel is { } way) Need<MotionPlayer>().Speed = way.Pace(StrideOf(state.moveQuickly));
    }

    private static float StrideOf(bool isQuick) => isQuick ? WolfBody.LeapMeters : WolfBody.StrideMeters;

    private void PlayUnlessPlaying(int clip, WrapMode mode = WrapMode.Loop)
    {
        if (curAnimIndex != clip) Play(clip, mode);
    }

    private void Play(int clip, WrapMode mode)
    {
        curAnimIndex = clip;
        Need<AnimationPlayer>().play(clip, mode);
    }

    private void ShowOutline()
    {
        if (Camera.Main is not { } eye) return;
        var isFar = Vector3.Distance(eye.Transform.Position, Transform.Position) > OutlineFromMeters;
        if (isFar == hasOutLine) return;
        hasOutLine = isFar;
        Dress();
    }

    private void Dress()
    {
        if (colorType < 1 || Skin is not { } skin) return;
        if (hasOutLine) skin.Materials.Replace(materials[colorType - 1], outlineMaterials[colorType - 1]);
        else skin.Materials.Replace(materials[colorType - 1]);
    }
}
