using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Device.Cameras;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Models;
using Fletchwise.Device.Pointing;
using Fletchwise.Device.Virtual;
using Fletchwise.Engine.Scenes;
using MouseButton = Fletchwise.Engine.Input.MouseButton;

namespace Fletchwise.Device.Aiming;

/// <summary>Gathers what <see cref="WhoAims"/> goes by. It keeps only who moved last.</summary>
[Order(-3000)]
public sealed class AimWatch : Component
{
    // Less is a table that was knocked against.
    private const float HandPixels = 30;

    private const double RestSeconds = 2;

    private static readonly Slot<AimWatch?> sole = new(static () => null);

    private Vector2 lastPointer, restingPointer;
    private bool isInGame, isMouseTaken = true;
    private double mouseSeconds, scriptSeconds, lightSeconds;

    /// <summary>null: no game runs</summary>
    public static AimWatch? ins { get => sole.Value; private set => sole.Value = value; }

    /// <summary>As they are at this moment.</summary>
    public AimFacts Facts
    {
        get
        {
            var (link, aim, pointing) = (BluetoothAim.ins, AimHandler.ins, SimulateMouseController.ins);
            var camera = InfraredCameraHelper.GetInstance();
            return new(
                link?.Progress ?? OwnLink.None,
                IsMouseLinked: MouseArcher.ins is not null && link is { Spare: null },
                HasSpare: link is { Spare: not null },
                link?.LinkedModel(),
                // Before it has told its address, nobody knows.
                IsCalibrated: link is { curMac: null } || aim is null || aim.m_axisHandler.IsMagCompleted(),
                LacksCentre: aim is { m_axisHandler.IsCentred: false },
                GlobalData.IsGun, isInGame, isMouseTaken, mouseSeconds, scriptSeconds, lightSeconds,
                pointing is null ? false : pointing.Wish, pointing?.IsKitLinked,
                IsForTwo: !camera.IsSinglePoint(),
                HasSecondLight: camera.GetUVCCameraInfo() is { IsPreviewing: true } && PlayerAim.Second.Controller switch
                {
                    null => true, // he holds nothing yet: any light may be his
                    { IsKeys: true } => false,
                    _ => ControllerModel.Of(aim?.Devices.Find(BluetoothPlayer.SECOND_PLAYER)) is { ThrowsLight: true },
                });
        }
    }

    protected override void OnCreated()
    {
        ins = this;
        Stage.Scenes.Loaded += (_, _) =>
        {
            isInGame = GameCards.In(Stage.Scenes.Active.Name) is not null;
            // Whoever has lost his own, and begins a game all the same, has the mouse in his hand.
            isMouseTaken |= isInGame;
        };
    }

    protected override void OnFrame()
    {
        var (input, now) = (Stage.Input, Clock.RealSeconds);
        if (input.HasPointer && (input.Pointer != lastPointer || input.Wheel != 0)) mouseSeconds = now;
        // The pointer of a mouse at rest would lie on what is aimed at, or mark a second button.
        else if (now - mouseSeconds >= RestSeconds && WhoAims.Now is { Hand: Hand.Own, IsMouseInHand: false })
            input.PutDownMouse();
        lastPointer = input.Pointer;
        if (MouseArcher.ins is { IsLedByOthers: true }) scriptSeconds = now;
        if (ScreenLocate.Main?.Sees(PlayerType.FirstPlayer) == true) lightSeconds = now;

        // The player's own is linked, and the mouse plays none in its place.
        if (BluetoothAim.ins is { status: BluetoothStatusEnum.ConnectSuccess, Spare: null or { IsLinked: false } })
            (isMouseTaken, restingPointer) = (false, input.Pointer);
        else if (isInGame)
            isMouseTaken |= input.WasPressed(MouseButton.Left) || Vector2.Distance(input.Pointer, restingPointer) >= HandPixels;
    }
}
