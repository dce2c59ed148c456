/*
 * Tells the player that an online match needs a server and offers only the way back.
 * ModeSelectView and PKGameOptionView lead here after setting matchGameType, which this class
 * doesn't read.
 */
using Fletchwise.App.Navigation;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Home;

/// <summary>Where an online match begins. Without a server there is nobody to meet.</summary>
[Template("Prefabs/Views/Home/PKMatchView")]
public sealed class PKMatchView : ViewBase
{
    protected override Element Build() => new Page
    {
        Key = "mode_online", Back = Back,
        Content = new Empty
        {
            Icon = Icons.SignalOff, Key = "common_needs-server",
            Help = new Button { Key = "common_back", Icon = Icons.Back, Clicked = Back },
        },
    };

    private static void Back()
    {
        ViewMgr.Instance.DestroyView<PKMatchView>();
    }
}
