using System.Numerics;
using Fletchwise.Device.Linking;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Maths;

namespace Fletchwise.Device.Virtual;

/// <summary>A second player without hardware: W, A, S and D turn the bow, and E shoots.</summary>
internal sealed class KeyArcher
{
    private const float DegreesPerSecond = 16, FastestShare = 2.4f, HurryPerSecond = 2;
    private const float FarthestYaw = 22, FarthestPitch = 12.5f;
    private const float ArrowMetersPerSecond = 38.73f;

    private Vector2 turn; // yaw and pitch
    private float pace = 1;

    public Quaternion Pose { get; private set; } = Quaternion.Identity;

    public void Play(PlayerInput input, float seconds)
    {
        var way = new Vector2(Way(input, Key.A, Key.D), Way(input, Key.W, Key.S));
        // A tap corrects the aim, a long press crosses the screen.
        pace = way == Vector2.Zero ? 1 : MathF.Min(pace + HurryPerSecond * seconds, FastestShare);
        turn += way * (DegreesPerSecond * pace * seconds);
        turn = Vector2.Clamp(turn, new Vector2(-FarthestYaw, -FarthestPitch), new Vector2(FarthestYaw, FarthestPitch));
        Pose = Rotation.Euler(turn.Y, turn.X);
        if (input.WasPressed(Key.E)) BluetoothAim.ins?.OnShot2P(ArrowMetersPerSecond);
    }

    private static float Way(PlayerInput input, Key less, Key more)
        => (input.IsHeld(more) ? 1 : 0) - (input.IsHeld(less) ? 1 : 0);
}
