using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Social;

/// <summary>The rankings of this season, as the bar at the foot of the home screen opens them.</summary>
[Template("Arclume/Prefabs/Views/" + ViewManager2.Path_RankingView)]
public sealed class RankingView() : PlacesView(isOfSeason: true, "rank_world", "rank_country")
{
    /// <param name="item">of the menu of areas, from 0 on</param>
    public void OnClick_PanelLeftItem(int item) => ChangeArea(item);

    protected override void Close() => ViewManager2.HideView(ViewManager2.Path_RankingView);
}
