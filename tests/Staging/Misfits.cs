using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Staging;

/// <summary>Finds what a player would see at once: texts without enough room, or beyond the edge of the screen.</summary>
public static class Misfits
{
    private const float Tolerance = 1;

    public static IEnumerable<string> In(Stage stage)
    {
        foreach (var text in stage.FindAll<TextGraphic>())
        {
            if (!text.IsRunning || text.Content.Length == 0 || text.Canvas is null || text.Color.A == 0) continue;
            var rect = text.Rect;
            if (text.Wraps
                ? text.PreferredHeight > rect.Height + Tolerance
                : text.PreferredWidth * text.LeastShare > rect.Width + Tolerance)
                yield return $"'{text.Content}' has {rect.Width:0} x {rect.Height:0} units, too little ({text.Transform.Path})";
            else if (text.GameObject.GetAbove<Clip>() is null && IsBeyond(stage.Screen, rect))
                yield return $"'{text.Content}' stands beyond the screen ({text.Transform.Path})";
        }
    }

    private static bool IsBeyond(Screen screen, RectTransform rect)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        rect.GetWorldCorners(corners);
        return corners[0].X < -Tolerance || corners[0].Y < -Tolerance || corners[2].X > screen.Width + Tolerance
            || corners[2].Y > screen.Height + Tolerance;
    }
}
