/*
 * Lays out the displays over a running game: the board of the player with the way out, a second
 * board in a game for two, the wave, and the buttons that centre the aim. Compose fills the boards
 * first; then OnFrame asks for level and scores through UpdateProcess, which writes only what has
 * changed. UIManager makes the panel, renews the boards at a restart and shows or hides the wave.
 */
using Fletchwise.App.Accounts;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Canvases;
using Fletchwise.Games.Displays;
using Fletchwise.Games.Wall.Shooting;
using Fletchwise.Games.Wall.Tables;
using Fletchwise.Games.Wall.Waves;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Wall.Screens;

/// <summary>Lies over the game: who plays and how well, the wave, and the ways out of it.</summary>
public sealed class MainPanel : Section
{
    private const float Aside = 48, Above = 24, UnderBoard = 120;

    private readonly PlayerBoard player = new(Tone.Blue) { Name = "_info" };
    /// <summary>
    /// Made in any case, but Build places it only in a game for two.
    /// </summary>
    private readonly PlayerBoard second = new(Tone.Orange)
    {
        Name = "_info_2P", Place = Place.At(Alignment.UpperRight, new Edges(0, 0, Aside, Above)),
    };
    private readonly Heading process = new() { Name = "_textProcess", Wraps = false, IsSteady = true };
    /// <summary>
    /// Set in the constructor because it contains process, and a field initializer can't refer to
    /// another field of the object. It stays hidden until SetProcessInfoActive shows it.
    /// </summary>
    private readonly Glass processObj;
    private readonly Jump nextWave = new();
    /// <summary>
    /// What UpdateProcess wrote last. It begins with zeros, so nothing is written while level and
    /// scores are all 0.
    /// </summary>
    private (int Level, int First, int Second) shown;

    public MainPanel() => processObj = new Glass
    {
        Name = "_processObj", Place = Place.At(Alignment.UpperCenter, new Edges(0, 0, 0, 96)), IsVisible = false,
        Spacing = 10, Padding = new Edges(22, 4),
        Children =
        [
            new Caption { Name = "_textProcessTitle", Text = Words("wave") + ":", Tone = Tone.Soft, Wraps = false }, process,
        ],
    };

    /// <summary>Leaves the game.</summary>
    public required Action onQuitCallback { get; init; }

    /// <summary>
    /// UIManager.GameOver passes both faces on to the end panel, which takes over their pictures.
    /// </summary>
    public Face UserAvatarPlayer1 => player.Avatar;

    public Face UserAvatarPlayer2 => second.Avatar;

    private static GameMananger Game => GameMananger.GetInstance();

    private static bool IsForTwo => Game.CurrentGameType == GameTypeEnum.LocalTwoPlayer;

    /// <summary>
    /// A player without a record sees 0.
    /// </summary>
    public void RenderUserInfo()
        => player.ShowUser(
            Words("highScore") + "：", LoginMgr.myUserInfo.timeLimitGameScores.GetValueOrDefault(UIManager.RecordKey));

    public void RenderUserInfoByLocalTwoPlayer()
    {
        // ShowGuest also puts the scores back to 0; UpdateProcess raises them from there.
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
        // The level is held at the last one: with 10 levels, a CurrLevel of 11 counts as 10 and
        // sets off no further jump.
        var now = (Math.Min(level, levels), Game.TotalScore, Game.TotalScore_2P);
        if (now == shown) return;
        // Has to come before shown is replaced. Only a rise lets the number jump; a lower level is
        // taken over quietly.
        if (now.Item1 > shown.Level) nextWave.Play();
        shown = now;
        // At level 0 no wave has begun, and the text stays as it is.
        if (level > 0) process.Text = ProcessManager.GetInstance().Reached;
        // In a game for one the board shows the best score, which the running score must not
        // overwrite.
        if (!IsForTwo) return;
        player.ShowScore(now.TotalScore);
        second.ShowScore(now.TotalScore_2P);
    }

    public void SetProcessInfoActive(bool active) => processObj.IsVisible = active;

    protected override void Compose(Surround surround)
    {
        // A frame later, the first picture would show a face that is nobody's.
        UpdateUserInfo();
        base.Compose(surround);
    }

    /// <summary>
    /// The type of the game is read while building, so it has to be settled before; a later change
    /// doesn't rearrange the panel.
    /// </summary>
    protected override Element Build() => new Area
    {
        Children =
        [
            new Row
            {
                Name = "UIBoxLeft", Spacing = 16, Place = Place.At(Alignment.UpperLeft, new Edges(Aside, 0, 0, Above)),
                Children = [new ToolButton { Name = "_btnQuit", Icon = Icons.Back, Clicked = OnClick_Quit }, player],
            },
            processObj,
            .. IsForTwo
                ? (Element[])
                [
                    second,
                    Centre("_btnCalibrationOffset", OnClick_ResetAim, Alignment.UpperLeft, UnderBoard),
                    Centre("_btnCalibrationOffset_2P", OnClick_ResetAim_2P, Alignment.UpperRight, UnderBoard),
                ]
                : [Centre("_btnResetAim", OnClick_ResetAim, Alignment.UpperRight, Above)],
        ],
    };

    protected override void OnStarted()
    {
        // Found by the name given in Build, so both have to change together. If it isn't found,
        // the group is simply left out.
        Stage.Find("UIBoxLeft")?.Add(new CanvasGroup());
        processObj.GameObject.Add(nextWave);
    }

    protected override void OnFrame() => UpdateProcess();

    private static string Words(string key) => StringModule.GetInstance().GetData(key);

    /// <summary>
    /// Both side margins are set, so that the same call serves a left and a right corner.
    /// </summary>
    private static CentreButton Centre(string name, Action clicked, Alignment corner, float above) => new()
    {
        Name = name, Text = Words("resetAim"), Clicked = clicked, Place = Place.At(corner, new Edges(Aside, 0, Aside, above)),
        IsVisible = !CommonConfig.StandaloneModeOrPlatformB,
    };

    /// <summary>
    /// Without a controller the click does nothing.
    /// </summary>
    private static void OnClick_ResetAim() => ArclumeController.Instance?.AskToCentre(PlayerTypeEnum.First);

    private static void OnClick_ResetAim_2P() => ArclumeController.Instance?.AskToCentre(PlayerTypeEnum.Second);

    private void OnClick_Quit() => onQuitCallback();
}
