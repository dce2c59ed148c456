/*
 * Plays a friendship from request to removal against a Club server, with each player on a game
 * screen of his own. A press waits until its button can be seen, so the chain of presses also
 * keeps players and server in step. A request from one side shows up as a banner on the other, and
 * the banner leads to the list where it is accepted.
 */
using Fletchwise.App.Server;
using Fletchwise.Engine.Controls;
using Fletchwise.Staging.Online;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Tests.Social;

public sealed class FriendTests
{
    [Fact]
    public async Task WhoeverIsFoundAndAgreesIsAFriendOnBothScreens()
    {
        await using var club = new Club();
        using var ann = new Guest(club.Address);
        using var bob = new Guest(club.Address);

        ann.Open(ViewManager2.Path_SocialView);
        ann.Press("friend_search");
        ann.Game.Find<InputField>().Text = $"{bob.Id}";
        ann.Press("BtnSearch");
        ann.Press("BtnAdd", bob.Id);

        // The banner leads to the requests.
        bob.Press("TipGroupTop/Tip");
        // Instance is static, and bob.Press has just entered Bob's stage. A step of Ann's in
        // between would enter hers.
        FriendComp.Instance.requestAddFriend(ann.Id); // he had asked, too
        ann.Press("TipGroupTop/Tip");
        bob.Press("BtnAgree", ann.Id);
        Assert.False(UserPlayer.ins!.tempData.hasFriendRequest);
        // Nobody else asks: the new friend is what there is to see.
        bob.WaitFor("Online", ann.Id);

        ann.Press("friend_mine");
        ann.WaitFor("Online", bob.Id);
        ann.Press("friend_requests");
        ann.Game.WaitOutside(() => UserPlayer.ins is { tempData.hasFriendRequest: false });
        Assert.Empty(ann.Game.Errors.Concat(bob.Game.Errors));
    }

    [Fact]
    public async Task AFriendGoesOnlyAfterASecondAnswer()
    {
        await using var club = new Club();
        var bob = await club.Join("Bob");
        using var ann = new Guest(club.Address);
        ann.Meanwhile(bob.Line.Ask("friendComp.requestAddFriend", ann.Id));
        ann.Press("TipGroupTop/Tip");
        ann.Press("BtnAgree", bob.Id);
        ann.Press("friend_mine");

        ann.Press("BtnDelete", bob.Id);
        ann.Press("BtnNo");
        // This press finds a button only if Bob is still listed, so it also proves that "No" kept
        // him.
        ann.Press("BtnDelete", bob.Id);
        ann.Press("BtnYes");
        ann.WaitFor("friend_nobody-here");
        ann.Press("back");
        // The bar of the home screen goes with it.
        ann.Game.WaitOutside(() => ann.Game.Stage.Find($"{bob.Id}") is null);
    }
}
