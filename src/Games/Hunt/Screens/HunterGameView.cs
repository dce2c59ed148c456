/*
 * Shows the state of a running hunt on a board at the top of the screen. Build remembers the game
 * mode and picks the parts: health and animals for wolves, otherwise animals, clock and arrows.
 * OnFrame then copies the mode's numbers into these parts frame by frame, and destroys the view
 * when the game is over. RenderHPImmediate is the way round the gliding health bar, for callers
 * that reach the view through ins.
 */
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Displays;
using Fletchwise.Games.Hunt.Modes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Hunt.Screens;

/// <summary>What is left of a hunt: animals, and arrows and time, or the hunter's own health.</summary>
[Template(ChallengeGameMode.Views + nameof(HunterGameView))]
public sealed class HunterGameView : ViewBase
{
    private const float HpPerSecond = 6;

    private static readonly Slot<HunterGameView?> sole = new(static () => null);

    private readonly Strong hpText = new() { Name = "hpText", Wraps = false };
    private readonly Meter hpBar = new() { Name = "hpBar" };
    private readonly ClockFace time = new(Lettering.Clock) { Name = "TimeBG", Width = 200, Height = 96 };
    private Tally? animals, arrows; // null: the hunt has not begun
    private ChallengeGameMode? gameMode;
    /// <summary>
    /// No health to begin with, so that the first ShowHealth writes its text even for 0.
    /// </summary>
    private int shownHp = -1;

    /// <summary>null: no hunt goes on</summary>
    public static HunterGameView? ins { get => sole.Value; private set => sole.Value = value; }

    protected override Theme Theme => Theme.Night;

    protected override int? SortOrder => ViewOrder.Display;

    /// <summary>Another player's health: no bar runs from one to the other.</summary>
    public void RenderHPImmediate()
    {
        // The cast matters: 40 / 100 in whole numbers would be 0. Only the bar is set here; the
        // text follows in the next OnFrame, which sees that hp differs from shownHp.
        if (gameMode is WolfHuntGameMode wolves) hpBar.Left = wolves.hp / (float)wolves.hpMax;
    }

    protected override Element Build()
    {
        // With another mode, or none, gameMode stays null and OnFrame returns at once.
        if (GameMgr.ins?.gameMode is not ChallengeGameMode hunt) return new Area();
        gameMode = hunt;
        animals = new Tally(HuntWords.Sign(hunt.animalTypeID))
        {
            Name = "CountBgAnimals", Words = () => HuntWords.AnimalsLeft(hunt.animalTypeID),
        };
        // Made for wolves too, but then neither placed on the board nor updated by OnFrame.
        arrows = new Tally(Icons.Arrows) { Name = "CountBgArrows", Words = HuntWords.ArrowsLeft };
        // In a match the players stand above.
        var isMatch = hunt is ChallengeGameModeLocalPK;
        // Training hides the clock only when one player hunts; a match keeps it.
        time.IsVisible = isMatch || !UserSettings.ins.trainMode;
        return new Area
        {
            Children =
            [
                new Glass
                {
                    // No wider: the word beside the first tool needs the rest.
                    Name = "Board", Height = 96, Spacing = 24, Padding = new Edges(18, 0),
                    Place = Place.At(Alignment.UpperCenter, new Edges(0, 0, 0, isMatch ? 132 : 24)),
                    Children = hunt is WolfHuntGameMode ? [Health(), animals] : [animals, time, arrows],
                },
            ],
        };
    }

    protected override void OnCreated()
    {
        ins = this;
        GameDisplays.Add(this);
    }

    protected override void OnFrame()
    {
        if (gameMode is null) return;
        // Returning right after Destroy keeps the numbers of an ended game from being shown once
        // more.
        if (gameMode.gameMgr.gameOver)
        {
            GameObject.Destroy();
            return;
        }

        animals?.Show(gameMode.animalCount, gameMode.animalCountMax);
        if (gameMode is WolfHuntGameMode wolves) ShowHealth(wolves.hp, wolves.hpMax);
        else
        {
            arrows?.Show(gameMode.arrowCount, gameMode.arrowCountMax);
            time.Show(gameMode.time);
            time.IsWaiting = gameMode.pauseTimeCounting;
        }
    }

    private Row Health() => new()
    {
        Name = "HpBase", Spacing = 14,
        Children =
        [
            new Symbol { Icon = Icons.Heart, Size = 36, Tone = Tone.Red },
            new Column { Name = "Rest", Width = 240, Spacing = 6, Children = [hpText, hpBar] },
        ],
    };

    private void ShowHealth(int hp, int hpMax)
    {
        // Closes a share of the gap in each frame. At 0.02 seconds the share is 0.12, so a full
        // bar with health at 50 of 100 goes from 1 to 0.94. The clamp holds the share at 1 for
        // frames longer than a sixth of a second, which would otherwise overshoot.
        hpBar.Left += (hp / (float)hpMax - hpBar.Left) * Math.Clamp(Clock.FrameSeconds * HpPerSecond, 0, 1);
        // Stands below the bar's step because the bar must go on gliding after the number has
        // settled; only the text can be skipped.
        if (hp == shownHp) return;
        shownHp = hp;
        hpText.Text = HuntWords.Health(hp, hpMax);
    }
}
