using Fletchwise.Device.Aiming;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Aiming;
using Fletchwise.Games.Archer.Eyes;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Archer.Toolbar;
using Camera = Fletchwise.Engine.Rendering.Camera;

namespace Fletchwise.Games.Archer.Equipment;

/// <summary>One archer of a scene. What belongs to him asks him for the rest, so that another can stand beside him.</summary>
public sealed class Marksman : Component
{
    // The rules of a game ask for him before his own hooks have run.
    private static readonly Slot<Marksman?> first = new(static () => Stage.Current.Find<Marksman>());

    public Marksman(ArcherPlace place, PlayerAim player)
    {
        (Place, Player) = (place, player);
        Eye = new BowCamera(this);
        Aim = new CameraToLook { Player = player, Follower = Eye };
        Bow = new ArmBow(this) { arrow = ArrowTemplates.Arrow, bullet = ArrowTemplates.Bullet };
    }

    /// <summary>Of his eyes: only one can be the main one.</summary>
    public string EyeTag => Player == PlayerAim.First ? Camera.MainTag : "SecondCamera";

    /// <summary>The first player, whom the controller and the mouse serve; null: this scene has no archer</summary>
    public static Marksman? ins => first.Value;

    public ArcherPlace Place { get; }

    /// <summary>Who aims and shoots with his bow.</summary>
    public PlayerAim Player { get; }

    /// <summary>His eye looks where this points.</summary>
    public CameraToLook Aim { get; }

    public BowCamera Eye { get; }

    public ArmBow Bow { get; }

    /// <summary>null: his aim isn't shown</summary>
    public CrossHair? CrossHair { get; internal set; }

    /// <summary>null: nobody tells him that an arrow won't reach its target</summary>
    public AimLoadChecker? ReachTip { get; internal set; }

    /// <summary>null: he has neither scope nor faster arrows</summary>
    public AimHelps? Helps { get; internal set; }

    /// <summary>null: nothing shows how fast he shoots</summary>
    public Billboard? Board { get; internal set; }
}
