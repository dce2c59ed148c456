/*
 * Lays the buttons, the shots left, the ducks and the score over the lake, and draws the marks and
 * points that shots leave in the picture. At first levelBox offers the choice of a level;
 * HandleGameStart ends in Close, which puts bottomBox in its place and calls back. From then on
 * the Render methods take the state of play, and the fields remember what is on display, so that
 * the next call can go on from there. OnStarted connects the buttons and follows changes in the
 * way of aiming until OnDestroyed.
 */
using System.Globalization;
using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Centring;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Displays;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace DuckHunter;

/// <summary>What lies over the lake: the ways out, the shots, the ducks of the level, and the score.</summary>
public sealed class GameUI : Section
{
    /// <summary>In place of a kind of duck: this one got away; the level is over.</summary>
    public const int Escaped = 0, EndOfLevel = -1;

    private const int Shots = 3;
    private const float CountSeconds = 0.5f, LeaveSeconds = 1, LeaveShare = 1.125f, MarkSeconds = 2.5f, MarkFadeSeconds = 0.5f;
    private const float Dim = 0.5f, Dimmest = 0.2f;

    private readonly ToolButton btnAim = new() { Name = "btnAim", Icon = Icons.Recenter };
    private readonly ToolButton btnCalibrationOffset = new() { Name = "btnCalibrationOffset", Icon = Icons.Recenter };
    private readonly Heading textLevel = new() { Name = "textLevel", Wraps = false, Align = Alignment.MiddleCenter };
    private readonly Number textMissing = new(Lettering.Clock)
    {
        Name = "textMissing", Width = 72, Wraps = false, IsSteady = true, Align = Alignment.MiddleCenter,
    };

    private readonly Heading textScore = new()
    {
        // As wide as the best scores are: nothing moves while it counts.
        Name = "textScore", Width = 124, Wraps = false, IsSteady = true, Text = "0", Align = Alignment.MiddleCenter,
    };

    private readonly Caption textScoreBest = new()
    {
        Name = "textScoreBest", Wraps = false, IsVisible = false, Align = Alignment.MiddleCenter,
    };

    private readonly Jump scoreJump = new(), missingJump = new();
    private readonly Strong levelText = new() { Name = "Text", Wraps = false };
    private readonly Slider levelSlider = new()
    {
        Name = "levelSlider", Min = 1, Max = DuckLevel.Last, IsWhole = true, Width = 420,
    };

    private readonly IconRow shots, duckCount;
    private readonly Glass bottomBox, levelBox;
    /// <summary>
    /// Kept so that a new score can end a count that is still running.
    /// </summary>
    private Tween? _sequenceRenderHitScore; // null: the score stands still
    /// <summary>
    /// The score now on display, the place in the row for the next duck, and the ducks still
    /// needed, which may fall below zero.
    /// </summary>
    private int _renderHitScore, _renderHitDuckCount, missing;

    public GameUI()
    {
        // Read once: the icon and the name of the shot row stay as they were when the display was
        // made.
        var isGun = GlobalData.IsGun;
        shots = new IconRow
        {
            Name = isGun ? "bulletRTF" : "arrowsRTF", Count = Shots, Size = 48,
            Usual = (isGun ? Icons.Bullet : Icons.Arrow).Sprite,
        };
        duckCount = new IconRow
        {
            Name = "duckCountRTF", Count = DuckLevel.Ducks, Size = 36, Usual = Icons.Duck.Sprite, UsualAlpha = 0.35f,
        };
        bottomBox = new Glass
        {
            Name = "bottomBox", Place = Place.At(Alignment.LowerCenter, new Edges(0, 16, 0, 0)), Spacing = 24, IsVisible = false,
            Padding = new Edges(24, 8),
            Children =
            [
                new Column { Name = "Now", Spacing = 0, Children = [textLevel, shots] }, textMissing, duckCount,
                new Column { Name = "Score", Spacing = 0, Children = [textScore, textScoreBest] },
            ],
        };
        // Takes the same place as bottomBox, so one of the two must be hidden; Close swaps them.
        levelBox = new Glass
        {
            Name = "levelBox", Place = Place.At(Alignment.LowerCenter, new Edges(0, 16, 0, 0)), Spacing = 26,
            Children = [levelText, levelSlider],
        };
    }

    /// <summary>null: no ducks are hunted</summary>
    public static GameUI? Instance => GameManager.Instance?.Display;

    public required LakePlace Lake { get; init; }

    public required CrosshairWish CrosshairWish { get; init; }

    public required TextGameScreenCenter Captions { get; init; }

    /// <summary>The duck that waits to be shot, so that the game begins.</summary>
    public required RectTransform duckForGameStart { get; init; }

    /// <summary>
    /// Built on first use, because Lake is set only after the constructor has run.
    /// </summary>
    private PointsText textHitScore => field ??= PointsText.Build(Lake.ArrowBox);

    /// <summary>
    /// Either closes the opening at once or first lets the waiting duck fly off. The callback runs
    /// in Close on both ways, so with the flight it comes about a second later.
    /// </summary>
    public void HandleGameStart(Action callback, bool startImmediate)
    {
        Captions.ShowText(startImmediate ? TextName.GAME_START_HIDE : TextName.GAME_START_FADEOUT);
        if (startImmediate)
        {
            Close(callback);
            return;
        }

        // An eighth of the width past the right edge: on a screen of 1920 pixels the duck goes to
        // 2160, and is out of sight before it is switched off.
        var way = Stage.Screen.Width * LeaveShare;
        Droplets.Pluck(duckForGameStart.Position.XY(), "#8A6A45", 11);
        Stage.Tweens.Value(() => duckForGameStart.Position.X, way, LeaveSeconds, Vectors.Lerp, MoveStartDuck)
            .Then(() => Close(callback)).On(this);
    }

    public bool CheckHitDuckForGameStart(Vector2 screenPosition) => duckForGameStart.Contains(screenPosition);

    public void RenderArrowCount(int count)
    {
        // At zero the row blinks already if this was called before; starting again would break its
        // rhythm.
        if (count == 0 && shots.IsBlinking(0)) return;
        for (var i = 0; i < Shots; i++)
        {
            shots.Steady(i);
            // With two shots left, places 0 and 1 show and 2 is hidden. With none, all three come
            // back and blink, as a sign that the quiver is empty.
            shots.Show(i, count == 0 || count > i);
            if (count == 0) shots.Blink(i, Dim);
        }
    }

    /// <param name="duckType">the kind that was hit, <see cref="Escaped"/> or <see cref="EndOfLevel"/></param>
    public void RenderHitDuckCount(int duckType)
    {
        // Must come first: it is no duck, so it takes no place in the row and leaves the counters
        // alone.
        if (duckType == EndOfLevel)
        {
            for (var i = 0; i < DuckLevel.Ducks; i++) duckCount.Blink(i, Dim);
            return;
        }

        // A duck that got away uses up its place but does not lower the number still needed.
        if (duckType == Escaped) duckCount.Blink(_renderHitDuckCount, Dimmest);
        else
        {
            // The kind picks the drawing: 2 gives Icons/Duck2.
            duckCount.Set(_renderHitDuckCount, Paper.Drawing($"Icons/Duck{duckType}"));
            ShowMissing(missing - 1);
        }

        // Hit or escaped, the next duck belongs to the next place.
        _renderHitDuckCount++;
    }

    public void RenderHitScore(int score, int bestScore)
    {
        if (score > _renderHitScore) scoreJump.Play();
        _sequenceRenderHitScore?.Kill();
        // Starts from the number on display, which Count keeps up to date. If a count from 0 to
        // 500 is cut off at 300, a new score of 800 counts on from 300 without a jump back.
        _sequenceRenderHitScore = Stage.Tweens.Whole(_renderHitScore, score, CountSeconds, Count).On(this);
        // Without a best score the caption stays as it is, hidden from the start.
        if (bestScore < 1) return;
        (textScoreBest.Arguments, textScoreBest.Key) = ([bestScore], "ducks_best");
        textScoreBest.IsVisible = true;
    }

    public void ShowTextHitScore(int score, Vector2 screenPosition) => textHitScore.Show(score, screenPosition);

    /// <summary>An arrow or a bullet hole, there where the shot met nothing else.</summary>
    public void AddArrowOnScreen(Vector2 screenPosition)
    {
        var isGun = GlobalData.IsGun;
        // The pivot is the point of the drawing that lands on the shot: the middle of a bullet
        // hole, but for an arrow a point near the upper left, 0.2 across and 0.8 up.
        var mark = Paper.Piece(isGun ? "mark-bullet" : "mark-arrow", isGun ? 44 : 84, isGun ? 44 : 84, default,
            isGun ? null : new(0.2f, 0.8f));
        // A shot on something in front of the ducks leaves its mark over everything. One in the
        // open sky goes to the layer that the dog can later cover.
        mark.Transform.SetParent(Lake.IsCovered(screenPosition) ? Lake.ArrowBox : Lake.SkyMarks, keepWorldPose: false);
        // Set after the parent: hanging the mark on its parent without keeping the world pose
        // would move it away again.
        mark.Transform.Position = new Vector3(screenPosition, 0);
        var image = mark.Need<Image>();
        // Stands for 2.5 seconds, fades for half a second, then removes itself, so marks do not
        // pile up.
        Stage.Tweens.Storyboard()
            .Wait(MarkSeconds)
            .Next(Stage.Tweens.Number(1, 0, MarkFadeSeconds, alpha => image.Shade = Color.White.WithAlpha(alpha)))
            .Next(() => mark.Destroy())
            .On(image);
    }

    /// <summary>The number of ducks that are missing jumps: it is about them.</summary>
    public void StressMissing() => missingJump.Play();

    public void RenderLevel(int level)
    {
        (textLevel.Arguments, textLevel.Key) = ([level], "ducks_level");
        // Underlines as many places as the level asks hits for, and starts the count of missing
        // ducks from the same number.
        duckCount.Underline(DuckLevel.Of(level).passNeedHitCount);
        ShowMissing(DuckLevel.Of(level).passNeedHitCount);
    }

    // All of it lies on the bank: the sky belongs to the ducks.
    protected override Element Build() => new Area
    {
        Children =
        [
            new Row
            {
                Name = "Left", Spacing = 16, Place = Place.At(Alignment.LowerLeft, new Edges(32, 24, 0, 0)),
                Children =
                [
                    new ToolButton { Name = "btnBack", Icon = Icons.Back, Clicked = OnClickBack },
                    new ToolButton { Name = "btnReset", Icon = Icons.Restart, Clicked = OnClickReset },
                ],
            },
            new Row
            {
                Name = "Right", Spacing = 16, Place = Place.At(Alignment.LowerRight, new Edges(0, 24, 32, 0)),
                Children = [CrosshairWish.Button, btnCalibrationOffset, btnAim],
            },
            bottomBox, levelBox,
        ],
    };

    protected override void OnStarted()
    {
        // Called once by hand, since the event tells only of later changes.
        ShowWhatServes();
        PlayerAim.First.WayChanged += ShowWhatServes;
        btnCalibrationOffset.Clicked = ArclumeController.ResetAim;
        btnAim.CentresWith(ArclumeController.ResetAim);

        textScore.GameObject.Add(scoreJump);
        textMissing.GameObject.Add(missingJump);
        // What the levels before have brought is counted already.
        Count(GameManager.Run.CumulativeScore);
        var level = GameManager.Instance?.level ?? 1;
        // Set silently and before the handler, so that opening the display does not choose a
        // level.
        levelSlider.SetWithoutNotify(level);
        levelSlider.Changed = value => ShowChosen((int)value);
        (levelText.Arguments, levelText.Key) = ([level], "ducks_level");
    }

    /// <summary>
    /// The source of aim is shared, and would otherwise go on calling a display that is gone.
    /// </summary>
    protected override void OnDestroyed() => PlayerAim.First.WayChanged -= ShowWhatServes;

    /// <summary>How many ducks the round still asks for: gold when it needs but one, green when it is won.</summary>
    private void ShowMissing(int count)
    {
        // The true number is kept, but the text stops at zero: one hit more than needed gives -1
        // here and a green 0 on display.
        missing = count;
        textMissing.Value = Math.Max(count, 0);
        textMissing.Tone = count switch { <= 0 => Tone.Green, 1 => Tone.Gold, _ => Tone.Plain };
    }

    private void ShowWhatServes()
    {
        var isForPlayers = !CommonConfig.StandaloneModeOrPlatformB;
        // With aim that follows light, the crosshair button and the calibration button serve;
        // otherwise btnAim does. In standalone mode or on platform B, none of the three shows.
        CrosshairWish.Button.IsVisible = btnCalibrationOffset.IsVisible = isForPlayers && PlayerAim.First.FollowsLight;
        btnAim.IsVisible = isForPlayers && !PlayerAim.First.FollowsLight;
    }

    private static void OnClickReset() => Stage.Current.Scenes.Load(GameManager.SceneName);

    private static void OnClickBack()
    {
        Stage.Current.Log.Info("野鸭btnBack上传的积分：");
        // With a session, its result view comes first and gets the way home as a callback; without
        // one, home loads directly.
        if (UserGameAnalyse1.Instance is { } session) session.showResultView(GoHome);
        else GoHome();
    }

    private static void GoHome() => Stage.Current.Scenes.Load("Home");

    /// <summary>A long press has woken the pointer instead.</summary>
    private void ShowChosen(int level)
    {
        // Passes the choice on to the game, if there is one; the label changes in either case.
        GameManager.Instance?.ChooseLevel(level);
        levelText.Arguments = [level];
    }

    private void Close(Action callback)
    {
        (levelBox.IsVisible, bottomBox.IsVisible) = (false, true);
        // The boxes are swapped and the duck is gone before the callback runs, so the game starts
        // on a finished display.
        duckForGameStart.GameObject.IsSwitchedOn = false;
        callback();
    }

    private void MoveStartDuck(float x) => duckForGameStart.Position = duckForGameStart.Position with { X = x };

    private void Count(int score)
    {
        // Runs at every step of the count, so a count that is cut short leaves the number last
        // shown.
        _renderHitScore = score;
        textScore.Text = score.ToString(CultureInfo.InvariantCulture);
    }
}
