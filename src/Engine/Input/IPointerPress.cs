namespace Fletchwise.Engine.Input;

/// <summary>Hears when a pointer is pressed on the object.</summary>
public interface IPointerPress
{
    void OnPointerPress(PointerEvent pointer);
}
