/*
 * Keeps the fruit game's display up to date and passes the player's clicks back to the game. Make
 * builds the object and puts it on a sheet; the elements exist from construction, Build only
 * arranges them, and OnStarted then attaches jumps and click handlers to them. Score and lives are
 * compared with the values last shown, so only a change is drawn. Words and stains go to a
 * separate overlay, where the words get a FloatingText that fades and destroys them. OnEnabled
 * picks the controls that suit the connected device.
 */
using System.Globalization;
using System.Numerics;
using Fletchwise.App.Settings;
using Fletchwise.App.Sound;
using Fletchwise.App.Texts;
using Fletchwise.App.Widgets;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Cameras;
using Fletchwise.Device.Centring;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Pointing;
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

namespace Fletchwise.Games.Fruit.Displays;

/// <summary>Lies over the game: score, lives and magazine, and what the player is told at a hit.</summary>
public sealed class GamingUI : Section
{
    /// <summary>
    /// Holds for the words of combo, critical hit and extra life too, since they share the overlay
    /// with the stains.
    /// </summary>
    private const int OrderOfStains = -5;

    private static readonly Color gold = "#FFD21F";

    private readonly Overlay effects = new("FruitEffects", OrderOfStains);
    private readonly Title score = new() { Name = "ScoreText", Wraps = false, IsSteady = true };
    private readonly Symbol[] hearts = new Symbol[GamingValues.LifeCount];
    private readonly ToolButton resetAim = new() { Name = "ResetAimBtn", Icon = Icons.Recenter };
    private readonly ToolSwitch crosshair = new() { Name = "CrossHairBtn", Icon = Icons.Crosshair };
    private readonly PrimaryButton resume = new()
    {
        Name = "ResumeBtn", Icon = Icons.Play, Key = "common_continue", IsVisible = false, Place = Place.At(Alignment.MiddleCenter),
    };

    private readonly Glass scorePlate;
    private readonly Jump scoreJump = new();
    private readonly Jump[] heartJumps = new Jump[GamingValues.LifeCount];
    private GameObject? combo; // null: there was none yet
    /// <summary>
    /// The score starts at -1 so that a first score of 0 counts as a change and gets written. The
    /// lives start full because the constructor makes full hearts.
    /// </summary>
    private int shownScore = -1, shownLife = GamingValues.LifeCount;

    public GamingUI()
    {
        scorePlate = new Glass
        {
            Name = "Score", Place = Place.At(Alignment.UpperCenter, new Edges(0, 0, 0, 24)), Children = [score],
        };
        // Made here and not in Build, because Build hands over the whole array as children and
        // OnStarted needs the same elements for their jumps.
        for (var i = 0; i < hearts.Length; i++)
        {
            hearts[i] = new Symbol { Name = $"Life_{i}_img", Icon = Icons.HeartFull, Size = 40, Tone = Tone.Red };
            heartJumps[i] = new Jump();
        }
    }

    /// <summary>Leaves the game.</summary>
    public Action? Left { get; set; }

    /// <summary>
    /// Looked up at the moment of the click, so it may be set or replaced after the start; while it
    /// is null, a click does nothing.
    /// </summary>
    public Action? Resumed { get; set; }

    public bool IsPaused { set => resume.IsVisible = value; }

    /// <summary>Whether the player wants to see the crosshair.</summary>
    public Action<bool>? CrosshairSwitched { set => crosshair.Changed = value; }

    public BulletManager Magazine { get; } = new() { Name = "Magazine" };

    /// <summary>Only guns have one.</summary>
    public bool HasMagazine { get; private set; }

    public bool IsShown
    {
        // The overlay isn't part of this section, so it has to be switched along with it. Clearing
        // it on hiding keeps old words and stains from turning up at the next showing.
        set
        {
            IsVisible = effects.IsShown = value;
            if (!value) effects.Clear();
        }
    }

    public static GamingUI Make()
    {
        var ui = new GamingUI();
        _ = Sheets.Make("GamingUI", ui, Theme.Night);
        return ui;
    }

    /// <summary>The controller has a key for it, too.</summary>
    public void ShowCrosshairSwitch(bool isOn) => crosshair.SetWithoutNotify(isOn);

    public void ShowScore(int scores)
    {
        if (scores == shownScore) return;
        // Has to come before shownScore is overwritten. Only a gain jumps: a fall, as from 12 to
        // 0, just rewrites the text.
        if (scores > shownScore) scoreJump.Play();
        shownScore = scores;
        score.Text = string.Create(CultureInfo.InvariantCulture, $"Scores : {scores}");
    }

    /// <summary>
    /// A heart is full from index "count of hearts - life" on. With three hearts, going from 3
    /// lives to 2 moves that bound from 0 to 1, so heart 0 alone changes. At 0 lives the bound lies
    /// past the end and all are faint; more lives than hearts just leave all full.
    /// </summary>
    public void ShowLife(int life)
    {
        for (var i = 0; i < hearts.Length; i++)
        {
            // The first one goes first.
            var (isLeft, wasLeft) = (i >= hearts.Length - life, i >= hearts.Length - shownLife);
            if (isLeft == wasLeft) continue;
            (hearts[i].Icon, hearts[i].Tone) = isLeft ? (Icons.HeartFull, Tone.Red) : (Icons.Heart, Tone.Faint);
            // Plays for a life won back as well as for one lost.
            heartJumps[i].Play();
        }

        // Only after the loop, which still needs the old number for each heart.
        shownLife = life;
    }

    public void ShowCombo(int number)
    {
        var text = effects.Write("ComboText", RectTransform.Standing(Alignment.UpperCenter, 600, 70, 0, -160),
            string.Create(CultureInfo.InvariantCulture, $"Combo × {number}"), Color.White);
        // The scale is least plus growth times alpha, so the word swells from 1 to 1.5 while it
        // appears and shrinks again as it fades. The drift is the whole way, 100 units up over the
        // 0.8 seconds.
        text.GameObject.Add(new FloatingText { Inks = [text], Seconds = 0.8f, Scale = (1, 0.5f), Drift = new(0, 100) });
        // The one before would shine through.
        if (combo.Exists()) combo.Destroy();
        // Remembered only so that the next combo can remove it. It destroys itself when its time
        // is up, which is why the check above asks whether it still exists and not just for null.
        combo = text.GameObject;
    }

    /// <param name="screen">where the hit is seen</param>
    public void ShowCritical(Vector3 screen)
    {
        // The pivot set below lies outside the rectangle and so shifts the word away from the hit.
        // At a height of 70, a pivot of 2.2 puts it 84 to 154 units below, and -1.2 the same
        // distance above.
        var place = RectTransform.Standing(Alignment.MiddleCenter, 600, 70);
        // Beside the juice: high up under it, where no combo is told.
        place.Pivot = new Vector2(0.5f, screen.Y > Stage.Screen.Height / 2f ? 2.2f : -1.2f);
        var text = effects.Write("CriticalText", place, TextAutoLanguage2.GetTextByKey("fruit_critical"), gold);
        // Overrides the place that the alignment gave, and moves the pivot to the hit, so the
        // shift is kept.
        text.Transform.Position = screen with { Z = 0 };
        text.GameObject.Add(new FloatingText { Inks = [text], Seconds = 1, Scale = (0.8f, 0.2f) });
    }

    public void ShowAddLife()
    {
        var text = effects.Write("AddLifeText", RectTransform.Standing(Alignment.UpperLeft, 460, 70, 70, -310),
            TextAutoLanguage2.GetTextByKey("fruit_extra-life"), "#FF8FA0");
        // A child of the text, so it drifts and grows with it. Its colour doesn't follow the
        // parent's, so it is also listed among the inks to fade in step.
        var heart = new Image { Sprite = Icons.HeartFull.Sprite, Color = text.Color, IsHitTarget = false };
        new GameObject("HeartImage", RectTransform.Standing(Alignment.MiddleLeft, 64, 64, 50)) { With = [heart] }
            .Transform.SetParent(text.Transform, keepWorldPose: false);
        text.GameObject.Add(new FloatingText { Inks = [text, heart], Seconds = 2, Scale = (1, 0.5f), Drift = new(0, 100) });
    }

    /// <param name="screen">where the fruit was</param>
    public void SpawnStain(Color juice, Vector3 screen)
    {
        // On a screen of 1920 by 1080, a fruit at (960, -50) leaves its stain at (960, 216), a
        // fifth of the height up.
        var (width, height) = (Stage.Screen.Width, Stage.Screen.Height);
        // Many fruits arrive below the picture: the stain is to be seen all the same.
        var place = Vector2.Clamp(screen.XY(), new(width * 0.12f, height * 0.2f), new(width * 0.88f, height * 0.8f));
        effects.Stain(juice, place, stays: false);
    }

    protected override Element Build() => new Area
    {
        Children =
        [
            new Row
            {
                Name = "Left", Spacing = 16, Place = Place.At(Alignment.UpperLeft, new Edges(48, 0, 0, 24)),
                Children =
                [
                    new ToolButton { Name = "ExitBtn", Icon = Icons.Back, Clicked = () => Left?.Invoke() },
                    new Glass { Name = "Lives", Spacing = 6, Children = hearts },
                ],
            },
            scorePlate,
            new Row
            {
                Name = "Right", Spacing = 16, Place = Place.At(Alignment.UpperRight, new Edges(0, 0, 48, 24)),
                Children = [crosshair, resetAim],
            },
            new Glass { Name = "Rounds", Place = Place.At(Alignment.LowerCenter, new Edges(0, 24, 0, 0)), Children = [Magazine] },
            resume,
        ],
    };

    protected override void OnStarted()
    {
        scorePlate.GameObject.Add(scoreJump);
        for (var i = 0; i < hearts.Length; i++) hearts[i].GameObject.Add(heartJumps[i]);
        // Set for all bows; with a sensor bow the button has a long press besides, and OnResetAim
        // tells the two apart.
        resetAim.Clicked = OnResetAim;
        resume.Clicked = () => Resumed?.Invoke();
        // Only sensor bows wake the pointer here.
        if (AimHandler.bRuning9Axis())
            resetAim.GameObject.Add(new LongPressMonitor()).onLongPress += static () =>
            {
                AudioMgr.ins.PlayBtn();
                SB_EventSystem.ins?.AwakenSimulateMouse();
            };
    }

    protected override void OnEnabled()
    {
        // The device is asked at each enabling, not watched in between: a change shows only when
        // this section is enabled again.
        resetAim.IsVisible = !CommonConfig.StandaloneModeOrPlatformB;
        // A bow that aims by its motion always shows where.
        crosshair.IsVisible = resetAim.IsVisible && !AimHandler.bRuning9Axis();
        // Without a Bluetooth instance the comparison is with null and gives false, so there is no
        // magazine. Below, the parent is switched and not the magazine, so that its glass plate
        // goes too.
        HasMagazine = BluetoothAim.ins?.isMainConnectToGun() == true;
        if (Magazine.Transform.Parent is { } rounds) rounds.GameObject.IsSwitchedOn = HasMagazine;
    }

    /// <summary>A long press has woken the pointer instead.</summary>
    private void OnResetAim()
    {
        Log.Info("Reset Aim");
        // Where OnStarted added no monitor the pattern doesn't match, and the click goes on to the
        // reset.
        if (resetAim.Get<LongPressMonitor>() is { isLongPress: true }) return;
        AutoResetView.DoIdentity();
    }
}
