using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Game;
using Fletchwise.Games.Archer.Eyes;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Range.Targets;
using Fletchwise.Vision.Cameras;

namespace Fletchwise.Staging;

/// <summary>A player with a bow that speaks to the game as a real one, byte by byte; or one who has but a mouse.</summary>
public sealed class BowPlayer : IDisposable
{
    private const float FrameSeconds = 1f / 60;

    private readonly bool hasBow;

    /// <param name="controller">the name of its model</param>
    /// <param name="server">where he signs in first, as "127.0.0.1:1234"; null: he plays without one</param>
    /// <param name="camera">sees where he points; null: he has none</param>
    public BowPlayer(
        int gameType, bool hasBow, string scene = "Game", string controller = "TAVRO", string? server = null,
        ICamera? camera = null)
    {
        this.hasBow = hasBow;
        var start = server is null
            ? new GameStart
            {
                Scene = "Canvas", IsStandalone = true,
                Camera = camera is null ? null : () => camera, IsCameraWanted = camera is not null,
            }
            : new GameStart { Scene = "Home", Server = $"http://{server}", Language = 1 };
        Game = new GameStage(start, controller: controller);
        if (!hasBow) Game.Controller.PullLink();
        if (server is not null) Game.WaitOutside(GameStage.IsSignedIn);
        Game.Advance(0.1f);
        UserSettings.ins.deviceCalibrateGuideFinish = true;
        UserSettings.ins.gameRuleGuideFinish = [1, 2];
        if (hasBow) Wait(() => BluetoothAim.ins is { status: BluetoothStatusEnum.ConnectSuccess });
        Game.Load(scene, gameType);
        Game.Advance(1);
    }

    public GameStage Game { get; }

    public GameMgr Manager => Game.Find<GameMgr>();

    private Stage Stage => Game.Stage;

    public void Dispose() => Game.Dispose();

    public void Wait(Func<bool> until, float mostSeconds = 60) => Game.Wait(until, mostSeconds);

    /// <summary>With the mouse, or by aiming the pointer at it and shooting.</summary>
    public void Click(string control)
    {
        var place = Game.PlaceOf(control);
        if (!hasBow)
        {
            Stage.Input.Move(place);
            Stage.Input.Press();
            Stage.Input.Release();
        }
        else
        {
            Game.Controller.AimAt(0, 0.1f); // one that nobody moves wakes no pointer
            Wait(() => SB_EventSystem.ins is { simulateMouseIsAwaked: true });
            // Players see where the pointer is, and correct their aim.
            for (var (aim, look) = (place, 0); look < 3; look++)
            {
                Game.Controller.PointAt(aim.X / Stage.Screen.Width, 1 - aim.Y / Stage.Screen.Height);
                Game.Advance(2);
                if (SB_EventSystem.ins is { } pointer) aim += place - pointer.simulateMouse.mousePointer.Position.XY();
            }

            Game.Controller.Shoot();
        }

        // A new screen takes clicks once it stands.
        Game.Advance(0.4f);
    }

    /// <summary>Turns the cards of the home screen until this one comes, and begins its game.</summary>
    public void Choose(string card, string scene)
    {
        Stage.Input.Move(default);
        for (var turns = 0; Stage.Find(card) is null && turns < 9; turns++) Press(Key.Right);
        // The first click brings the card to the middle.
        for (var clicks = 0; Game.SceneName == "Home" && clicks < 2; clicks++) ClickAt(card);
        Wait(() => Game.SceneName == scene, 20);
        Game.Advance(1);
    }

    /// <summary>With the mouse, whatever else is at hand.</summary>
    public void ClickAt(string control)
    {
        Stage.Input.Move(Game.PlaceOf(control));
        Game.Advance(0.5f);
        Stage.Input.Press();
        Stage.Input.Release();
        Game.Advance(1);
    }

    public void Draw()
    {
        var bow = Game.Find<ArmBow>();
        Wait(() => bow.IsCanShoot() && !bow.banShoot);
    }

    /// <summary>Aims at the middle of the target or beside it, and waits for the end of the flight.</summary>
    /// <param name="besideMeters">to the right</param>
    public void ShootAtTarget(float besideMeters = 0)
    {
        Draw();
        Aim(Game.Find<TargetBody>().Transform.Position + new Vector3(besideMeters, 0, 0));
        Wait(() => Arrow.arrowSet.TrueForAll(arrow => arrow.isHit));
    }

    /// <summary>At something that may move until the string is drawn, and waits for the end of the flight.</summary>
    public void ShootAt(Func<Vector3> place)
    {
        var bow = Game.Find<ArmBow>();
        Wait(() => Manager.gameOver || (bow.IsCanShoot() && !bow.banShoot));
        if (Manager.gameOver) return;
        Aim(place());
        Wait(() => Manager.gameOver || Arrow.arrowSet.TrueForAll(arrow => arrow.isHit));
    }

    private void Press(Key key)
    {
        Stage.Input.Press(key);
        Stage.Input.Release(key);
        Game.Advance(0.7f);
    }

    private void Aim(Vector3 point)
    {
        var eye = Game.Find<BowCamera>().Transform;
        if (hasBow)
        {
            var way = point - eye.Position;
            Game.Controller.AimAt(
                float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)),
                float.RadiansToDegrees(-MathF.Atan2(way.Y, new Vector2(way.X, way.Z).Length())));
            Game.Advance(1.5f);
            Game.Controller.Shoot();
            Game.Advance(0.1f);
            return;
        }

        // A hand drags by eye: as far as the aim is still off.
        var hand = new Vector2(Stage.Screen.Width, Stage.Screen.Height) / 2;
        Stage.Input.Move(hand);
        Stage.Input.Press();
        Game.Advance(FrameSeconds);
        for (var i = 0; i < 8; i++)
        {
            var wanted = Rotation.Look(point - eye.Position).ToEuler();
            var off = new Vector2(Rotation.Signed(wanted.Y - eye.Euler.Y), -Rotation.Signed(wanted.X - eye.Euler.X));
            hand += off / (5 * FrameSeconds);
            Stage.Input.Move(hand);
            Game.Advance(FrameSeconds);
        }

        Stage.Input.Release();
        Game.Advance(0.1f);
    }
}
