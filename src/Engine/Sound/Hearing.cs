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
        if (Eye(stage, thing.Position) is not { } eye) return 0;

        // Each of two players at one screen hears their game on their own half of it.
        var (left, width) = (eye.Viewport.X, eye.Viewport.Z);
        return Limited(left * 2 + width - 1 + Way(eye, thing.Position).Unit().X * width);
    }

    /// <summary>
    /// What it is seen through now: of two who share the screen, the one who has it before him. While an arrow is followed, no
    /// camera is the main one.
    /// </summary>
    private static Camera? Eye(Stage stage, Vector3 place)
    {
        if (Camera.Main is { Viewport.Z: 1 } main) return main;
        Camera? best = null;
        foreach (var camera in stage.Cameras)
            if (camera is { IsRunning: true, Target: null } && (best is null || Rank(camera).CompareTo(Rank(best)) > 0))
                best = camera;
        return best;

        (float Width, float Nearness) Rank(Camera camera) => (camera.Viewport.Z, -MathF.Abs(Way(camera, place).X));
    }

    /// <summary>As it is seen from there: X is how far it is to the right.</summary>
    private static Vector3 Way(Camera eye, Vector3 place)
        => Quaternion.Conjugate(eye.Transform.Rotation).Times(place - eye.Transform.Position);

    private static float Limited(float side) => Math.Clamp(side, -Farthest, Farthest);
}
