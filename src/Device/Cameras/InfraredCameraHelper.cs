using System.Numerics;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Device.Cameras;

/// <summary>
/// The camera that sees the lights of controllers, and so where on the screen they point. Whoever has a camera, or stands in for
/// one, hands in what it sees.
/// </summary>
public sealed class InfraredCameraHelper
{
    private const int MostPlayers = 2;

    private static readonly Slot<InfraredCameraHelper> Made = new(static () => new InfraredCameraHelper());

    private readonly Vector2[] lights = new Vector2[MostPlayers];
    private readonly Vector2[] spots = new Vector2[MostPlayers];
    private readonly Vector2[] offsets = new Vector2[MostPlayers];
    private readonly Vector2[] points = new Vector2[MostPlayers];
    private int seen;

    private InfraredCameraHelper() { }

    /// <summary>
    /// The first player's aim on the screen, in pixels from the lower left corner, and the light in the camera's picture.
    /// </summary>
    public event Action<Vector2, Vector2>? OnPositionUpdate;

    /// <summary>The same for two players. Both arrays are used again for the next picture.</summary>
    public event Action<Vector2[], Vector2[]>? OnPositionUpdate2;

    /// <summary>Looks for the lights of two players.</summary>
    public bool SeesTwo { get; internal set; }

    public static InfraredCameraHelper GetInstance() => Made.Value;

    /// <summary>One picture of the camera: where each light points on the screen, and where it is in the picture.</summary>
    public void See(ReadOnlySpan<Vector2> screen, ReadOnlySpan<Vector2> picture)
    {
        seen = Math.Min(screen.Length, MostPlayers);
        for (var i = 0; i < seen; i++) (spots[i], lights[i], points[i]) = (screen[i], picture[i], screen[i] - offsets[i]);
        if (seen == 0) return;
        if (SeesTwo && seen == MostPlayers) OnPositionUpdate2.Tell(points, lights);
        else if (!SeesTwo) OnPositionUpdate.Tell(points[0], lights[0]);
    }

    /// <summary>Where a player points now becomes the middle of the screen.</summary>
    internal void Centre(int player)
    {
        if (player < seen) offsets[player] = spots[player] - Middle;
    }

    /// <summary>Forgets what was centred.</summary>
    internal void ResetCentres() => Array.Clear(offsets);

    private static Vector2 Middle => new Vector2(Stage.Current.Screen.Width, Stage.Current.Screen.Height) / 2;
}
