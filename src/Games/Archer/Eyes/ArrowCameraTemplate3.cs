using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Shooting;

namespace Fletchwise.Games.Archer.Eyes;

/// <summary>
/// In the hunts: leaves the archer's eye with the arrow and flies close behind it, then steps back to show what it hit, unless a
/// tree is in the way.
/// </summary>
public sealed class ArrowCameraTemplate3 : ArrowCameraTemplate
{
    private const string TreeName = "TreeCollider";
    private const float FieldOfViewDegrees = 25;
    private const float PerSecond = 6, TurnsPerSecond = 9;
    private const float Arrived = 0.001f;
    private const float ShowHitSeconds = 1;
    private const float TreeReachMeters = 6;
    private const int TreeSearchDegrees = 36, TreeSearchStep = 3;
    private const float LookBehindHeadMeters = 0.5f;

    // Before the lens; the narrow one shows little else than what is there.
    private const float StandMeters = 1.5f;

    // From the archer. The wood behind is made to be seen from afar.
    private const float FarthestMeters = 32;

    private static readonly Vector3 cameraToRunPosition = new(0.25f, 0.45f, -2.6f);

    private static readonly Vector3 cameraFinalPosition_whenBlockByTree = new(0.15f, 0.3f, -1.2f);

    private static readonly Vector3 asideMeters = new(-2.4f, 0.7f, 0);

    private readonly Vector3 start;
    private readonly Quaternion? firstLook; // of the archer, who may have aimed at the edge of what he saw
    private readonly List<RayHit> hits = [];
    private readonly List<Collider> near = [];
    private Vector3 cameraFinalPosition = new(0.4f, 0.8f, -5);
    private Vector3? blockByTreeLookAtPoint; // null: it looks at the arrow's head
    private GameObject? container; // null: the arrow still flies
    private float aheadMeters = 6, lookShare = 1;
    private bool cameraMoveFinish;

    public ArrowCameraTemplate3(ArrowCamera arrowCamera) : base(arrowCamera)
    {
        start = arrowCamera.Archer?.Eye.Transform.Position ?? arrow.Transform.Position;
        firstLook = arrowCamera.Archer?.Eye.GetRenderCamera().Transform.Rotation;
        Ride();
        Look();
        arrow.activeEffectCyclone(true);
        if (arrowCamera.Lens is not { } lens) return;
        lens.FieldOfViewDegrees = FieldOfViewDegrees;
        // The bow stays behind; it must not vanish.
        lens.LayerMask = Layers.All;
    }

    /// <summary>The next shot may follow as soon as the camera has arrived: wolves don't wait.</summary>
    public bool quicklyNextShoot { get; set; }

    public bool hasBlockByTree { get; private set; }

    public override bool LeavesWithArrow => true;

    private Vector3 Place => arrow.Transform.Position;

    /// <summary>Where it flies; a mirrored arrow already points as it sticks in an animal that falls.</summary>
    private Quaternion Way
        => Place - start is var flown && flown.LengthSquared() > 0.01f ? Rotation.Look(flown) : arrow.Transform.Rotation;

    public override void Update()
    {
        if (arrow.IsDestroyed) return;
        if (!arrow.isHit) Ride();
        else if (!cameraMoveFinish) StepBack();
        Look();
    }

    public override void beforeHit()
    {
        if (container is not null) return;
        Hold(arrow.Transform.Rotation);
        if (IsTreeBehind()) StepNearer();
        else if (IsAnimalInTheWay()) cameraFinalPosition += asideMeters;
    }

    /// <summary>As <see cref="beforeHit"/> for another player's arrow, whose own side has looked for trees.</summary>
    public void beforHitWhenSync(bool hasBlockByTree)
    {
        Hold(Way);
        if (hasBlockByTree) StepNearer();
    }

    public override void Clear() => container?.Destroy();

    public override void SendMsg(int id, object? msg)
    {
        if (id == 0) quicklyNextShoot = true;
    }

    /// <summary>The arrow starts in the eye, too, so at first that seems to wait, and then to set out after it.</summary>
    private void Ride()
    {
        var behind = cameraToRunPosition * (1 - MathF.Exp(Vector3.Distance(Place, start) / cameraToRunPosition.Z));
        arrowCamera.Transform.Position = Place + Way.Times(Held(behind));
    }

    /// <summary>Whatever flies on into the wood flies on alone.</summary>
    /// <param name="behind">where it would be, seen from the arrow</param>
    private Vector3 Held(Vector3 behind)
        => behind with { Z = MathF.Min(behind.Z, FarthestMeters - Vector3.Distance(Place, start)) };

    /// <summary>At what the arrow flies to, then at the arrow: an animal falls, or runs away with it.</summary>
    private void Look()
    {
        var ahead = (container?.Transform.Rotation ?? Way).Times(Vector3.UnitZ) * aheadMeters;
        var camera = arrowCamera.Transform;
        camera.LookAt(blockByTreeLookAtPoint ?? arrow.Head.Position + ahead);
        if (firstLook is not { } first || lookShare < 0.001f) return;
        camera.Rotation = Quaternion.Slerp(camera.Rotation, first, lookShare);
        lookShare *= MathF.Exp(-TurnsPerSecond * arrowCamera.Clock.UnscaledFrameSeconds);
    }

    private void StepBack()
    {
        var (camera, final) = (arrowCamera.Transform, Held(cameraFinalPosition));
        aheadMeters *= MathF.Exp(-PerSecond * arrowCamera.Clock.FrameSeconds);
        camera.LocalPosition = Vectors.Lerp(camera.LocalPosition, final, arrowCamera.Clock.FrameSeconds * PerSecond);
        if (Vector3.Distance(camera.LocalPosition, final) >= Arrived) return;
        cameraMoveFinish = true;
        arrowCamera.After(quicklyNextShoot ? 0 : ShowHitSeconds, arrowCamera.EndShow);
    }

    private void Hold(Quaternion turn)
    {
        container = new GameObject("CameraContainer") { At = arrow.Transform.Position };
        container.Transform.Rotation = turn;
        arrowCamera.Transform.SetParent(container.Transform);
    }

    private bool IsTreeBehind()
    {
        var from = arrow.Transform.Position;
        for (var angle = -TreeSearchDegrees; angle <= TreeSearchDegrees; angle += TreeSearchStep)
        {
            var way = (arrow.Transform.Rotation * Rotation.Euler(0, 180 + angle)).Times(Vector3.UnitZ);
            arrowCamera.Stage.Space.CastAll(new Ray(from, way), hits, TreeReachMeters);
            foreach (var hit in hits)
                if (hit.GameObject.Name.StartsWith(TreeName, StringComparison.Ordinal))
                    return true;
        }

        return false;
    }

    /// <summary>Another one than was hit stands right where the camera would look from.</summary>
    private bool IsAnimalInTheWay()
    {
        var before = arrow.Transform.ToWorldDirection(cameraFinalPosition + new Vector3(0, 0, StandMeters));
        arrowCamera.Stage.Space.FindNear(arrow.Transform.Position + before, StandMeters, near);
        return near.Exists(static part => part.GameObject.Name.StartsWith(IPartedTarget.PartPrefix, StringComparison.Ordinal));
    }

    private void StepNearer()
    {
        hasBlockByTree = true;
        cameraFinalPosition = cameraFinalPosition_whenBlockByTree;
        blockByTreeLookAtPoint = arrow.Head.Position - arrow.Transform.Forward * LookBehindHeadMeters;
    }
}
