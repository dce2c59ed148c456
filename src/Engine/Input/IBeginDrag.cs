namespace Fletchwise.Engine.Input;

/// <summary>Hears when a pointer starts to drag the object.</summary>
public interface IBeginDrag
{
    void OnBeginDrag(PointerEvent pointer);
}
