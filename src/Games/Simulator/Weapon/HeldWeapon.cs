using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Equipment;
using Fletchwise.Games.Simulator.Drills;
using Fletchwise.Games.Simulator.Kit;

namespace Fletchwise.Games.Simulator.Weapon;

/// <summary>What the player holds, as he sees it: it points where he aims, kicks, and shows when it is empty or open.</summary>
public sealed class HeldWeapon : MonoSingleton<HeldWeapon>
{
    private const float ShareOfTurn = 0.34f, FollowPerSecond = 16, SightMeters = 12, FlashSize = 0.26f, RecoilSeconds = 0.16f;

    private static readonly Vector3 hold = new(0.05f, -0.085f, 0.10f);

    private GameObject? holder; // null: no drill was chosen yet
    private HeldGun? gun;
    private MuzzleFlash? flash;
    private FirearmDeviceType kind;
    private bool hasMagazine = true;

    private static BaseTrainHandle? Drill => TrainTaskLoader.Present?.CurTrainHandle;

    /// <summary>What is still felt of the last shot, from 1 to 0.</summary>
    public float Recoil { get; private set; }

    /// <summary>Models what can be held; worth calling early from another thread.</summary>
    public static void Prepare() => HeldGun.Prepare();

    /// <summary>A shot has left the barrel.</summary>
    public void Fire()
    {
        Recoil = 1;
        gun.Alive()?.Kick();
        flash.Alive()?.Fire();
    }

    protected override void OnCreated()
        => EventCenter.GetInstance().RegisterEvent(EventKey.OnMagazineStateChanged, OnMagazineStateChanged);

    protected override void OnDestroyed()
        => EventCenter.GetInstance().UnregisterEvent(EventKey.OnMagazineStateChanged, OnMagazineStateChanged);

    protected override void OnAfterFrame()
    {
        Recoil = MathF.Max(Recoil - Clock.FrameSeconds / RecoilSeconds, 0);
        var drill = Drill;
        if (drill?.FirearmData?.firearmDeviceType is { } wanted && (holder is null || wanted != kind)) Take(wanted);
        if (holder is null || gun is null) return;
        holder.IsSwitchedOn = drill is { IsComplete: false };
        if (drill is null) return;
        // Between the runs nobody hears of magazines.
        hasMagazine |= !drill.IsRunning;
        gun.HasMagazine = hasMagazine;
        gun.IsEmpty = drill is
        {
            IsRunning: true, MagazineBulletNums: 0, TrainInfo.m_TrainFirearmConfig.isNeedConsumeBullet: true,
        };
        if (!drill.IsPause) Point();
    }

    private void OnMagazineStateChanged(BaseEventData? data)
    {
        if (data is MagazineStateEventData magazine) hasMagazine = magazine.state == Drills.Data.MagazineState.ReLoad;
    }

    private void Take(FirearmDeviceType type)
    {
        holder?.Destroy();
        kind = type;
        var body = HeldGun.Build(type == FirearmDeviceType.K52 ? GunKind.Rifle : GunKind.Pistol);
        gun = body.Need<HeldGun>();
        var fire = MuzzleFlash.Build(default, new Vector3(FlashSize), Smoke());
        fire.Transform.SetParent(gun.Muzzle, keepWorldPose: false);
        flash = fire.Need<MuzzleFlash>();
        // It turns about its grip.
        var grip = body.Transform.LocalPosition;
        var hand = new GameObject("Hold")
        {
            At = hold + grip, Children = [new GameObject("Grip") { At = -grip, Children = [body] }],
        };
        holder = new GameObject("Hands") { Children = [hand] };
        holder.Transform.SetParent(Transform, keepWorldPose: false);
        foreach (var part in holder.Transform.Tree()) part.Layer = ArcherRig.OnlyForArcher;
    }

    /// <summary>A wisp: nothing may hide the next target.</summary>
    private static Particles Smoke()
    {
        var smoke = Effects.MuzzleSmoke();
        (smoke.Burst, smoke.Colors, smoke.Size, smoke.GrowthPerSecond) = (4, ["#EEEEE618"], 0.012f, 0.10f);
        (smoke.SpreadMeters, smoke.Drift, smoke.Scatter, smoke.LifeSeconds) = (0.006f, new(0, 0.22f, 0.1f), 0.05f, 0.45f);
        return smoke;
    }

    private void Point()
    {
        if (Camera.Main is not { } eye || holder is null) return;
        var goal = eye.RayThrough(VirtualMouse.GetInstance().screenPos).At(SightMeters);
        var share = MathF.Min(FollowPerSecond * Clock.FrameSeconds, 1);
        // From side to side it follows; up and down it only turns, so that its grip stays out of sight.
        var aside = Rotation.Look(eye.Transform.ToLocal(goal) with { Y = 0 });
        holder.Transform.LocalRotation = Rotation.Slerp(
            holder.Transform.LocalRotation, Rotation.Slerp(Quaternion.Identity, aside, ShareOfTurn), share);
        var hand = holder.Transform.Children[0];
        hand.Rotation = Rotation.Slerp(hand.Rotation, Rotation.Look(goal - hand.Position), share);
    }
}
