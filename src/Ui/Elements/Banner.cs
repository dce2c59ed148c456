using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Elements;

/// <summary>What the player has to do before anything else goes on.</summary>
public sealed class Banner : Element
{
    // A longer sentence takes a second line.
    private readonly Inscription words = new(Lettering.Medium) { Name = "Text", MostWidth = 860 };

    /// <summary>null: it shows a plain <see cref="Text"/></summary>
    public string? Key { get => words.Key; set => words.Key = value; }

    public string Text { get => words.Text; set => words.Text = value; }

    public Icon Icon { get; init; } = Icons.Warning;

    public override Extent Wants(Axis axis) => axis == Axis.Across ? Extent.None : new Extent(84, 84, -1);

    protected override void Compose(Surround surround)
    {
        GameObject.Add(new Plate { Color = Theme.Gold, Radius = 24, Shadow = surround.Theme.HighShadow, IsHigh = true });
        GameObject.Add(Flows.Across(18, new Edges(26, 0), Alignment.MiddleLeft));
        var within = new Surround(Theme.Day, Flow: Axis.Across);
        new Symbol { Icon = Icon, Size = 38 }.Raise(Transform, within);
        words.Raise(Transform, within);
    }
}
