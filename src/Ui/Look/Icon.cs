using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Ui.Look;

/// <summary>A sign of one colour, by the name of its drawing: take it from <see cref="Icons"/>.</summary>
public sealed record Icon(string Name)
{
    public Sprite? Sprite => Stage.Current.Resources.Sprite($"icons/{Name}");
}
