using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Controls;

/// <summary>One of the ways that a bar offers: its sign, and below it where it leads.</summary>
public sealed class BarButton : PushButton
{
    private readonly Inscription words = new(Lettering.Caption) { Name = "Text", Wraps = false };

    public required Icon Icon { get; init; }

    public required string Key { get => words.Key ?? ""; set => words.Key = value; }

    /// <summary>It leads nowhere now, and says so when it is shot.</summary>
    public bool IsFaint { get; init; }

    protected override string UsualName => Key;

    public override Extent Wants(Axis axis) => axis == Axis.Across ? new(124, 124, -1) : new(88, 88, -1);

    protected override void Compose(Surround surround)
    {
        GameObject.Add(Flows.Upright(4, align: Alignment.MiddleCenter));
        var within = surround with { Flow = Axis.Upright, Side = Alignment.MiddleCenter };
        var symbol = new Symbol { Icon = Icon, Size = 36 };
        symbol.Raise(Transform, within);
        words.Raise(Transform, within);
        var coat = Coat.Quiet(surround);
        Dress(IsFaint ? coat with { Ink = surround.Theme.InkFaint } : coat, 20, surround, symbol, words);
    }
}
