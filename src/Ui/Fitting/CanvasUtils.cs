using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Ui.Fitting;

public static class CanvasUtils
{
    /// <summary>Puts one canvas so many steps above another.</summary>
    public static void PlusSortOrder(GameObject src, GameObject des, int plusValue)
        => des.Need<Canvas>().SortOrder = src.Need<Canvas>().SortOrder + plusValue;
}
