namespace Fletchwise.Engine.Input;

/// <summary>Hears when a pointer is let go that was pressed on the object, wherever it is by then.</summary>
public interface IPointerRelease
{
    void OnPointerRelease(PointerEvent pointer);
}
