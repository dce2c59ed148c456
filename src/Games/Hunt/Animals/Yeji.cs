using System.Numerics;
using Fletchwise.App.Animation;
using Fletchwise.Content.Models;
using Fletchwise.Engine.Animation;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Navigation;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Shooting;

namespace Fletchwise.Games.Hunt.Animals;

/// <summary>
/// A pheasant: flies from tree to tree, perches there, or comes down before a tree or on the stone, until a fright or a while of
/// standing sends it up again.
/// </summary>
public sealed class Yeji : TargetAnimal
{
    private const float downSpeed = 2, TouchDownMeters = 0.2f;
    private const int LowestPriority = 50;

    // Below this the next shot need not wait for the fall.
    private const float LowMeters = 1.5f;

    private const int canFlyTreeCount = 2;
    private const float BeforeTreeMeters = 1;
    private const float StoneChance = 0.7f, LandChance = 0.5f;

    // There no state leads to the next: the other machine says what comes.
    private const int MirrorLayer = 1;

    private static readonly Slot<HashSet<Yeji>> Living = new(() => []);
    private static readonly Slot<FlyHeights> heights = new(static () => new());
    private static readonly Slot<StoneRecorder> stone = new(static () => new());

    private float? toFlyHeight; // null: none was set yet
    private float canStandTime, canFlyStayTime;
    private TreeAreaRecorder.AreaInfo? targetAreaInfo; // null: it flies to no tree
    private bool needCheckFlyDown;
    private bool willStayOnTree;
    private int shownState = -1;

    /// <summary>All that live now, mirrors too.</summary>
    public static HashSet<Yeji> yejiSet => Living.Value;

    [field: NotCopied]
    public YejiState state { get; private set; } = new();

    /// <summary>null: it knows no trees, and stays where it is</summary>
    public TreeAreaRecorder? treeAreaRecorder { get; set; }

    /// <summary>How high above the ground lies the plane that it moves on.</summary>
    public float flyPlaneHeight { get; set; } = 5;

    /// <summary>Above the ground.</summary>
    public float currentHeight { get; private set; }

    /// <summary>What it is doing: its place in <see cref="YejiStates.Graph"/>.</summary>
    public int mirrorState => YejiStates.PlaceOf(animator.State);

    /// <summary>Of its motions.</summary>
    public float animatroSpeed => animator.Speed;

    private static StoneRecorder stoneRecorder => stone.Value;

    private StateMachine animator => Need<StateMachine>();

    private float LandHeight => stoneRecorder.IsStoneLocker(this) ? StoneRecorder.GetStoneYOffLand() : 0;

    /// <summary>When a hunt begins, no height is taken.</summary>
    public static void InitPreHeights() => heights.Value = new();

    /// <summary>A height that no other has; where there is none, the one for all.</summary>
    public static float RandomOnePreHeight(Yeji yeji) => heights.Value.Take(yeji);

    public static void ReleasePreHeight(Yeji yeji) => heights.Value.Release(yeji);

    /// <summary>Before a tree, on the hunter's side.</summary>
    public static Vector3 CalculateNewPosByTreePos(
        Transform animalsBaseT, float flyPlaneHeight, TreeAreaRecorder.AreaInfo areaInfo)
    {
        var way = (areaInfo.position - animalsBaseT.Position) with { Y = 0 };
        return animalsBaseT.Position + way.Unit() * (way.Length() - areaInfo.radius - BeforeTreeMeters)
            + new Vector3(0, flyPlaneHeight, 0);
    }

    /// <summary>Of a mirror: what the other machine's pheasant does.</summary>
    /// <param name="state">its place in <see cref="YejiStates.Graph"/>; -1: nothing new</param>
    /// <param name="speed">of its motions</param>
    public void Show(int state, float speed)
    {
        animator.Speed = speed;
        if (state < 0 || state == shownState) return;
        shownState = state;
        animator.SetWeight(MirrorLayer, 1);
        animator.CrossFade(YejiStates.Graph.States[state].Name, layer: MirrorLayer);
    }

    /// <summary>The first height is the one that it always goes back to.</summary>
    public void SetFlyHeight(float value)
    {
        if (toFlyHeight is null)
        {
            toFlyHeight = value;
            state.flying = value > LandHeight;
            Transform.Position = Transform.Position with { Y = animalsBaseT.Position.Y + value };
        }

        currentHeight = value;
        travel?.Agent.Offset = (value - flyPlaneHeight) / Transform.LocalScale.Y;
    }

    public override void Startle()
    {
        if (state.standing) CancelStand();
        else if (state.flyStaying) canFlyStayTime = 0;
    }

    protected override string CrySound => "bird_injured";

    protected override int DamageTo(string part) => part switch { "Wing" => 1, "Body" => 2, "Head" => 3, _ => 0 };

    protected override Particles Fluff() => Effects.Feathers();

    protected override void OnCreated()
    {
        yejiSet.Add(this);
        state = new YejiState(animator.Parameters);
        FindAgent(reachedMeters: 0);
        // Each gives way to some and not to others, or two would wait for one another in the air.
        travel?.Agent.Priority = 1 + (uid - 1) % LowestPriority;
    }

    protected override void OnFrame()
    {
        if (travel is null || IsDead) return;
        var seconds = Clock.FrameSeconds;
        travel.Advance(seconds);
        ClimbAndDescend(travel, seconds);
        Behave(travel, seconds);
    }

    protected override void Hurt()
    {
        Startle();
        Cry();
    }

    protected override void OnDead(Arrow? arrow)
    {
        animator.Speed = 1;
        state.dead = true;
        ReleasePreHeight(this);
        if (currentHeight > LandHeight) GameObject.Add(new FallToGround { GroundHeight = animalsBaseT.Position.Y });
        Cry();
        if (currentHeight < LowMeters) arrow?.arrowCameraComp?.arrowCameraTemplate?.SendMsg(0, null);
    }

    protected override void OnDestroyed()
    {
        yejiSet.Remove(this);
        LeaveSpot();
        ReleasePreHeight(this);
    }

    private void ClimbAndDescend(Travel travel, float seconds)
    {
        if (state.up && state.landing)
        {
            if (!HasPlayed(YejiStates.FlyFromGround)) return;
            state.landing = false;
            state.flying = true;
        }
        else if (state.up && state.flying) Climb(seconds);
        else if (state.down && state.flying) Descend(travel, seconds);
        else if (state.down && HasPlayed(YejiStates.LandOnGround))
        {
            state.down = false;
            state.standing = true;
            canStandTime = 8 + 2 * Stage.Dice.Real();
            animator.CrossFade(YejiStates.IdleOnGround, 0.2f);
        }
    }

    private void Climb(float seconds)
    {
        var goal = toFlyHeight ?? currentHeight;
        var rest = (goal - currentHeight) / goal;
        animator.Speed = 2 * rest + 1;
        var height = currentHeight + seconds * (2.5f * rest + 1);
        if (height >= goal)
        {
            animator.Speed = 1;
            state.up = false;
            height = goal;
        }

        SetFlyHeight(height);
    }

    private void Descend(Travel travel, float seconds)
    {
        var height = MathF.Max(currentHeight - downSpeed * seconds, LandHeight);
        // It may come in low, but touches down only where it wants to be.
        if (height <= LandHeight && (!travel.IsMoving || travel.IsWithin(TouchDownMeters)))
        {
            state.landing = true;
            state.flying = false;
            travel.Stop();
            travel.Agent.Velocity = Vector3.Zero;
        }

        SetFlyHeight(height);
    }

    private void Behave(Travel travel, float seconds)
    {
        if (state.flyStaying)
        {
            canFlyStayTime -= seconds;
            if (canFlyStayTime <= 0) state.flyStaying = false;
        }
        else if (state.standing)
        {
            canStandTime -= seconds;
            if (canStandTime <= 0) CancelStand();
        }
        else if (!state.landing)
        {
            if (IsNearGoal(travel)) ChooseEnd();
            if (!travel.IsMoving) GoOn(travel);
        }
    }

    /// <summary>Just far enough away to come down on the way.</summary>
    private bool IsNearGoal(Travel travel) => needCheckFlyDown && state is { flying: true, down: false, up: false }
        && travel.IsWithin(travel.Agent.Speed * currentHeight / downSpeed);

    /// <summary>On the stone, before the tree, or on a bough of it.</summary>
    private void ChooseEnd()
    {
        needCheckFlyDown = false;
        if (stoneRecorder.IsStoneLocker(this)) state.down = true;
        else if (Stage.Dice.Real() < LandChance && targetAreaInfo is { occupy: null })
        {
            targetAreaInfo.occupy = this;
            state.down = true;
        }
        else willStayOnTree = true;
    }

    private void GoOn(Travel travel)
    {
        if (willStayOnTree)
        {
            willStayOnTree = false;
            state.flyStaying = true;
            canFlyStayTime = 9 + Stage.Dice.Real();
            return;
        }

        // It leaves the bough first.
        if (animator.State is YejiStates.FlyFromTree or YejiStates.IdleOnTree or YejiStates.LandOnTree) return;
        if (treeAreaRecorder is null) return;

        var isOnStone = StoneRecorder.IsOnStone(this);
        if (!isOnStone && Stage.Dice.Real() < StoneChance && stoneRecorder.TryLock(this))
            travel.To(StoneRecorder.GetLockPosition(animalsBaseT, flyPlaneHeight));
        else travel.To(ChooseTree(treeAreaRecorder.copyAreaInfos(canFlyTreeCount), isOnStone));
        needCheckFlyDown = true;
    }

    /// <summary>Any but the nearest, unless it comes from the stone.</summary>
    private Vector3 ChooseTree(TreeAreaRecorder.AreaInfo[] trees, bool mayBeNearest)
    {
        foreach (var tree in trees) tree.teamCompareValue = tree.distanceInHorizontal(Transform.Position);
        Array.Sort(trees, static (a, b) => a.teamCompareValue.CompareTo(b.teamCompareValue));
        targetAreaInfo = trees[Stage.Dice.Whole(mayBeNearest ? 0 : 1, trees.Length)];
        return CalculateNewPosByTreePos(animalsBaseT, flyPlaneHeight, targetAreaInfo);
    }

    private void CancelStand()
    {
        state.standing = false;
        state.up = true;
        animator.CrossFade(YejiStates.FlyFromGround, 0.1f);
        LeaveSpot();
    }

    private void LeaveSpot()
    {
        if (targetAreaInfo?.occupy == this) targetAreaInfo.occupy = null;
        stoneRecorder.TryRelease(this);
    }

    private bool HasPlayed(string name) => animator.IsIn(name) && animator.Progress >= 1;
}
