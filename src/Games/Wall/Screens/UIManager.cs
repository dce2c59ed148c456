/*
 * Builds the displays of a game and passes calls on to them. Init comes first: it makes the main
 * panel, the sheet for floating texts, the hud and the sheet for the end. During the game the
 * calls go on to HPBarPanel and MainPanel. GameOver opens the end panel, whose buttons lead to
 * StartAgain or out of the game. Another game uses the same panels again, so Restart has to undo
 * what HideMainPanel and GameOver did.
 */
using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Wall.Sharing;
using Fletchwise.Games.Wall.Waves;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Wall.Screens;

/// <summary>All that lies over the picture of the game.</summary>
public sealed class UIManager : Singleton<UIManager>
{
    /// <summary>Where the player's record keeps the best score.</summary>
    public const string RecordKey = "WildAttack";

    private const int OrderOfTexts = -5, OrderOfEnd = 30;

    private readonly HPBarPanel hpBarPanel = new() { Place = Place.At(Alignment.UpperCenter, new Edges(0, 0, 0, 24)) };
    /// <summary>
    /// Made here and attached to the hud in Init, so ScaleWithScreen can set the mode before the
    /// hud exists.
    /// </summary>
    private readonly CanvasScaler uiRootCanvasScaler = new() { Mode = ScaleMode.Match };
    private readonly GameOverPanel gameOverPanel = new() { IsVisible = false };
    private readonly GameOverPanelPK gameOverPanelPK = new() { IsVisible = false };
    private MainPanel? mainPanel; // null: the game is not up yet
    private GameObject? hud, flotageRoot, end;
    private UserGameAnalyse1? userGameAnalyse1;

    /// <summary>Where floating texts hang.</summary>
    public Transform FlotageRoot
        => flotageRoot?.Transform ?? throw new InvalidOperationException("The displays don't stand yet.");

    /// <summary>Pixels for each unit of the canvas.</summary>
    public float ScaleFactor
        => uiRootCanvasScaler.FactorFor(new Vector2(Stage.Current.Screen.Width, Stage.Current.Screen.Height));

    private static GameMananger Game => GameMananger.GetInstance();

    private static bool IsForTwo => Game.CurrentGameType == GameTypeEnum.LocalTwoPlayer;

    /// <summary>
    /// Without an analysis, onShowResultView goes straight home. The type of the game has to be
    /// settled by now, since it decides which end panel is used.
    /// </summary>
    public void Init(UserGameAnalyse1? analyse, Action callback)
    {
        userGameAnalyse1 = analyse;
        Stage.Current.Log.Info($"GameType:{Game.CurrentGameType}");
        mainPanel = new MainPanel { onQuitCallback = onShowResultView };
        flotageRoot = FloatingTexts.Build(OrderOfTexts);
        var tip = new TipText { Place = Place.At(Alignment.LowerCenter, new Edges(0, 96, 0, 0)) };
        hud = Sheets.Make("UIRoot", new Area { Children = [hpBarPanel, mainPanel, tip] }, Theme.Night);
        hud.Add(uiRootCanvasScaler);
        var crossHair = CrossHair.Build();
        crossHair.Transform.SetParent(hud.Transform, keepWorldPose: false);
        // The crosshair begins switched off, and nothing in this class switches it on.
        crossHair.IsSwitchedOn = false;
        // Only the panel for this type of game gets a sheet; the other one just stays hidden.
        end = Sheets.Make("GameOverPanel", IsForTwo ? gameOverPanelPK : gameOverPanel, Theme.Day, OrderOfEnd);
        // Comes last, so that the caller finds the hud, the root of the texts and the end in
        // place.
        callback();
    }

    /// <summary>Whatever doesn't fit on one side grows no larger on the other.</summary>
    public void ScaleWithScreen() => uiRootCanvasScaler.Mode = ScaleMode.Expand;

    /// <summary>In pixels from where it belongs.</summary>
    public Vector2 GetCrossHairPos()
        => CrossHair.instance is { } crossHair ? crossHair.Rect.AnchoredPosition * ScaleFactor : default;

    /// <summary>The level and the wall are shown while somebody attacks.</summary>
    public void SetDefaultProcess(bool active)
    {
        // Before Init there is no main panel, and only the bar takes the change.
        mainPanel?.SetProcessInfoActive(active);
        hpBarPanel.SetProcessInfoActive(active);
    }

    public void HideMainPanel()
    {
        // The wall's bar, the tip and the crosshair hang below the hud as well and go with it,
        // until Restart switches it on.
        if (hud is not null) hud.IsSwitchedOn = false;
    }

    public void SubHp() => hpBarPanel.SubHp();

    public void AddHp() => hpBarPanel.AddHp();

    public void ResetHpBar() => hpBarPanel.ResetHpBar();

    /// <summary>The camera has reached the end view.</summary>
    public void GameOver(bool isWin)
    {
        // A panel that is already open is left alone, so repeated calls don't start it again. In a
        // game for two isWin plays no part: the scores decide.
        if (IsForTwo)
        {
            if (!gameOverPanelPK.IsVisible && mainPanel is not null)
                gameOverPanelPK.ShowGameOverPanelByPK(mainPanel.UserAvatarPlayer1, mainPanel.UserAvatarPlayer2);
        }
        else if (!gameOverPanel.IsVisible) gameOverPanel.ShowGameOverPanel(isWin);
    }

    /// <summary>Another game on the same field.</summary>
    public void StartAgain()
    {
        Game.ResetMainCamera();
        Game.AddHp(Game.HPMax);
        Game.SetScore(0);
        var enemies = EnemyManager.GetInstance().enemyList;
        // Counting down keeps the indexes still to come valid, even if ResetEnemy takes an enemy
        // off the list.
        for (var i = enemies.Count - 1; i >= 0; i--) enemies[i].ResetEnemy();
        // The pools are emptied before RestartLevel, so that nothing the new level brings out is
        // taken back.
        foreach (var pool in (IObjectPool[])[EnemyPool.GetInstance(), BalloonPool.GetInstance(), FlotagePool.GetInstance()])
            pool.RecycleAll();
        ProcessManager.GetInstance().RestartLevel();
        Restart();
    }

    public void Restart()
    {
        // Both end panels are hidden below whatever the game, because GameOver opens a panel only
        // if it isn't visible.
        if (hud is not null) hud.IsSwitchedOn = true;
        mainPanel?.UpdateUserInfo();
        gameOverPanel.IsVisible = gameOverPanelPK.IsVisible = false;
    }

    /// <summary>Sums up the session, and then goes home.</summary>
    public void onShowResultView()
    {
        if (IsForTwo || userGameAnalyse1 is null)
        {
            GoHome();
            return;
        }

        // The end is switched off before the summary opens. GoHome is handed over, so the scene
        // changes only when the summary calls it.
        if (end is not null) end.IsSwitchedOn = false;
        userGameAnalyse1.showResultView(GoHome);
    }

    private static void GoHome() => Stage.Current.Scenes.Load("Home");
}
