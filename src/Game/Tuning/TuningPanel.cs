/*
 * Puts a panel for tuning on the screen, with one button for the bow card and one for the arrow
 * card together with a card of aim and distance figures. Open is the way in: it creates one
 * ArrowTraceDebug and hands it to the panel, which shares it with its ArrowCard. That card calls
 * MakeRoom after its look button was pressed, so that the figures give way to the trace. Sliders
 * write at once to the aim or the target, and OnFrame reads the values back through Show about
 * once a second.
 */
using System.Numerics;
using Fletchwise.Device.Aiming;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Range.Targets;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Game.Tuning;

/// <summary>For developers on the range: what the aim and the bow do, and the numbers that they go by.</summary>
public sealed class TuningPanel : Section
{
    private const int Order = 301;
    private const float WidthUnits = 460, MostMeters = 70, MostPerSecond = 30;
    private const double SecondsOfAverage = 1;

    private readonly Body frames = new() { Name = "FPSTester" }, turns = new() { Name = "BowQuatDebug" },
        launch = new() { Name = "GameDebug" }, follow = new() { Name = "DebugFor9AxisCameraLerp" },
        distance = new() { Name = "TargetDistanceSlider" };
    /// <summary>
    /// The distance slider holds a share of MostMeters, not metres: its lower end of 10 / 70, about
    /// 0.143, stands for 10 m.
    /// </summary>
    private readonly Slider followSlider = new() { Min = 1, Max = MostPerSecond },
        distanceSlider = new() { Min = 10 / MostMeters, Max = 1 };
    private readonly QuietButton smoothing = new() { Name = "DebugForLerp", Clicked = Switch };
    private readonly Card card;
    private readonly BowCard? bow; // null: this scene has none
    private MultipleCrossHair? crossHairs; // null: the card was not opened yet
    private readonly ArrowCard arrows;
    private readonly ArrowTraceDebug trace;
    private double sinceSeconds;
    private int frameCount;

    private TuningPanel(ArrowTraceDebug trace)
    {
        this.trace = trace;
        arrows = new ArrowCard(trace, MakeRoom) { IsVisible = false, Width = WidthUnits };
        if (ArmBow.ins is { } own) bow = new BowCard(own) { IsVisible = false, Width = WidthUnits };
        followSlider.Changed = static perSecond => PlayerAim.First.FollowPerSecond = perSecond;
        // A share of 0.5 sets the target at 35 m; without a target the move has no effect.
        distanceSlider.Changed = static share => TargetBody.ins?.SetDistance(share * MostMeters);
        card = new Card
        {
            IsVisible = false, Width = WidthUnits, Spacing = 10,
            Children = [frames, turns, launch, follow, followSlider, smoothing, distance, distanceSlider],
        };
    }

    /// <summary>It goes with the scene.</summary>
    public static void Open()
    {
        // Also while nobody looks at the panel, an arrow is followed.
        var trace = new ArrowTraceDebug();
        _ = new GameObject(nameof(ArrowTraceDebug)) { With = [trace, new BallGenerator()] };
        Sheets.Make(nameof(TuningPanel), new Area
        {
            Children = [new TuningPanel(trace) { Place = Place.At(Alignment.LowerRight, new Edges(0, 24, 24, 0)) }],
        }, Theme.Night, Order);
    }

    protected override Element Build() => new Column
    {
        Spacing = 12, Align = Alignment.UpperRight,
        Children =
        [
            new Row { Spacing = 12, Align = Alignment.UpperRight, Children = bow is null ? [arrows, card] : [bow, arrows, card] },
            new Row
            {
                Spacing = 12,
                Children =
                [
                    new ToolButton { Name = "btnBow", Icon = Icons.Bow, Clicked = ToggleBow, IsVisible = bow is not null },
                    new ToolButton { Name = "btnTuning", Icon = Icons.Sliders, Clicked = Toggle },
                ],
            },
        ],
    };

    protected override void OnFrame()
    {
        // Frames and seconds also run on while the card is hidden, so the first rate after opening
        // is the average since the last one shown. For example, 120 frames in 2 seconds give 60.
        frameCount++;
        var seconds = Clock.RealSeconds - sinceSeconds;
        if (!card.IsVisible || seconds < SecondsOfAverage) return;
        frames.Text = $"FPS: {frameCount / seconds:0}";
        (frameCount, sinceSeconds) = (0, Clock.RealSeconds);
        Show(PlayerAim.First);
    }

    private void Toggle()
    {
        // The arrow card leads and the rest follows it. The figures stay hidden while a trace is
        // looked at, even if the arrow card opens, and the bow card closes either way.
        arrows.IsVisible = !arrows.IsVisible;
        card.IsVisible = arrows.IsVisible && !trace.isValid;
        bow?.IsVisible = false;
        // Built at the first press and kept. If Build finds no aim it returns null, and the next
        // press tries again.
        crossHairs ??= MultipleCrossHair.Build();
        if (crossHairs is not null) crossHairs.GameObject.IsSwitchedOn = arrows.IsVisible;
    }

    /// <summary>Whoever looks at the way of an arrow needs the screen for it.</summary>
    private void MakeRoom() => card.IsVisible = !trace.isValid;

    /// <summary>In the place of the others: together they would cover the target.</summary>
    private void ToggleBow()
    {
        // Toggle closes the arrow card and also hides the bow card, so the line below then shows
        // the bow. With the arrow card closed, that line simply flips it.
        if (arrows.IsVisible) Toggle();
        bow?.IsVisible = !bow.IsVisible;
    }

    /// <summary>
    /// The button's text isn't changed here but by the next Show, up to about a second later.
    /// </summary>
    private static void Switch() => PlayerAim.First.IsSmoothed = !PlayerAim.First.IsSmoothed;

    private void Show(PlayerAim aim)
    {
        var module = aim.NewTurn.ToEuler();
        turns.Text = $"模块欧拉角\nX: {module.X:0.000} \nY: {module.Y:0.000} \nZ: {module.Z:0.000}";
        // The text names what a press would do, not the present state.
        smoothing.Text = aim.IsSmoothed ? "关闭镜头旋转插值" : "开启镜头旋转插值";
        // Silent, because a notice would write the value that was just read back into the aim.
        followSlider.SetWithoutNotify(aim.FollowPerSecond);
        follow.Text = aim.IsSmoothed ? $"插值率:{aim.FollowPerSecond:0.0}" : "插值已关闭";
        // Without a target or a main camera, the distance and launch texts below keep what they
        // last said.
        if (TargetBody.ins is not { } target || Camera.Main is not { } eye) return;

        distanceSlider.SetWithoutNotify(target.distance / MostMeters);
        distance.Text = $"箭靶距离 - {target.distance:0.00}米";
        var way = target.Transform.Position - eye.Transform.Position;
        // The way is split into its level length and its height: (3, -1, 4) gives 5 m away and -1
        // m up. A null answer means that the arrow's speed doesn't suffice, and the text says
        // there is no solution.
        var angle = LaunchAngle.Of(new Vector2(way.X, way.Z).Length(), way.Y, Arrow.speed, Stage.Space.Gravity.Y);
        launch.Text = angle is { } degrees ? $"绝对角度: {degrees:0.00}°" : "绝对角度: 无解";
    }
}
