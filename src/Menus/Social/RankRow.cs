/*
 * Shows one entry of a ranking as a row: place, face, name with country, and score. Build lays out
 * the parts once, and Show overwrites all that depends on the entry, so a row can be given another
 * player at any time.
 */
using System.Globalization;
using Fletchwise.App.Catalogues;
using Fletchwise.App.Server;
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Menus.Social;

/// <summary>A player's place, and how he got it.</summary>
internal sealed class RankRow : Section, IListRow<RankEntry>
{
    public const float Units = 72;

    private readonly PlaceMark place = new() { Name = "Rank" };
    private readonly Face face = new() { Name = "Avatar", Size = 52 };
    private readonly Strong nickname = new() { Name = "Name", Wraps = false };
    private readonly Caption country = new() { Name = "Country", Tone = Tone.Soft, Wraps = false };
    /// <summary>
    /// A fixed width and alignment to the right keep the scores of all rows in one column.
    /// </summary>
    private readonly Strong score = new()
    {
        Name = "Score", IsSteady = true, Wraps = false, Width = 104, Align = Alignment.MiddleRight,
    };

    /// <summary>Where all are of one country, nobody needs to read it.</summary>
    public required Func<bool> TellsCountry { get; init; }

    public void Show(RankEntry item)
    {
        GameObject.Name = item.userID.ToString(CultureInfo.InvariantCulture);
        place.Rank = item.rankNum;
        RoleMgr.SetAvatarToFace(face, item.avatarID, item.avatarUrl);
        nickname.Text = item.nickname;
        // Asked anew at each Show, because the answer may change while the row lives on. An entry
        // with an empty country hides the caption even where countries are told.
        country.IsVisible = TellsCountry() && item.country != "";
        country.Text = Countries.NameOf(item.country);
        score.Text = item.score.ToString(CultureInfo.InvariantCulture);
    }

    protected override Element Build() => new Row
    {
        Height = Units, Spacing = 16, Padding = new Edges(16, 0),
        Children = [place, face, new Column { Name = "Words", Spacing = 0, Share = 1, Children = [nickname, country] }, score],
    };
}
