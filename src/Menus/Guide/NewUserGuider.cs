using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.App.Sound;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Scenes;
using Fletchwise.Menus.Controller;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Pointing;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Guide;

/// <summary>
/// A step of the guide for new players: all but one control is dark, a hand points at it, and a balloon says what it is for.
/// </summary>
internal sealed class NewUserGuider : Section, MenuBackInterface
{
    private const int AboveDialogs = 60;
    private const float BalloonUnits = 480, PictureUnits = 260, GapUnits = 44, TailUnits = 30, MarginUnits = 32, EdgeUnits = 10;
    private const double PatientSeconds = 10, ShortSeconds = 0.5;
    private const float JoySeconds = 2.5f;

    // A dialog darkens the screen itself.
    private const float OverDialogAlpha = 0.05f;

    private static readonly Slot<NewUserGuider?> sole = new(static () => null);

    private readonly GuideStep step;
    private readonly HollowOutMask mask;
    private readonly TravellingHand hand = new();
    private readonly CrosshairLight light = new();
    private readonly Card balloon;
    private readonly Strong words;
    private readonly Space before = new() { Share = 1 }, between = new() { Share = 1 };
    private readonly PrimaryButton ok;
    private readonly RectTransform tail = new() { SizeDelta = new(TailUnits) };
    private readonly KeyBoardNavigation keys;
    private RectTransform? target; // null: the step has none, or it isn't there yet
    private double waitingSeconds;
    private bool hasHit, isOver;

    private NewUserGuider(GuideStep step)
    {
        this.step = step;
        keys = new KeyBoardNavigation { StartAt = () => keys?.Guest, WaitsForKeys = step.IsInGame };
        mask = new HollowOutMask
        {
            TakesPresses = !step.IsInGame, isTargetRectCanThrough = !step.IsShownOnly,
            Alpha = step.IsSilent ? OverDialogAlpha : Theme.Scrim.A,
            Pressed = () =>
            {
                if (!LeadsByAnyPress) return;
                AudioMgr.ins.PlayBtn();
                GoOn();
            },
        };
        var isLast = step.Key == GuideSteps.End;
        var picture = step.PictureNow;
        ok = new PrimaryButton { Name = "BtnOK", Key = isLast ? "common_done" : "common_next", IsSmall = true, Clicked = GoOn };
        words = new Strong
        {
            Name = "Text", IsVisible = !step.IsSilent,
            Key = step.IsSilent ? null : step.WordsNow,
        };
        balloon = new Card
        {
            Name = "FrameTip", Width = BalloonUnits, Place = Place.At(Alignment.MiddleCenter),
            Padding = 28, Spacing = 20, IsHigh = true, IsVisible = step.Target is null || step.IsInGame,
            Children =
            [
                new Picture { Path = picture, IsWhole = true, Height = PictureUnits, IsVisible = picture is not null },
                words,
                new Row
                {
                    Children =
                    [
                        before,
                        new QuietButton
                        {
                            Name = "BtnSkip", Key = "guide_skip", IsSmall = true, Clicked = OnClick_Skip,
                            IsVisible = step.Key != GuideSteps.First && !isLast,
                        },
                        between, ok,
                    ],
                },
            ],
        };
    }

    /// <summary>null: nobody is led</summary>
    public static NewUserGuider? ins { get => sole.Value; private set => sole.Value = value; }

    /// <summary>The control that it is about has been there.</summary>
    public bool HasFound { get; private set; }

    /// <summary>Since it began, without those in which the game stood still.</summary>
    public double Seconds { get; private set; }

    /// <summary>Something else needs the screen for itself.</summary>
    public bool IsHidden
    {
        get => !mask.IsVisible;
        set
        {
            mask.IsVisible = !value;
            balloon.IsVisible = !value && !step.IsSilent;
            hand.IsVisible = light.IsVisible = !value;
        }
    }

    private bool LeadsByAnyPress => step.IsShownOnly || step.IsDone?.Invoke() == true
        || (step is { Target: null, IsInGame: false } && step.Key != GuideSteps.First);

    public static void Show(GuideStep step)
    {
        ins?.Close();
        Sheets.Make(nameof(NewUserGuider), new NewUserGuider(step), Theme.Day, AboveDialogs);
        // Else it would lie in the middle for a moment, where he aims.
        Stage.Current.Canvases.Rebuild();
        ins?.Arrange();
    }

    /// <summary>Whether the step of this name is shown now.</summary>
    public static bool Shows(string key) => ins is { } guide && guide.step.Key == key;

    public void GoOn()
    {
        if (isOver) return;
        Close();
        NewUserGuiderManager.ins?.OnClickedDestroyed(step.Key);
    }

    /// <summary>Whoever has hit sees it before he is told more.</summary>
    public void GoOnAfter(float score)
    {
        if (isOver || hasHit) return;
        IsHidden = hasHit = true;
        Stage.Tweens.After(JoySeconds, GoOn).On(this);
    }

    public void Say(string key) => words.Key = key;

    public void OnClick_Skip()
    {
        Close();
        NewUserGuiderManager.ins?.OnSkip();
    }

    /// <summary>The control belongs to its own screen again.</summary>
    public void Close()
    {
        if (isOver) return;
        isOver = true;
        if (ins == this) ins = null;
        Hold(false);
        Let();
        Canvas?.GameObject.Destroy();
    }

    bool MenuBackInterface.OnMenuBack()
    {
        OnClick_Skip();
        return true;
    }

    protected override Element Build() => new Area { Children = [mask, light, hand, balloon] };

    protected override void OnCreated()
    {
        ins = this;
        GameObject.Add(keys);
        _ = new GameObject("Tail", tail)
        {
            Layer = Layers.Ui,
            With = [new Box { Color = Surround.Theme.Card, IsHitTarget = false }, new LayoutElement { IsIgnored = true }],
        };
        tail.SetParent(balloon.Transform, keepWorldPose: false);
        tail.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI / 4);
    }

    protected override void OnEnabled() => OpenPages.All.Add(this);
    protected override void OnDisabled() => OpenPages.All.Remove(this);

    protected override void OnStarted()
    {
        if (step.IsAtHome) DeviceViewInfrared.ins?.OnClick_Back();
        if (step.Target is null || step.IsInGame) Hold(true);
        // Nobody shall lose time while he reads, and at the end he needs the pointer for the button.
        GameMgr.ins?.gameMode?.PauseTimeCounting(this);
        if (!step.IsInGame) SimulateMouseController.ins?.AddOpenLocker(this);
        if (step.Target is null) SB_EventSystem.ins?.LeadOn();
    }

    protected override void OnDestroyed()
    {
        GameMgr.ins?.gameMode?.ResumeTimeCounting(this);
        SimulateMouseController.ins?.RemoveOpenLocker(this);
        Close();
    }

    protected override void OnFrame()
    {
        Seconds += Clock.FrameSeconds;
        between.IsVisible = ok.IsVisible = LeadsByAnyPress || step.Key == GuideSteps.First || step.IsOptional?.Invoke() == true;
        // Whoever shoots straight ahead shall not skip it by chance.
        before.IsVisible = !ok.IsVisible;
        if (step.Target is not null && target is not { GameObject.IsActive: true }) Look();
        if (!isOver) step.Watch?.Invoke(this);
    }

    protected override void OnAfterFrame()
    {
        if (!isOver) Arrange();
    }

    private void Arrange()
    {
        if (step.Key == GuideSteps.Gold) ShowGold();
        var (hole, half) = (mask.Hole, balloon.Rect.Size / 2);
        var isPointing = hole.Width > 0 && !step.IsInGame;
        tail.GameObject.IsSwitchedOn = isPointing;
        hand.PointAt(isPointing || step.Target is not null ? hole : default, mask.Rect.Width / 2);
        var room = MathF.Max(0, mask.Rect.Width / 2 - MarginUnits - half.X);
        if (!isPointing)
        {
            // The middle is where he aims.
            balloon.Rect.AnchoredPosition = step.IsInGame ? new(-room, 0) : Vector2.Zero;
            return;
        }

        // On the side where there is more room.
        var side = hole.Centre.Y > 0 ? -1 : 1;
        var across = Math.Clamp(hole.Centre.X, -room, room);
        // A high card leaves little room: then it comes close.
        var height = MathF.Max(0, mask.Rect.Height / 2 - EdgeUnits - half.Y);
        var up = Math.Clamp(hole.Centre.Y + side * (hole.Height / 2 + GapUnits + half.Y), -height, height);
        balloon.Rect.AnchoredPosition = new(across, up);
        tail.AnchorMin = tail.AnchorMax = new(0.5f, side < 0 ? 1 : 0);
        var reach = half.X - TailUnits * 1.5f;
        tail.AnchoredPosition = new(Math.Clamp(hole.Centre.X - across, -reach, reach), 0);
    }

    private void Hold(bool isOn) => step.Listen?.Invoke(this, isOn);

    private void Look()
    {
        if (step.Target?.Invoke() is { } found)
        {
            Take(found);
            return;
        }

        Let();
        if (step.IsInGame || HasFound && step.Watch is not null) return;
        waitingSeconds += Clock.UnscaledFrameSeconds;
        IsHidden = waitingSeconds > ShortSeconds;
        // Rules come first in some games, and take as long as somebody reads.
        if (waitingSeconds < (step.IsAtHome ? ShortSeconds : PatientSeconds) || GameMgr.ins is { guideFinish: false }) return;
        Log.Warning($"The guide leaves out '{step.Key}': its control is missing");
        GoOn();
    }

    private void Take(RectTransform found)
    {
        target = mask.Target = found;
        if (IsHidden || !balloon.IsVisible) IsHidden = false;
        var control = found.GameObject.Get<Selectable>();
        if (!step.IsShownOnly) keys.Guest = control;
        SB_EventSystem.ins?.LeadOn();
        // Whoever plays with keys has them on it at once.
        if (keys.Guest is not null && !Stage.Input.HasPointer) KeyBoardSelector.ins?.Mark(keys.Guest);
        if (step.EndsWithPress && control is Engine.Controls.Button button) button.Clicked += GoOn;
        if (!HasFound && !step.IsInGame) Hold(true);
        HasFound = true;
    }

    private void Let()
    {
        if (step.EndsWithPress && target.Alive()?.GameObject.Get<Engine.Controls.Button>() is { } button) button.Clicked -= GoOn;
        (target, keys.Guest, mask.Target) = (null, null, null);
    }

    /// <summary>Bright are only the rings, and where he aims; and all of it while he follows his arrow.</summary>
    private void ShowGold()
    {
        var game = GuideSteps.Game;
        var isFlying = game is { Rings: null };
        if (!hasHit && IsHidden != isFlying) IsHidden = isFlying;
        mask.Disc = game?.Rings;
        light.Show(game?.Aim);
    }
}
