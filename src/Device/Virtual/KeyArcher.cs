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
    // A tap is shorter than a tenth of a second, and at 70 m the gold is a fifth of a degree wide.
    private const float SlowestDegreesPerSecond = 0.8f, FastestDegreesPerSecond = 38, Hurry = 320;
    private const float FarthestYaw = 22, FarthestPitch = 12.5f;
    private const float ArrowMetersPerSecond = 38.73f;

    private Vector2 turn; // yaw and pitch
    private Pull sideways, upwards;

    bool IHeldController.IsLinked => true;

    bool IHeldController.IsKeys => true;

    bool IHeldController.ThrowsLight => false;

    public void Play(PlayerInput input, float seconds)
    {
        turn += new Vector2(
            sideways.Turn(Way(input, Key.A, Key.D), seconds), upwards.Turn(Way(input, Key.W, Key.S), seconds));
        turn = Vector2.Clamp(turn, new Vector2(-FarthestYaw, -FarthestPitch), new Vector2(FarthestYaw, FarthestPitch));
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

    /// <summary>One pair of keys: a tap corrects the aim, a long press crosses the screen.</summary>
    private struct Pull
    {
        private float way, heldSeconds;

        /// <param name="next">-1, 0 or 1</param>
        /// <returns>in degrees</returns>
        public float Turn(float next, float seconds)
        {
            heldSeconds = next == way ? heldSeconds + seconds : 0;
            way = next;
            return way * seconds
                * MathF.Min(SlowestDegreesPerSecond + Hurry * heldSeconds * heldSeconds, FastestDegreesPerSecond);
        }
    }
}
