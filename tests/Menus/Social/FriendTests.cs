using Fletchwise.App.Server;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Staging.Online;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Tests.Social;

public sealed class FriendTests
{
    [Fact]
    public async Task TwoWhoFindEachOtherAreFriendsOnBothScreens()
    {
        await using var club = new Club();
        using var ann = new Guest(club.Address);
        using var bob = new Guest(club.Address);

        ann.Open(ViewManager2.Path_SocialView);
        ann.Press("friend_search");
        ann.Game.Stage.Find("InputField/Line")!.Need<InputField>().Text = $"{bob.Id}";
        ann.Press("BtnSearch");
        ann.Press($"{bob.Id}/BtnAdd");

        bob.Press("TipGroupTop/Tip");
        bob.Press($"{ann.Id}/BtnAgree");
        Assert.False(UserPlayer.ins!.tempData.hasFriendRequest);
        bob.Press("friend_mine");
        bob.WaitFor($"{ann.Id}/Avatar/Online");

        ann.Press("friend_mine");
        ann.WaitFor($"{bob.Id}/Avatar/Online");
        Assert.Empty(ann.Game.Errors.Concat(bob.Game.Errors));
    }
}
