using Fletchwise.App.Server;

namespace Fletchwise.Menus.Social;

/// <summary>Whom the player has met, and who else is there.</summary>
public sealed class BoxFriendRecommand : StrangerBox
{
    protected override string NobodyText => "没有可推荐的好友";

    protected override bool TellsGames => true;

    public void Refresh() => Ask(static answer => FriendComp.Instance.getFriendRecommendList(answer));

    protected override void OnEnabled() => Refresh();
}
