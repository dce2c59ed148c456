using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Controls;

/// <summary>Something to agree to. A shot at its words ticks it as well.</summary>
public sealed class TickBox : OnOff
{
    private const float BoxUnits = 40;

    private Symbol? tick; // null: it stands on no screen yet

    /// <summary>null: a box alone</summary>
    public string? Key { get; init; }

    protected override string UsualName => Key ?? base.UsualName;

    protected override void Compose(Surround surround)
    {
        // The whole row takes the shot.
        GameObject.Add(new Plate { Color = Color.Clear });
        GameObject.Add(Flows.Across(14, align: Alignment.MiddleLeft));

        var plate = new Plate { Radius = 12, IsHitTarget = false };
        var box = Add("Box", new RectTransform(), plate, new LayoutElement { MinWidth = BoxUnits, MinHeight = BoxUnits });
        tick = new Symbol { Icon = Icons.Check, Size = 28, Place = Place.At(Alignment.MiddleCenter) };
        tick.Raise(box.Transform, surround with { Flow = null });
        if (Key is not null) new Body { Key = Key }.Raise(Transform, surround with { Flow = Axis.Across });
        Dress(plate, surround);
    }

    private protected override void Show(bool isOn, Skin skin)
    {
        var theme = Surround.Theme;
        skin.Coat = isOn
            ? new Coat(Theme.On, theme.GreenOnSoft, Color.White)
            : new Coat(theme.Card, theme.Pressed, Color.White, theme.Rim);
        if (tick is null) return;
        tick.IsVisible = isOn;
        ((IInked)tick).TakeInk(Color.White);
    }
}
