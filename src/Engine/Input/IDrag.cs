namespace Fletchwise.Engine.Input;

/// <summary>Hears when a pointer moves while it drags the object.</summary>
public interface IDrag
{
    void OnDrag(PointerEvent pointer);
}
