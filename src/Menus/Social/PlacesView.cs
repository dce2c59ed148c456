/*
 * Joins two rows of tabs, games and areas, to one list of ranks. A change in either row, and the
 * start of the view, run Choose, which reads both rows and asks the list for that pair. Derived
 * views supply the areas, the season flag and the way to close.
 */
using Fletchwise.App.Server;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Social;

/// <summary>A screen of rankings: one for each game and area.</summary>
public abstract class PlacesView : ViewBase
{
    /// <summary>
    /// Added to the tab's index: the first game tab asks for 9, the fourth for 12.
    /// </summary>
    private const int FirstGameType = 9; // of the matches online

    private readonly Tabs games = new()
    {
        Name = "BoxRankGames",
        Entries =
        [
            new() { Icon = Icons.Target }, new() { Icon = Icons.Rabbit },
            new() { Icon = Icons.Pheasant }, new() { Icon = Icons.Wolf },
        ],
    };

    private readonly Tabs areas;
    private readonly BoxRankList list;

    protected PlacesView(bool isOfSeason, params Entry[] areas)
    {
        this.areas = new Tabs { Name = "Areas", Entries = areas };
        list = new BoxRankList { IsOfSeason = isOfSeason };
    }

    public void RefreshBoxRankList() => list.Refresh();

    public void ClearRankList() => list.ClearRankList();

    /// <param name="btnIndex">of the game, from 0 on</param>
    public void ChangeGame(int btnIndex) => games.Chosen = btnIndex;

    protected void ChangeArea(int btnIndex) => areas.Chosen = btnIndex;

    protected abstract void Close();

    protected sealed override Element Build()
    {
        // The index that is passed in is dropped, since Choose needs the state of both rows
        // whichever one changed.
        games.Changed = areas.Changed = _ => Choose();
        return new Page { Key = "home_ranking", Back = Close, Tools = [games, areas], Content = list };
    }

    protected sealed override void OnStarted() => Choose();

    /// <summary>
    /// The area's index is cast as it is, so the areas given to the constructor must follow the
    /// order of RankArea.
    /// </summary>
    private void Choose() => list.Choose((RankArea)areas.Chosen, games.Chosen + FirstGameType);
}
