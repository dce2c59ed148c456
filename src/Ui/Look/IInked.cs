using Fletchwise.Engine.Rendering;

namespace Fletchwise.Ui.Look;

/// <summary>A word or a sign on a control: the control says in which colour it stands.</summary>
internal interface IInked
{
    void TakeInk(Color ink);
}
