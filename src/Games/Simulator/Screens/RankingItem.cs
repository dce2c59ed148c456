using System.Globalization;
using Fletchwise.App.Catalogues;
using Fletchwise.App.Server;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>Somebody's place on a board.</summary>
internal sealed class RankingItem : Section
{
    private const float RowUnits = 72, MedalUnits = 46, FaceUnits = 52;
    private const int LastMedal = 3;

    private static readonly Color[] medals = [Theme.Gold, "#DDE6EA", "#EDBD96"];

    private readonly Medal rankImage = new()
    {
        Width = MedalUnits, Height = MedalUnits, Place = Place.At(Alignment.MiddleCenter),
    };

    private readonly Strong rankText = new() { Name = "Rank", Wraps = false, Align = Alignment.MiddleCenter };
    private readonly Face avatarImage = new() { Name = "Avatar", Size = FaceUnits };
    private readonly Strong userNameText = new() { Name = "UserName", Wraps = false, Share = 1 };
    private readonly Strong scoreText = new() { Name = "Score", Wraps = false, IsSteady = true };


    public void SetRankData(LeaderboardEntry row)
    {
        rankImage.IsVisible = row.rank is >= 1 and <= LastMedal;
        if (rankImage.IsVisible) rankImage.Color = medals[row.rank - 1];
        rankText.Text = row.rank.ToString(CultureInfo.InvariantCulture);
        rankText.Get<TextGraphic>()!.Color = rankImage.IsVisible ? Theme.OnGold : Theme.Night.Ink;
        RoleMgr.SetAvatarToFace(avatarImage, row.avatarId, row.avatarUrl);
        userNameText.Text = row.userName;
        scoreText.Text = row.score.ToString(CultureInfo.InvariantCulture);
    }

    protected override Element Build() => new Row
    {
        Height = RowUnits, Spacing = 18, Padding = new Edges(20, 0),
        Children =
        [
            new Area { Width = MedalUnits, Height = MedalUnits, Children = [rankImage, rankText] }, avatarImage, userNameText,
            scoreText,
        ],
    };

    private sealed class Medal : Element
    {
        private readonly Plate disc = new() { Radius = MedalUnits / 2, IsHitTarget = false };

        public Color Color { set => disc.Color = value; }

        protected override void Compose(Surround surround) => GameObject.Add(disc);
    }
}
