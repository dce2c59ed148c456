namespace Fletchwise.Engine.Input;

/// <summary>Hears when a pointer lets go of the object that it dragged.</summary>
public interface IEndDrag
{
    void OnEndDrag(PointerEvent pointer);
}
