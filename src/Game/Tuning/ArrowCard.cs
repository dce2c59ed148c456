/*
 * Builds the card for trying arrow speeds, comparing aim with impact and looking at the last
 * flight. The speed slider writes to the bow through Try, a scored hit comes back through ShowRes,
 * and OnFrame copies the texts of DeviceLetters when their number has changed. Look toggles the
 * shared ArrowTraceDebug, whose isValid decides what the button says and whether the controls for
 * the view are visible, and then tells the owner through looked.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Range.Targets;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Game.Tuning;

/// <summary>How fast arrows fly, where they went, and what the controller was told and told itself.</summary>
internal sealed class ArrowCard : Section
{
    private const float SlowestSpeed = 10, FastestSpeed = 100;

    private readonly ArrowTraceDebug trace;
    private readonly Action looked;
    private readonly Body speed = new() { Name = "BaseSpeedSlider" }, result = new() { Name = "GameDebug" };
    private readonly Caption shots = new() { Name = "DebugForDevice" }, commands = new() { Name = "DebugDeviceCMD" };
    private readonly Slider speedSlider = new() { Min = SlowestSpeed, Max = FastestSpeed }, placeSlider = new();
    private readonly QuietButton look = new() { Name = "btnTap" };
    private readonly Column ways;
    /// <summary>
    /// A count can't be -1, so the captions are filled in the first frame that finds a
    /// DeviceLetters, even if its count is still 0.
    /// </summary>
    private int shown = -1; // how many letters

    /// <param name="looked">told when somebody begins to look at the way of an arrow, and when he has seen it</param>
    public ArrowCard(ArrowTraceDebug trace, Action looked)
    {
        (this.trace, this.looked) = (trace, looked);
        // Set silently: TriedSpeed of the bow stays untouched until somebody moves the slider.
        speedSlider.SetWithoutNotify(Arrow.UsualSpeed);
        speed.Text = Of(Arrow.UsualSpeed);
        speedSlider.Changed = Try;
        placeSlider.Changed = trace.MoveTo;
        look.Clicked = Look;
        ways = new Column
        {
            Spacing = 8,
            Children =
            [
                placeSlider,
                new Row
                {
                    IsEven = true,
                    Children =
                    [
                        new QuietButton
                        {
                            // The plus button shrinks the visible height, so that things look
                            // bigger: with a step of 3, a view of 12 m becomes one of 9 m.
                            Name = "btnNear", Text = "+", Clicked = () => trace.ChangeHeight(-ArrowTraceDebug.HeightStep),
                        },
                        new QuietButton
                        {
                            Name = "btnFar", Text = "-", Clicked = () => trace.ChangeHeight(ArrowTraceDebug.HeightStep),
                        },
                    ],
                },
            ],
        };
        ShowLook();
        if (TargetBody.ins is { } target) target.Scored += ShowRes;
    }

    protected override Element Build() => new Card
    {
        Spacing = 10, Children = [speed, speedSlider, result, look, ways, shots, commands],
    };

    protected override void OnFrame()
    {
        if (DeviceLetters.ins is not { } letters || letters.Count == shown) return;
        shown = letters.Count;
        (shots.Text, commands.Text) = (letters.Shots, letters.Commands);
    }

    private static string Of(float metersPerSecond) => $"发射速度 {metersPerSecond:0.00}m/s";

    private static string Write(Vector3 point) => $"({point.X:0.00}, {point.Y:0.00}, {point.Z:0.00})";

    private void Try(float metersPerSecond)
    {
        speed.Text = Of(metersPerSecond);
        if (Stage.Find<ArmBow>() is { } bow) bow.TriedSpeed = metersPerSecond;
    }

    private void ShowRes(Arrow arrow, float score)
    {
        // Without an aimed point there is nothing to compare, and the text of the previous hit
        // stays.
        if (arrow.Aimed is not { Point: var aim }) return;
        var hit = arrow.Head.Position;
        // The last number is the straight distance in space: an aim at (0, 1, 20) and a hit at
        // (0.03, 1.04, 20) give 0.0500m.
        result.Text = $"准心瞄点 {Write(aim)}\n实际落点 {Write(hit)}\n偏移距离 {Vector3.Distance(aim, hit):0.0000}m";
    }

    private void Look()
    {
        // Toggle has to come first, since ShowLook and the owner's callback both read isValid.
        // With fewer than two recorded points it opens nothing, and the button keeps its text.
        trace.Toggle();
        placeSlider.SetWithoutNotify(ArrowTraceDebug.Middle);
        ShowLook();
        looked();
    }

    private void ShowLook()
    {
        look.Text = trace.isValid ? "退出查看" : "查看轨迹";
        ways.IsVisible = trace.isValid;
    }
}
