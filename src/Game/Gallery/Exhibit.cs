/*
 * Adds the given components to its own object when composed, so that bare components can stand
 * among elements.
 */
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Game.Gallery;

/// <summary>Components on a page of elements.</summary>
internal sealed class Exhibit(params Component[] components) : Element
{
    protected override void Compose(Surround surround)
    {
        foreach (var component in components) GameObject.Add(component);
    }
}
