/*
 * Lays the entries of a setting side by side in one sunken strip. Compose adds the plate and the
 * row layout to its own object, then lets RaiseEntries put the entries in.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Controls;

/// <summary>A setting with two to four values.</summary>
public sealed class Options : Choices
{
    private protected override Lettering Lettering => Lettering.Option;
    private protected override float Radius => 14;
    private protected override float IconUnits => 26;
    private protected override LayoutElement Size => new() { MinWidth = 92, MinHeight = 46 };
    private protected override HorizontalLayout Inside => Flows.Across(10, new Edges(16, 0));

    protected override void Compose(Surround surround)
    {
        var theme = surround.Theme;
        // Only by day and off a card does the strip take the Off colour.
        GameObject.Add(new Plate { Color = surround.IsOnCard || theme.IsNight ? theme.Sunken : theme.Off, Radius = 18 });
        // Both expand flags are set, so the entries fill the strip in width and in height, less
        // the padding of 5.
        GameObject.Add(new HorizontalLayout
        {
            Padding = 5, Spacing = 4, ControlChildWidth = true, ControlChildHeight = true, ChildForceExpandWidth = true,
            ChildForceExpandHeight = true,
        });
        RaiseEntries(surround);
    }
}
