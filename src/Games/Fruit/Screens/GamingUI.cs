/*
 * Keeps the player informed during a game, on two layers. Score, hearts, magazine and buttons are
 * lasting elements, made in the constructor, arranged by Build and given their jumps in OnStarted.
 * Stains and short texts go to a separate overlay, where they age and remove themselves. ShowScore
 * and ShowLife compare with what was shown last and touch only what changed, so they can be called
 * again with the same value. Which buttons appear follows the way of aiming, listened to only
 * while the section is enabled.
 */
using System.Globalization;
using System.Numerics;
using Fletchwise.App.Settings;
using Fletchwise.App.Texts;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Shooting;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Displays;
using Fletchwise.Games.Fruit.Rules;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Fruit.Screens;

/// <summary>Lies over the game: score, lives and magazine, and what the player is told at a hit.</summary>
public sealed class GamingUI : Section
{
    /// <summary>
    /// Lower than the crosshair's order of 3, so that stains lie beneath it.
    /// </summary>
    private const int OrderOfStains = -5;

    private static readonly Color gold = "#FFD21F";

    private readonly Overlay effects = new("FruitEffects", OrderOfStains);
    private readonly Title score = new() { Name = "ScoreText", Wraps = false, IsSteady = true };
    private readonly Symbol[] hearts = new Symbol[GamingValues.LifeCount];
    private readonly Glass scorePlate;
    private readonly Jump scoreJump = new();
    private readonly Jump[] heartJumps = new Jump[GamingValues.LifeCount];
    private ComboTextBehavior? combo; // null: there was none yet
    /// <summary>
    /// With -1 even a first score of 0 counts as new and gets written. The lives start at the full
    /// count because the hearts are built full.
    /// </summary>
    private int shownScore = -1, shownLife = GamingValues.LifeCount;

    public GamingUI()
    {
        scorePlate = new Glass { Name = "Score", Children = [score] };
        for (var i = 0; i < hearts.Length; i++)
        {
            hearts[i] = new Symbol { Name = $"Life_{i}_img", Icon = Icons.HeartFull, Size = 40, Tone = Tone.Red };
            heartJumps[i] = new Jump();
        }
    }

    /// <summary>Leads home.</summary>
    public ToolButton BackBtn { get; } = new() { Name = "BackBtn", Icon = Icons.Back };

    // Whoever holds a bow has no hand for these two: they stand ready for screens that are touched.
    public ToolButton Exit_btn { get; } = new() { Name = "Exit_btn", Icon = Icons.Close, IsVisible = false };

    public ToolButton Pause_btn { get; } = new() { Name = "Pause_btn", Icon = Icons.Pause, IsVisible = false };

    public PrimaryButton Resume_btn { get; } = new()
    {
        Name = "Resume_btn", Icon = Icons.Play, Key = "common_continue", IsVisible = false,
        Place = Place.At(Alignment.MiddleCenter),
    };

    public ToolButton ResetAimBtn { get; } = new() { Name = "ResetAimBtn", Icon = Icons.Recenter };

    public ToolSwitch CrossHairBtn { get; } = new() { Name = "CrossHairBtn", Icon = Icons.Crosshair };

    public BulletManager Magazine { get; } = new() { Name = "Magazine" };

    /// <summary>A gun is linked: only then shots come out of a magazine.</summary>
    public bool isBulletStatus { get; set; }

    public bool IsShown
    {
        set
        {
            IsVisible = effects.IsShown = value;
            // Otherwise stains and words could still hang there when the game is shown again. The
            // combo field may then point to a destroyed text, which is why ShowCombo asks whether
            // it is alive.
            if (!value) effects.Clear();
        }
    }

    public static GamingUI Make()
    {
        var ui = new GamingUI();
        // Only the section is handed back; the caller reaches everything through it.
        _ = Sheets.Make("GamingUI", ui, Theme.Night);
        return ui;
    }

    public void ShowScore(int scores)
    {
        if (scores == shownScore) return;
        // A score that falls, as from 300 back to 0, is written without a jump.
        if (scores > shownScore) scoreJump.Play();
        shownScore = scores;
        score.Text = string.Create(CultureInfo.InvariantCulture, $"Scores : {scores}");
    }

    public void ShowLife(int life)
    {
        for (var i = 0; i < hearts.Length; i++)
        {
            // The first one goes first.
            var (isLeft, wasLeft) = (i >= hearts.Length - life, i >= hearts.Length - shownLife);
            // From 3 lives to 2 the limit moves from 0 to 1: heart 0 was full and is now empty,
            // while hearts 1 and 2 stay as they are. More lives than hearts leave all of them
            // full.
            if (isLeft == wasLeft) continue;
            (hearts[i].Icon, hearts[i].Tone) = isLeft ? (Icons.HeartFull, Tone.Red) : (Icons.Heart, Tone.Faint);
            // Reached for a lost heart and for a regained one alike.
            heartJumps[i].Play();
        }

        // Stored after the loop, which still needs the old count for each heart.
        shownLife = life;
    }

    public void ShowCombo(int number)
    {
        // The one before would shine through.
        combo.Alive()?.GameObject.Destroy();
        // Made without words, which SetComboNumber fills in below. The behaviour joins the object
        // that already carries the Text it writes to.
        combo = Say("ComboText", Alignment.UpperCenter, ComboTextBehavior.SpawningRelativePosition, Color.White)
            .GameObject.Add(new ComboTextBehavior());
        combo.SetComboNumber(number);
    }

    /// <param name="screen">where the hit is seen</param>
    /// <param name="isCritical">through the middle</param>
    public void ShowPoints(int points, Vector3 screen, bool isCritical)
    {
        var text = Say("PointsText", Alignment.UpperCenter, default, isCritical ? gold : Color.White);
        text.Content = isCritical ? $"{TextAutoLanguage2.GetTextByKey("fruit_critical")} +{points}" : $"+{points}";
        // Beside the juice: high up under it, where no combo is told.
        text.Rect.Pivot = new Vector2(0.5f, screen.Y > Stage.Screen.Height / 2f ? 2.2f : -1.2f);
        // Replaces the place given by Say, and drops the depth of the hit. At full size the middle
        // of the text ends up 1.7 of its heights from the hit, 119 units, below it in the upper
        // half of the screen and above it in the lower.
        text.Transform.Position = screen with { Z = 0 };
        text.GameObject.Add(new CriticalTextBehavior());
    }

    public void ShowAddLife()
    {
        var text = Say(
            "AddLifeText", Alignment.UpperLeft, AddLifeTextScript.SpawningRelativePosition, "#FF8FA0", "fruit_extra-life");
        var heart = new Image { Sprite = Icons.HeartFull.Sprite, Color = text.Color, IsHitTarget = false };
        new GameObject("HeartImage", RectTransform.Standing(Alignment.MiddleLeft, 64, 64, 50)) { With = [heart] }
            .Transform.SetParent(text.Transform, keepWorldPose: false);
        // Comes last: FloatingText gathers the graphics once, when it is created, and a heart hung
        // on later would not fade with the words.
        text.GameObject.Add(new AddLifeTextScript());
    }

    /// <param name="screen">where the fruit was</param>
    public void SpawnStain(Color juice, Vector3 screen)
    {
        // At 1920 × 1080 the stain's middle is kept within 230 to 1690 across and 216 to 864 up,
        // so a fruit at height -50 leaves its stain at 216.
        var (width, height) = (Stage.Screen.Width, Stage.Screen.Height);
        // Many fruits arrive below the picture: the stain is to be seen all the same.
        var place = Vector2.Clamp(screen.XY(), new(width * 0.12f, height * 0.2f), new(width * 0.88f, height * 0.8f));
        effects.Stain(juice, place, stays: false);
    }

    protected override Element Build() => new Area
    {
        Children =
        [
            // The middle is for combos, which rise to the upper edge.
            new Column
            {
                Name = "Left", Spacing = 12, Place = Place.At(Alignment.UpperLeft, new Edges(48, 0, 0, 24)),
                Children =
                [
                    new Row
                    {
                        Spacing = 16,
                        Children = [BackBtn, Exit_btn, Pause_btn, new Glass { Name = "Lives", Spacing = 6, Children = hearts }],
                    },
                    scorePlate,
                ],
            },
            new Row
            {
                Name = "Right", Spacing = 16, Place = Place.At(Alignment.UpperRight, new Edges(0, 0, 48, 24)),
                Children = [CrossHairBtn, ResetAimBtn],
            },
            new Glass { Name = "Rounds", Place = Place.At(Alignment.LowerCenter, new Edges(0, 24, 0, 0)), Children = [Magazine] },
            Resume_btn,
        ],
    };

    protected override void OnStarted()
    {
        // A Jump moves the object it hangs on, so the plate and each heart have their own.
        scorePlate.GameObject.Add(scoreJump);
        for (var i = 0; i < hearts.Length; i++) hearts[i].GameObject.Add(heartJumps[i]);
    }

    protected override void OnEnabled()
    {
        // The way of aiming may have changed while nobody listened here, so the buttons are set
        // once before the event takes over.
        ShowWhatServes();
        PlayerAim.First.WayChanged += ShowWhatServes;
        // Without a Bluetooth aim the comparison yields false, and the magazine stays hidden.
        isBulletStatus = BluetoothAim.ins?.isMainConnectToGun() == true;
        // The parent is the glass plate around the magazine; switching it off keeps an empty plate
        // from showing.
        if (Magazine.Transform.Parent is { } rounds) rounds.GameObject.IsSwitchedOn = isBulletStatus;
    }

    /// <summary>
    /// Undoes the subscription of OnEnabled; else each new enabling would add one more call.
    /// </summary>
    protected override void OnDisabled() => PlayerAim.First.WayChanged -= ShowWhatServes;

    private void ShowWhatServes()
    {
        // The crosshair switch depends on this value, so this line has to stay first.
        ResetAimBtn.IsVisible = !CommonConfig.StandaloneModeOrPlatformB;
        // A bow that aims by its motion always shows where.
        CrossHairBtn.IsVisible = ResetAimBtn.IsVisible && PlayerAim.First.FollowsLight;
    }

    /// <param name="at">from that point of the screen to the middle of the text</param>
    /// <param name="key">empty: its words come later</param>
    private Text Say(string name, Alignment corner, Vector2 at, Color color, string key = "")
    {
        var place = RectTransform.Standing(corner, 460, 70, at.X, at.Y);
        // Makes the offset count to the middle of the text, and lets it grow and shrink around
        // that point.
        place.Pivot = new Vector2(0.5f);
        return effects.Write(name, place, key == "" ? "" : TextAutoLanguage2.GetTextByKey(key), color);
    }
}
