using System.Numerics;

namespace Fletchwise.Device.Aiming;

/// <summary>What the aim turns: the camera rig of a scene sets itself as <see cref="AimHandler.m_controlObj"/>.</summary>
public interface IAimRig
{
    Quaternion localRotation { get; set; }
}
