using Fletchwise.App.Server;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Social;

/// <summary>The player's friends, of whom one is chosen for a match.</summary>
internal sealed class FriendSelectView : Section, MenuBackInterface
{
    private const float ListUnits = 400, WidthUnits = 720;

    private readonly LongList<Friend, PersonCard> list;
    private int? chosen; // null: nobody yet

    public FriendSelectView() => list = new() { Row = NewCard, RowUnits = PersonCard.Units, Spacing = new(0, 18) };

    public required Action<Friend> Chosen { get; init; }

    /// <param name="chosen">who is chosen now; null: nobody</param>
    public void Open(int? chosen)
    {
        this.chosen = chosen;
        list.Items = [];
        IsVisible = true;
        FriendComp.Instance.getMyFriends(friends =>
        {
            if (this.Exists()) list.Items = friends;
        });
    }

    public void Close() => IsVisible = false;

    bool MenuBackInterface.OnMenuBack()
    {
        Close();
        return true;
    }

    protected override void OnEnabled() => OpenPages.All.Add(this);

    protected override void OnDisabled() => OpenPages.All.Remove(this);

    protected override Element Build() => new Dialog
    {
        Name = "FrameBox", Width = WidthUnits, Spacing = 24, Share = 1,
        Children =
        [
            new Title { Key = "pk-match_choose-friend" },
            new Scroll { Name = "ScrollView", Height = ListUnits, Children = [list] },
            new Button { Name = "BtnClose", Key = "common_close", Clicked = Close },
        ],
    };

    private PersonCard NewCard()
    {
        var pick = new Button { Name = "BtnPK", Key = "pk-match_choose" };
        var card = new PersonCard
        {
            Sign = OnlineSign.Words, Actions = [pick], Shown = friend => pick.IsOff = friend.PlayerID == chosen,
        };
        pick.Clicked = () =>
        {
            Close();
            Chosen(card.Person);
        };
        return card;
    }
}
