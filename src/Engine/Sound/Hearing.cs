using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Sound;

/// <summary>A thing is heard where it is seen.</summary>
internal static class Hearing
{
    // A sound in one ear only would seem to come from the speaker, not from the game.
    private const float Farthest = 0.8f;

    /// <summary>From -1 (left) to 1 (right).</summary>
    public static float SideOf(Transform thing)
    {
        var stage = thing.GameObject.Stage;
        if (thing is RectTransform && thing.GameObject.GetAbove<Canvas>() is { Viewer: null })
            return Limited(thing.Position.X / stage.Screen.Width * 2 - 1);
        if (Eye(stage) is not { } eye) return 0;

        // Each of two players at one screen hears their game on their own half of it.
        var (left, width) = (eye.Viewport.X, eye.Viewport.Z);
        var way = Quaternion.Conjugate(eye.Transform.Rotation).Times(thing.Position - eye.Transform.Position);
        return Limited(left * 2 + width - 1 + way.Unit().X * width);
    }

    /// <summary>What the player looks through now: while an arrow is followed, no camera is the main one.</summary>
    private static Camera? Eye(Stage stage)
    {
        if (Camera.Main is { } main) return main;
        Camera? widest = null;
        foreach (var camera in stage.Cameras)
            if (camera is { IsRunning: true, Target: null } && camera.Viewport.Z > (widest?.Viewport.Z ?? 0))
                widest = camera;
        return widest;
    }

    private static float Limited(float side) => Math.Clamp(side, -Farthest, Farthest);
}
