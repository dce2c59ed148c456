using Fletchwise.App.Navigation;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Menus.Settings;

/// <summary>What explains the game, by the numbers of the titles: in the player's browser, but for the guide.</summary>
public static class Tutorials
{
    /// <summary>The guide for new players, which runs in the game itself.</summary>
    public const int Guide = 0;

    /// <summary>One page each, in the order in which a new player needs them.</summary>
    public static int[] Pages => (CommonConfig.AppLanguage == 0, CommonConfig.bInfraredURL) switch
    {
        (true, true) => [106, 107, 108, 15, 16, 17, 18, 19, 101, 102, 103, 104, 105],
        (true, false) => [15, 16, 17, 18, 19, 101, 102, 103, 104, 105],
        (false, true) => [207, 208, 209, 210, 20, 21, 22, 23, 201, 202, 203, 204, 205, 206],
        (false, false) => [20, 21, 22, 23, 201, 202, 203, 204, 205, 206],
    };

    /// <summary>The guide, and what lists all pages.</summary>
    public static int[] Courses => CommonConfig.AppLanguage == 0 ? [Guide, 12, 13] : [Guide, 14];

    /// <param name="title">one without a page of its own opens the list of them all</param>
    public static void Open(int title)
    {
        var stage = Stage.Current;
        try { stage.Shell?.Open(new Uri(new TutorialBook(stage.Installation).Write(title)).AbsoluteUri); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            stage.Log.Error("The tutorials can't be written", exception);
            PopupMgr.ins.ShowTip(Words.Of("common_update_failed"));
        }
    }
}
