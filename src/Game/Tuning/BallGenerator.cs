/*
 * Logs, on a left click, the value of GameLayers.Ball and then the name of whatever a ray from the
 * main camera through the pointer hits within ten metres.
 */
using Fletchwise.App.Playing;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Game.Tuning;

/// <summary>Logs what a developer clicks on.</summary>
public sealed class BallGenerator : Component
{
    private const float ReachMeters = 10;

    protected override void OnFrame()
    {
        if (!Stage.Input.WasPressed(MouseButton.Left) || Camera.Main is not { } eye) return;
        Log.Info($"{GameLayers.Ball}");
        if (Stage.Space.Cast(eye.RayThrough(Stage.Input.Pointer), ReachMeters) is { } hit) Log.Info(hit.GameObject.Name);
    }
}
