/*
 * Shows who plays, the current wave and the buttons for leaving and for recentring the aim, on top
 * of the running game. Build lays the parts out, OnStarted fills in words and handlers, and
 * OnFrame then polls the managers through UpdateProcess, which rewrites texts only after a change.
 * With one player the board carries the stored record; with two, both boards carry the running
 * scores.
 */
using Fletchwise.App.Accounts;
using Fletchwise.App.Settings;
using Fletchwise.App.Sound;
using Fletchwise.App.Widgets;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Centring;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Games.Wall.Tables;
using Fletchwise.Games.Wall.Waves;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Wall.Displays;

/// <summary>Lies over the game: who plays and how well, the wave, and the ways out of it.</summary>
public sealed class MainPanel : Section
{
    private readonly PlayerBoard player = new(Tone.Blue) { Name = "_info" }, second = new(Tone.Orange) { Name = "_info_2P" };
    private readonly Caption processTitle = new() { Name = "_textProcessTitle", Tone = Tone.Soft, Wraps = false };
    private readonly Heading process = new() { Name = "_textProcess", Wraps = false, IsSteady = true };
    private readonly Glass processObj;
    private readonly ToolButton resetAim = new() { Name = "_btnResetAim", Icon = Icons.Recenter };
    private readonly Caption resetAimText = new() { Name = "Text", Wraps = false };
    private readonly Glass resetAimLabel;
    /// <summary>
    /// What UpdateProcess last took over. It begins as zeros, so nothing is written until a level
    /// starts or a score changes.
    /// </summary>
    private (int Level, int First, int Second) shown;

    public MainPanel()
    {
        // Made here and not at the field, since a field initializer can't refer to other fields of
        // the same object, such as processTitle.
        processObj = new Glass
        {
            Name = "_processObj", Place = Place.At(Alignment.UpperCenter, new Edges(0, 0, 0, 96)), IsVisible = false,
            Spacing = 10, Padding = new Edges(22, 4), Children = [processTitle, process],
        };
        resetAimLabel = new Glass { Name = "Label", Padding = new Edges(14, 2), Radius = 16, Children = [resetAimText] };
    }

    /// <summary>Leaves the game.</summary>
    public required Action onQuitCallback { get; init; }

    public Face UserAvatarPlayer1 => player.Avatar;

    public Face UserAvatarPlayer2 => second.Avatar;

    private static GameMananger Game => GameMananger.GetInstance();

    private static bool IsForTwo => Game.CurrentGameType == GameTypeEnum.LocalTwoPlayer;

    /// <summary>
    /// Reads under the same key that GameMananger.KeepBest writes; a player with no entry yet gets
    /// the default value.
    /// </summary>
    public void RenderUserInfo()
        => player.ShowUser(
            Words("highScore") + "：", LoginMgr.myUserInfo.timeLimitGameScores.GetValueOrDefault(UIManager.RecordKey));

    public void RenderUserInfoByLocalTwoPlayer()
    {
        player.ShowGuest("Player-1", Words("score") + "：");
        second.ShowGuest("Player-2", Words("score") + "：");
    }

    public void UpdateUserInfo()
    {
        if (IsForTwo) RenderUserInfoByLocalTwoPlayer();
        else RenderUserInfo();
    }

    /// <summary>The level, and in a game for two the scores.</summary>
    public void UpdateProcess()
    {
        var (level, levels) = (ProcessManager.GetInstance().CurrLevel, ProcessManager.LevelCount);
        // The level is capped for display: with 10 levels, a CurrLevel of 11 still reads 10/10.
        var now = (Math.Min(level, levels), Game.TotalScore, Game.TotalScore_2P);
        // OnFrame comes here each frame, so the comparison spares the texts a rewrite while
        // neither level nor scores have moved.
        if (now == shown) return;
        shown = now;
        // Before the first level the text is left as it is, rather than showing a level 0.
        if (level > 0) process.Text = $"{now.Item1}/{levels}";
        // With one player the board keeps the record from RenderUserInfo, so the running score
        // must not be written over it.
        if (!IsForTwo) return;
        player.ShowScore(now.TotalScore);
        second.ShowScore(now.TotalScore_2P);
    }

    public void SetProcessInfoActive(bool active) => processObj.IsVisible = active;

    protected override Element Build() => new Area
    {
        Children =
        [
            new Row
            {
                Name = "Left", Spacing = 16, Place = Place.At(Alignment.UpperLeft, new Edges(48, 0, 0, 24)),
                Children = [new ToolButton { Name = "_btnQuit", Icon = Icons.Back, Clicked = OnClick_Quit }, player],
            },
            processObj,
            new Row
            {
                Name = "Right", Spacing = 16, Align = Alignment.UpperRight,
                Place = Place.At(Alignment.UpperRight, new Edges(0, 0, 48, 24)),
                Children =
                [
                    second,
                    new Column
                    {
                        Name = "Recentre", Spacing = 6, Align = Alignment.UpperCenter, Children = [resetAim, resetAimLabel],
                    },
                ],
            },
        ],
    };

    protected override void OnStarted()
    {
        processTitle.Text = Words("wave") + ":";
        resetAimText.Text = Words("resetAim");
        // Build lays out the second board whatever the game type; it is hidden here when one
        // plays, so CurrentGameType must be set by now.
        second.IsVisible = IsForTwo;
        resetAim.Clicked = OnClick_ResetAim;
        resetAim.IsVisible = resetAimLabel.IsVisible = !CommonConfig.StandaloneModeOrPlatformB;
        // Only sensor bows wake the pointer here.
        if (AimHandler.bRuning9Axis())
            resetAim.GameObject.Add(new LongPressMonitor()).onLongPress += static () =>
            {
                AudioMgr.ins.PlayBtn();
                SB_EventSystem.ins?.AwakenSimulateMouse();
            };
        UpdateUserInfo();
    }

    protected override void OnFrame() => UpdateProcess();

    private static string Words(string key) => StringModule.GetInstance().GetData(key);

    private void OnClick_Quit() => onQuitCallback();

    /// <summary>A long press has woken the pointer instead.</summary>
    private void OnClick_ResetAim()
    {
        // The monitor exists only if OnStarted added it for a sensor bow; without one the pattern
        // doesn't match and the click recentres.
        if (resetAim.Get<LongPressMonitor>() is { isLongPress: true }) return;
        AutoResetView.DoIdentity();
    }
}
