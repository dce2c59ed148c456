/*
 * Shows a state as one inscription, with an optional icon before it, on a plate coloured by Tone.
 * Key, Arguments and Text pass straight through to the inscription and can be set later, while
 * icon, tone and size are fixed when the chip is created.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Elements;

/// <summary>A state in one or two words: connected, new best.</summary>
public sealed class Chip : Element
{
    private readonly Inscription words = new(Lettering.Chip) { Name = "Text", Wraps = false };
    private readonly bool isLarge;

    /// <summary>null: it shows a plain <see cref="Text"/></summary>
    public string? Key { get => words.Key; set => words.Key = value; }

    public object?[] Arguments { get => words.Arguments; set => words.Arguments = value; }

    public string Text { get => words.Text; set => words.Text = value; }

    /// <summary>null: words alone</summary>
    public Icon? Icon { get; init; }

    public Tone Tone { get; init; }

    /// <summary>In the header of a page, or under a result.</summary>
    public bool IsLarge
    {
        get => isLarge;
        init
        {
            isLarge = value;
            // The field initialiser has already chosen the chip lettering, so a large chip
            // replaces it here, before Compose raises the words.
            if (value) words.Lettering = Lettering.SmallAction;
        }
    }

    private float Units => isLarge ? 56 : 40;

    protected override string UsualName => words.Key ?? base.UsualName;

    public override Extent Wants(Axis axis) => axis == Axis.Across ? Extent.None : new Extent(Units, Units, -1);

    protected override void Compose(Surround surround)
    {
        var (fill, ink) = surround.Theme.SoftOf(Tone);
        // Half the height as radius makes a pill: 20 for 40 units, 28 for 56.
        GameObject.Add(new Plate { Color = fill, Radius = Units / 2, IsHitTarget = false });
        GameObject.Add(Flows.Across(8, new Edges(isLarge ? 24 : 16, 0)));

        // The tone's ink replaces the theme's only for the symbol and words raised with this
        // surround.
        var within = surround with { Theme = surround.Theme with { Ink = ink }, Flow = Axis.Across };
        if (Icon is not null) new Symbol { Icon = Icon, Size = isLarge ? 28 : 22 }.Raise(Transform, within);
        words.Raise(Transform, within);
    }
}
