using System.Numerics;
using ArclumeSDK.Virtual;
using Fletchwise.App.Playing;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Cameras;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Input;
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

    private static readonly Slot<MouseArcher?> sole = new(static () => null);

    private readonly KeyArcher second = new();
    private (float Yaw, float Pitch) aimed;
    private double keyPressedSeconds;
    private bool isKeyDown;

    /// <summary>null: the mouse is left out</summary>
    public static MouseArcher? ins { get => sole.Value; private set => sole.Value = value; }

    /// <summary>A script or a test has moved the controller since the last frame.</summary>
    internal bool IsLedByOthers => aimed != (controller.YawDegrees, controller.PitchDegrees);

    private MouseAim Aim => field ??= new(Stage, controller);

    // Where the middle is was told to the camera, perhaps for another controller: the crosshair stays at the mouse.
    private Vector2 LightOffset
        => ScreenLocate.Main is { } camera ? camera.OffsetOf(PlayerType.FirstPlayer) * Screen : Vector2.Zero;

    private Vector2 Screen => new(Stage.Screen.Width, Stage.Screen.Height);

    /// <summary>Beside words that ask for what only a gun has: the key that does it. Whoever holds a gun sees none.</summary>
    public static Chip SignOf(Key key)
        => new() { Text = Stage.Current.Input.Label(key), Tone = Tone.Gold, IsVisible = WhoAims.Now.Hand == Hand.Mouse };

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
        => new GameObject("MouseArcher") { With = [ins = new MouseArcher(controller)] }.Persist();

    protected override void OnFrame()
    {
        var (input, now) = (Stage.Input, WhoAims.Now);
        var isPointing = SimulateMouseController.ins is { IsWanted: true };
        PlayForSecond(input);
        // A second pointer would lie on the target; over the toolbar it is a pointer again.
        Stage.Screen.ShowsMousePointer = (isPointing || now.IsMouseSeen) && input.HasPointer || Stage.Pointers.IsOverCanvas();
        PlayerAim.First.IsSteady = now.IsMouseInHand;
        // In a menu the mouse is a mouse, but whoever wakes the aimed pointer there wants to see it move.
        if (now.IsMouseInHand && (!isPointing || now.IsPointerAwake))
        {
            var turn = Aim.TurnTo(input.Pointer);
            controller.AimAt(turn.X, turn.Y);
        }

        aimed = (controller.YawDegrees, controller.PitchDegrees);
        ThrowLight(now);
        if (now.Hand != Hand.Mouse) return;

        if (Stage.Pointers.Selected is not InputField) ReadKeys(input);
        // On a button it is a click.
        if (!isPointing && input.WasPressed(MouseButton.Left) && Stage.Pointers.Selected is null) controller.Shoot();
    }

    private void PlayForSecond(PlayerInput input)
    {
        if (!PlayerAim.Second.IsWanted) return;
        PlayerAim.Second.Controller ??= second;
        PlayerAim.Second.IsSteady = PlayerAim.Second.HasKeys;
        if (PlayerAim.Second.HasKeys) second.Play(input, Clock.UnscaledFrameSeconds);
    }

    /// <summary>
    /// Guns and infrared bows don't aim by their motion, but with a camera that sees where they point: as this does.
    /// </summary>
    private void ThrowLight(in WhoAims now)
    {
        var isSeen = PlayerAim.First.FollowsLight && (now.Hand == Hand.Mouse || now.IsMouseInHand);
        var light = AimedPoint.On(Screen, controller.Pose) + (now.IsMouseInHand ? LightOffset : Vector2.Zero);
        InfraredCameraHelper.GetInstance().See(isSeen ? [light] : []);
    }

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
