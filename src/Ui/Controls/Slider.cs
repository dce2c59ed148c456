/*
 * Joins an engine slider with a minus and a plus button, so that a value can be dragged or
 * stepped. The engine slider alone holds the value, the ends and the wholeness; the properties
 * here pass through to it. Compose raises minus, track and plus and then listens to the slider, so
 * a drag and a step take the same path: ShowEnds first, then Changed.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Controls;

/// <summary>A number between two ends. It has a minus and a plus, since nobody drags with a bow.</summary>
public sealed class Slider : Element
{
    private const float KnobUnits = 40, TrackUnits = 14;

    /// <summary>
    /// Bar and knob are made here, but get their place, size and plates only in RaiseTrack.
    /// </summary>
    private readonly Engine.Controls.Slider slider = new() { Bar = new RectTransform(), Knob = new RectTransform() };
    private readonly IconButton less = new() { Icon = Icons.Remove, IsSmall = true };
    private readonly IconButton more = new() { Icon = Icons.Add, IsSmall = true };

    /// <summary>Told whenever the value changes, by whom ever; null: nobody listens</summary>
    public Action<float>? Changed { get; set; }

    public float Min { get => slider.Min; init => slider.Min = value; }

    public float Max { get => slider.Max; init => slider.Max = value; }

    public bool IsWhole { get => slider.IsWhole; init => slider.IsWhole = value; }

    /// <summary>What minus and plus change; 0: a tenth of the way, for whole numbers one.</summary>
    public float Step { get; init; }

    public float Value
    {
        get => slider.Value;
        set => slider.Value = value;
    }

    public void SetWithoutNotify(float value)
    {
        slider.SetWithoutNotify(value);
        // Changed is passed over here, so the buttons have to be brought up to date by hand.
        ShowEnds();
    }

    /// <summary>
    /// With Step 0, a slider from 0 to 5 moves by 0.5, or by 1 if it is whole. A negative Step
    /// counts as 0.
    /// </summary>
    private float StepOrUsual => Step > 0 ? Step : IsWhole ? 1 : (Max - Min) / 10;

    protected override void Compose(Surround surround)
    {
        var theme = surround.Theme;
        GameObject.Add(Flows.Across(16, align: Alignment.MiddleLeft));

        var within = surround with { Flow = Axis.Across };
        less.Clicked = () => Value -= StepOrUsual;
        // The order of raising is the order in the row: minus, track, plus.
        less.Raise(Transform, within);
        RaiseTrack(theme, surround.IsOnCard ? theme.Sunken : theme.Groove);
        more.Clicked = () => Value += StepOrUsual;
        more.Raise(Transform, within);

        slider.Changed += value =>
        {
            ShowEnds();
            Changed?.Invoke(value);
        };
        // Nothing has changed yet, so a value that already stands at an end must be shown once
        // here.
        ShowEnds();
    }

    private void RaiseTrack(Theme theme, Color groove)
    {
        var size = new LayoutElement { MinWidth = 160, PreferredWidth = 200, FlexibleWidth = 1, MinHeight = KnobUnits };
        // This clear plate takes the hits for the whole track, since groove, bar and knob take
        // none.
        var track = Add("Track", new RectTransform(), new Plate { Color = Color.Clear, Reach = 10 }, size, slider);
        // The knob stays within the track also at its ends.
        var way = Hang(track.Transform, "Way",
            RectTransform.Filling(new Edges(KnobUnits / 2, (KnobUnits - TrackUnits) / 2))).Transform;

        // The way is inset by 20 at either side and this undoes it: in a track 200 wide the way
        // has 160, the groove 200 again.
        Hang(way, "Groove", RectTransform.Filling(new Edges(-KnobUnits / 2, 0)),
            new Plate { Color = groove, Radius = TrackUnits / 2, IsHitTarget = false });
        // The bar starts 20 before the way, level with the groove, but ends right at its anchor
        // without overhang.
        if (slider.Bar is { } bar)
        {
            (bar.AnchorMin, bar.AnchorMax) = (default, Vector2.One);
            (bar.OffsetMin, bar.OffsetMax) = (new(-KnobUnits / 2, 0), default);
            Hang(way, "Bar", bar, new Plate { Color = theme.Ink, Radius = TrackUnits / 2, IsHitTarget = false });
        }

        if (slider.Knob is not { } knob) return;
        knob.SizeDelta = new(KnobUnits);
        var face = new Plate { Radius = KnobUnits / 2, IsHitTarget = false };
        Hang(way, "Knob", knob, face);
        knob.GameObject.Add(new Skin(slider, face, theme)
        {
            Coat = new Coat(theme.IsNight ? theme.Card : Color.White, theme.Pressed, theme.Ink, theme.Ink, FrameWidth: 6),
        });
    }

    /// <summary>At an end, one of the buttons has nothing left to do.</summary>
    private void ShowEnds()
    {
        // This also works before the buttons stand on a screen, as PushButton keeps IsOff until
        // Dress. If Min equals Max, both are off.
        less.IsOff = Value <= Min;
        more.IsOff = Value >= Max;
    }
}
