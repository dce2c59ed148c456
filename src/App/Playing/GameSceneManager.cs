using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Playing;

/// <summary>Smooth edges while a game scene stands.</summary>
public sealed class GameSceneManager : Component
{
    private const int Samples = 8;

    private int samplesBefore;

    protected override void OnStarted() => (samplesBefore, Stage.Screen.Antialiasing) = (Stage.Screen.Antialiasing, Samples);

    protected override void OnDestroyed() => Stage.Screen.Antialiasing = samplesBefore;
}
