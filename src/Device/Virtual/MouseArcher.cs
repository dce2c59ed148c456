using System.Numerics;
using ArclumeSDK.Virtual;
using Fletchwise.App.Playing;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Cameras;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Models;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using MouseButton = Fletchwise.Engine.Input.MouseButton;

namespace Fletchwise.Device.Virtual;

/// <summary>
/// Plays without hardware: in a game the mouse aims the virtual controller and its left button shoots; in menus it is a plain
/// mouse. F is the controller's key, R changes the magazine, C loads the chamber; to calibrate, T turns the controller through
/// every direction and H lays it down. Where a game listens to a second player who has no controller, a
/// <see cref="KeyArcher"/> plays for him.
/// </summary>
[Order(-2000)]
public sealed class MouseArcher(VirtualController controller) : Component
{
    public const Key MagazineKey = Key.R, ChamberKey = Key.C;

    private const double HoldSeconds = 0.6;

    // As a quick hand changes it: in a drill, that time counts.
    private const float MagazineSeconds = 0.8f;

    // Smoothing calms a hand that trembles. A mouse doesn't, and its player sees every delay.
    private const float FollowPerSecond = 30, FollowPerSecondOfHands = 7;

    private const float CorrectionPerSecond = 25;

    private static readonly Slot<MouseArcher?> sole = new(static () => null);

    private readonly KeyArcher second = new();
    private readonly Vector2[] seen = new Vector2[2];
    private Vector2 lastPointer;
    private Quaternion correction = Quaternion.Identity; // from the player's straight ahead to the controller's own
    private (float Yaw, float Pitch) aimed;
    private double keyPressedSeconds;
    private bool isKeyDown;
    private bool isPutDown; // a real light was seen since anybody touched the mouse

    /// <summary>The player has no controller of his own in his hands, also before this one is linked.</summary>
    public static bool IsPlaying
        => BluetoothAim.ins is not { status: BluetoothStatusEnum.ConnectSuccess, Spare.IsLinked: false }
            && sole.Value is not null;

    /// <summary>Beside words that ask for what only a gun has: the key that does it. Whoever holds a gun sees none.</summary>
    public static Chip SignOf(Key key) => new() { Text = key.ToString(), Tone = Tone.Gold, IsVisible = IsPlaying };

    /// <summary>The player's own controller isn't linked.</summary>
    private static bool IsInHand => BluetoothAim.ins is not { Spare.IsLinked: false };

    // Where the middle is was told to the camera, perhaps for another controller: the crosshair stays at the mouse.
    private Vector2 LightOffset
        => ScreenLocate.Main is { } camera ? camera.OffsetOf(PlayerType.FirstPlayer) * Screen : Vector2.Zero;

    private Vector2 Screen => new(Stage.Screen.Width, Stage.Screen.Height);

    /// <summary>
    /// Gives the player the controller: calibrated, and linked to the game at once.
    /// </summary>
    public static void Equip(Stage stage, VirtualController controller)
    {
        Wake(controller);
        stage.Store.Set(controller.CalibrationKey, controller.CalibrationRecord);
        DevicesHolder.ins?.TakeUp(controller.Name);
        BluetoothAim.ins?.HomeViewConnectBLE();
    }

    /// <summary>The mouse moves this controller, however it is linked.</summary>
    public static void Wake(VirtualController controller)
        => new GameObject("MouseArcher") { With = [sole.Value = new MouseArcher(controller)] }.Persist();

    protected override void OnFrame()
    {
        var input = Stage.Input;
        PlayForSecond(input);
        if (!IsInHand && !PlayerAim.First.FollowsLight)
        {
            BeMouse();
            return;
        }

        LeadWokenPointer(input);
        SeeWhoAims(input);
        if (PlayerAim.First.FollowsLight) ThrowLights();
        if (IsInHand && Stage.Pointers.Selected is not InputField) ReadKeys(input);
        var isPointing = SimulateMouseController.ins is { IsWanted: true };
        // A second pointer would lie on the target; over the toolbar it is a pointer again.
        Stage.Screen.ShowsMousePointer = isPointing || Stage.Pointers.IsOverCanvas();
        PlayerAim.First.FollowPerSecond
            = SimulateMouseController.ins is { IsMouseInHand: true } ? FollowPerSecond : FollowPerSecondOfHands;
        if (isPointing) return;

        if (SimulateMouseController.ins is { IsMouseInHand: true }) Aim(input.Pointer);
        // On a button it is a click.
        if (IsInHand && input.WasPressed(MouseButton.Left) && Stage.Pointers.Selected is null) controller.Shoot();
    }

    /// <summary>A real controller aims and shoots.</summary>
    private void BeMouse()
    {
        Stage.Screen.ShowsMousePointer = true;
        if (SimulateMouseController.ins is { } pointing) pointing.IsMouseInHand = false;
        PlayerAim.First.FollowPerSecond = FollowPerSecondOfHands;
        // When that one is gone, the player has the mouse in his hand, also before he moves it.
        lastPointer = new(float.NaN);
    }

    /// <summary>In a menu the mouse is a mouse, but whoever wakes the aimed pointer there wants to see it move.</summary>
    private void LeadWokenPointer(PlayerInput input)
    {
        if (SimulateMouseController.ins is { IsWanted: true, IsMouseInHand: true } && PlayerAim.First.IsPointing)
            Aim(input.Pointer);
    }

    /// <summary>A script may move the controller too: whoever moved last has it. But a real one whose light is seen aims.</summary>
    private void SeeWhoAims(PlayerInput input)
    {
        if (SimulateMouseController.ins is not { } pointing) return;
        if (!IsInHand && ScreenLocate.Main is { SeesLight: true } && InfraredCameraHelper.GetInstance().Simulated is null)
        {
            (pointing.IsMouseInHand, isPutDown) = (false, true);
            lastPointer = input.Pointer;
            return;
        }

        if (aimed != (controller.YawDegrees, controller.PitchDegrees)) pointing.IsMouseInHand = false;
        aimed = (controller.YawDegrees, controller.PitchDegrees);
        if (!input.HasPointer || input.Pointer == lastPointer) return;
        lastPointer = input.Pointer;
        (pointing.IsMouseInHand, isPutDown) = (true, false);
    }

    private void PlayForSecond(PlayerInput input)
    {
        if (!PlayerAim.Second.IsWanted) return;
        var held = PlayerAim.Second.Controller ??= second;
        if (held == second || !held.IsLinked) second.Play(input, Clock.UnscaledFrameSeconds);
    }

    /// <summary>
    /// Guns and infrared bows don't aim by their motion, but with a camera that sees where they point: as this does.
    /// </summary>
    private void ThrowLights()
    {
        // Whoever points past the screen then means its edge: the mouse shows nothing new.
        if (!isPutDown) seen[0] = AimedPoint.On(Screen, controller.Pose);
        if (SimulateMouseController.ins is { IsMouseInHand: true }) seen[0] += LightOffset;
        seen[1] = AimedPoint.On(Screen, second.Pose);
        // Straight ahead is the middle of what he sees.
        if (PlayerAim.Second.Rig?.Eye?.PixelRectangle is { } part)
            seen[1] = new Vector2(part.X, part.Y) + seen[1] / Screen * new Vector2(part.Z, part.W);
        var helper = InfraredCameraHelper.GetInstance();
        helper.See(seen.AsSpan(0, helper.SeesTwo ? 2 : 1));
    }

    private void Aim(Vector2 mouse)
    {
        var wanted = DegreesTo(mouse);
        if (!PlayerAim.First.FollowsLight)
        {
            Correct();
            wanted = YawAndPitch(correction.Times(Rotation.Euler(wanted.Y, wanted.X).Times(Vector3.UnitZ)));
        }

        controller.AimAt(wanted.X, wanted.Y);
        aimed = (controller.YawDegrees, controller.PitchDegrees);
    }

    /// <summary>
    /// At what the mouse shows, seen from straight ahead; or at the place on the screen,
    /// while that is what the controller aims at.
    /// </summary>
    private Vector2 DegreesTo(Vector2 mouse)
    {
        var aim = PlayerAim.First;
        if (aim.FollowsLight || aim.IsPointing || aim.IsPointWanted) return AimedPoint.DegreesTo(Screen, mouse);
        var rig = aim.Rig;
        if (rig?.TurnForPoint(mouse) is { } flat) return flat;
        if ((rig?.Eye ?? Camera.Main) is not { } camera) return AimedPoint.DegreesTo(Screen, mouse);

        var ahead = camera.RayThrough(mouse).Direction;
        if (rig?.TurnFor(ahead) is { } turn) return turn;
        return YawAndPitch(Quaternion.Conjugate(camera.Transform.Rotation).Times(ahead));
    }

    /// <summary>
    /// Straight ahead is where the player centred the aim, perhaps days ago: the crosshair finds back to the mouse all the same.
    /// </summary>
    private void Correct()
    {
        var off = controller.Pose * Quaternion.Conjugate(PlayerAim.First.NewTurn);
        correction = Rotation.Slerp(correction, off, 1 - MathF.Exp(-CorrectionPerSecond * Clock.FrameSeconds));
    }

    private static Vector2 YawAndPitch(Vector3 way)
        => new Vector2(MathF.Atan2(way.X, way.Z), -MathF.Asin(Math.Clamp(way.Y, -1, 1))) * (180 / MathF.PI);

    private void ReadKeys(PlayerInput input)
    {
        ReadOwnKey(input);
        if (input.WasPressed(MagazineKey))
        {
            controller.RemoveMagazine();
            After(MagazineSeconds, () => controller.InsertMagazine());
        }

        if (input.WasPressed(ChamberKey)) controller.EmptyChamber().LoadChamber();
        if (input.WasPressed(Key.T)) controller.Tumble();
        if (input.WasPressed(Key.H)) controller.HoldStill();
    }

    private void ReadOwnKey(PlayerInput input)
    {
        if (input.WasPressed(Key.F)) (isKeyDown, keyPressedSeconds) = (true, Clock.RealSeconds);
        if (!isKeyDown) return;

        if (Clock.RealSeconds - keyPressedSeconds >= HoldSeconds) controller.HoldKey();
        else if (!input.IsHeld(Key.F)) controller.PressKey();
        else return;
        isKeyDown = false;
    }
}
