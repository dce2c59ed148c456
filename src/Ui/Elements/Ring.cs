using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Elements;

/// <summary>A round picture of something to do, in a ring that fills while it gets done.</summary>
public sealed class Ring : Element
{
    private const float LineUnits = 18, GapUnits = 10;

    private readonly Arc arc = new() { Width = LineUnits, Share = 0, HasRoundEnds = true, IsHitTarget = false };
    private readonly Picture picture = new() { IsWhole = true, IsVisible = false, Place = Place.Filling(LineUnits + GapUnits) };

    /// <summary>Of a drawing that came with the game, as "art/turn-bow"; null: there is room for something else</summary>
    public string? Path
    {
        get => picture.Path;
        set
        {
            picture.Path = value;
            picture.IsVisible = value is not null;
        }
    }

    /// <summary>From 0 to 1.</summary>
    public float Done { get => arc.Share; set => arc.Share = Math.Clamp(value, 0, 1); }

    protected override void Compose(Surround surround)
    {
        Add("Groove", RectTransform.Filling(), new Arc { Width = LineUnits, Color = surround.Theme.Sunken, IsHitTarget = false });
        Add("Arc", RectTransform.Filling(), arc);
        arc.Color = surround.Theme.Of(Tone.Green);
        picture.Raise(Transform, surround with { Flow = null });
    }
}
