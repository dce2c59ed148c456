using System.Numerics;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Archer.Cameras;

/// <summary>What the aim turns. The bow camera looks at its point.</summary>
public sealed class CameraToLook : Component, IAimRig
{
    /// <summary>null: this scene has none</summary>
    public static CameraToLook? ins { get; private set; }

    /// <summary>Somebody else makes the aim of the rotation: see <see cref="onParseRotation"/>.</summary>
    public bool onlyParseRotation;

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

    protected override void OnCreated()
    {
        ins = this;
        if (AimHandler.ins is { } hub) hub.m_controlObj = this;
    }

    protected override void OnDestroyed()
    {
        if (ins == this) ins = null;
    }
}
