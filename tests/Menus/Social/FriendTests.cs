using Fletchwise.App.Server;
using Fletchwise.Engine.Controls;
using Fletchwise.Staging.Online;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Tests.Social;

public sealed class FriendTests
{
    [Fact]
    public async Task WhoIsFoundAndAgreesIsAFriendOnBothSides()
    {
        await using var club = new Club();
        var bob = await club.Join("Bob");
        using var ann = new Guest(club.Address);

        ann.Open(ViewManager2.Path_SocialView);
        ann.Press("friend_search");
        ann.Game.Find<InputField>().Text = $"{bob.Id}";
        ann.Press("BtnSearch");
        ann.Press("BtnAdd", bob.Id);
        ann.Meanwhile(bob.Line.Hear("onRequestAddFriend"));
        ann.Meanwhile(bob.Line.Ask("friendComp.decideAddFriend", true, ann.Id));

        ann.Press("friend_mine");
        ann.WaitFor("Online", bob.Id);
        var friend = ann.Meanwhile(bob.Line.Ask("friendComp.getMyFriends"))[0]![0]!;
        Assert.Equal((ann.Id, true), ((int)friend["friendID"]!, (bool)friend["online"]!));
        Assert.Empty(ann.Game.Errors);
    }

    [Fact]
    public async Task ARequestComesWithABannerThatLeadsToIt()
    {
        await using var club = new Club();
        var bob = await club.Join("Bob");
        using var ann = new Guest(club.Address);

        ann.Meanwhile(bob.Line.Ask("friendComp.requestAddFriend", ann.Id));
        ann.Press("TipGroupTop/Tip");
        ann.Press("BtnAgree", bob.Id);
        Assert.False(UserPlayer.ins!.tempData.hasFriendRequest);
        ann.Press("friend_mine");
        ann.WaitFor("Online", bob.Id);
        Assert.Empty(ann.Game.Errors);
    }
}
