/*
 * Shows one page for each row, lets it settle for three seconds and then demands that 20 turns of
 * a sixtieth of a second allocate nothing. The row that names no page goes through the replayed
 * guide instead.
 */
using Fletchwise.Game;
using Fletchwise.Menus.Guide;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Tests.Home;

public sealed class SteadyPageTests
{
    [Theory]
    [InlineData("DeviceViewInfrared")]
    [InlineData("SagittoView")]
    [InlineData("ShopView")]
    [InlineData("MeView")]
    [InlineData(ViewManager2.Path_SettingsView)]
    [InlineData(ViewManager2.Path_ConnectGuidanceView)]
    [InlineData(ViewManager2.Path_GyrGuidanceView)]
    [InlineData(ViewManager2.Path_MagGuidanceView)]
    [InlineData(ViewManager2.Path_InfraredView)]
    [InlineData(ViewManager2.Path_InfraredScreenPositioningView)]
    [InlineData("")]
    public void APageOnWhichNothingChangesAllocatesNothing(string page)
    {
        using var visitor = new Visitor();
        if (page != "") GameSetup.Show(page);
        else
        {
            NewUserGuiderManager.ins!.ReviewNewUserGuide();
            visitor.Click("BtnOK");
            visitor.Click("BtnOK");
        }

        // What a page allocates while it opens isn't counted: the measurement begins only after
        // these three seconds.
        visitor.Game.Advance(3);
        Assert.Equal(0, visitor.Game.AllocatedIn(1 / 60f, turns: 20));
    }
}
