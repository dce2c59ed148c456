using Fletchwise.Engine.Canvases;

namespace Fletchwise.Ui.Elements;

/// <summary>Its children stand one below the other, all as wide as the column.</summary>
public sealed class Column : Group
{
    public float Spacing { get; init; } = 20;

    public Edges Padding { get; init; }

    /// <summary>Where children of their own width stand and write; null: they are all as wide as the column.</summary>
    public Alignment? Align { get; init; }

    protected override Surround Within => Surround with { Flow = Axis.Upright, Side = Align ?? Surround.Side };

    protected override void Compose(Surround surround)
    {
        GameObject.Add(Flows.Upright(Spacing, Padding, Align));
        RaiseChildren();
    }
}
