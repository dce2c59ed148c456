using System.Numerics;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Hunt.Scene;

/// <summary>Lets a layer of mist go slowly round the hunter.</summary>
internal sealed class FogDoTween : Component
{
    private const float DegreesPerSecond = 1;

    private Vector3 eularAngles;

    protected override void OnStarted() => eularAngles = Transform.Euler;

    protected override void OnFrame()
    {
        eularAngles.Y += DegreesPerSecond * Clock.FrameSeconds;
        Transform.Euler = eularAngles;
    }
}
