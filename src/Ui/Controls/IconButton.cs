using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Controls;

/// <summary>A round button for what everybody knows by its sign: back, close, settings.</summary>
public sealed class IconButton : PushButton
{
    private Symbol? symbol; // null: it stands on no screen yet
    private Icon icon = Icons.Info;

    public required Icon Icon
    {
        get => icon;
        set
        {
            icon = value;
            if (symbol is not null) symbol.Icon = value;
        }
    }

    /// <summary>The main thing to do here, as the tick of an invitation.</summary>
    public bool IsPrimary { get; init; }

    public bool IsSmall { get; init; }

    private float Size => IsSmall ? 56 : 72;

    protected override string UsualName => icon.Name;

    public override Extent Wants(Axis axis) => new(Size, Size, -1);

    protected override void Compose(Surround surround)
    {
        symbol = new Symbol { Icon = icon, Size = IsSmall ? 28 : 34, Place = Place.At(Alignment.MiddleCenter) };
        symbol.Raise(Transform, surround with { Flow = null });
        Dress(IsPrimary ? Coat.Primary(surround) : Coat.Sunken(surround), Size / 2, surround, symbol);
    }
}
