using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Ui.Fitting;

public static class CanvasUtils
{
    /// <summary>Draws one thing so many steps above another, on a canvas of its own if it shared one.</summary>
    public static void PlusSortOrder(GameObject src, GameObject des, int plusValue)
    {
        var canvas = des.GetOrAdd<Canvas>();
        canvas.OverridesOrder = true;
        canvas.SortOrder = OrderOf(src) + plusValue;
    }

    private static int OrderOf(GameObject thing)
    {
        var canvas = thing.GetAbove<Canvas>()
            ?? throw new InvalidOperationException($"'{thing.Transform.Path}' is on no canvas.");
        return canvas.OverridesOrder || canvas.Root == canvas || canvas.Transform.Parent is not { } above
            ? canvas.SortOrder
            : OrderOf(above.GameObject);
    }
}
