/*
 * Reads the size of the current stage's screen anew at each call.
 */
using System.Numerics;
using Fletchwise.Engine.Scenes;

namespace AdaptUI;

public static class GameViewSizeHelper
{
    /// <summary>In pixels.</summary>
    public static Vector2 GetGameViewSize() => new(Stage.Current.Screen.Width, Stage.Current.Screen.Height);
}
