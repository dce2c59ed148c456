using Fletchwise.App.Moments;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Displays;

/// <summary>The time that is left, on its darker part of a bar. Its end is seen coming.</summary>
public sealed class ClockFace : Element
{
    private const int LastSeconds = 10;
    private const float PulseSize = 1.1f, PulseSeconds = 0.4f;

    // A bullet flies so briefly that a quicker change would be a blink.
    private const float WaitingAlpha = 0.5f, AlphaPerSecond = 1.25f;

    private readonly Number time;
    private readonly CanvasGroup digits = new();
    private int shownSeconds = -1;

    public ClockFace(Lettering lettering)
        => time = new Number(lettering) { Name = "timeTxt", Wraps = false, IsSteady = true, Align = Alignment.MiddleCenter };

    /// <summary>Of the plate behind it; 0: it fills a bar from edge to edge.</summary>
    public float Radius { get; init; }

    /// <summary>That many seconds at the end are red, and beat.</summary>
    public int RedSeconds { get; init; } = 3;

    /// <summary>The time stands still: its digits step back until it runs again.</summary>
    public bool IsWaiting { private get; set; }

    public void Show(float seconds)
    {
        var whole = (int)MathF.Ceiling(seconds);
        if (whole == shownSeconds) return;
        shownSeconds = whole;
        time.Text = TimeUtil.GetTimeStr(seconds, ceil: true);
        time.Tone = whole <= RedSeconds ? Tone.Red : whole <= LastSeconds ? Tone.Gold : Tone.Plain;
        if (whole <= RedSeconds) Pulse();
    }

    /// <summary>What is counted where time doesn't matter.</summary>
    public void Show(string count)
    {
        (shownSeconds, time.Tone) = (-1, Tone.Plain);
        time.Text = count;
    }

    protected override void Compose(Surround surround)
    {
        GameObject.Add(new Plate { Color = Theme.Night.Page, Radius = Radius, IsHitTarget = false });
        time.Raise(Transform, surround with { Flow = null });
        time.GameObject.Add(digits);
    }

    protected override void OnFrame() => digits.Alpha
        = Vectors.Towards(digits.Alpha, IsWaiting ? WaitingAlpha : 1, AlphaPerSecond * Clock.UnscaledFrameSeconds);

    private void Pulse()
    {
        time.Transform.LocalScale = new(PulseSize);
        time.Transform.ScaleTo(1, PulseSeconds).Eased(Ease.OutCubic);
    }
}
