/*
 * Lays out rank, face, name and score in a row of fixed height. The four elements are made with
 * the item and kept, so SetRankData can be called again to show another entry in the same row, as
 * RankBoard does with the player's own.
 */
using System.Globalization;
using Fletchwise.App.Catalogues;
using Fletchwise.App.Server;
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>Somebody's place on a board.</summary>
internal sealed class RankingItem : Section
{
    private const float RowUnits = 72, FaceUnits = 52;

    private readonly PlaceMark rankImage = new() { Name = "Rank" };
    private readonly Face avatarImage = new() { Name = "Avatar", Size = FaceUnits };
    private readonly Strong userNameText = new() { Name = "UserName", Wraps = false, Share = 1 };
    private readonly Strong scoreText = new() { Name = "Score", Wraps = false, IsSteady = true };

    /// <summary>
    /// Overwrites all four parts, so nothing of the last entry stays. The score is written without
    /// regard to the culture of the device.
    /// </summary>
    public void SetRankData(LeaderboardEntry row)
    {
        rankImage.Rank = row.rank;
        RoleMgr.SetAvatarToFace(avatarImage, row.avatarId, row.avatarUrl);
        userNameText.Text = row.userName;
        scoreText.Text = row.score.ToString(CultureInfo.InvariantCulture);
    }

    protected override Element Build() => new Row
    {
        Height = RowUnits, Spacing = 18, Padding = new Edges(20, 0),
        Children = [rankImage, avatarImage, userNameText, scoreText],
    };
}
