using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Displays;

/// <summary>How much is left of something, as a bar.</summary>
public sealed class Meter : Element
{
    private const float Little = 0.3f;

    private readonly RectTransform rest = RectTransform.Filling();
    private readonly Plate bar = new() { IsHitTarget = false };

    /// <summary>Blue or orange for a player; plain: green, and red when little is left</summary>
    public Tone Tone { get; init; }

    public float Thickness { get; init; } = 12;

    /// <summary>From 0 to 1.</summary>
    public float Left
    {
        get => rest.AnchorMax.X;
        set
        {
            rest.AnchorMax = new(Math.Clamp(value, 0, 1), 1);
            var theme = Surround.Theme;
            bar.Color = Tone switch
            {
                Tone.Blue => theme.Blue,
                Tone.Orange => theme.Orange,
                _ => value > Little ? theme.Green : theme.Red,
            };
        }
    }

    public override Extent Wants(Axis axis) => axis == Axis.Across ? Extent.None : new Extent(Thickness, Thickness, -1);

    protected override void Compose(Surround surround)
    {
        bar.Radius = Thickness / 2;
        GameObject.Add(new Plate { Color = surround.Theme.Groove, Radius = Thickness / 2, IsHitTarget = false });
        Add("Rest", rest, bar);
        Left = 1;
    }
}
