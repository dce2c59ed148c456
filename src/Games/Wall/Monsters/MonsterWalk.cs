using System.Numerics;
using Fletchwise.Engine.Animation;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Wall.Waves;

namespace Fletchwise.Games.Wall.Monsters;

/// <summary>Takes a monster along its way, over the ground and, between two marked points, through the air.</summary>
internal sealed class MonsterWalk(Transform body, StateMachine anim)
{
    private const string JumpPoint = "jumpPoint";
    private const float ApartMeters = 4.2f, ApartPerSecond = 3, NearInCrowdMeters = 6, BeforeWallMeters = 9;
    private const float NearMeters = 1.5f, StartOfJump = 0.2f, LandingHeight = 2, FallPerSecond = 30, StepUpMeters = 10;

    private List<Vector2> wayList = [];
    private Vector3 landing;
    private float fallSpeed;
    private int nextWayIndex;
    private bool isJumping, isInCrowd;

    /// <summary>At the end of its way.</summary>
    public bool HasArrived { get; private set; }

    /// <summary>Whatever its body was busy with before is forgotten.</summary>
    public void Begin() => (wayList, nextWayIndex, fallSpeed, isJumping, HasArrived) = ([], 0, 0, false, false);

    /// <summary>Another way, from its beginning.</summary>
    public void Take(List<Vector2> way) => (wayList, nextWayIndex, HasArrived) = (way, 0, false);

    /// <param name="speed">now, in units a second</param>
    /// <param name="usualSpeed">what it leaps with, whatever slows it down</param>
    public void Step(float speed, int usualSpeed)
    {
        if (nextWayIndex >= wayList.Count)
        {
            HasArrived = true;
            return;
        }

        var next = wayList[nextWayIndex];
        var target = new Vector3(next.X, body.Position.Y, next.Y);
        // Whoever stands behind others at the wall has arrived, too.
        var near = isInCrowd && nextWayIndex == wayList.Count - 1 ? NearInCrowdMeters : NearMeters;
        if (Vector3.Distance(target, body.Position) < near) nextWayIndex++;
        else MoveTowards(target, speed, usualSpeed);
    }

    /// <summary>Nobody stands inside another: both make room.</summary>
    public void KeepApart(IReadOnlyList<Enemy> others)
    {
        isInCrowd = false;
        if (isJumping) return;
        var push = Vector3.Zero;
        for (var i = 0; i < others.Count; i++)
        {
            if (others[i].Transform == body || others[i] is { isDead: true } or { isBorn: true }) continue;
            var way = (body.Position - others[i].Transform.Position) with { Y = 0 };
            var distance = way.Length();
            if (distance >= ApartMeters) continue;
            // Whoever came out of the ground at the same place goes to the side that his number says.
            push += (distance > 0.01f ? way / distance : i % 2 == 0 ? Vector3.UnitZ : -Vector3.UnitZ) * (ApartMeters - distance);
        }

        if (push == Vector3.Zero) return;
        isInCrowd = true;
        var place = body.Position + push * MathF.Min(ApartPerSecond * Stage.Current.Clock.FrameSeconds, 1);
        // Those behind push nobody through the wall.
        var front = GameMananger.GetInstance().Field.FinalPos.Position.X - BeforeWallMeters;
        body.Position = place with { X = MathF.Min(place.X, MathF.Max(front, body.Position.X)) };
    }

    /// <summary>The points have the names jumpPoint_n_1, where a jump begins, and jumpPoint_n_2, where it ends.</summary>
    /// <returns>false: it is another point</returns>
    public bool Touch(string point)
    {
        if (!point.StartsWith(JumpPoint, StringComparison.Ordinal)) return false;
        var end = point.LastIndexOf('_') + 1;
        if (point.AsSpan(end) is "2") isJumping = false;
        else if (!isJumping && Stage.Current.Find(point[..end] + "2") is { } goal)
        {
            (isJumping, landing) = (true, goal.Transform.Position + Vector3.UnitY * LandingHeight);
            anim.Parameters.Call(Stage.Current.Dice.Whole(0, 2) == 0 ? "jump1" : "jump2");
        }

        return true;
    }

    private void MoveTowards(Vector3 target, float speed, int usualSpeed)
    {
        var seconds = Stage.Current.Clock.FrameSeconds;
        if (isJumping && (anim.IsIn(MonsterStates.Jump1) || anim.IsIn(MonsterStates.Jump2)))
        {
            if (anim.Progress > StartOfJump)
                body.Position = Vectors.Lerp(body.Position, landing, seconds * (usualSpeed / 2));
            return;
        }

        body.Rotation = Rotation.Look((target - body.Position) with { Y = 0 });
        var place = body.Position.Towards(target, seconds * speed);
        var ground = EnemyManager.GroundAt(place + Vector3.UnitY * StepUpMeters);
        fallSpeed = place.Y > ground ? fallSpeed + FallPerSecond * seconds : 0;
        body.Position = place with { Y = MathF.Max(ground, place.Y - fallSpeed * seconds) };
    }
}
