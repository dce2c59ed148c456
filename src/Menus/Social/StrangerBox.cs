/*
 * Supplies the cards for lists of players who aren't friends yet, each with a button to ask and a
 * chip that replaces it afterwards. The set of those asked belongs to the box, not to a card, so
 * the mark follows the player when a card shows somebody else.
 */
using Fletchwise.App.Server;
using Fletchwise.Menus.Account;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Menus.Social;

/// <summary>Players who may be asked to be friends, each of them once.</summary>
public abstract class StrangerBox : PeopleBox
{
    private readonly HashSet<int> asked = [];

    /// <summary>Whether the server knows how often both have played together.</summary>
    protected abstract bool TellsGames { get; }

    protected sealed override PersonCard NewCard()
    {
        var add = new IconButton { Name = "BtnAdd", Icon = Icons.Add };
        var sent = new Chip { Name = "Sent", Icon = Icons.Check, Key = "friend_sent" };
        var card = new PersonCard
        {
            Sign = Sign, TellsGames = TellsGames, TellsNumber = true, Actions = [add, sent], Shown = Mark,
        };
        add.Clicked = () =>
        {
            // If the request has not gone out, nothing is noted and the button stays for another
            // try.
            if (!Complaints.HasGone(FriendComp.Instance.requestAddFriend(card.Person.PlayerID))) return;
            asked.Add(card.Person.PlayerID);
            // Called by hand, as Shown only runs when a card is given a player.
            Mark(card.Person);
        };
        return card;

        void Mark(Friend person)
        {
            sent.IsVisible = asked.Contains(person.PlayerID);
            add.IsVisible = !sent.IsVisible;
        }
    }
}
