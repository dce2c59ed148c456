/*
 * Carries one arrow from the bow to its end. Bow.Shoot places it and then calls Init, which works
 * out the launch velocity and starts the countdown that removes an arrow that touches nothing.
 * From then on OnStep moves it and lowers its nose, while OnFrame only adapts its looks to the
 * distance flown. The first contact sets isStop, which halts both: in the ground the arrow stays,
 * and anywhere else it is destroyed.
 */
using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.App.Sound;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Sound;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Wall.Monsters;
using Fletchwise.Games.Wall.Props;
using Fletchwise.Games.Wall.Tables;
using Fletchwise.Games.Wall.Waves;

namespace Fletchwise.Games.Wall.Shooting;

/// <summary>Flies, falls, and ends at the first thing that it touches.</summary>
public sealed class Arrow : Component
{
    private const double LifeSeconds = 3;
    private const float StuckPitchDegrees = 10;
    private const float TrailPerMeter = 0.008f;

    // It leaves the bow as the one that lay on it, and grows as it flies away: as a dot it would be lost among giants.
    private static readonly Vector3 sizeAtBow = new(0.32f, 0.32f, 0.8f), growthPerMeter = new(0.3f, 0.3f, 0.07f);

    private static readonly Color stuck = new(175 / 255f, 175 / 255f, 175 / 255f);
    private static readonly Vector3 stuckSize = new(5, 5, 3);

    /// <summary>
    /// moveSpeed stays as launched. What gravity adds is worked out anew from dTime in each step.
    /// </summary>
    private Vector3 moveSpeed, start, usualSize;
    private float gravity, dTime;
    private PlayerTypeEnum arrowPlayerTypeEnum;
    private bool isStop;

    public required SoundSource Voice { get; init; }

    public required MeshRenderer Shaft { get; init; }

    public required Trail Trail { get; init; }

    /// <summary>
    /// The position must be set before this call, because it is kept as the start from which Grow
    /// measures.
    /// </summary>
    public void Init(float x, float y, float z, float speed, PlayerTypeEnum player)
    {
        arrowPlayerTypeEnum = player;
        Transform.Euler = new Vector3(x, y, z);
        Start(DestroySelf());
        // Needs the rotation set above, since the direction of flight is taken from it.
        moveSpeed = ArrowFlight.Launch(Transform.Rotation, speed);
        gravity = GameModule.GetInstance().GetData("g");
        AudioMgr.ins.Play("Voice/Arrow/Shoot", Voice);
        SetTrailActive(true);
        (start, usualSize) = (Transform.Position, Shaft.Transform.LocalScale);
        // Only after usualSize is kept, as this overwrites the shaft's scale. It also brings the
        // trail to width 0 before it begins.
        Grow();
        Trail.Begin();
    }

    public void SetTrailActive(bool active) => Trail.IsGrowing = active;

    /// <summary>Unless it touches something before.</summary>
    public IEnumerator<Wait> DestroySelf()
    {
        yield return Wait.Seconds(LifeSeconds);
        GameObject.Destroy();
    }

    protected override void OnStep()
    {
        if (isStop) return;
        var seconds = Clock.FrameSeconds;
        dTime += seconds;
        var fall = -gravity * dTime;
        Transform.Position += (moveSpeed + new Vector3(0, fall, 0)) * seconds;
        var euler = Transform.LocalEuler;
        // At a fall as fast as the speed along z the angle is 45, so the nose sinks 45 degrees a
        // second, or 15 at a yaw between 260 and 290.
        var sinks = ArrowFlight.NoseDegreesPerSecond(fall, moveSpeed.Z, euler.Y);
        Transform.LocalEuler = euler with { X = euler.X + sinks * seconds };
    }

    protected override void OnFrame()
    {
        if (!isStop) Grow();
    }

    protected override void OnContact(in Contact contact)
    {
        if (isStop) return;
        // Set first, so that an arrow touching two things counts for one only.
        isStop = true;
        // Ends the countdown of DestroySelf, which would otherwise take a stuck arrow out of the
        // ground.
        StopRoutines();
        var touched = contact.GameObject;
        if (touched.Layer == GameLayers.Plane)
        {
            Stay();
            return;
        }

        if (touched.Layer == GameLayers.Enemy)
            touched.GetAbove<Enemy>()?.Hitted(1, contact.Other is SphereCollider, arrowPlayerTypeEnum);
        else if (touched.Layer is GameLayers.StageProperty or GameLayers.Barrel)
            touched.GetAbove<StageProperty>()?.PropTrigger(arrowPlayerTypeEnum);
        GameObject.Destroy();
    }

    private void Grow()
    {
        var meters = Vector3.Distance(Transform.Position, start);
        // After 10 metres the shaft is 3.32 wide and 1.5 long in scale, and the trail's half width
        // is 0.08.
        Shaft.Transform.LocalScale = sizeAtBow + growthPerMeter * meters;
        Trail.HalfWidthMeters = TrailPerMeter * meters;
    }

    /// <summary>In the ground, grey and larger than it was, so that the player sees where it went.</summary>
    private void Stay()
    {
        SetTrailActive(false);
        // A stuck arrow must not touch anything any more, all the more as it is enlarged below.
        foreach (var collider in GameObject.GetAll<Collider>()) collider.Enabled = false;
        ProcessManager.GetInstance().AddStayArrow(GameObject);
        Shaft.Material.Set(Material.ColorName, stuck);
        (Transform.LocalScale, Shaft.Transform.LocalScale) = (stuckSize, usualSize);
        Transform.Turn(new Vector3(StuckPitchDegrees, 0, 0));
    }
}
