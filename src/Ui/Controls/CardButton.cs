using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Ui.Controls;

/// <summary>A card to choose: a game, a mode, a friend. A shot anywhere on it counts.</summary>
public sealed class CardButton : PushButton
{
    public Element[] Children { get; init; } = [];

    public float Spacing { get; init; } = 8;

    public Edges Padding { get; init; } = 12;

    /// <summary>Half its height makes it a pill.</summary>
    public float Radius { get; init; } = 28;

    /// <summary>Where children of their own width stand and write; null: they are all as wide as the card.</summary>
    public Alignment? Align { get; init; }

    protected override void Compose(Surround surround)
    {
        GameObject.Add(Flows.Upright(Spacing, Padding, Align));
        Dress(Coat.Secondary(surround), Radius, surround);
        var within = surround with { Flow = Axis.Upright, IsOnCard = true, Side = Align ?? surround.Side };
        foreach (var child in Children) child.Raise(Transform, within);
    }
}
