using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Game.Gallery;

/// <summary>Holds a control in the state that it has under the aim, or while it is shot.</summary>
internal sealed class Posed(Element control, bool isPressed) : Element
{
    protected override void Compose(Surround surround)
    {
        GameObject.Add(new HorizontalLayout
        {
            ControlChildWidth = true, ControlChildHeight = true, ChildForceExpandWidth = true, ChildForceExpandHeight = true,
        });
        control.Raise(Transform, surround with { Flow = Axis.Across });
    }

    protected override void OnStarted()
    {
        var pointer = new PointerEvent();
        Stage.Pointers.Deliver(control.GameObject, PointerAct.Enter, pointer);
        if (isPressed) Stage.Pointers.Deliver(control.GameObject, PointerAct.Press, pointer);
    }
}
