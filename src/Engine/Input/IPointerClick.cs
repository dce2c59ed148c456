namespace Fletchwise.Engine.Input;

/// <summary>Hears when a pointer was pressed and let go on the object without a drag.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerEvent pointer);
}
