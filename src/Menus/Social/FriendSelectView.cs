/*
 * Lets the player pick one friend from a popup. OnStarted asks the server, and Show then replaces
 * the loading sign with either the list or the word that nobody is there. A card's button closes
 * the popup and hands its friend to Chosen. Without a pointer, Show also moves the key selection
 * to a friend who can be picked.
 */
using Fletchwise.App.Accounts;
using Fletchwise.App.Server;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Widgets;
using Button = Fletchwise.Ui.Controls.Button;

namespace Fletchwise.Menus.Social;

/// <summary>The player's friends, of whom one is chosen for a match.</summary>
internal sealed class FriendSelectView : Popup
{
    private const float ListUnits = 400, WidthUnits = 720;

    private readonly int? chosen;
    private readonly LongList<Friend, PersonCard> list;
    private readonly Scroll scroll;
    private readonly Empty nobody = new()
    {
        Name = "Nobody", Icon = Icons.Friends, Key = "friend_nobody-here", Height = ListUnits, IsVisible = false,
    };
    private readonly Loading loading = new() { ExcuseKey = "common_no-answer", Height = ListUnits };

    /// <param name="chosen">who is chosen now; null: nobody</param>
    public FriendSelectView(int? chosen)
    {
        // Kept for the cards and for Show, which both need it after the constructor is done.
        this.chosen = chosen;
        list = new() { Row = NewCard, RowUnits = PersonCard.Units, Spacing = new(0, 18) };
        scroll = new Scroll { Name = "ScrollView", Height = ListUnits, IsVisible = false, Children = [list] };
    }

    public required Action<Friend> Chosen { get; init; }

    protected override Dialog Build() => new()
    {
        Name = "FrameBox", Width = WidthUnits, Spacing = 24,
        Children =
        [
            new Title { Key = "pk-match_choose-friend" },
            scroll,
            nobody,
            loading,
            new Button { Name = "BtnClose", Key = "common_close", Clicked = Close },
        ],
    };

    protected override void OnStarted()
        => Start(Questions.Ask<List<Friend>>(static answer => FriendComp.Instance.getMyFriends(answer), Show));

    private void Show(List<Friend> friends)
    {
        // The popup may have been closed before the server answered.
        if (!this.Exists()) return;
        (loading.IsVisible, scroll.IsVisible, nobody.IsVisible) = (false, friends.Count > 0, friends.Count == 0);
        nobody.Arguments = [LoginMgr.myUserInfo.id];
        list.Items = friends;
        // Whoever goes by keys stands at the only button that there was until now.
        if (Stage.Input.HasPointer) return;
        // The cards are looked up below scroll next, so the canvases are rebuilt first with the
        // items just set.
        Stage.Canvases.Rebuild();
        // The first who is online and not chosen already: of 7 offline, 8 online but chosen and 9
        // online, it is 9. With chosen null, being online is enough. If nobody fits, the mark
        // stays where it is.
        if (friends.Find(friend => friend.online && friend.PlayerID != chosen) is { } first
            && scroll.GameObject.GetAllBelow<PersonCard>().FirstOrDefault(card => card.Person == first) is { } card
            && card.Actions[0].GameObject.Get<Selectable>() is { } pick)
            KeyBoardSelector.ins?.Mark(pick);
    }

    private PersonCard NewCard()
    {
        var pick = new Button { Name = "BtnPK", Key = "pk-match_choose" };
        var card = new PersonCard
        {
            Sign = OnlineSign.Words, Actions = [pick], Shown = friend => pick.IsOff = friend.PlayerID == chosen,
        };
        // Closes first, so whoever is told by Chosen finds the popup closed already.
        pick.Clicked = () =>
        {
            Close();
            Chosen(card.Person);
        };
        return card;
    }
}
