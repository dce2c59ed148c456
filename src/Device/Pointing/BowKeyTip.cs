using Fletchwise.App.Accounts;
using Fletchwise.App.Navigation;
using Fletchwise.App.Playing;
using Fletchwise.Device.Aiming;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Device.Pointing;

/// <summary>
/// In a game each shot is an arrow: whoever has nothing but a bow gets at the buttons there by its key alone. He is told so a few
/// times, until he has done it.
/// </summary>
internal sealed class BowKeyTip(Stage stage)
{
    private const int TimesToTell = 3;

    private static string KeyTold => OwnValues.KeyOf("TimesToldOfBowKey,");

    private bool IsNeeded
        => WhoAims.Now is { Hand: Hand.Own, IsByLight: false } && GameCards.In(stage.Scenes.Active.Name) is not null;

    public void Tell()
    {
        var told = stage.Store.Whole(KeyTold);
        if (told >= TimesToTell || !IsNeeded) return;
        stage.Store.Set(KeyTold, told + 1);
        PopupMgr.ins.ShowTipNext(Words.Of("tip_key-wakes-pointer"));
    }

    /// <summary>The player has held the key.</summary>
    public void Learn()
    {
        if (IsNeeded) stage.Store.Set(KeyTold, TimesToTell);
    }
}
