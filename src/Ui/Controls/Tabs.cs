/*
 * Lays the parts of a screen side by side on one plate, with the entries themselves left to
 * RaiseEntries. Compose adds the plate and the row layout first.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Controls;

/// <summary>The parts of a screen, of which one is shown.</summary>
public sealed class Tabs : Choices
{
    private protected override Lettering Lettering => Lettering.TabAction;
    private protected override bool IsQuiet => false;
    /// <summary>
    /// The plate's radius of 24 less its padding of 6, so both curves run parallel; change the
    /// three together.
    /// </summary>
    private protected override float Radius => 18;
    private protected override LayoutElement Size => new() { MinHeight = 60 };
    private protected override HorizontalLayout Inside => Flows.Across(12, new Edges(24, 0));

    protected override void Compose(Surround surround)
    {
        var theme = surround.Theme;
        // On a card the plate is sunken and throws no shadow; elsewhere it is a card itself and
        // does.
        GameObject.Add(new Plate
        {
            Color = surround.IsOnCard ? theme.Sunken : theme.Card, Radius = 24,
            Shadow = surround.IsOnCard ? default : theme.Shadow,
        });
        GameObject.Add(new HorizontalLayout
        {
            Padding = 6, Spacing = 6, ControlChildWidth = true, ControlChildHeight = true, ChildForceExpandWidth = true,
        });
        RaiseEntries(surround);
    }
}
