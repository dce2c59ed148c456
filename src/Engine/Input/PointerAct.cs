/*
 * Names the acts that Pointers matches to one listener interface each.
 */
namespace Fletchwise.Engine.Input;

public enum PointerAct { Enter, Exit, Press, Release, Click, BeginDrag, Drag, EndDrag }
