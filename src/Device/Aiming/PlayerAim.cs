using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.Device.Pointing;
using Fletchwise.Device.Shooting;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Device.Aiming;

/// <summary>
/// Where a player aims, and when he shoots. Behind it stand the motion of a controller, a light that a camera sees, or the mouse;
/// who reads it never asks which.
/// </summary>
public sealed class PlayerAim
{
    private const float SteadyFollowPerSecond = 30;

    private static readonly Slot<PlayerAim[]> players = new(static () => [new(0), new(1)]);

    private int pointReaders;
    private bool followedLight;

    private PlayerAim(int number) => Number = number;

    public static PlayerAim First => Of(0);

    public static PlayerAim Second => Of(1);

    /// <summary>Another way of aiming has taken over: what only the other one needs has to go.</summary>
    public event Action? WayChanged;

    /// <summary>When nobody of <see cref="Shooters"/> is there; in metres per second.</summary>
    public event Action<float>? Shot;

    /// <summary>The key of his controller was pressed for a short time.</summary>
    public event Action? KeyPressed;

    /// <summary>In percent.</summary>
    public event Action<int>? BatteryChanged;

    /// <summary>In each frame in which his controller's motion aims: its turn, without the roll.</summary>
    public event Action<Quaternion>? Turned;

    private event Action<Vector2>? Pointed;

    /// <summary>0 or 1.</summary>
    public int Number { get; }

    public Receivers<IShotReceiver, ShotRank> Shooters { get; } = new();

    /// <summary>null: nothing in this scene turns with his aim</summary>
    public IAimRig? Rig { get => field.IfPresent(); set; }

    /// <summary>null: he holds none, and aims with whatever tells</summary>
    public IHeldController? Controller { get; set; }

    /// <summary>null: no camera looks for his light</summary>
    public ILightFollower? LightFollower { get; set; }

    /// <summary>The newest turn of his controller, without smoothing.</summary>
    public Quaternion NewTurn { get; private set; } = Quaternion.Identity;

    /// <summary>A hand trembles: the aim follows it softly.</summary>
    public bool IsSmoothed { get; set; } = true;

    /// <summary>How fast it follows then.</summary>
    public float FollowPerSecond { get; set; } = 7;

    /// <summary>Mouse or keys turn him. They don't tremble, and whoever has them sees every delay.</summary>
    public bool IsSteady { get; set; }

    /// <summary>A camera sees where he points; else the motion of his controller tells.</summary>
    public bool FollowsLight => Controller is null or { ThrowsLight: true };

    /// <summary>No controller aims: a hand on the screen does, which is always the first player's.</summary>
    public bool IsByHand => Number == 0 && !CommonConfig.isReleaseVersion && Controller is not { IsLinked: true };

    /// <summary>Only the second player ever has them, also while his own controller is looked for.</summary>
    public bool HasKeys => Number == 1 && Controller is { IsKeys: true } or { IsLinked: false };

    /// <summary>He aims at buttons now, and not into the game.</summary>
    public bool IsPointing => Number == 0 && SB_EventSystem.ins is { simulateMouseIsAwaked: true };

    /// <summary>A game wants to know which point of the screen he aims at, whatever tells it.</summary>
    public bool IsPointWanted => pointReaders > 0;

    /// <summary>Something in this scene listens to him.</summary>
    public bool IsWanted => Rig is not null || Pointed is not null;

    /// <summary>null: his controller has not told yet</summary>
    public int? BatteryPercent { get; private set; }

    // Where a scene has a rig, that is what his aim has turned.
    private Quaternion Turn
    {
        get => Rig?.localRotation ?? field;
        set
        {
            field = value;
            if (Rig is { } rig) rig.localRotation = value;
        }
    } = Quaternion.Identity;

    /// <param name="player">0 or 1</param>
    public static PlayerAim Of(int player) => players.Value[player];

    /// <summary>For games that turn no archer with his aim.</summary>
    /// <param name="turned">gets the turn of the controller, without its roll; null: a point is wanted in any case</param>
    /// <param name="pointed">gets a point of the screen, in pixels from the lower left corner</param>
    /// <returns>ends it</returns>
    public Action Follow(Action<Quaternion>? turned, Action<Vector2> pointed)
    {
        var isPointWanted = turned is null;
        turned ??= rotation => pointed(AimedPoint.On(new(Stage.Current.Screen.Width, Stage.Current.Screen.Height), rotation));
        if (isPointWanted) pointReaders++;
        Turned += turned;
        Pointed += pointed;
        return () =>
        {
            if (isPointWanted) pointReaders--;
            Turned -= turned;
            Pointed -= pointed;
        };
    }

    /// <summary>What he aims at now is straight ahead.</summary>
    public void Centre()
    {
        if (FollowsLight) LightFollower?.Centre((PlayerType)Number);
        else
        {
            Controller?.Centre();
            Turn = NewTurn;
        }
    }

    /// <summary>His controller was turned.</summary>
    public void TurnTo(Quaternion rotation) => NewTurn = rotation;

    /// <summary>A camera sees his light.</summary>
    /// <param name="point">of the screen, in pixels from the lower left corner</param>
    public void PointAt(Vector2 point)
    {
        if (!FollowsLight) return;
        if (Rig is { OnlyTells: false } rig && rig.TurnThrough(point) is { } turn) rig.localRotation = turn;
        Pointed.Tell(point);
    }

    public void Shoot(float metersPerSecond)
    {
        if (Shooters.First is { } shooter) shooter.OnShot(metersPerSecond);
        else Shot.Tell(metersPerSecond);
    }

    /// <returns>whether this scene makes anything of it</returns>
    public bool PressKey()
    {
        KeyPressed.Tell();
        return KeyPressed is not null;
    }

    public void TellBattery(int percent)
    {
        BatteryPercent = percent;
        BatteryChanged.Tell(percent);
    }

    internal void Advance(float seconds)
    {
        if (FollowsLight != followedLight)
        {
            followedLight = FollowsLight;
            WayChanged.Tell();
        }

        if (followedLight) return;
        var perSecond = IsSteady ? SteadyFollowPerSecond : FollowPerSecond;
        Turn = IsSmoothed ? Rotation.Nlerp(Turn, NewTurn, seconds * perSecond) : NewTurn;
        // While the second player's is looked for, keys turn his aim.
        if (Turned is not null && (Number == 1 || Controller is { IsLinked: true }))
            Turned.Tell(Rotation.Look(Turn.Times(Vector3.UnitZ)));
    }
}
