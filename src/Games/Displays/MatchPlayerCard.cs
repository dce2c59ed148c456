/*
 * Shows one side of a match: a face and a name once the player is known, until then a sign and a
 * waiting text. Build lays the button, the sign and the face on one spot; Show switches the face
 * and the name, and ChangeMatchHeadBG the sign and the button.
 */
using Fletchwise.App.Catalogues;
using Fletchwise.App.Playing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Displays;

/// <summary>One of the two players of a match that will begin.</summary>
/// <param name="player">1 is blue, 2 is orange</param>
public sealed class MatchPlayerCard(int player) : Section
{
    /// <summary>
    /// 156 in all, which leaves 12 units around the face. Half of it as radius makes the button a
    /// circle.
    /// </summary>
    private const float FaceUnits = 132, PlaceUnits = FaceUnits + 24;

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

    private readonly CardButton choice = new()
    {
        Name = "BtnFriend", Width = PlaceUnits, Height = PlaceUnits, Radius = PlaceUnits / 2,
        Place = Place.At(Alignment.MiddleCenter), IsVisible = false,
    };

    private readonly Heading name = new() { Name = "NameBox", Align = Alignment.MiddleCenter, Wraps = false };

    /// <summary>Lets the player say which friend comes here; null: whoever comes, comes by himself</summary>
    public Action? Choose { get => choice.Clicked; init => choice.Clicked = value; }

    public void ChangeMatchHeadBG(int index)
    {
        // Only 0 and 1 are in the list; any other index throws.
        stranger.Icon = matchHeadBGList[index];
        // The button starts hidden, so Choose alone doesn't bring it up: it also takes a call with
        // 1, the friend's sign.
        choice.IsVisible = Choose is not null && stranger.Icon == Icons.AddFriend;
    }

    /// <param name="who">null: nobody yet</param>
    public void Show(MatchPlayerInfo? who)
    {
        // Only the face is switched here; the sign and the button keep their state.
        avatar.IsVisible = who is not null;
        if (who is null)
        {
            // A key while nobody is there; afterwards the nickname is set as plain text.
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
                Name = "MatchHeadBG", Width = PlaceUnits, Height = PlaceUnits,
                Children = [choice, stranger, avatar],
            },
            name,
        ],
    };
}
