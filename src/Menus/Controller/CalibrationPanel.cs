using Fletchwise.App.Navigation;
using Fletchwise.App.Texts;
using Fletchwise.Device.Linking;
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Menus.Controller;

/// <summary>Leads through a calibration: its picture in a ring that fills, what to do, and the way on.</summary>
public sealed class CalibrationPanel : Section
{
    private const float PictureUnits = 430;

    private readonly bool isGyroscope;
    private readonly Calibration run;
    private readonly Ring ring;
    private readonly Title title = new();
    private readonly Strong advice = new() { Tone = Tone.Soft };
    private readonly Symbol sign = new() { Icon = Icons.Check, Size = 36 };
    private readonly Strong state = new() { Name = "State", IsSteady = true };
    private readonly Row news;
    private readonly PrimaryButton begin, next;
    private readonly Button again, cancel;
    private (CalibrationState State, int Percent, bool IsGood)? shown; // null: nothing yet

    /// <param name="look">of the controller; null: that of a bow</param>
    /// <param name="nextKey">what the button says that leads on</param>
    public CalibrationPanel(bool isGyroscope, Calibration run, ModelLook? look, string nextKey, Action goOn)
    {
        (this.isGyroscope, this.run) = (isGyroscope, run);
        var turn = look is { Steps.Length: > 0 } ? "art/step-turn" + look.Steps : "art/turn-bow";
        ring = new Ring { Width = PictureUnits, Path = isGyroscope ? "art/step-lay-flat" + look?.Steps : turn };
        news = new Row { Spacing = 12, Children = [sign, state] };
        begin = new PrimaryButton { Name = "Begin", Clicked = Begin };
        again = new Button { Name = "Begin", Clicked = Begin };
        cancel = new Button { Key = "common_cancel", Clicked = run.Cancel };
        next = new PrimaryButton { Name = "Next", Key = nextKey, Clicked = goOn };
    }

    public CalibrationState State => run.State;

    protected override Element Build() => new Row
    {
        Spacing = 48, Stretches = true,
        Children =
        [
            ring,
            new Column
            {
                Share = 1, Spacing = 16, Align = Alignment.MiddleLeft,
                Children =
                [
                    title, advice, news, new Space { Height = 8 },
                    // What leads on stands where the last shot went.
                    new Row { Height = 72, Children = [begin, next, again, cancel] },
                ],
            },
        ],
    };

    protected override void OnFrame()
    {
        if (run.State == CalibrationState.Running && !BluetoothStatus.IsAllConnected()) run.Cancel();
        run.Update();
        var now = (run.State, (int)(run.Share * 100), run.IsGood);
        if (now == shown) return;
        shown = now;
        Show(now.State, now.Item2, now.IsGood);
    }

    // Whoever leaves in the middle of a run has cancelled it.
    protected override void OnDestroyed() => run.Cancel();

    private void Begin()
    {
        if (BluetoothStatus.IsAllConnected()) run.Begin();
        else PopupMgr.ins.ShowTipTop(TextAutoLanguage2.GetTextByKey("device-calibrate_n-connect"));
    }

    private void Show(CalibrationState now, int percent, bool isGood)
    {
        var (isRunning, hasFailed) = (now == CalibrationState.Running, now == CalibrationState.Failed);
        ring.Done = isRunning ? run.Share : isGood ? 1 : 0;
        title.Key = isGyroscope ? "guidance_lay" : "guidance_turn";
        advice.Key = isGyroscope ? "guidance_lay_how" : "guidance_turn_how";

        news.IsVisible = isRunning || hasFailed || isGood;
        (sign.Icon, sign.Tone) = hasFailed ? (Icons.Warning, Tone.Red)
            : isRunning ? (Icons.Clock, Tone.Soft)
            : (Icons.Check, Tone.Green);
        state.Tone = sign.Tone;
        if (isRunning) (state.Key, state.Arguments) = (isGyroscope ? "Gyro_Initializing" : "Mag_Initializing2", [percent]);
        else state.Key = hasFailed ? "tip_mag-calibrate_please-leave-interfere" : isGyroscope ? "Gyro_Success" : "Mag_Success";

        begin.Key = hasFailed ? "Mag_Fail" : "Gyro_Initialization";
        again.Key = "Gyro_Reinitialize";
        (begin.IsVisible, again.IsVisible) = (!isRunning && (!isGood || hasFailed), !isRunning && isGood && !hasFailed);
        (cancel.IsVisible, next.IsVisible) = (isRunning, !isRunning && isGood && !hasFailed);
    }
}
