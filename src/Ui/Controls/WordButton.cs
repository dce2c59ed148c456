using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Controls;

/// <summary>A button that says what it does. It grows with its words.</summary>
public abstract class WordButton : PushButton
{
    private Inscription? words; // null: it stands on no screen yet
    private string? key;
    private string text = "";

    /// <summary>null: it shows a plain <see cref="Text"/></summary>
    public string? Key
    {
        get => key;
        set
        {
            key = value;
            if (words is not null) words.Key = value;
        }
    }

    /// <summary>Fill the gaps of the text of its key.</summary>
    public object?[] Arguments
    {
        get;
        set
        {
            field = value;
            if (words is not null) words.Arguments = value;
        }
    } = [];

    public string Text
    {
        get => words?.Text ?? text;
        set
        {
            (key, text) = (null, value);
            if (words is not null) words.Text = value;
        }
    }

    /// <summary>Before its words; null: words alone</summary>
    public Icon? Icon { get; init; }

    public bool IsSmall { get; init; }

    protected override string UsualName => key ?? (text.Length > 0 ? text : base.UsualName);

    private protected abstract Coat CoatIn(Surround surround);

    private float LeastHeight => IsSmall ? 56 : 72;

    // In another language the words may need more than was planned.
    private protected override float? FixedWidth => null;

    public override Extent Wants(Axis axis)
        => axis == Axis.Across ? new Extent(Width ?? -1, Width ?? -1, -1) : new Extent(LeastHeight, LeastHeight, -1);

    protected override void Compose(Surround surround)
    {
        GameObject.Add(Flows.Across(IsSmall ? 10 : 12, new Edges(IsSmall ? 22 : 32, 0)));

        var within = surround with { Flow = Axis.Across, Side = Alignment.MiddleCenter };
        var symbol = Icon is null ? null : new Symbol { Icon = Icon, Size = IsSmall ? 26 : 32 };
        symbol?.Raise(Transform, within);
        words = new Inscription(IsSmall ? Lettering.SmallAction : Lettering.Action) { Name = "Text", Wraps = false };
        if (key is not null) (words.Arguments, words.Key) = (Arguments, key);
        else words.Text = text;
        words.Raise(Transform, within);
        Dress(CoatIn(surround), IsSmall ? 16 : 20, surround, symbol is null ? [words] : [symbol, words]);
    }
}
