/*
 * Counts seconds down, drawing the share that is left as a ring and the seconds as a number. Start
 * sets the total and the rest, OnFrame lowers the rest by the time of each frame, and Show passes
 * the result to ring and number.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Elements;

/// <summary>A ring that runs out, with the seconds that are left.</summary>
public sealed class Countdown : Element
{
    private const float Units = 208, RingUnits = 16;

    private readonly Arc ring = new() { Color = Theme.Gold, Width = RingUnits, HasRoundEnds = true, IsHitTarget = false };
    private readonly Number number = new() { Name = "Number", Align = Alignment.MiddleCenter, Wraps = false };
    private float seconds, left;

    /// <summary>null: nobody waits for its end</summary>
    public Action? Done { get; set; }

    public override Extent Wants(Axis axis) => new(Units, Units, -1);

    /// <summary>Begins anew, in game time.</summary>
    public void Start(float seconds)
    {
        (this.seconds, left) = (seconds, seconds);
        Show();
    }

    /// <summary>
    /// Ends the count without calling Done, because OnFrame returns early at zero. It doesn't call
    /// Show.
    /// </summary>
    public void Stop() => left = 0;

    protected override void Compose(Surround surround)
    {
        Add("Disc", RectTransform.Filling(RingUnits / 2),
            new Plate { Color = Theme.Night.Page, Radius = Units / 2, IsHitTarget = false });
        Add("Groove", RectTransform.Filling(), new Arc { Color = "#5F7F7F", Width = RingUnits, IsHitTarget = false });
        Add("Ring", RectTransform.Filling(), ring);
        number.Raise(Transform, surround with { Theme = Theme.Night, Flow = null });
        Show();
    }

    protected override void OnFrame()
    {
        if (left <= 0) return;
        left = MathF.Max(0, left - Clock.FrameSeconds);
        Show();
        // Max yields exactly 0 at the end, so the comparison is reliable. The next frame returns
        // early, so Done runs at most once per Start, and it may itself call Start again.
        if (left == 0) Done?.Invoke();
    }

    private void Show()
    {
        ring.Share = seconds > 0 ? left / seconds : 0;
        // Rounding up keeps 1 on show until the time is out: 2.3 left shows 3, and 0.2 shows 1.
        var shown = MathF.Ceiling(left);
        if (number.Value == shown) return;
        number.Value = shown;
        number.IsNarrow = shown >= 10;
    }
}
