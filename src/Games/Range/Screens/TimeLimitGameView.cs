/*
 * Shows the player, the clock and the score beside the best one while a timed game runs. OnStarted
 * fills in what stays the same, then looks up the game mode and listens to its events. From then
 * on OnFrame copies clock and score from the mode, while the best changes when the mode confirms a
 * distance. Without a timed mode the player is still shown, but nothing is followed.
 */
using Fletchwise.App.Accounts;
using Fletchwise.App.Catalogues;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Displays;
using Fletchwise.Games.Range.Modes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Range.Screens;

/// <summary>Who plays, what is left of the minute, and the score beside the one to beat.</summary>
[Template(TimeLimitGameMode.GameView)]
public sealed class TimeLimitGameView : ViewBase
{
    private static readonly Slot<TimeLimitGameView?> sole = new(static () => null);

    private readonly Face avatar = new() { Name = "Avatar", Size = 56 };
    // A long name must not reach the board.
    private readonly Strong nickname = new() { Name = "nicknameTxt", Wraps = false, MostWidth = 100 };
    private readonly Number score = Rings.Number("currentScoreTxt"), best = Rings.Number("highestScoreTxt");
    private readonly ClockFace time = new(Lettering.Clock) { Name = "Time", Width = 214, Height = 96 };
    private TimeLimitGameMode? mode; // null: it has not started yet

    /// <summary>null: no timed game stands</summary>
    public static TimeLimitGameView? ins { get => sole.Value; private set => sole.Value = value; }

    protected override Theme Theme => Theme.Night;

    protected override int? SortOrder => ViewOrder.Display;

    /// <summary>
    /// Runs through DistanceConfirmed, with the distance that the event carries. A best of 0
    /// appears as a dash, because OnStarted adds a section for zero to the number's format.
    /// </summary>
    public void RenderHighestScoreByDistance(int distance) => best.Value = BestScore.At(distance);

    protected override Element Build() => new Area
    {
        Children =
        [
            new Glass
            {
                Name = "Player", Radius = 38, Padding = new Edges(10, 10, 28, 10),
                Place = Place.At(Alignment.UpperLeft, new Edges(144, 0, 0, 24)),
                Children = [avatar, nickname],
            },
            new Glass
            {
                Name = "Board", Height = 96, Spacing = 0, Padding = 0,
                Place = Place.At(Alignment.UpperCenter, new Edges(0, 0, 0, 24)),
                Children = [Part("time-limit_score", score), time, Part("time-limit_best", best)],
            },
        ],
    };

    protected override void OnCreated()
    {
        ins = this;
        GameDisplays.Add(this);
    }

    protected override void OnStarted()
    {
        var user = LoginMgr.myUserInfo;
        avatar.Showing(user.avatarID);
        nickname.Text = user.nickname;
        // The clock is hidden in one case only: train mode is on and there is no match of any
        // type.
        time.IsVisible = GlobalData.pkMatchType != PKMatchType.None || !UserSettings.ins.trainMode;
        // Before the first game there is none to beat.
        best.Format = Rings.Format + ";;–";
        // Another kind of mode, or none, gives null here; OnFrame tests the same field and then
        // does nothing.
        mode = GameMgr.ins?.gameMode as TimeLimitGameMode;
        if (mode is null) return;
        mode.DistanceConfirmed += RenderHighestScoreByDistance;
        mode.onHitTargetEvent += AimTrial.EndAfterHit;
    }

    protected override void OnFrame()
    {
        if (mode is null) return;
        time.Show(mode.time);
        time.IsWaiting = mode.pauseTimeCounting;
        // The clock is handed over in each frame, the score only when it differs, so an unchanged
        // number is not set again.
        if (score.Value != mode.score) score.Value = mode.score;
    }

    /// <summary>
    /// The key serves twice, as the column's name and as the text key of its caption, so changing
    /// it changes both.
    /// </summary>
    private static Column Part(string key, Number value) => new()
    {
        Name = key, Width = 160, Spacing = 0,
        Children = [new Caption { Key = key, Tone = Tone.Soft, Align = Alignment.MiddleCenter }, value],
    };
}
