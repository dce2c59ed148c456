namespace Fletchwise.Engine.Input;

/// <summary>Hears when a pointer leaves the object.</summary>
public interface IPointerExit
{
    void OnPointerExit(PointerEvent pointer);
}
