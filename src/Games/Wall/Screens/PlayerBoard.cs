/*
 * Shows a face, a name and a titled number in one box. MainPanel calls ShowUser in a game for one,
 * where the number is the record, and ShowGuest in a game for two, where ShowScore then keeps the
 * number up to date.
 */
using System.Globalization;
using Fletchwise.App.Accounts;
using Fletchwise.App.Catalogues;
using Fletchwise.Engine.Canvases;
using Fletchwise.Games.Displays;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Wall.Screens;

/// <summary>Who plays, with a score beside the face.</summary>
internal sealed class PlayerBoard(Tone ring) : Section
{
    private const float Units = 64;

    private readonly Strong nickname = new() { Name = "_textUserNickname", Wraps = false, MostWidth = 170 };
    private readonly Caption title = new() { Name = "_textHighScore", Tone = Tone.Soft, Wraps = false };
    private readonly Strong record = new() { Name = "_textUserRecordScore", Wraps = false, IsSteady = true };

    private readonly Jump jump = new();
    /// <summary>
    /// Only ShowScore changes it. ShowGuest writes a 0 but leaves this alone, so after a restart it
    /// is ShowScore(0) that brings it back.
    /// </summary>
    private int shownScore;

    public Face Avatar { get; } = new() { Name = "_imgUserAvatar", Size = Units, Ring = ring };

    /// <summary>The signed-in player with the best score so far.</summary>
    public void ShowUser(string titleText, float best)
    {
        // Name and picture are read anew at each call, so a restart shows what the account holds
        // by then.
        var user = LoginMgr.myUserInfo;
        RoleMgr.SetAvatarToFace(Avatar, user.avatarID, user.avatarUrl);
        (nickname.Text, title.Text, record.Text) = (user.nickname, titleText, best.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>One of two at this machine, with the score of this game.</summary>
    public void ShowGuest(string name, string titleText)
    {
        RoleMgr.SetAvatarToFace(Avatar, 0, "");
        (nickname.Text, title.Text, record.Text) = (name, titleText, "0");
    }

    public void ShowScore(int score)
    {
        // From 100 to 150 the number jumps; from 150 back to 0 it changes without a jump.
        if (score > shownScore) jump.Play();
        shownScore = score;
        record.Text = score.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// The jump hangs on the object of the number, not on the whole board.
    /// </summary>
    protected override void OnStarted() => record.GameObject.Add(jump);

    protected override Element Build() => new Glass
    {
        Radius = 42, Padding = new Edges(12, 10, 28, 10), Spacing = 16,
        Children =
        [
            Avatar,
            new Column
            {
                Spacing = -2, Align = Alignment.MiddleLeft,
                Children = [nickname, new Row { Spacing = 4, Children = [title, record] }],
            },
        ],
    };
}
