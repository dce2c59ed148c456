using System.Numerics;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Centring;
using Fletchwise.Device.Pointing;
using Fletchwise.Device.Shooting;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Aiming;
using Fletchwise.Games.Displays;

namespace Fletchwise.Games.Wall.Shooting;

/// <summary>Brings aim and shots of the controllers into the game, one shot a second for each player at the most.</summary>
public sealed class ArclumeController : Component, IShotReceiver, IAimCentre
{
    private const double SecondsBetweenShots = 1;

    private static readonly Slot<ArclumeController?> sole = new(static () => null);

    private Action unsubscribe = static () => { };
    private PlayerTypeEnum centred; // who was asked last to aim at the middle
    private PlayerTypeEnum? waiting; // who wants to be asked next; null: nobody
    private SecondPlayerKeys? keys; // null: one plays

    private ShotPause[] Pauses => field ??= [new(Clock), new(Clock)];

    /// <summary>null: the game isn't played</summary>
    public static ArclumeController? Instance { get => sole.Value; private set => sole.Value = value; }

    /// <summary>Listens to whatever aims here: the turn of the controller, or a camera that sees its light.</summary>
    public void onInit()
    {
        if (GameMananger.GetInstance().CurrentGameType != GameTypeEnum.LocalTwoPlayer)
        {
            unsubscribe = PlayerAim.First.Follow(OnRotationUpdate,
                static point => OnScreenPointUpdate(point, PlayerTypeEnum.First));
            return;
        }

        keys = new SecondPlayerKeys();
        unsubscribe = PlayerAim.First.Follow(turned: null, static point => OnScreenPointUpdate(point, PlayerTypeEnum.First));
        unsubscribe += PlayerAim.Second.Follow(turned: null, static point => OnScreenPointUpdate(point, PlayerTypeEnum.Second));
        PlayerAim.Second.Shot += OnShooting2P;
        PlayerAim.Second.KeyPressed += AskSecondToCentre;
        unsubscribe += () =>
        {
            PlayerAim.Second.Shot -= OnShooting2P;
            PlayerAim.Second.KeyPressed -= AskSecondToCentre;
        };
    }

    public void OnRotationUpdate(Quaternion rotation)
    {
        // While the aim moves a pointer over buttons, it doesn't turn the bow.
        if (!PlayerAim.First.IsPointing) GameMananger.GetInstance().OnRotationUpdate(rotation, PlayerTypeEnum.First);
    }

    public static void OnScreenPointUpdate(Vector2 point, PlayerTypeEnum player)
    {
        if (!PlayerAim.First.IsPointing) GameMananger.GetInstance().OnScreenPointUpdate(point, player);
    }

    public void OnShooting(float speed) => Shoot(speed, PlayerTypeEnum.First);

    public void OnShooting2P(float speed) => Shoot(speed, PlayerTypeEnum.Second);

    void IShotReceiver.OnShot(float metersPerSecond) => OnShooting(metersPerSecond);

    /// <summary>Asks a player to aim at the middle; the other one's aim stays as it is.</summary>
    public void AskToCentre(PlayerTypeEnum player)
    {
        // One after the other.
        if (AutoResetView.ins.Exists())
        {
            if (player != centred) waiting = player;
            return;
        }

        AutoResetView.DoIdentity();
        if (AutoResetView.ins.Exists()) centred = player;
    }

    /// <summary>The key on the first player's controller asks without a button, also while the second one is asked.</summary>
    bool IAimCentre.AskToAim()
    {
        if (AutoResetView.ins.Exists() && centred == PlayerTypeEnum.Second)
        {
            waiting = PlayerTypeEnum.First;
            return true;
        }

        centred = PlayerTypeEnum.First;
        return false;
    }

    bool IAimCentre.Centre()
    {
        GameMananger.GetInstance().ResetAim(centred);
        return true;
    }

    protected override void OnCreated()
    {
        Instance = this;
        ShootCheck.ins?.Shooters.Add(this, ShotRank.WaveDefence);
        AimHandler.ins?.Centres.Add(this);
    }

    protected override void OnStarted()
    {
        SimulateMouseController.ins?.RemoveOpenLocker(SimulateMouseController.NotGame);
        OutBoundHint.Build(static () => GameMananger.Present?.outBoundIndex ?? AimEdge.None);
    }

    protected override void OnFrame()
    {
        keys?.Tell();
        if (waiting is not { } player || AutoResetView.ins.Exists()) return;
        waiting = null;
        AskToCentre(player);
    }

    protected override void OnDestroyed() => unsubscribe();

    private void AskSecondToCentre() => AskToCentre(PlayerTypeEnum.Second);

    private void Shoot(float speed, PlayerTypeEnum player)
    {
        if (Clock.GameSeconds == 0 || Clock.Scale == 0) return;
        if (Pauses[(int)player].Take(SecondsBetweenShots)) GameMananger.GetInstance().OnModuleShooting(speed, player);
    }
}
