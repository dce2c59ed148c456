/*
 * Shows who asks to be a friend, with one button to ignore and one to agree. Both end in Decide,
 * which sends the answer, drops the person from the list and keeps hasFriendRequest in step with
 * what is left. That flag is shared through the signed-in player's tempData, where FriendView
 * reads it for its badge.
 */
using Fletchwise.App.Server;
using Fletchwise.Menus.Account;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Look;

namespace Fletchwise.Menus.Social;

/// <summary>Who would like to be a friend.</summary>
public sealed class BoxFriendRequest : PeopleBox
{
    /// <summary>Told when there is a new friend.</summary>
    public required Action Accepted { get; init; }

    protected override string NobodyText => "好友请求列表为空";

    public void Refresh() => Ask(static answer => FriendComp.Instance.getFriendRequestList(answer));

    protected override void OnEnabled() => Refresh();

    // Whoever asked may have been asked, too, and have agreed.
    protected override void OnAnswer(IReadOnlyList<Friend> people)
    {
        if (people.Count == 0) UserPlayer.ins?.tempData.hasFriendRequest = false;
    }

    protected override PersonCard NewCard()
    {
        var ignore = new IconButton { Name = "BtnIgnore", Icon = Icons.Close };
        var agree = new IconButton { Name = "BtnAgree", Icon = Icons.Check };
        var card = new PersonCard { Sign = Sign, TellsNumber = true, Actions = [ignore, agree] };
        ignore.Clicked = () => Decide(card.Person, false);
        agree.Clicked = () => Decide(card.Person, true);
        return card;
    }

    private void Decide(Friend person, bool agrees)
    {
        // When this is false, the request stays listed and can be decided again.
        if (!Complaints.HasGone(FriendComp.Instance.decideAddFriend(agrees, person.PlayerID))) return;
        TakeOut(person);
        // Counts after TakeOut: deciding the last request leaves 0 and clears the flag.
        UserPlayer.ins?.tempData.hasFriendRequest = People.Count > 0;
        if (agrees) Accepted();
    }
}
