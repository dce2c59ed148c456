using Fletchwise.Ui.Views;

namespace Fletchwise.Game.Screens.Archery;

/// <summary>Everything that lies over a running game: a choice or a result wants the picture for itself.</summary>
internal static class GameDisplays
{
    public static void Show(bool isShown)
    {
        foreach (var display in (ReadOnlySpan<ViewBase?>)[GameAssistUI.ins, TimeLimitGameView.ins, PKGameView.ins])
            if (display is not null)
                display.GameObject.IsSwitchedOn = isShown;
    }

    /// <summary>A choice or a result makes room for the summary of the session.</summary>
    public static void LeaveFrom(ViewBase view)
    {
        view.GameObject.IsSwitchedOn = false;
        GameAssistUI.ins?.onBtnBack();
    }
}
