using System.Numerics;
using ArclumeSDK.Virtual;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Device.Virtual;

/// <summary>How the first player's controller has to be turned to aim at what the mouse shows.</summary>
internal sealed class MouseAim(Stage stage, VirtualController controller)
{
    private const float CorrectionPerSecond = 25;

    private Quaternion correction = Quaternion.Identity; // from the player's straight ahead to the controller's own

    /// <param name="mouse">in pixels from the lower left corner</param>
    /// <returns>yaw and pitch in degrees</returns>
    public Vector2 TurnTo(Vector2 mouse)
    {
        var wanted = DegreesTo(mouse);
        if (PlayerAim.First.FollowsLight) return wanted;
        Correct();
        return YawAndPitch(correction.Times(Rotation.Euler(wanted.Y, wanted.X).Times(Vector3.UnitZ)));
    }

    /// <summary>
    /// At what the mouse shows, seen from straight ahead; or at the place on the screen,
    /// while that is what the controller aims at.
    /// </summary>
    private Vector2 DegreesTo(Vector2 mouse)
    {
        var (aim, screen) = (PlayerAim.First, new Vector2(stage.Screen.Width, stage.Screen.Height));
        if (aim.FollowsLight || aim.IsPointing || aim.IsPointWanted) return AimedPoint.DegreesTo(screen, mouse);
        var rig = aim.Rig;
        if (rig?.TurnForPoint(mouse) is { } flat) return flat;
        if ((rig?.Eye ?? Camera.Main) is not { } camera) return AimedPoint.DegreesTo(screen, mouse);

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
        correction = Rotation.Slerp(correction, off, 1 - MathF.Exp(-CorrectionPerSecond * stage.Clock.FrameSeconds));
    }

    private static Vector2 YawAndPitch(Vector3 way)
        => new Vector2(MathF.Atan2(way.X, way.Z), -MathF.Asin(Math.Clamp(way.Y, -1, 1))) * (180 / MathF.PI);
}
