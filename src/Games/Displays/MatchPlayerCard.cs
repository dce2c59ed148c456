using Fletchwise.App.Catalogues;
using Fletchwise.App.Playing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Displays;

/// <summary>One of the two players of a match that will begin.</summary>
/// <param name="player">1 is blue, 2 is orange</param>
public sealed class MatchPlayerCard(int player) : Section
{
    private const float FaceUnits = 132;

    /// <summary>What stands for anybody, and for a friend.</summary>
    public static readonly IReadOnlyList<Icon> matchHeadBGList = [Icons.Online, Icons.AddFriend];

    private readonly Face avatar = new()
    {
        Name = "Avatar", Size = FaceUnits, Ring = player == 1 ? Tone.Blue : Tone.Orange, Place = Place.At(Alignment.MiddleCenter),
    };

    private readonly Symbol stranger = new()
    {
        Icon = matchHeadBGList[0], Size = 64, Tone = Tone.Soft, Place = Place.At(Alignment.MiddleCenter),
    };

    private readonly Heading name = new() { Name = "NameBox", Align = Alignment.MiddleCenter, Wraps = false };

    public void ChangeMatchHeadBG(int index) => stranger.Icon = matchHeadBGList[index];

    /// <param name="who">null: nobody yet</param>
    public void Show(MatchPlayerInfo? who)
    {
        avatar.IsVisible = who is not null;
        if (who is null)
        {
            name.Key = "pk-match_wait-to-join";
            return;
        }

        RoleMgr.SetAvatarToFace(avatar, who.avatarID, who.avatarUrl);
        name.Text = who.nickname;
    }

    protected override Element Build() => new Column
    {
        Spacing = 24, Align = Alignment.UpperCenter, Width = 260,
        Children =
        [
            new Area
            {
                Name = "MatchHeadBG", Width = FaceUnits + 24, Height = FaceUnits + 24,
                Children = [stranger, avatar],
            },
            name,
        ],
    };
}
