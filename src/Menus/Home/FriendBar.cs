/*
 * Shows either a card with up to three people or the ControllerHint; Show chooses by whether the
 * list is empty. isRanking decides which question goes to the server, and each render method drops
 * a list that belongs to the other mode. OnStarted shows the friends remembered in Known and then
 * asks, while OnFrame asks again when home comes back to the front or the last question is a
 * minute old. A new question stops the one before it.
 */
using Fletchwise.App.Catalogues;
using Fletchwise.App.Moments;
using Fletchwise.App.Navigation;
using Fletchwise.App.Server;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Menus.Social;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Home;

/// <summary>A few friends, or the first of their ranking. Whoever has none yet reads how to play, and can add one.</summary>
public sealed class FriendBar : Section
{
    internal const string SwapButton = "friend_title", DetailButton = "FrameBtnBottom";

    private const int MostPeople = 3;
    private const float PersonUnits = 88;
    private const double SecondsBetweenLooks = 60;

    /// <summary>
    /// Static and keyed by the bar's Name, so that a bar can show friends before the server has
    /// answered. Rankings are not kept here.
    /// </summary>
    private static readonly Slot<KnownLists<IReadOnlyList<Friend>>> Known = new(static () => new());

    /// <summary>
    /// Three people take 3 * (88 + 6) = 282 units. The width is fixed, so the button beside it
    /// stays put when there are fewer.
    /// </summary>
    private readonly Row content = new() { Name = "Content", Spacing = 6, Width = MostPeople * (PersonUnits + 6) };
    private readonly Badge request = new() { Place = Place.At(Alignment.UpperRight) };
    /// <summary>
    /// A second badge for the same request: the card and the hint take turns, and each needs its
    /// own.
    /// </summary>
    private readonly Badge firstRequest = new() { Place = Place.At(Alignment.UpperRight) };
    private readonly BarButton swap;
    private readonly ControllerHint hint;
    private readonly Card card;
    private Routine? question; // null: the server was not asked yet
    private double askedAtSeconds;
    /// <summary>
    /// wasInFront begins as true because OnStarted has already asked; otherwise the first frame
    /// would ask again.
    /// </summary>
    private bool isRanking, wasInFront = true;

    public FriendBar()
    {
        swap = new BarButton { Icon = Icons.Swap, Key = SwapButton, Clicked = OnClick_SwapFriendAndRank };
        hint = new ControllerHint
        {
            Aside = new Area
            {
                Width = 56, Height = 56,
                Children =
                [
                    new IconButton { Name = "BtnAddFriend", Icon = Icons.Add, IsSmall = true, Clicked = AddFriend }, firstRequest,
                ],
            },
        };
        card = new Card
        {
            Padding = 8, IsVisible = false,
            Children =
            [
                new Row
                {
                    Spacing = 4,
                    Children =
                    [
                        new Area { Width = 124, Height = 88, Children = [swap, request] },
                        content,
                        new IconButton { Name = DetailButton, Icon = Icons.Next, IsSmall = true, Clicked = OnClick_ShowDetail },
                    ],
                },
            ],
        };
    }

    /// <summary>
    /// False too as long as there is no UserPlayer.
    /// </summary>
    private static bool HasRequest => UserPlayer.ins is { tempData.hasFriendRequest: true };

    public void OnClick_SwapFriendAndRank()
    {
        isRanking = !isRanking;
        swap.Key = isRanking ? "rank_title" : SwapButton;
        // Only asks: the people shown before stay until the answer comes.
        RefreshFriendBarAccordingCurrentBar();
    }

    public void OnClick_ShowDetail() => Doors.Show(isRanking ? "RankView" : "FriendView");

    /// <summary>Friends come with every list that is fetched elsewhere, too.</summary>
    public void RefreshFriendBarAccordingCurrentBar()
    {
        // Otherwise an older answer could still arrive after the newer one and replace it.
        question?.Stop();
        askedAtSeconds = Clock.RealSeconds;
        question = Start(isRanking
            ? Questions.Ask<List<Friend>>(static answer => RankComp.Instance.getFriendRankList(answer), RenderRankList)
            : Questions.Ask<List<Friend>>(static answer => FriendComp.Instance.getMyFriends(answer), RenderFriendList));
    }

    /// <summary>Nothing happens while the ranking is shown.</summary>
    public void RenderFriendList(IReadOnlyList<Friend> list)
    {
        // Stands before the list is stored, so friends that arrive during the ranking are not
        // remembered either.
        if (isRanking) return;
        Known.Value[Name] = list;
        Show(list, static friend =>
        {
            var (key, number) = TimeUtil.OfflineTimeKey(friend.offlineTime, friend.online);
            var tone = friend.online ? Tone.Green : Tone.Soft;
            return Person(friend, new Caption { Key = key, Arguments = [number], Tone = tone, Wraps = false });
        });
    }

    protected override Element Build() => new Column { Name = "Either", Children = [card, hint] };

    protected override void OnStarted()
    {
        // Known friends come first, so the bar needn't wait for the question below.
        if (Known.Value[Name] is { } known) RenderFriendList(known);
        LookAgain();
    }

    protected override void OnFrame()
    {
        // The count is a mark, not a number of requests: 1 if there are some, else 0.
        request.Count = firstRequest.Count = HasRequest ? 1 : 0;
        // Home counts as being in front when no page is open. Asked at second 100, it asks again
        // at 160, or earlier if a page was closed in between.
        var isInFront = OpenPages.All.Count == 0;
        // Friends come and go while home stands open, and meanwhile somebody may have played a round.
        if (isInFront && (!wasInFront || Clock.RealSeconds - askedAtSeconds >= SecondsBetweenLooks)) LookAgain();
        wasInFront = isInFront;
    }

    /// <summary>Nothing happens while friends are shown: the player swapped before the answer came.</summary>
    private void RenderRankList(List<Friend> list)
    {
        if (!isRanking) return;
        Show(list, static friend =>
        {
            // Only the first place is gold.
            var tone = friend.rankNum == 1 ? Tone.Gold : Tone.Soft;
            return Person(friend, new Caption
            {
                Key = "rank_place", Arguments = [new Ordinal(friend.rankNum)], Tone = tone, Wraps = false,
            });
        });
    }

    private void LookAgain()
    {
        // Set even without a server: otherwise, once a minute had passed, OnFrame would come here
        // in each frame.
        askedAtSeconds = Clock.RealSeconds;
        if (CommonConfig.Server is not null) RefreshFriendBarAccordingCurrentBar();
    }

    private static void AddFriend()
    {
        // What it asks for is done here.
        PopupMgr.ins.ClearAllTipTop();
        // With a request waiting, the view opens where it can be answered, else at the search.
        if (CommonConfig.Server is null) Doors.Say("common_needs-server");
        else ViewMgr.Instance.ShowView<FriendView>("setFirstBtnTabsIndex",
            HasRequest ? PeopleView.RequestTab : PeopleView.SearchTab);
    }

    private void Show(IReadOnlyList<Friend> people, Func<Friend, Element> toElement)
    {
        // Takes the first three in the order of the list; of five friends the last two are left
        // out.
        content.Fill(people.Take(MostPeople), toElement);
        card.IsVisible = people.Count > 0;
        hint.IsVisible = people.Count == 0;
    }

    private static Column Person(Friend person, Caption state)
    {
        var face = new Face { Name = "Avatar", Size = 38 };
        RoleMgr.SetAvatarToFace(face, person.avatarID, person.avatarUrl);
        var nickname = new Caption { Name = "Nickname", Text = person.nickname, Wraps = false };
        return new Column
        {
            Name = $"{person.PlayerID}", Spacing = 0, Width = PersonUnits, Align = Alignment.MiddleCenter,
            Children = [face, nickname, state],
        };
    }
}
