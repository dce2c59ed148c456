/*
 * Lays out what surrounds the field in play and passes on what is pressed there. ShowScore and
 * ShowTime bring score and time in, while the back key and the buttons for quitting, levels and
 * reloading go the other way, to GeneratingTarget.gm, and do nothing while that is null. OnStarted
 * finishes the set-up and enters the page in OpenPages, which OnDestroyed undoes. The crosshair is
 * only steered from here, mainly through its Wish.
 */
using System.Numerics;
using Fletchwise.App.Settings;
using Fletchwise.Device.Centring;
using Fletchwise.Device.Pointing;
using Fletchwise.Device.Shooting;
using Fletchwise.Engine.Canvases;
using Fletchwise.Games.Displays;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace HyperspaceGame;

/// <summary>Beside the targets: score, time and magazine, and the buttons.</summary>
public sealed class UIManager : Section, MenuBackInterface
{
    /// <summary>
    /// Three windows: 42 reads 042.
    /// </summary>
    private readonly Font TopScore = new(3);
    private readonly Strong lvTxt = new() { Wraps = false };
    /// <summary>
    /// 212 wide like the meter, so that the two line up in the column.
    /// </summary>
    private readonly ClockFace countDownUI = new(Lettering.Clock)
    {
        Name = "Time", Width = 212, Height = 56, Radius = 14, RedSeconds = GeneratingTarget.LastSeconds,
    };

    private readonly Meter imgSlider = new() { Width = 212, Thickness = 8 };
    /// <summary>
    /// Hidden until ShowQuit. Its handler is static, since a field initialiser can't use the
    /// instance.
    /// </summary>
    private readonly ToolButton _btnQuit = new()
    {
        Name = "_btnQuit", Icon = Icons.Back, IsVisible = false, Clicked = OnShutDown,
    };

    private readonly ToolButton _btnCalibrationOffset = new() { Name = "_btnCalibrationOffset", Icon = Icons.Recenter };
    /// <summary>
    /// Plays on TopScore, to whose object OnStarted adds it.
    /// </summary>
    private readonly Jump jump = new();
    private readonly Glass status;

    /// <summary>
    /// Built in the constructor because a field initialiser may not refer to other instance fields
    /// such as TopScore.
    /// </summary>
    public UIManager() => status = new Glass
    {
        // No larger: targets keep out of this corner.
        Name = "Status", Padding = new Edges(14, 8), Radius = 22,
        Children =
        [
            new Column
            {
                Spacing = 4,
                Children =
                [
                    new Row
                    {
                        Spacing = 4,
                        Children = [Sign(Icons.Target), TopScore, new Space { Share = 1 }, Sign(Icons.Planet), lvTxt],
                    },
                    countDownUI, imgSlider,
                ],
            },
        ],
    };

    /// <summary>null: the game isn't played</summary>
    public static UIManager? ins => GeneratingTarget.gm?.UI;

    public BulletManager Rounds { get; } = new() { Place = Place.At(Alignment.LowerLeft, new Edges(78, 36, 0, 0)) };

    /// <summary>
    /// Build places only its Wish.Button; the crosshair itself is no child of this section.
    /// </summary>
    public required ShootingEvent CrossHair { get; init; }

    /// <summary>From 1 on.</summary>
    public required int Level { get; init; }

    public string ShownScore => TopScore.Shown;

    public void ShowScore(int score)
    {
        TopScore.Text = score;
        jump.Play();
    }

    /// <summary>The end says it all again, and needs the room.</summary>
    public void HideStatus() => status.IsVisible = false;

    public void ShowTime(float seconds, float all)
    {
        // 15 of 60 seconds give 0.25, so all must not be 0. Only the clock below is kept from
        // going under 0.
        imgSlider.Left = seconds / all;
        countDownUI.Show(MathF.Max(seconds, 0));
    }

    public void ShowQuit() => _btnQuit.IsVisible = true;

    /// <summary>Whether crosshairs are wanted at all.</summary>
    public void SetOpen(bool open)
    {
        // The wish comes first, as IsSeen is read from it; setting the crosshair at once saves
        // waiting for its next OnFrame.
        CrossHair.Wish.open = open;
        SetVisiable(CrossHair.Wish.IsSeen);
    }

    public bool GetOpen() => CrossHair.Wish.open;

    public bool GetArrowBtnState() => GetOpen();

    /// <summary>Whether this one is wanted now.</summary>
    public void SetOnlyShow(bool onlyShow) => CrossHair.Wish.onlyShow = onlyShow;

    public bool GetOnlyShow() => CrossHair.Wish.onlyShow;

    /// <summary>Until the next frame, which knows what is wanted.</summary>
    public void SetVisiable(bool value) => CrossHair.visiable = value;

    /// <summary>It stays open: pressed again, the back key passes the summary over.</summary>
    bool MenuBackInterface.OnMenuBack()
    {
        GeneratingTarget.gm?.OnBackKey();
        return false;
    }

    protected override Element Build() => new Area
    {
        Children =
        [
            new Row
            {
                Name = "Left", Spacing = 12, Place = Place.At(Alignment.UpperLeft, new Edges(28, 0, 0, 24)),
                Children =
                [
                    _btnQuit, status,
                ],
            },
            new MagazineWell
            {
                Name = "Magazine", Width = 46, Height = 444,
                Place = Place.At(Alignment.LowerLeft, new Edges(42, 24, 0, 0)),
            },
            Rounds,
            new Column
            {
                Name = "Right", Spacing = 12, Place = Place.At(Alignment.UpperRight, new Edges(0, 0, 28, 24)),
                Children =
                [
                    CrossHair.Wish.Button, _btnCalibrationOffset,
                    new ToolButton { Name = "SelectLv", Icon = Icons.Planet, Clicked = SelectLevel },
                ],
            },
            new ToolButton
            {
                Name = "_btnReload", Icon = Icons.Magazine, Clicked = Reload,
                Place = Place.At(Alignment.LowerRight, new Edges(0, 24, 28, 0)),
            },
        ],
    };

    protected override void OnStarted()
    {
        // ShowScore plays this jump, so it has to hang on the counter, not on the whole section.
        TopScore.GameObject.Add(jump);
        lvTxt.Text = $"{Level}/{GeneratingTarget.MaxLevel}";
        // Stacked as in a magazine: the row stands at the side, where no target comes.
        Rounds.Transform.LocalEuler = new Vector3(0, 0, 90);
        SimulateMouseController.ins?.RemoveOpenLocker(SimulateMouseController.NotGame);
        // Both buttons go together: they show only where StandaloneModeOrPlatformB is false.
        CrossHair.Wish.Button.IsVisible = _btnCalibrationOffset.IsVisible = !CommonConfig.StandaloneModeOrPlatformB;
        _btnCalibrationOffset.Clicked = AutoResetView.DoIdentity;
        // Entered as a page with a back key, which arrives at OnMenuBack; OnDestroyed takes it
        // out, so that the list keeps no destroyed page.
        OpenPages.All.Add(this);
    }

    protected override void OnDestroyed() => OpenPages.All.Remove(this);

    private static Symbol Sign(Icon icon) => new() { Icon = icon, Size = 24, Tone = Tone.Soft };

    /// <summary>
    /// The game is looked up at each press, so the button follows whichever one is running then.
    /// </summary>
    private static void OnShutDown() => GeneratingTarget.gm?.OnBtnLast();

    private static void SelectLevel() => GeneratingTarget.gm?.OpenSelectLevel();

    private static void Reload()
    {
        // One press does both steps in turn, separation before loading; keep this order.
        GeneratingTarget.gm?.OnSeparation();
        GeneratingTarget.gm?.OnLoading();
    }
}
