/*
 * Shows one player as a row of a list: face, name, a line of details and the buttons that the
 * owner passes in. Build lays the parts out, and Show fills them again for each player that the
 * row is given. Sign decides how his presence is told, and Shown lets the owner adapt its buttons
 * to the new player.
 */
using System.Globalization;
using Fletchwise.App.Catalogues;
using Fletchwise.App.Moments;
using Fletchwise.App.Server;
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Menus.Social;

/// <summary>Another player, and what can be done with him.</summary>
public sealed class PersonCard : Section, IListRow<Friend>
{
    public const float Units = 122;

    private readonly Face face = new() { Name = "Avatar", Size = 80 };
    private readonly Strong nickname = new() { Name = "Name", Wraps = false, Align = Alignment.MiddleLeft };
    private readonly Caption number = new() { Name = "Number", Tone = Tone.Soft, Wraps = false };
    private readonly Caption state = new() { Name = "OnlineTip", Wraps = false };
    private readonly Caption playCount = new() { Name = "PlayTogether", Tone = Tone.Soft, Wraps = false };

    public required OnlineSign Sign { get; init; }

    /// <summary>Whether it tells how often both have played together.</summary>
    public bool TellsGames { get; init; }

    /// <summary>Whether it tells his number: whoever is not a friend yet may be anybody of that name.</summary>
    public bool TellsNumber { get; init; }

    /// <summary>What stands at its right.</summary>
    public required Element[] Actions { get; init; }

    /// <summary>Told whenever another player is shown; null: the actions are the same for all</summary>
    public Action<Friend>? Shown { get; init; }

    /// <summary>
    /// A button should read this when it is clicked, not when it is made, because Show can put
    /// another player on the same card.
    /// </summary>
    public Friend Person { get; private set; } = new();

    public void Show(Friend item)
    {
        // Comes first, so that whatever Shown calls at the end already finds the new player here.
        Person = item;
        GameObject.Name = item.PlayerID.ToString(CultureInfo.InvariantCulture);
        RoleMgr.SetAvatarToFace(face, item.avatarID, item.avatarUrl);
        nickname.Text = item.nickname;
        number.Text = item.PlayerID.ToString(CultureInfo.InvariantCulture);

        // Dot marks the face of a player who is online, and tells in words of one who isn't. So
        // online gives true and no words, offline gives null and words. Words always gives both
        // the mark, true or false, and the text; None gives neither.
        face.IsOnline = Sign == OnlineSign.None || (Sign == OnlineSign.Dot && !item.online) ? null : item.online;
        state.IsVisible = Sign == OnlineSign.Words || (Sign == OnlineSign.Dot && !item.online);
        // Filled even while the text is hidden, which spares a second look at Sign.
        var (key, time) = TimeUtil.OfflineTimeKey(item.offlineTime, item.online);
        (state.Key, state.Arguments, state.Tone) = (key, [time], item.online ? Tone.Green : Tone.Soft);

        playCount.IsVisible = TellsGames;
        (playCount.Key, playCount.Arguments) = ("friend_record_play-again-count", [item.playCount]);
        // Comes last, when the card is complete; the owner may now switch its buttons for this
        // player.
        Shown?.Invoke(item);
    }

    protected override Element Build()
    {
        // Set once, as it is the same for every player on this card, while the details that depend
        // on the player are set in Show.
        number.IsVisible = TellsNumber;
        return new Card
        {
            Padding = new Edges(24, 0),
            Children =
            [
                new Row
                {
                    Height = Units, Spacing = 22,
                    Children =
                    [
                        face,
                        new Column
                        {
                            Name = "Words", Spacing = 0, Share = 1,
                            Children = [nickname,
                                new Row { Name = "State", Spacing = 16, Children = [number, state, playCount] }],
                        },
                        .. Actions,
                    ],
                },
            ],
        };
    }
}
