using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.App.Sound;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Archer.Shooting;

namespace Fletchwise.Games.Range.Targets;

/// <summary>The target of the range, at the distance that the game chooses.</summary>
public sealed class TargetBody : Component, IAimedTarget
{
    // The range's middle lies 30 m ahead of the archer, and its x axis points back to them.
    private const float MiddleMeters = 30;

    // In front of the paper, so that it is seen.
    private const float AimedPointGap = 0.001f;

    private static readonly Slot<TargetBody?> sole = new(static () => null);

    /// <summary>null: this scene has none</summary>
    public static TargetBody? ins { get => sole.Value; private set => sole.Value = value; }

    /// <summary>Sees the face from near.</summary>
    public required GameObject cameraForTargetView { get; init; }

    /// <summary>null: nothing marks it</summary>
    public PointSignLastHit? LastHit { get; set; }

    /// <summary>What gives when an arrow hits.</summary>
    public required Transform Stand { get; init; }

    /// <summary>From the archer, in metres.</summary>
    public float distance { get; private set; } = 10;

    private Vector3 Centre => GameObject.NeedChild("CenterPoint").Transform.Position;
    private Vector3 Side => GameObject.NeedChild("SidePoint").Transform.Position;

    private GameObject AimedPoint => GameObject.NeedChild("RedCircle");

    /// <summary>An arrow has scored.</summary>
    public event Action<Arrow, float>? Scored;

    /// <summary>Its rings as the player sees them, in pixels; null: he looks at nothing</summary>
    public (Vector2 Centre, float Radius)? RingsOnScreen
    {
        get
        {
            if (Camera.Main is not { } eye) return null;
            var centre = eye.ToScreen(Centre).XY();
            return (centre, MathF.Abs(eye.ToScreen(Side).X - centre.X));
        }
    }

    public void SetDistance(float meters)
    {
        distance = meters;
        if (Transform.Parent is { } holder) holder.LocalPosition = holder.LocalPosition with { X = MiddleMeters - meters };
    }

    public void OnHit(Arrow arrow, Vector3 hitPosition, string partName)
    {
        ShowHitPoint(hitPosition);
        arrow.Hit();
        AudioMgr.ins.PlayHit(AudioMgr.GetAudioSource(GameObject));
        Start(Shiver());

        var counts = arrow.armBow.validTargets.Contains(this);
        arrow.hitType = counts ? HitType.TargetInRing : HitType.TargetOutRing;
        var radius = Vector3.Distance(Centre, Side);
        var rings = counts ? RingScore.Of(Vector3.Distance(Centre, hitPosition), radius) : 0;
        if (rings >= HitTargetNumber.Cheered) GameObject.GetBelow<Celebration>()?.Begin(hitPosition, rings);
        Scored?.Invoke(arrow, rings);
        GameMgr.ins?.gameMode?.HitTarget(rings);
    }

    /// <summary>Shows where the arrow on its way was aimed.</summary>
    public void ShowAimedPoint(Vector3 point)
    {
        AimedPoint.Transform.Position = point - Transform.Forward * AimedPointGap;
        AimedPoint.IsSwitchedOn = true;
    }

    public void HideAimedPoint() => AimedPoint.IsSwitchedOn = false;

    public void ShowHitPoint(Vector3? point)
    {
        if (point is { } hit) LastHit?.Show(hit.X, hit.Y, hit.Z);
        else LastHit?.Hide();
    }

    protected override void OnCreated() => ins = this;

    protected override void OnStarted() => SetDistance(distance);

    private IEnumerator<Wait> Shiver()
    {
        Stand.LocalRotation = Quaternion.Identity;
        yield return Stand.TurnBy(pitch: 3, seconds: 0.04f);
        yield return Stand.TurnBy(pitch: -4.6f, seconds: 0.08f);
        yield return Stand.TurnBy(pitch: 2.4f, seconds: 0.1f);
        yield return Stand.TurnBy(pitch: -0.8f, seconds: 0.12f);
    }
}
