using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace DuckHunter;

/// <summary>How far a controller turns from one edge of the screen to the other, and so where on it an aim lies.</summary>
public readonly record struct AimField(Vector2 Screen)
{
    /// <summary>From the lower edge to the upper one; across, as much as the shape of the screen gives.</summary>
    public const float rotateRangeV = 25;

    public float rotateRangeH
        => float.RadiansToDegrees(2 * MathF.Atan(Screen.X / Screen.Y * MathF.Tan(float.DegreesToRadians(rotateRangeV / 2))));

    /// <summary>Of the screen as it is now.</summary>
    public static AimField Now => new(new Vector2(Stage.Current.Screen.Width, Stage.Current.Screen.Height));

    private Vector2 Half => new(rotateRangeH / 2, rotateRangeV / 2);

    /// <summary>In pixels from the lower left corner; beyond the screen, its edge.</summary>
    public Vector2 PointOf(Quaternion rotation)
    {
        var euler = rotation.ToEuler();
        var turn = new Vector2(Rotation.Signed(euler.Y), -Rotation.Signed(euler.X));
        return (Half + Vector2.Clamp(turn, -Half, Half)) / (2 * Half) * Screen;
    }

    /// <summary>The yaw and pitch, in degrees, that aim at a point.</summary>
    public Vector2 TurnTo(Vector2 point) => (2 * point / Screen - Vector2.One) * Half * new Vector2(1, -1);
}
