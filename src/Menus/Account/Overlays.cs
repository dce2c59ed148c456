using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Account;

/// <summary>Screens with a canvas of their own, for scenes without a view manager.</summary>
internal static class Overlays
{
    public static GameObject Show(ViewBase view)
    {
        var screen = ViewTemplates.Make(view);
        Sheets.KeepToMiddle(screen);
        return screen;
    }
}
