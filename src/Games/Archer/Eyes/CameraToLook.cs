using System.Numerics;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Archer.Eyes;

/// <summary>What the aim turns. The bow camera looks at its point.</summary>
public sealed class CameraToLook : Component, IAimRig
{
    private static readonly Slot<CameraToLook?> sole = new(static () => null);

    /// <summary>The first player's; null: this scene has none</summary>
    public static CameraToLook? ins { get => sole.Value; private set => sole.Value = value; }

    /// <summary>Somebody else makes the aim of the rotation: see <see cref="onParseRotation"/>.</summary>
    public bool onlyParseRotation;

    /// <summary>See <see cref="IAimRig.TurnFor"/>; null: the aim turns as far as the controller.</summary>
    public Func<Vector3, Vector2>? TurnFor { get; init; }

    /// <summary>See <see cref="IAimRig.TurnForPoint"/>; null: the aim goes into a world.</summary>
    public Func<Vector2, Vector2>? TurnForPoint { get; init; }

    /// <summary>The rotation without its roll, while a controller is connected and <see cref="onlyParseRotation"/>.</summary>
    public event Action<Quaternion>? onParseRotation;

    public Transform point => GameObject.NeedChild("Point").Transform;

    public Quaternion localRotation
    {
        get => Transform.LocalRotation;
        set
        {
            Transform.LocalRotation = value;
            if (onlyParseRotation && BluetoothStatus.IsAllConnected())
                onParseRotation.Tell(Rotation.Look(value.Times(Vector3.UnitZ)));
        }
    }

    bool IAimRig.OnlyTells => onlyParseRotation;

    Vector2? IAimRig.TurnFor(Vector3 way) => TurnFor?.Invoke(way);

    Vector2? IAimRig.TurnForPoint(Vector2 screen) => TurnForPoint?.Invoke(screen);

    protected override void OnCreated()
    {
        // The next player's aim follows another controller.
        if (ins is not null) return;
        ins = this;
        if (AimHandler.ins is { } hub) hub.m_controlObj = this;
    }
}
