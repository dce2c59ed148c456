namespace Fletchwise.Engine.Input;

/// <summary>Hears when a pointer comes onto the object.</summary>
public interface IPointerEnter
{
    void OnPointerEnter(PointerEvent pointer);
}
