using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Displays;

/// <summary>Dims the game behind a screen, and keeps shots from it. What is written right on it is light.</summary>
public sealed class Shade : Group
{
    protected override Surround Within => Surround with { Theme = Theme.Night, Flow = null };

    protected override void Compose(Surround surround)
    {
        GameObject.Add(new Image { Color = Theme.Scrim });
        RaiseChildren();
    }
}
