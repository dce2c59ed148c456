using Fletchwise.App.Navigation;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Social;

/// <summary>The rankings of all time, as the bar of friends opens them.</summary>
[Template("Prefabs/Views/Home/RankView")]
public sealed class RankView() : PlacesView(isOfSeason: false, "rank_world", "rank_country", "rank_city")
{
    protected override void Close() => ViewMgr.Instance.DestroyView<RankView>();
}
