using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Elements;

/// <summary>A column on a white plate with a shadow.</summary>
public sealed class Card : Group
{
    public float Spacing { get; init; } = 16;

    public Edges Padding { get; init; } = 28;

    /// <summary>Half its height makes it a pill.</summary>
    public float Radius { get; init; } = 28;

    /// <summary>Where children of their own width stand and write; null: they are all as wide as the card.</summary>
    public Alignment? Align { get; init; }

    /// <summary>Of a frame that picks it out among others; null: it has none</summary>
    public Tone? Frame { get; init; }

    /// <summary>Whether it floats above the others.</summary>
    public bool IsHigh { get; init; }

    protected override Surround Within => Surround with { Flow = Axis.Upright, IsOnCard = true, Side = Align ?? Surround.Side };

    protected override void Compose(Surround surround)
    {
        var theme = surround.Theme;
        var plate = new Plate { Color = theme.Card, Radius = Radius };
        if (Frame is { } tone) (plate.Frame, plate.FrameWidth) = (theme.Of(tone), 4);
        else if (surround.IsOnCard) (plate.Frame, plate.FrameWidth) = (theme.Line, 3);
        if (!surround.IsOnCard) (plate.Shadow, plate.IsHigh) = (IsHigh ? theme.HighShadow : theme.Shadow, IsHigh);
        GameObject.Add(plate);
        GameObject.Add(Flows.Upright(Spacing, Padding, Align));
        RaiseChildren();
    }
}
