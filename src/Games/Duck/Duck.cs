/*
 * Moves one duck through a chain of routines: Fly and then FlyAway, or BeHit and then Fall once it
 * is shot. Act stops the running routine before it starts the next, so a hit or NotifyFlyAway can
 * cut the flight short at any frame. Both paths end in onExit, through which GameManager tells the
 * dog. A duck that got away destroys itself, while a fallen one is left for the dog to carry and
 * destroy.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;

namespace DuckHunter;

/// <summary>One duck: it crosses the sky from edge to edge until it was hit or has had enough.</summary>
public sealed class Duck : CanvasPart
{
    private const float FleeingSpeed = 1000, FallPerSecond = 500, InsideUnits = 0.1f;
    private const double SecondsToCry = 0.1, SecondsToFall = 0.4;

    /// <summary>
    /// A hit duck stays in this list until its object is destroyed, so ask IsPrey, not the count,
    /// whether something is left to shoot.
    /// </summary>
    private static readonly Slot<List<Duck>> live = new(static () => []);

    private bool _hasFlyAway;
    private Routine? action; // null: it has not started yet

    /// <summary>In the order in which they came.</summary>
    public static List<Duck> DuckList => live.Value;

    public required DuckConfig config { get; init; }

    public required DuckFigure Figure { get; init; }

    public event Action<Duck>? onHitDead;

    public event Action<Duck>? onFallDonwStart;

    public event Action<Duck>? onFallDonwEnd;

    /// <summary>On the ground, or beyond the picture.</summary>
    public event Action<Duck>? onExit;

    public event Action? onStartFlyAway;

    public bool dead { get; private set; }

    /// <summary>It can still be hit.</summary>
    public bool IsPrey => !dead && !_hasFlyAway;

    /// <summary>In units of the canvas per second.</summary>
    public Vector2 Velocity { get; private set; }

    /// <summary>Where it flies.</summary>
    private Vector2 Area => Transform.Parent is RectTransform area ? area.Size : Vector2.Zero;

    /// <returns>false: it was hit before, or is on its way out</returns>
    public bool Hit()
    {
        if (!IsPrey) return false;
        // This has to be set before BeHit raises onHitDead, because GameManager's handler looks
        // for remaining prey and must not find this duck.
        dead = true;
        Act(BeHit());
        return true;
    }

    public void NotifyFlyAway()
    {
        if (!IsPrey) return;
        // Keeps the direction and sets the speed to 1000: (30, 40) has length 50 and becomes (600,
        // 800). A duck that leaves after its last edge doesn't come through here and keeps its own
        // speed.
        Velocity *= FleeingSpeed / Velocity.Length();
        Act(FlyAway());
    }

    /// <param name="direction">1: it looks to the right, -1: to the left</param>
    public void PlayDeadForDogHand(int direction)
    {
        Face(direction);
        Figure.PlayAnimation(DuckFigure.Held);
    }

    protected override void OnStarted()
    {
        DuckList.Add(this);
        Rect.AnchoredPosition = new Vector2(config.positionX, 0);
        Act(Fly());
    }

    protected override void OnDestroyed() => DuckList.Remove(this);

    private void Act(IEnumerator<Wait> next)
    {
        // Routines also call this to hand over to the next one and so stop themselves; let nothing
        // follow such a call.
        action?.Stop();
        action = Start(next);
    }

    private void Face(int direction) => Transform.LocalEuler = Transform.LocalEuler with { Y = direction < 0 ? -180 : 0 };

    private IEnumerator<Wait> Fly()
    {
        var angle = config.flyAngle;
        for (var turns = 0; ;)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
            Velocity = new Vector2(cos, sin) * config.flySpeed;
            Figure.PlayAnimation(Velocity.Y > 0 ? DuckFigure.Upward : DuckFigure.Level);
            Face(Velocity.X > 0 ? 1 : -1);

            // It may begin behind an edge: only another one turns it.
            var entry = SkyEdges.Touched(Rect.AnchoredPosition, Rect.Rect, Area);
            var edge = entry;
            // A duck that starts on the lower edge touches it at entry, and goes on until it meets
            // a different edge.
            while (edge == SkyEdge.None || edge == entry)
            {
                Rect.AnchoredPosition += Velocity * Clock.FrameSeconds;
                edge = SkyEdges.Touched(Rect.AnchoredPosition, Rect.Rect, Area);
                yield return Wait.NextFrame;
            }

            // Without this push the next round would take the edge just met for its entry edge and
            // ignore it.
            Rect.AnchoredPosition = SkyEdges.PushInside(Rect.AnchoredPosition, Rect.Rect, Area, InsideUnits);
            // With a touchBoundCount of 4 the duck turns three times and leaves at the fourth
            // edge.
            if (++turns >= config.touchBoundCount) break;
            angle = SkyEdges.Turn(angle, Velocity, edge);
        }

        Act(FlyAway());
    }

    private IEnumerator<Wait> FlyAway()
    {
        _hasFlyAway = true;
        onStartFlyAway.Tell();
        while (SkyEdges.IsSeen(Rect.AnchoredPosition, Rect.Rect, Area))
        {
            Rect.AnchoredPosition += Velocity * Clock.FrameSeconds;
            yield return Wait.NextFrame;
        }

        // Destroy comes before onExit here, so handlers shouldn't rely on the object of a duck
        // that isn't dead.
        GameObject.Destroy();
        onExit.Tell(this);
    }

    private IEnumerator<Wait> BeHit()
    {
        Figure.PlayAnimation(DuckFigure.Struck);
        onHitDead.Tell(this);
        yield return Wait.Seconds(SecondsToCry);
        AudioManager.PlayDuckHit(GameObject);
        yield return Wait.Seconds(SecondsToFall);
        Act(Fall());
    }

    private IEnumerator<Wait> Fall()
    {
        onFallDonwStart.Tell(this);
        Figure.PlayAnimation(DuckFigure.Falling);
        // The speed grows by 500 units per second each second: after one second the duck has
        // dropped about 250 units.
        for (var speed = 0f; Rect.AnchoredPosition.Y > 0;)
        {
            speed -= FallPerSecond * Clock.FrameSeconds;
            Rect.AnchoredPosition += new Vector2(0, speed * Clock.FrameSeconds);
            yield return Wait.NextFrame;
        }

        // The object stays, since Dog may hold it now. GameManager hears of the exit first and
        // notes the time of the fall after that.
        onExit.Tell(this);
        onFallDonwEnd.Tell(this);
    }
}
