using Fletchwise.App.Navigation;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Social;

/// <summary>The rankings of all time, as the bar of friends opens them.</summary>
[Template("Prefabs/Views/Home/RankView")]
public sealed class RankView() : PlacesView(isOfSeason: false, "rank_world", "rank_country", "rank_city")
{
    /// <summary>Another area.</summary>
    public void SetBtnTabSelected(int btnIndex) => ChangeArea(btnIndex);

    /// <summary>Another game.</summary>
    public void SetBtnTabSelected1(int btnIndex) => ChangeGame(btnIndex);

    public void EnterRankListBox() => RefreshBoxRankList();

    protected override void Close() => ViewMgr.Instance.DestroyView<RankView>();
}
