using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Fruit.Displays;
using Fletchwise.Games.Fruit.Flying;
using Fletchwise.Games.Fruit.Rules;

namespace Fletchwise.Games.Fruit;

/// <summary>Leads from the menu into the game, and from its end back to the menu.</summary>
public sealed class OverallLogics : Component
{
    private const float GameOverPanelEmergeTime = 1.5f, GameOverFinishAnimTime = 2, PanelFall = 1000;
    private const int OrderOfStains = 20;

    private static readonly (float Seconds, Vector2 Place, Color Juice)[] stains =
    [
        (0.2f, new(0.24f, 0.62f), "#F0453C"), (0.5f, new(0.77f, 0.70f), "#FF9A2E"), (1, new(0.62f, 0.26f), "#9A4FD0"),
    ];

    private readonly Overlay splashed = new("Stains", OrderOfStains);
    private float timeGameOverAnimPlayed;
    private int shownStains;
    private bool bPlayingGameOverAnim;

    public required GamingManager Manager { get; init; }

    public required FruitMenu Menu { get; init; }

    public void StartGame()
    {
        // The score is still on its way in: whoever shoots on hasn't seen it yet.
        if (Manager.bGameStarted || bPlayingGameOverAnim) return;
        splashed.Clear();
        Menu.IsVisible = false;
        Manager.StartGame();
        Manager.Crosshair.IsMenuUp = false;
    }

    protected override void OnStarted()
    {
        Manager.OnGameEnd += OnGameEnd;
        Manager.StartWanted += StartGame;
        Manager.UI.Left = Menu.Left = Manager.onShowResultView;
        Menu.StartWanted = StartGame;
        Manager.UI.CrosshairSwitched = Manager.Crosshair.SetOnlyShow;
        Manager.Crosshair.Switched += Manager.UI.ShowCrosshairSwitch;
        Manager.UI.ShowCrosshairSwitch(Manager.Crosshair.GetOnlyShow());
        Manager.UI.Resumed = Manager.ResumeGame;
    }

    protected override void OnFrame()
    {
        if (!bPlayingGameOverAnim) return;
        timeGameOverAnimPlayed += Clock.FrameSeconds;
        if (shownStains < stains.Length && timeGameOverAnimPlayed >= stains[shownStains].Seconds) Splash(stains[shownStains++]);
        Menu.PanelHeight = PanelFall * (1 - Math.Clamp(2 * (timeGameOverAnimPlayed - GameOverPanelEmergeTime), 0, 1));
        if (timeGameOverAnimPlayed < GameOverFinishAnimTime) return;
        bPlayingGameOverAnim = false;
        Menu.HasWaysOn = true;
        Manager.Crosshair.IsMenuUp = true;
    }

    private void OnGameEnd(EndGameReason reason, int scores)
    {
        var isOver = reason == EndGameReason.GameOver;
        (bPlayingGameOverAnim, timeGameOverAnimPlayed, shownStains) = (isOver, 0, 0);
        Menu.IsVisible = true;
        Menu.ShowScores(scores);
        Menu.HasWaysOn = !isOver;
        Menu.PanelHeight = isOver ? PanelFall : 0;
        if (isOver) AudioManager.Play(AudioManager.GameOverSound);
        else Manager.Crosshair.IsMenuUp = true;
        GameOverInterface.OnGameOver(GameMgr.gameType);
    }

    private void Splash((float Seconds, Vector2 Place, Color Juice) stain)
    {
        splashed.Stain(stain.Juice, stain.Place * new Vector2(Stage.Screen.Width, Stage.Screen.Height), stays: true, size: 1.3f);
        AudioManager.Play(SoundCategory.FruitSmash);
    }
}
