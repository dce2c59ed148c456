/*
 * Shows the signed-in player's face, nickname and number beside his playing times, with buttons to
 * sign out and to delete the account. The card and the times are filled on separate paths. Whoever
 * owns the section calls RenderUserInfo, which copies the record of LoginMgr into the card.
 * OnEnabled asks the server for the times, and ShowTimes has PersonalPlayGameInfo add them up by
 * game and turns the sums into rows.
 */
using Fletchwise.App.Accounts;
using Fletchwise.App.Catalogues;
using Fletchwise.App.Server;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Menus.Account.Profile;

/// <summary>Who the player is, and how long he has played each game.</summary>
public sealed class BoxPersonalProfile : Section
{
    private const float PlayerUnits = 480, PictureUnits = 92, NoticeUnits = 300;

    private readonly Face avatar = new() { Name = "Avatar", Size = 112 };
    private readonly Heading greeting = new() { Name = "Text", Key = "Personal_LeftName" };
    private readonly Strong number = new() { Name = "UserId", Key = "friend_own-number", Wraps = false };
    private readonly Lines times = new() { Name = "GameRecords", IsVisible = false };
    private readonly Empty nothing = new()
    {
        Name = "NoRecords", Icon = Icons.Timer, Key = "me_no-times", Height = NoticeUnits, IsVisible = false,
    };
    private readonly Loading loading = new() { ExcuseKey = "common_no-answer", Height = NoticeUnits };

    /// <summary>
    /// Copies the values as they are now, so it has to be called again after the record changes.
    /// </summary>
    public void RenderUserInfo()
    {
        var user = LoginMgr.myUserInfo;
        RoleMgr.SetAvatarToFace(avatar, user.avatarID, user.avatarUrl);
        (greeting.Arguments, number.Arguments) = ([user.nickname], [user.id]);
    }

    protected override Element Build() => new Row
    {
        Spacing = 24, Align = Alignment.UpperLeft,
        Children =
        [
            new Card
            {
                Name = "UserTitle", Width = PlayerUnits,
                Children =
                [
                    new Row
                    {
                        Children =
                        [
                            avatar, new Column { Name = "Words", Spacing = 4, Share = 1, Children = [greeting, number] },
                        ],
                    },
                    new Button
                    {
                        Name = "BtnSignOut", Key = "me_sign-out", Icon = Icons.SignOut, Clicked = ModalConfirmSignOut.Show,
                    },
                    new QuietButton
                    {
                        Name = "BtnDeleteAccount", Key = "me_delete-account", Clicked = () => AccountDeleting.Ask(this),
                    },
                ],
            },
            new Column { Name = "Times", Share = 1, Children = [times, nothing, loading] },
        ],
    };

    // Each time that it comes into sight: what was asked before went with it.
    protected override void OnEnabled()
        => Start(Questions.Ask<List<GamePlayTime>>(UserComp.Instance.getUserGamePlayTime, ShowTimes));

    /// <summary>
    /// The picture keeps the ratio 16 to 9. PictureUnits is a float, so 92 / 16 * 9 gives 51.75;
    /// with whole numbers it would be 45.
    /// </summary>
    private static Row RowOf(PersonalPlayGameInfo game) => new()
    {
        Name = $"{game.Card.Number}", Padding = new Edges(0, 8),
        Children =
        [
            new Picture { Path = game.Card.PicturePath, Width = PictureUnits, Height = PictureUnits / 16 * 9 },
            new Strong { Name = "Label", Key = game.Card.TextNow, Share = 1, Wraps = false },
            new Caption { Name = "time", Text = game.Time, IsSteady = true, Wraps = false },
        ],
    };

    private void ShowTimes(List<GamePlayTime> answer)
    {
        // The answer can come after the section is gone, and then there is nothing left to fill.
        if (!this.Exists()) return;
        // Sum leaves out games without a summary and those past its last listed one. The list can
        // therefore be empty although the server sent times, and the notice below goes by this
        // count, not by the answer's.
        var games = PersonalPlayGameInfo.Sum(answer);
        times.Fill(games, RowOf);
        (times.IsVisible, nothing.IsVisible, loading.IsVisible) = (games.Count > 0, games.Count == 0, false);
    }
}
