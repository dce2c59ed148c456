/*
 * Shows a count on a small round-ended plate and hides itself while the count is zero or less.
 * Setting Count updates both the text and the visibility, whether or not the badge stands on a
 * screen.
 */
using System.Globalization;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Elements;

/// <summary>How much is new. Without news it is not there.</summary>
public sealed class Badge : Element
{
    private const int Most = 9;

    private readonly Inscription number = new(Lettering.Chip) { Name = "Text", Wraps = false, Align = Alignment.MiddleCenter };
    private int count;

    public int Count
    {
        get => count;
        set
        {
            if (value == count) return;
            count = value;
            // Counts above 9 share one text: 9 gives "9", while 10 and 250 both give "9+".
            number.Text = value > Most ? $"{Most}+" : value.ToString(CultureInfo.InvariantCulture);
            IsVisible = value > 0;
        }
    }

    public override Extent Wants(Axis axis) => new(30, 30, -1);

    protected override void Compose(Surround surround)
    {
        GameObject.Add(new Plate { Color = Theme.Danger, Radius = 15, IsHitTarget = false });
        GameObject.Add(Flows.Across(0, new Edges(8, 0)));
        number.Raise(Transform, surround with { Flow = Axis.Across });
        ((IInked)number).TakeInk(Color.White);
        // The setter returns early for an equal value, so a badge whose count stays at its initial
        // 0 is hidden only here.
        IsVisible = count > 0;
    }
}
