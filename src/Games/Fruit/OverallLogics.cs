/*
 * Leads between the menu and play. OnStarted hangs up the greeting fruit and ties the buttons and
 * events of menu, UI and GamingManager together. A shot in the menu or the menu's own button calls
 * StartGame here, which clears the screen and starts the manager; the manager's OnGameEnd event
 * leads back. After a lost game OnFrame plays stains and a falling panel, and StartGame is refused
 * until that is over; after an exit the menu is ready at once.
 */
using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.App.Texts;
using Fletchwise.Device.Centring;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Fruit.Flying;
using Fletchwise.Games.Fruit.Rules;
using Fletchwise.Games.Fruit.Screens;

namespace Fletchwise.Games.Fruit;

/// <summary>Leads from the menu into the game, and from its end back to the menu.</summary>
public sealed class OverallLogics : Component
{
    private const float GameOverPanelEmergeTime = 1.5f, GameOverFinishAnimTime = 2, PanelFall = 1000, SoundSeconds = 2;
    private const int OrderOfStains = 20;

    /// <summary>
    /// Must be sorted by EmergeTime, because OnFrame looks only at the next entry. Place is a share
    /// of the screen's width and height.
    /// </summary>
    private static readonly (float EmergeTime, Vector2 Place, Color Juice)[] stains =
    [
        (0.2f, new(0.24f, 0.62f), "#F0453C"), (0.5f, new(0.77f, 0.70f), "#FF9A2E"), (1, new(0.62f, 0.26f), "#9A4FD0"),
    ];

    // Round the menu, left and right.
    private static readonly (FruitType Type, Vector3 Place)[] greeting =
    [
        (FruitType.Normal, new(-11, 5, 38)), (FruitType.Normal, new(-19, 1, 38)), (FruitType.Normal, new(-24, -6, 38)),
        (FruitType.Normal, new(11, 5, 38)), (FruitType.Normal, new(19, 1, 38)), (FruitType.Bomb, new(24, -6, 38)),
    ];

    /// <summary>
    /// Kept apart from the manager's field, so its Reset doesn't remove them; StartGame bursts them
    /// itself.
    /// </summary>
    private readonly List<FruitBehavior> greeters = [];
    private readonly Overlay splashed = new("Stains", OrderOfStains);
    private float TimeGameOverAnimPlayed;
    /// <summary>
    /// How many are up, and so also the index of the next one.
    /// </summary>
    private int shownStains;
    private bool bPlayingGameOverAnim;

    public required GamingManager Manager { get; init; }

    public required FruitMenu Menu { get; init; }

    public void StartGame()
    {
        // The score is still on its way in: whoever shoots on hasn't seen it yet.
        if (Manager.IsGameStarted() || bPlayingGameOverAnim) return;
        splashed.Clear();
        // Greet runs just once, so from the second game on the list is empty and nothing bursts.
        foreach (var fruit in greeters) fruit.SmashEffect();
        greeters.Clear();
        Menu.IsVisible = false;
        Manager.StartGame();
        Manager.Crosshair.IsMenuUp = false;
        SetCrosshairOutLight();
    }

    /// <summary>The switch is lit while the player wants to see the crosshair.</summary>
    public void SetCrosshairOutLight() => Manager.UI.CrossHairBtn.SetWithoutNotify(Manager.Crosshair.GetOnlyShow());

    protected override void OnStarted()
    {
        splashed.Rehearse(
            "Combo × 0123456789", TextAutoLanguage2.GetTextByKey("fruit_critical"),
            TextAutoLanguage2.GetTextByKey("fruit_extra-life"));
        Greet();
        Manager.OnGameEnd += OnGameEnd;
        Manager.StartWanted += StartGame;
        Menu.Left = Manager.UI.BackBtn.Clicked = Manager.onShowResultView;
        Menu.StartWanted = StartGame;
        Manager.UI.CrossHairBtn.Changed = Manager.Crosshair.SetOnlyShow;
        // Without notifying, since the switch's own Changed calls SetOnlyShow and the two would
        // set each other off.
        Manager.Crosshair.Switched += Manager.UI.CrossHairBtn.SetWithoutNotify;
        Manager.UI.ResetAimBtn.CentresWith(ResetAim);
    }

    protected override void OnFrame()
    {
        if (!bPlayingGameOverAnim) return;
        TimeGameOverAnimPlayed += Clock.FrameSeconds;
        if (shownStains < stains.Length && TimeGameOverAnimPlayed >= stains[shownStains].EmergeTime)
            Splash(stains[shownStains++]);
        // Stays at 1000 until 1.5 s, is 500 at 1.75 s and 0 at 2 s, just when the animation ends
        // and the menu's ways on appear.
        Menu.PanelHeight = PanelFall * (1 - Math.Clamp(2 * (TimeGameOverAnimPlayed - GameOverPanelEmergeTime), 0, 1));
        if (TimeGameOverAnimPlayed < GameOverFinishAnimTime) return;
        bPlayingGameOverAnim = false;
        Menu.HasWaysOn = true;
        Manager.Crosshair.IsMenuUp = true;
    }

    private void ResetAim()
    {
        Log.Info("Reset Aim");
        Need<ArclumeManager>().ResetAim();
    }

    /// <summary>Shows what will come. It bursts when the game begins.</summary>
    private void Greet()
    {
        // A list of its own, so the greeting uses up none of the looks that the waves draw on.
        var types = new FruitTypeList();
        foreach (var (type, place) in greeting)
        {
            var fruit = FruitBehavior.Make(type, types.GetFruit(type));
            fruit.HangAt(place);
            greeters.Add(fruit);
        }
    }

    private void OnGameEnd(EndGameReason reason, int scores)
    {
        // Only a lost game is animated: its panel starts 1000 away and its ways on wait for
        // OnFrame. After an exit the panel is in place and the menu can be used at once.
        var isOver = reason == EndGameReason.GameOver;
        (bPlayingGameOverAnim, TimeGameOverAnimPlayed, shownStains) = (isOver, 0, 0);
        Menu.IsVisible = true;
        Menu.ShowScores(scores);
        Menu.HasWaysOn = !isOver;
        Menu.PanelHeight = isOver ? PanelFall : 0;
        if (isOver) AudioManager.Play(AudioManager.GetGameOverSound());
        else Manager.Crosshair.IsMenuUp = true;
        GameOverInterface.OnGameOver(GameMgr.gameType);
    }

    private void Splash((float EmergeTime, Vector2 Place, Color Juice) stain)
    {
        // From shares to pixels: 0.24 of a width of 1000 is 240. The stain stays until StartGame
        // clears the overlay.
        splashed.Stain(stain.Juice, stain.Place * new Vector2(Stage.Screen.Width, Stage.Screen.Height), stays: true, size: 1.3f);
        AudioManager.InstantiateTemprorarySound(SoundCategory.FruitSmash, Vector3.Zero, SoundSeconds);
    }
}
