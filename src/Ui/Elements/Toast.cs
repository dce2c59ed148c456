/*
 * Puts an icon and a text in a row on a rounded plate. Key and Text go straight through to the
 * inscription, which exists from construction on, so both can be set before the toast is raised.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Elements;

/// <summary>A short message that goes by itself.</summary>
/// <param name="lineUnits">a longer sentence takes a second line</param>
public sealed class Toast(float lineUnits = Toast.LongLineUnits) : Element
{
    public const float LongLineUnits = 860;

    private readonly Inscription words = new(Lettering.Medium) { Name = "Text", MostWidth = lineUnits };

    /// <summary>null: it shows a plain <see cref="Text"/></summary>
    public string? Key { get => words.Key; set => words.Key = value; }

    public string Text { get => words.Text; set => words.Text = value; }

    public Icon Icon { get; init; } = Icons.Info;

    /// <summary>Of its icon.</summary>
    public Tone Tone { get; init; } = Tone.Blue;

    /// <summary>
    /// The height of 72 is twice the plate's radius of 36, which makes its ends half circles.
    /// </summary>
    public override Extent Wants(Axis axis) => axis == Axis.Across ? Extent.None : new Extent(72, 72, -1);

    protected override void Compose(Surround surround)
    {
        GameObject.Add(new Plate { Color = Theme.Night.Page, Radius = 36, Shadow = surround.Theme.HighShadow, IsHigh = true });
        GameObject.Add(Flows.Across(14, new Edges(24, 8, 32, 8)));
        // The plate has the night colour whatever theme surrounds it, so icon and words take that
        // theme too; only the shadow goes by the surroundings.
        var within = new Surround(Theme.Night, Flow: Axis.Across);
        new Symbol { Icon = Icon, Tone = Tone, Size = 32 }.Raise(Transform, within);
        words.Raise(Transform, within);
    }
}
