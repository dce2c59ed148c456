using Fletchwise.Engine.Canvases;

namespace Fletchwise.Ui.Elements;

/// <summary>A part of a screen with a life of its own: it is made of other elements, written in the shape that it has.</summary>
public abstract class Section : Element
{
    protected abstract Element Build();

    protected override void Compose(Surround surround)
    {
        var layout = Flows.Upright(0);
        layout.ChildForceExpandHeight = true;
        GameObject.Add(layout);
        Build().Raise(Transform, surround with { Flow = Axis.Upright });
    }
}
