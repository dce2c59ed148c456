using Fletchwise.App.Catalogues;
using Fletchwise.App.Moments;
using Fletchwise.App.Server;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Menus.Home;

/// <summary>A few friends, or the first of their ranking.</summary>
public sealed class FriendBar : Section
{
    internal const string SwapButton = "friend_title", DetailButton = "FrameBtnBottom";

    private const int MostPeople = 3;
    private const float PersonUnits = 88;

    private readonly Row content = new() { Name = "Content", Spacing = 6, Width = MostPeople * (PersonUnits + 6) };
    private readonly Badge request = new() { Place = Place.At(Alignment.UpperRight) };
    private readonly BarButton swap;
    private bool isRanking;

    public FriendBar() => swap = new BarButton { Icon = Icons.Swap, Key = SwapButton, Clicked = OnClick_SwapFriendAndRank };

    public void OnClick_SwapFriendAndRank()
    {
        isRanking = !isRanking;
        swap.Key = isRanking ? "rank_title" : SwapButton;
        RefreshFriendBarAccordingCurrentBar();
    }

    public void OnClick_ShowDetail() => Doors.Show(isRanking ? "RankView" : "FriendView");

    /// <summary>Friends come with every list that is fetched elsewhere, too.</summary>
    public void RefreshFriendBarAccordingCurrentBar() => Start(isRanking
        ? Questions.Ask<List<Friend>>(static answer => RankComp.Instance.getFriendRankList(answer), RenderRankList)
        : Questions.Ask<List<Friend>>(static answer => FriendComp.Instance.getMyFriends(answer), RenderFriendList));

    /// <summary>Nothing happens while the ranking is shown.</summary>
    public void RenderFriendList(IReadOnlyList<Friend> list)
    {
        if (isRanking) return;
        Show(list, static friend =>
        {
            var (key, number) = TimeUtil.OfflineTimeKey(friend.offlineTime, friend.online);
            var tone = friend.online ? Tone.Green : Tone.Soft;
            return Person(friend, new Caption { Key = key, Arguments = [number], Tone = tone, Wraps = false });
        });
    }

    /// <summary>Nothing happens while friends are shown: the player swapped before the answer came.</summary>
    private void RenderRankList(List<Friend> list)
    {
        if (!isRanking) return;
        Show(list, static friend =>
        {
            var tone = friend.rankNum == 1 ? Tone.Gold : Tone.Soft;
            return Person(friend, new Caption { Key = "rank_place", Arguments = [new Ordinal(friend.rankNum)], Tone = tone, Wraps = false });
        });
    }

    protected override Element Build() => new Card
    {
        Padding = 8,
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

    protected override void OnStarted()
    {
        if (CommonConfig.Server is not null) RefreshFriendBarAccordingCurrentBar();
        else Say("common_needs-server");
    }

    protected override void OnFrame() => request.Count = UserPlayer.ins is { tempData.hasFriendRequest: true } ? 1 : 0;

    private void Show(IReadOnlyList<Friend> people, Func<Friend, Element> toElement)
    {
        content.Fill(people.Take(MostPeople), toElement);
        if (people.Count == 0) Say("friend_nobody");
    }

    private void Say(string key)
        => content.Add(new Caption { Key = key, Tone = Tone.Soft, Share = 1, Align = Alignment.MiddleCenter });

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
