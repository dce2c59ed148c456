/*
 * Lists the player's friends and lets each be deleted from a button on the card. Refresh asks the
 * server through the inherited Ask, and OnAnswer passes the received list on to the home screen if
 * that is still alive. Delete takes the friend out of the list only after the server has
 * confirmed.
 */
using Fletchwise.App.Server;
using Fletchwise.Engine.Scenes;
using Fletchwise.Menus.Account;
using Fletchwise.Menus.Home;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Look;

namespace Fletchwise.Menus.Social;

/// <summary>The player's friends.</summary>
public sealed class BoxFriendList : PeopleBox
{
    /// <summary>Whether a friend goes only after a second answer.</summary>
    public bool AsksFirst { get; init; }

    /// <summary>Told when one is a friend no more.</summary>
    public required Action Deleted { get; init; }

    protected override string NobodyText => "好友列表为空";

    public void Refresh() => Ask(static answer => FriendComp.Instance.getMyFriends(answer));

    protected override void OnEnabled() => Refresh();

    protected override PersonCard NewCard()
    {
        var delete = new IconButton { Name = "BtnDelete", Icon = Icons.Delete };
        var card = new PersonCard { Sign = Sign, Actions = [delete] };
        delete.Clicked = () =>
        {
            // Read at the click, as the card has no person yet when this handler is made.
            var friend = card.Person;
            if (AsksFirst) ModalConfirmDeleteFriend.Show(friend.nickname).OnConfirm = () => Delete(friend);
            else Delete(friend);
        };
        return card;
    }

    protected override void OnAnswer(IReadOnlyList<Friend> people) => HomeView.ins.Alive()?.RenderFriendList(people);

    private void Delete(Friend friend) => Complaints.HasGone(FriendComp.Instance.deleteMyFriend(friend.PlayerID, isDone =>
    {
        if (!isDone) return;
        Deleted();
        // Deleted is told even if the box has gone meanwhile; only the list needs it alive.
        if (this.Exists()) TakeOut(friend);
    }));
}
