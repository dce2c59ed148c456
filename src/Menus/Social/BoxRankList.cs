/*
 * Shows a ranking as podium, list and the player's own row, for one area and one game type. Choose
 * and Refresh lead to Show, first with what Known holds for the present choice, then with the
 * server's answer once Ask has it. Show sets the visibility of ranking, nobody and loading
 * together, and Refresh adds noCountry for areas that need a country the player has not set. Known
 * is static, so the boxes share it, and its keys tell season from all time.
 */
using System.Globalization;
using Fletchwise.App.Accounts;
using Fletchwise.App.Navigation;
using Fletchwise.App.Server;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Menus.Dialogs;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Menus.Social;

/// <summary>The best of a game in an area, and where the player stands among them.</summary>
public sealed class BoxRankList : Section
{
    private const float NoticeUnits = 260; // above the tip that says the same

    private static readonly Slot<KnownLists<Ranking>> Known = new(static () => new());

    private readonly Strong seasonBar = new() { Name = "SeasonBar", Align = Alignment.MiddleCenter };
    private readonly Podium podium = new() { Share = 1 };
    private readonly LongList<RankEntry, RankRow> list;
    private readonly Scroll scroll;
    private readonly RankRow own;
    private readonly Card myRankItem;
    private readonly Row ranking;
    private readonly Empty nobody, noCountry;
    private readonly Loading loading = new() { ExcuseKey = "common_no-answer", Height = NoticeUnits };
    private Routine? asking; // null: the server was not asked yet

    public BoxRankList()
    {
        // The order counts: own goes into myRankItem, list into scroll, and BuildAll puts scroll
        // and myRankItem into ranking, so each must exist before the next is built.
        own = NewRow();
        myRankItem = new Card
        {
            Name = "MyRankItem", Padding = new Edges(12, 8), Frame = Tone.Blue, Children = [own], IsVisible = false,
        };
        list = new() { Row = NewRow, RowUnits = RankRow.Units };
        scroll = new Scroll { Name = "ScrollView", Share = 1, Children = [list] };
        ranking = new Row
        {
            Name = "Ranking", Spacing = 32, Stretches = true, Share = 1, IsVisible = false, Children = [BuildBest(), BuildAll()],
        };
        nobody = new Empty
        {
            Name = "Nobody", Icon = Icons.Ranking, Key = "rank_nobody", IsVisible = false, Height = NoticeUnits,
        };
        noCountry = new Empty
        {
            Name = "NoCountry", Icon = Icons.Place, Key = "rank_no-country", IsVisible = false, Height = NoticeUnits,
            Help = new PrimaryButton { Key = "picker_region", Clicked = AskForCountry },
        };
    }

    /// <summary>It counts this season, and not all time.</summary>
    public required bool IsOfSeason { get; init; }

    public RankArea rankArea { get; private set; }

    /// <summary>Of the match online.</summary>
    public int rankGameType { get; private set; }

    /// <summary>
    /// The key in Known, such as "True World 2" for the season, the whole world and game type 2.
    /// Whatever else comes to select a ranking must be part of it, or two rankings would share one
    /// entry.
    /// </summary>
    private string Choice => $"{IsOfSeason} {rankArea} {rankGameType}";

    public void Choose(RankArea area, int gameType)
    {
        (rankArea, rankGameType) = (area, gameType);
        // Another ranking is read from its top; a plain Refresh leaves the scroll position as it
        // is.
        scroll.GoToTop();
        Refresh();
    }

    public void ClearRankList()
    {
        // Show(null) empties the list and the podium but turns loading on, so loading is hidden
        // after it and not before.
        Show(null);
        loading.IsVisible = false;
    }

    public void Refresh()
    {
        // The world needs no country; any other area does, and a blank one counts as none.
        var hasPlace = rankArea == RankArea.World || !string.IsNullOrWhiteSpace(LoginMgr.myUserInfo.country);
        Show(hasPlace ? Known.Value[Choice] : null);
        noCountry.IsVisible = !hasPlace;
        // Show(null) has turned loading on, also where nothing will be asked. With a place, this
        // keeps what Show decided; without one, it hides loading.
        loading.IsVisible &= hasPlace;
        // Stopped also when nothing new is asked, so that an earlier question doesn't go on beside
        // the message about the missing country.
        asking?.Stop();
        if (hasPlace) asking = Start(Ask(Choice));
        else PopupMgr.ins.ShowTip(TextAutoLanguage2.GetTextByCNKey("你尚未设置所属地区，无法查看该排行榜！"));
    }

    protected override Element Build()
        => new Column { Name = "Content", Align = null, Children = [ranking, nobody, noCountry, loading] };

    /// <summary>
    /// The parameter holds the key as it was when asked, while Choice follows the player. Comparing
    /// the two tells whether the answer is still wanted.
    /// </summary>
    private IEnumerator<Wait> Ask(string choice) => Questions.Ask<Ranking>(
        answer =>
        {
            if (IsOfSeason) RankComp.Instance.getSeasonRankListByGameType(rankArea, rankGameType, answer);
            else RankComp.Instance.getRankList(rankArea, rankGameType, answer);
        },
        ranking =>
        {
            // Stored before the check, so an answer that comes too late to be shown is there at
            // once when its ranking is chosen again.
            Known.Value[choice] = ranking;
            // The player may have left, or chosen something else meanwhile.
            if (this.Exists() && choice == Choice) Show(ranking);
        });

    /// <summary>
    /// The season, then its days in brackets joined by a tilde.
    /// </summary>
    private static string TextOf(Ranking ranking) => $"{ranking.Season} ({string.Join('~', ranking.Days.Select(DayOf))})";

    /// <summary>
    /// Drops leading zeros, so month 04 becomes 4. A day that can't be parsed is shown as the
    /// server sent it.
    /// </summary>
    private static string DayOf(string day) => DateTime.TryParse(day, CultureInfo.InvariantCulture, out var date)
        ? date.ToString("yyyy.M.d", CultureInfo.InvariantCulture)
        : day;

    /// <summary>
    /// A function and not a value: rows are made while rankArea still has its default, and the area
    /// changes later under the same rows.
    /// </summary>
    private RankRow NewRow() => new() { TellsCountry = () => rankArea == RankArea.World };

    private Column BuildBest() => new() { Name = "Best", Width = 560, Children = [seasonBar, podium] };

    private Column BuildAll() => new()
    {
        Name = "All", Share = 1,
        Children =
        [
            new Card { Padding = 12, Share = 1, Children = [scroll] },
            myRankItem,
        ],
    };

    /// <param name="answer">null: nothing is known yet</param>
    private void Show(Ranking? answer)
    {
        // Whoever has not scored this season has no place in it.
        var best = answer is null ? [] : answer.Best.Where(entry => !IsOfSeason || entry.score > 0).ToList();
        // The player's own place is enough to show the ranking. If a season has two entries with
        // score 0 and no Own, best is empty and nobody is shown; for all time both entries would
        // stay.
        ranking.IsVisible = best.Count > 0 || answer?.Own is not null;
        nobody.IsVisible = answer is not null && !ranking.IsVisible;
        loading.IsVisible = answer is null;
        list.Items = best;
        podium.Show(best);
        seasonBar.Text = answer is not null && IsOfSeason ? TextOf(answer) : "";
        myRankItem.IsVisible = answer?.Own is not null;
        if (answer?.Own is { } mine) own.Show(mine);
    }

    private void AskForCountry()
    {
        // Takes away the tip that Refresh put up about the missing country. Refresh then goes
        // along as the callback and reads the country anew.
        PopupMgr.ins.ClearAllTip();
        GPSTool.Settle(this, Refresh);
    }
}
