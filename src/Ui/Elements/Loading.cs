using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Elements;

/// <summary>Something is on its way. It doesn't show for a moment only, and gives a way back when it takes long.</summary>
public sealed class Loading : Element
{
    private const double QuietSeconds = 0.3, PatientSeconds = 5;
    private const float TurnsPerSecond = 0.9f;

    private readonly Arc arc = new() { Width = 11, Share = 0.25f, HasRoundEnds = true, IsHitTarget = false };
    private readonly Column content;
    private readonly Body excuse;
    private readonly Button back;
    private double sinceSeconds;

    public Loading()
    {
        excuse = new Body { Name = "Excuse", Tone = Tone.Soft, IsVisible = false };
        back = new Button { IsSmall = true, Icon = Icons.Back, IsVisible = false };
        content = new Column
        {
            Name = "Content", Place = Place.At(Alignment.MiddleCenter), Align = Alignment.MiddleCenter,
            Children = [new Spinner(arc), excuse, back],
        };
    }

    /// <summary>What is said when it takes long, by key; null: nothing</summary>
    public string? ExcuseKey { get => excuse.Key; set => excuse.Key = value; }

    /// <summary>By key.</summary>
    public string? BackKey { get => back.Key; set => back.Key = value; }

    /// <summary>null: there is no way back</summary>
    public Action? Back { get => back.Clicked; set => back.Clicked = value; }

    protected override void Compose(Surround surround)
    {
        arc.Color = surround.Theme.Ink;
        content.Raise(Transform, surround with { Flow = null });
    }

    protected override void OnEnabled()
    {
        sinceSeconds = Clock.RealSeconds;
        content.IsVisible = excuse.IsVisible = back.IsVisible = false;
    }

    protected override void OnFrame()
    {
        var waited = Clock.RealSeconds - sinceSeconds;
        if (waited < QuietSeconds) return;
        content.IsVisible = true;
        arc.StartDegrees = (float)(waited * TurnsPerSecond % 1 * 360);
        if (waited < PatientSeconds || excuse.IsVisible) return;
        excuse.IsVisible = true;
        back.IsVisible = Back is not null;
    }

    /// <summary>A quarter of a ring that goes round.</summary>
    private sealed class Spinner(Arc arc) : Element
    {
        public override Extent Wants(Axis axis) => new(88, 88, -1);

        protected override void Compose(Surround surround)
        {
            Add("Groove", RectTransform.Filling(), new Arc { Width = 11, Color = surround.Theme.Sunken, IsHitTarget = false });
            Add("Arc", RectTransform.Filling(), arc);
        }
    }
}
