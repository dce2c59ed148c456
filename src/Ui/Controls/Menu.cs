using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Controls;

/// <summary>The pages of a screen one below the other, on a card of their own.</summary>
public sealed class Menu : Choices
{
    /// <summary>Whether its entries share all the height that there is.</summary>
    public bool Fills { get; init; }

    private protected override Lettering Lettering => Lettering.Medium;
    private protected override float Radius => 18;
    private protected override LayoutElement Size => new() { MinHeight = 60 };
    private protected override HorizontalLayout Inside => Flows.Across(16, new Edges(20, 0), Alignment.MiddleLeft);

    protected override void Compose(Surround surround)
    {
        var theme = surround.Theme;
        GameObject.Add(new Plate { Color = theme.Card, Radius = 28, Shadow = theme.Shadow });
        var flow = Flows.Upright(1, 12);
        flow.ChildForceExpandHeight = Fills;
        GameObject.Add(flow);
        RaiseEntries(surround);
    }
}
