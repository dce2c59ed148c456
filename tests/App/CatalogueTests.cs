/*
 * Checks the catalogues of bows and arrows, props, avatars and games against a freshly started
 * stage. The managers are reached through their static instances, and the player's devices and
 * diamonds through LoginMgr, so a GameStage has to exist before a test touches them. Changes are
 * made through the managers and then read back from their lists.
 */
using Fletchwise.App.Accounts;
using Fletchwise.App.Catalogues;
using Fletchwise.Engine.Canvases;

namespace Fletchwise.App.Tests;

public sealed class CatalogueTests : IDisposable
{
    private readonly GameStage game = new();

    /// <summary>
    /// Up to 6 the picture is named after the player's number. From 7 on the files count from 0
    /// again, so 30 leads to 23.
    /// </summary>
    public static TheoryData<int, string> Faces => new()
    {
        { 0, "Player0" }, { 6, "Player6" }, { 7, "0" }, { 30, "23" },
    };

    public void Dispose() => game.Dispose();

    [Fact]
    public void OneBowAndOneArrowAreInUse()
    {
        var (bow, arrow) = DeviceMgr.ins.GetCurrentFletchwiseInfo();
        Assert.Equal((1000, 2000, 18), (bow?.id, arrow?.id, DeviceMgr.ins.GetCurrentBowPound()));

        var stronger = new DeviceInfo { id = 1001 };
        LoginMgr.myUserInfo.deviceList.Add(stronger);
        // Using a bow puts the former bow away but leaves the arrow in use, and the pound follows
        // the new bow.
        DeviceMgr.ins.UseDevice(stronger);

        Assert.Equal([2000, 1001], DeviceMgr.ins.GetMyDeviceList().Where(device => device.inuse).Select(device => device.id));
        Assert.Equal(25, DeviceMgr.ins.GetCurrentBowPound());
    }

    [Fact]
    public void AFreshBagHoldsAScopeAndFastArrowsInUse()
    {
        Assert.Equal([12, 25], PropMgr.ins.ListForEquipped().Select(prop => prop.id));
        Assert.Equal([12, 13, 14, 15, 22, 23, 24, 25], PropMgr.ins.ListForShop().Select(config => config.id));

        // Scope 14 takes the place of 12, while the arrows, 25, stay in use.
        Assert.True(PropMgr.ins.useProp(PropMgr.ins.ListForBag().Single(prop => prop.id == 14)));
        Assert.Equal([14, 25], PropMgr.ins.ListForEquipped().Select(prop => prop.id));
        // Using what is already in use puts it away, and the result false says so.
        Assert.False(PropMgr.ins.useProp(PropMgr.ins.ListForBag().Single(prop => prop.id == 14)));
        Assert.Equal([25], PropMgr.ins.ListForEquipped().Select(prop => prop.id));
    }

    [Theory]
    [MemberData(nameof(Faces))]
    public void EveryAvatarHasItsPicture(int id, string file)
    {
        var image = new Image();
        RoleMgr.SetAvatarToImage(image, id, "");
        // Checked first, because two missing pictures would also pass as the same one.
        Assert.NotNull(image.Sprite);
        Assert.Same(game.Stage.Resources.Sprite("Textures/Avatar/" + file), image.Sprite);
        // The image still shows the last avatar, so this proves that the picture is taken away.
        RoleMgr.SetAvatarToImage(image, RoleMgr.NullAvatarID, "");
        Assert.Null(image.Sprite);
    }

    [Fact]
    public void EveryGameHasItsPicture()
    {
        for (var type = 1; type <= 16; type++)
        {
            var info = TextureMgr.ins.GetGameInfos(type);
            Assert.Equal(type, info?.gameType);
            Assert.NotNull(info?.texture2D);
        }

        // The types run from 1 to 16, and the numbers next to both ends give null.
        Assert.Null(TextureMgr.ins.GetGameInfos(0));
        Assert.Null(TextureMgr.ins.GetGameInfos(17));
    }

    [Fact]
    public void APropIsPaidOnceAndLandsInTheBagThatTheGamesRead()
    {
        // Empties the bag, so that only what is bought here can be in it.
        game.Stage.Store.Set("sv1_baglist,0", "[]");
        var scope = PropMgr.ins.GetPropConfig(13)!;

        Assert.True(PropMgr.ins.buyProp(scope));
        // 940 diamonds would pay for it again: it is refused because it is owned.
        Assert.False(PropMgr.ins.buyProp(scope));
        Assert.Equal(1000 - 60, LoginMgr.myUserInfo.diamond);
        Assert.Equal([13], PropMgr.ins.ListForBag().Select(prop => prop.id));

        // Prop 22 isn't in the bag, so here it is the money that falls short.
        LoginMgr.myUserInfo.diamond = 39;
        Assert.False(PropMgr.ins.buyProp(PropMgr.ins.GetPropConfig(22)!));
    }
}
