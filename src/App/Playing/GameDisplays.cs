using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Views;

namespace Fletchwise.App.Playing;

/// <summary>Everything that lies over a running game: a choice or a result wants the picture for itself.</summary>
public static class GameDisplays
{
    private static readonly Slot<List<ViewBase>> Displays = new(() => []);

    public static void Add(ViewBase display)
    {
        // Those of the game before would keep its whole scene.
        Displays.Value.RemoveAll(static display => !display.Exists());
        Displays.Value.Add(display);
    }

    public static void Show(bool isShown)
    {
        Displays.Value.RemoveAll(static display => !display.Exists());
        foreach (var display in Displays.Value) display.GameObject.IsSwitchedOn = isShown;
    }

    /// <summary>A choice or a result makes room for the summary of the session.</summary>
    public static void LeaveFrom(ViewBase view)
    {
        view.GameObject.IsSwitchedOn = false;
        GameMgr.ins?.Leave();
    }
}
