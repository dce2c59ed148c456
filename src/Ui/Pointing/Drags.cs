using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;

namespace Fletchwise.Ui.Pointing;

internal static class Drags
{
    /// <summary>How far a pointer went since the last time, in the units of a part's rectangle.</summary>
    public static Vector2 WayIn(this PointerEvent pointer, RectTransform rect, Canvas? canvas)
        => rect.TryToLocal(pointer.Position, canvas?.Viewer, out var now)
            && rect.TryToLocal(pointer.Position - pointer.Movement, canvas?.Viewer, out var before)
                ? now - before
                : Vector2.Zero;
}
