using System.Numerics;
using Fletchwise.Device.Aiming;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Maths;

namespace Fletchwise.Device.Virtual;

/// <summary>
/// A second player without hardware: W, A, S and D turn his bow, and E shoots. It stands in until he has a controller of his own.
/// </summary>
internal sealed class KeyArcher : IHeldController
{
    private const float DegreesPerSecond = 16, FastestShare = 2.4f, HurryPerSecond = 2;
    private const float FarthestYaw = 22, FarthestPitch = 12.5f;
    private const float ArrowMetersPerSecond = 38.73f;
    private const float FollowPerSecond = 30;

    private Vector2 turn; // yaw and pitch
    private float pace = 1;

    bool IHeldController.IsLinked => true;

    bool IHeldController.IsKeys => true;

    bool IHeldController.ThrowsLight => false;

    public void Play(PlayerInput input, float seconds)
    {
        var way = new Vector2(Way(input, Key.A, Key.D), Way(input, Key.W, Key.S));
        // A tap corrects the aim, a long press crosses the screen.
        pace = way == Vector2.Zero ? 1 : MathF.Min(pace + HurryPerSecond * seconds, FastestShare);
        turn += way * (DegreesPerSecond * pace * seconds);
        turn = Vector2.Clamp(turn, new Vector2(-FarthestYaw, -FarthestPitch), new Vector2(FarthestYaw, FarthestPitch));
        PlayerAim.Second.FollowPerSecond = FollowPerSecond;
        PlayerAim.Second.TurnTo(Rotation.Euler(turn.Y, turn.X));
        if (input.WasPressed(Key.E)) PlayerAim.Second.Shoot(ArrowMetersPerSecond);
    }

    void IHeldController.Centre()
    {
        turn = default;
        PlayerAim.Second.TurnTo(Quaternion.Identity);
    }

    private static float Way(PlayerInput input, Key less, Key more)
        => (input.IsHeld(more) ? 1 : 0) - (input.IsHeld(less) ? 1 : 0);
}
