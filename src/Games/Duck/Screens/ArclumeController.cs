using Fletchwise.App.Playing;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Centring;
using Fletchwise.Device.Pointing;
using Fletchwise.Device.Shooting;
using Fletchwise.Engine.Scenes;

namespace DuckHunter;

/// <summary>Brings the aim and the shots of the controller into the hunt.</summary>
public sealed class ArclumeController : Component, IShotReceiver
{
    private const double SecondsBetweenShots = 1, SecondsBetweenGunShots = 0.2;

    private Action unsubscribe = static () => { };

    private ShotPause Pause => field ??= new(Clock);

    /// <summary>null: no ducks are hunted</summary>
    public static ArclumeController? Instance => GameManager.Instance?.Get<ArclumeController>();

    public required GameManager Rules { get; init; }

    public static void ResetAim() => AutoResetView.DoIdentity();

    public void OnShooting(float speed)
    {
        if (Clock.GameSeconds == 0 || Clock.Scale == 0) return;
        if (!Pause.Take(GlobalData.IsGun ? SecondsBetweenGunShots : SecondsBetweenShots)) return;
        Rules.OnModuleShooting(speed, bAddCount: true);
        // Here a round is chosen, and a gun has no pointer for it. A mouse clicks by itself.
        if (!Rules.isGameStarted && !WhoAims.Now.IsMouseInHand) SB_EventSystem.ins?.ClickAt(Rules.CrossHair.Point);
    }

    void IShotReceiver.OnShot(float metersPerSecond) => OnShooting(metersPerSecond);

    protected override void OnCreated() => ShootCheck.ins?.Shooters.Add(this, ShotRank.DuckHunt);

    protected override void OnStarted()
    {
        SimulateMouseController.ins?.RemoveOpenLocker(SimulateMouseController.NotGame);
        unsubscribe = PlayerAim.First.Follow(Rules.OnModuleRotationUpdate, point => Rules.CrossHair.Point = point);
    }

    protected override void OnDestroyed() => unsubscribe();
}
