using System.Numerics;
using Fletchwise.Engine.Scenes;

namespace DuckHunter;

/// <summary>Moves to and fro in the morning wind.</summary>
/// <param name="degrees">about its pivot</param>
/// <param name="units">to the side</param>
/// <param name="period">in seconds</param>
public sealed class Sway(float degrees, float units, float period) : Component
{
    private Vector3 place;

    protected override void OnCreated() => place = Transform.LocalPosition;

    protected override void OnFrame()
    {
        // A gust passes from left to right.
        var wind = MathF.Sin((float)(Clock.GameSeconds % 3600) * MathF.Tau / period - place.X / 240);
        if (degrees != 0) Transform.LocalEuler = new Vector3(0, 0, degrees * wind);
        if (units != 0) Transform.LocalPosition = place + new Vector3(units * wind, 0, 0);
    }
}
