using Fletchwise.App.Navigation;
using Fletchwise.App.Texts;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Models;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Menus.Guide;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Menus.Controller;

/// <summary>Leads through a calibration: its picture in a ring that fills, what to do, and the way on.</summary>
public sealed class CalibrationPanel : Section
{
    private const string Interference = "tip_mag-calibrate_please-leave-interfere";
    private const float PictureUnits = 430, PreviewUnits = 270, BowUnits = 380;

    private readonly bool isGyroscope;
    private readonly PlayerLink link;
    private readonly ControllerModel? model;
    private readonly Calibration run;
    private readonly Ring ring;
    private readonly string drawing;
    private readonly ModelPicture? bow; // null: it isn't turned here, or is no bow
    private readonly Title title = new();
    private readonly Strong advice = new() { Tone = Tone.Soft };
    private readonly Symbol sign = new() { Icon = Icons.Check, Size = 36 };
    private readonly Strong state = new() { Name = "State", IsSteady = true };
    private readonly Row news;
    private readonly PrimaryButton begin, next;
    private readonly Button again, leave, cancel;
    private readonly IconButton back = new() { Icon = Icons.Back, IsSmall = true };
    private (CalibrationState State, int Percent, bool IsGood)? shown; // null: nothing yet

    /// <param name="model">of the controller; null: that of a bow</param>
    /// <param name="nextKey">what the button says that leads on</param>
    public CalibrationPanel(bool isGyroscope, PlayerLink link, ControllerModel? model, string nextKey, Action goOn)
    {
        (this.isGyroscope, this.link, this.model) = (isGyroscope, link, model);
        run = new Calibration(isGyroscope ? link.Gyroscope : link.Magnetometer, Stage.Current.Clock);
        var turn = model is { Steps.Length: > 0 } ? "art/step-turn" + model.Steps : "art/turn-bow";
        drawing = isGyroscope ? "art/step-lay-flat" + model?.Steps : turn;
        ring = new Ring { Width = PictureUnits, Path = drawing };
        if (!isGyroscope && model is not { IsGun: true })
            bow = new(LoadBow, RenderBowCamera.Unload)
            {
                IsVisible = false, Width = BowUnits, Height = BowUnits, Place = Place.At(Alignment.MiddleCenter),
            };
        news = new Row { Spacing = 12, Children = [sign, state] };
        // The aimed pointer rests on an icon, and leaves the word to be read.
        begin = new PrimaryButton { Name = "Begin", Icon = Icons.Calibrate, Clicked = Press };
        again = new Button { Name = "Begin", Key = "Gyro_Reinitialize", Clicked = Press };
        cancel = new Button { Key = "common_cancel", Icon = Icons.Close, Clicked = Press };
        next = new PrimaryButton { Name = "Next", Key = nextKey, Icon = Icons.Next, Clicked = goOn };
        leave = new Button { Name = "Leave", Key = nextKey, Clicked = goOn };
    }

    /// <summary>A run that somebody began has come to its good end.</summary>
    public event Action? Finished { add => run.Finished += value; remove => run.Finished -= value; }

    /// <summary>What begins a run; null: one is under way</summary>
    public RectTransform? BeginControl => begin.IsVisible ? begin.Rect : again.IsVisible ? again.Rect : null;

    /// <summary>What leads on; null: there is something to do first</summary>
    public RectTransform? NextControl => next.IsVisible ? next.Rect : null;

    /// <summary>Whoever can't or won't calibrate now may go on all the same.</summary>
    public bool IsOptional { get; init; }

    /// <summary>The sensor itself is shown, in the place of a drawing: whoever has his bow at hand knows that.</summary>
    public bool HasPreview { get; init; }

    /// <summary>Nobody asks for the middle of the screen later; without it, a bow points past buttons in most rooms.</summary>
    public bool AsksForMiddle { get; init; }

    /// <summary>null: there is nothing before it</summary>
    public Action? Back { get => back.Clicked; init => back.Clicked = value; }

    /// <summary>There is nothing more to do here.</summary>
    public bool IsDone => run is { IsGood: true, State: CalibrationState.Ready or CalibrationState.Done };

    public bool IsMeasuring => run.State == CalibrationState.Running;

    protected override Element Build() => new Row
    {
        Spacing = 48, Stretches = true,
        Children =
        [
            HasPreview ? new Area { Width = PictureUnits, Children = [Preview(), ring] }
                : bow is null ? ring : new Area { Width = PictureUnits, Children = [bow, ring] },
            new Column
            {
                Share = 1, Spacing = 16, Align = Alignment.MiddleLeft,
                Children =
                [
                    title, advice,
                    // Its room is kept: the words above it would jump when it comes.
                    new Row { Spacing = 0, Children = [new Space { Height = 36 }, news] },
                    new Space { Height = 8 },
                    // What leads on stands where the last shot went.
                    new Row { Height = 72, Children = [begin, next, again, leave, cancel, back] },
                ],
            },
        ],
    };

    protected override void OnFrame()
    {
        var before = run.State;
        run.Update(link.IsLinked);
        if (before == CalibrationState.Running && run.State == CalibrationState.Failed) SayWhy();

        var now = (run.State, Percent: (int)(run.Share * 100), run.IsGood);
        if (now == shown) return;
        shown = now;
        Show(now.State, now.Percent, now.IsGood);
    }

    // Whoever leaves in the middle of a run has cancelled it.
    protected override void OnDestroyed() => run.Cancel();

    /// <summary>Begins, or cancels.</summary>
    private void Press()
    {
        if (IsMeasuring) run.Cancel();
        else if (link.IsLinked) run.Begin();
        else PopupMgr.ins.ShowTipTop(TextAutoLanguage2.GetTextByKey("device-calibrate_n-connect"));
    }

    private ModelPicture Preview()
    {
        ring.Path = null;
        return new(LoadModule, RenderModuleCamera.Unload)
        {
            Width = PreviewUnits, Height = PreviewUnits, Place = Place.At(Alignment.MiddleCenter),
        };
    }

    private RenderBowCamera LoadBow()
    {
        var turning = RenderBowCamera.Load();
        turning.SetModel(model is { IsSecondModel: true });
        return turning;
    }

    private RenderModuleCamera LoadModule()
    {
        var module = RenderModuleCamera.Load();
        module.SetMode(isGyroscope ? 0 : 1);
        return module;
    }

    private void SayWhy()
    {
        // Above the guide, too, which darkens all else.
        new MagInterferenceTipView(run, model?.Steps).Open((Component?)NewUserGuider.ins ?? this);
        PopupMgr.ins.ShowTipTop(TextAutoLanguage2.GetTextByKey(Interference));
    }

    private void Show(CalibrationState now, int percent, bool isGood)
    {
        var isRunning = now == CalibrationState.Running;
        ring.Done = isRunning ? run.Share : IsDone ? 1 : 0;
        if (bow is not null && !HasPreview)
        {
            bow.IsVisible = isRunning;
            ring.Path = isRunning ? null : drawing;
        }

        ShowNews(now, percent);
        // On its way to the table a bow may have been turned enough to aim from now on.
        var needsMiddle = AsksForMiddle && now == CalibrationState.Done && (!isGyroscope || WhoAims.Now.Hint == AimHint.Centre);
        title.Key = needsMiddle ? "guidance_middle" : isGyroscope ? "guidance_lay" : "guidance_turn";
        advice.Key = needsMiddle ? "guidance_middle_how" : isGyroscope ? "guidance_lay_how" : "guidance_turn_how";

        begin.Key = now == CalibrationState.Failed ? "Mag_Fail" : "Gyro_Initialization";
        begin.IsVisible = !isRunning && !IsDone;
        leave.IsVisible = begin.IsVisible && (isGood || IsOptional);
        next.IsVisible = again.IsVisible = IsDone;
        cancel.IsVisible = isRunning;
        back.IsVisible = Back is not null && !isRunning;
    }

    private void ShowNews(CalibrationState now, int percent)
    {
        var isRunning = now == CalibrationState.Running;
        var isWarning = now is CalibrationState.Failed or CalibrationState.Cut;
        news.IsVisible = isRunning || isWarning || IsDone;
        (sign.Icon, sign.Tone) = isWarning ? (Icons.Warning, Tone.Red)
            : isRunning ? (Icons.Clock, Tone.Soft)
            : (Icons.Check, Tone.Green);
        state.Tone = sign.Tone;
        if (isRunning) (state.Key, state.Arguments) = (isGyroscope ? "Gyro_Initializing" : "Mag_Initializing2", [percent]);
        else state.Key = now switch
        {
            CalibrationState.Failed => Interference,
            CalibrationState.Cut => run.IsGood ? "guidance_link-lost" : "guidance_link-lost_first",
            _ => isGyroscope ? "Gyro_Success" : "Mag_Success",
        };
    }
}
