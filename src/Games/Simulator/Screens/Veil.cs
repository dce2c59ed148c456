using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>Dims the hall. Whoever aims at it aims at no button.</summary>
internal sealed class Veil : Element
{
    protected override void Compose(Surround surround)
    {
        GameObject.Add(new Image { Color = Theme.Scrim, IsHitTarget = false });
        GameObject.Add(new Bleed());
    }
}
