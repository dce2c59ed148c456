using System.Numerics;
using Fletchwise.Engine.Canvases;

namespace Fletchwise.Games.Simulator.Kit;

public static class UtilityHelper
{
    /// <summary>It covers its parent, as flat as a sheet.</summary>
    public static void Normalize(RectTransform rect)
    {
        rect.LocalScale = new Vector3(1, 1, 0);
        (rect.AnchorMin, rect.AnchorMax) = (Vector2.Zero, Vector2.One);
        rect.OffsetMin = rect.OffsetMax = Vector2.Zero;
    }
}
