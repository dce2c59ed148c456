using System.Numerics;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Cameras;
using Fletchwise.Games.Archer.Eyes;

namespace Fletchwise.Games.Archer.Aiming;

/// <summary>
/// Where the first player aims, for games that turn no archer with it. Either the motion of his controller tells, or a camera that
/// sees its light; and he may take another controller while he plays.
/// </summary>
public static class AimFollowing
{
    /// <param name="turned">gets the turn of the controller, without its roll</param>
    /// <param name="pointed">gets a point of the screen, in pixels from the lower left corner</param>
    /// <returns>ends it</returns>
    public static Action Begin(Action<Quaternion> turned, Action<Vector2> pointed)
    {
        var (rig, camera) = (CameraToLook.ins, InfraredCameraHelper.GetInstance());
        rig?.onParseRotation += Turn;
        camera.OnPositionUpdate += Point;
        return () =>
        {
            rig?.onParseRotation -= Turn;
            camera.OnPositionUpdate -= Point;
        };

        void Turn(Quaternion rotation)
        {
            if (AimHandler.bRuning9Axis()) turned(rotation);
        }

        void Point(Vector2 point, Vector2 light)
        {
            if (!AimHandler.bRuning9Axis()) pointed(point);
        }
    }
}
