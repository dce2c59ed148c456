using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Device.Aiming;

/// <summary>What the aim turns: the camera rig of a scene sets itself as <see cref="PlayerAim.Rig"/>.</summary>
public interface IAimRig
{
    Quaternion localRotation { get; set; }

    /// <summary>Nothing in the scene turns with it: the game makes the aim of it, as it does of what a camera sees.</summary>
    bool OnlyTells => false;

    /// <summary>What the player sees the world with, also while he watches an arrow; null: nothing looks.</summary>
    Camera? Eye => Camera.Main;

    /// <summary>The turn that aims through a point of the screen, in pixels; null: it can't be seen from here.</summary>
    Quaternion? TurnThrough(Vector2 screen) => Eye is { } eye ? Rotation.Look(eye.RayThrough(screen).Direction) : null;

    /// <summary>
    /// The yaw and pitch of the controller, in degrees, that aim along a way of the world; null: as the camera sees it.
    /// </summary>
    Vector2? TurnFor(Vector3 way) => null;

    /// <summary>The same for a point of a flat picture, in pixels; null: the aim goes into a world.</summary>
    Vector2? TurnForPoint(Vector2 screen) => null;
}
