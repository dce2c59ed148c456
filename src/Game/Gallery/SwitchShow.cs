using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Widgets;

namespace Fletchwise.Game.Gallery;

/// <summary>A plain switch with two ends.</summary>
internal sealed class SwitchShow(bool isOn) : Element
{
    private static readonly Vector2 size = new(100, 44);

    public override Extent Wants(Axis axis) => axis == Axis.Across ? new(size.X, size.X, -1) : new(size.Y, size.Y, -1);

    protected override void Compose(Surround surround)
    {
        var knob = new RectTransform { SizeDelta = new Vector2(34) };
        GameObject.Add(new Image { Radius = size.Y / 2 });
        GameObject.Add(new TwoPoleSwitch { point = knob, isSwitchOn = isOn });
        Add("Knob", knob, new Box { Radius = 17, IsHitTarget = false });
    }
}
