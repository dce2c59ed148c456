using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Device.Aiming;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Wall.Screens;
using Fletchwise.Games.Wall.Shooting;
using Fletchwise.Ui.Pointing;
using AimEdge = Fletchwise.Games.Archer.Aiming.AimEdge;

namespace Fletchwise.Games.Wall;

/// <summary>Who aims where.</summary>
public sealed partial class GameMananger
{
    private const float AimMeters = 100, ScreenPointMeters = 200;

    // Whatever an aim can rest on: the ground itself would draw the bow to the feet of the player.
    private static readonly int aimLayers = ~0 << (GameLayers.Plane + 1);

    private readonly TouchChecker touchChecker = new();
    private ShootTypeEnum typeEnum = ShootTypeEnum.FixedScreen;
    private AimLimits limits;

    /// <summary>Where the crosshair on the screen belongs, in the world.</summary>
    public Vector3 hitPoint { get; }

    /// <summary>Where the first player's aim touches the edge of the picture; see <see cref="AimEdge"/>.</summary>
    public int outBoundIndex { get; private set; } = AimEdge.None;

    /// <summary>The pose that the controller's turn is added to, also for the second player.</summary>
    private Vector3 BaseAngles => IsOver ? Field.GameOver.Euler : defenders[0].OriginalRotation;

    /// <summary>The aim follows the turn of a controller.</summary>
    public void OnRotationUpdate(Quaternion rotation, PlayerTypeEnum player)
    {
        if (FreeToAim(player) is { } defender) Aim(defender, AimLimits.Follow(BaseAngles, rotation));
    }

    /// <summary>The aim follows a light that a camera sees.</summary>
    /// <param name="point">in pixels from the lower left corner</param>
    public void OnScreenPointUpdate(Vector2 point, PlayerTypeEnum player)
    {
        if (FreeToAim(player) is not { } defender) return;
        var ray = Field.Eye.RayThrough(point);
        defender.CrossHair.Rotation = Rotation.Look(ray.At(ScreenPointMeters) - Field.Eye.Transform.Position);
        CrossHairTransRaycast(player);
    }

    /// <summary>What is aimed at now is straight ahead.</summary>
    public void ResetAim(PlayerTypeEnum player)
    {
        if (Of(player) is not { } defender) return;
        defender.CrossHair.LocalRotation = Quaternion.Identity;
        if (ArclumeController.Instance is null || PlayerAim.Of((int)player) is not { Controller.IsLinked: true })
        {
            if (!IsOver) defender.Bow.Transform.Rotation = defender.CrossHair.Rotation;
            return;
        }

        defender.Bow.Transform.LocalRotation = defender.CrossHair.LocalRotation;
        PlayerAim.Of((int)player).Centre();
    }

    /// <summary>For so many seconds the aim of a player stands still.</summary>
    public void SetShootSpawn(float spawn, PlayerTypeEnum player)
    {
        if (Of(player) is { } defender) defender.ShootSpawn = spawn;
    }

    public ShootTypeEnum GetShootType() => typeEnum;

    /// <summary>The game keeps its eye where it is; whoever wants lets it turn with the first bow.</summary>
    public void SetShootType(ShootTypeEnum type)
    {
        typeEnum = type;
        var holder = defenders[0].Bow.GameObject.NeedChild("CameraParent").Transform;
        if (type == ShootTypeEnum.FixedCrossHair)
        {
            if (CrossHair.instance is { } crossHair) crossHair.Rect.AnchoredPosition = Vector2.Zero;
            Field.Eye.Transform.SetParent(holder);
            return;
        }

        foreach (var child in holder.Children.ToArray()) child.SetParent(null);
        if (Stage.Current.Find("UIBoxLeft")?.Get<CanvasGroup>() is { } box) box.TakesHits = type == ShootTypeEnum.FixedScreen;
    }

    /// <summary>Follows the size of the window.</summary>
    public void InitForLimitBound()
    {
        var picture = Field.Eye.PixelRectangle;
        limits = AimLimits.Of(picture.Z, picture.W, Field.Eye.FieldOfViewDegrees);
    }

    /// <summary>Keeps an aim within the picture, and notes which edge it touches.</summary>
    public Vector3 LimitAngles(float x, float y, float z)
    {
        InitForLimitBound();
        var aim = limits.Limit(new Vector3(x, y, z), BaseAngles.Y, IsOver, out var edge);
        outBoundIndex = edge;
        return aim;
    }

    /// <summary>In the end view the aim is pushed back from the edges by a degree at a time.</summary>
    public Vector3 LimitCrossHair(PlayerTypeEnum player, float x, float y, float z)
    {
        var view = Field.Eye.ToViewport(CrossHairTransRaycast(player));
        if (view is { X: > 0 and < 1, Y: > 0 and < 1 }) return new Vector3(x, y, z);
        return new Vector3(x + (view.Y < 0 ? -1 : view.Y > 1 ? 1 : 0), y + (view.X < 0 ? 1 : view.X > 1 ? -1 : 0), z);
    }

    /// <summary>Turns the bow to what is aimed at, and tells where that is.</summary>
    public Vector3 CrossHairTransRaycast(PlayerTypeEnum player)
    {
        var defender = defenders[(int)player];
        var ray = new Ray(defender.CrossHair.Position, defender.CrossHair.Forward);
        var point = Stage.Current.Space.Cast(ray, AimMeters, aimLayers)?.Point ?? ray.At(AimMeters);
        defender.Bow.Transform.LookAt(point);
        return point;
    }

    /// <summary>null: there is no such player, or the shot still shakes the hand</summary>
    private Defender? FreeToAim(PlayerTypeEnum player) => Of(player) is { ShootSpawn: <= 0 } defender ? defender : null;

    private void Aim(Defender defender, Vector3 euler)
    {
        var player = defender.Bow.playerTypeEnum;
        if (IsOver)
        {
            defender.CrossHair.Euler = LimitCrossHair(player, euler.X, euler.Y, euler.Z);
            return;
        }

        defender.CrossHair.Euler = LimitAngles(euler.X, euler.Y, euler.Z);
        CrossHairTransRaycast(player);
    }

    private void OnTouchMoved(Touch touch, bool isOverUI)
    {
        if (isOverUI || touch.Position == touch.Movement || FreeToAim(PlayerTypeEnum.First) is not { } defender) return;
        var (turn, euler) = (touch.Movement * Stage.Current.Clock.FrameSeconds, defender.CrossHair.Euler);
        Aim(defender, new Vector3(euler.X - turn.Y, euler.Y + turn.X, 0));
    }

    private void OnTouchEnded(Touch touch, bool isOverUI)
    {
        if (!isOverUI) ShootOut(testSpeed, false, PlayerTypeEnum.First);
    }
}
