using System.Numerics;

namespace Fletchwise.Device.Aiming;

/// <summary>What the aim turns: the camera rig of a scene sets itself as <see cref="AimHandler.m_controlObj"/>.</summary>
public interface IAimRig
{
    Quaternion localRotation { get; set; }

    /// <summary>
    /// The yaw and pitch of the controller, in degrees, that aim along a way of the world; null: as the camera sees it.
    /// </summary>
    Vector2? TurnFor(Vector3 way) => null;
}
