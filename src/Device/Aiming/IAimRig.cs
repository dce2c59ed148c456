using System.Numerics;

namespace Fletchwise.Device.Aiming;

/// <summary>What the aim turns: the camera rig of a scene sets itself as <see cref="AimHandler.m_controlObj"/>.</summary>
public interface IAimRig
{
    Quaternion localRotation { get; set; }

    /// <summary>Nothing in the scene turns with it: the game makes the aim of it, as it does of what a camera sees.</summary>
    bool OnlyTells => false;

    /// <summary>
    /// The yaw and pitch of the controller, in degrees, that aim along a way of the world; null: as the camera sees it.
    /// </summary>
    Vector2? TurnFor(Vector3 way) => null;

    /// <summary>The same for a point of a flat picture, in pixels; null: the aim goes into a world.</summary>
    Vector2? TurnForPoint(Vector2 screen) => null;
}
