using Fletchwise.App.Server;
using Fletchwise.Ui.Controls;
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
        var card = new PersonCard
        {
            Sign = Sign, TellsGames = TellsGames, Actions = [add], Shown = person => add.IsOff = asked.Contains(person.PlayerID),
        };
        add.Clicked = () =>
        {
            asked.Add(card.Person.PlayerID);
            add.IsOff = true;
            FriendComp.Instance.requestAddFriend(card.Person.PlayerID);
        };
        return card;
    }
}
