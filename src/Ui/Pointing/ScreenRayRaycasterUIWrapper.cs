using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Scenes;

namespace Kd;

/// <summary>Knows the control under a pointer, and clicks and drags it.</summary>
public sealed class ScreenRayRaycasterUIWrapper(Stage stage)
{
    private readonly PointerEvent pointer = new();
    private readonly List<CanvasHit> hits = [];
    private Selectable? current;
    private CanvasHit? hitOfCurrent; // null: no control was met yet
    private bool isClick;
    private bool isPress;
    private bool isDrag;

    public required Action<Selectable> Entered { get; init; }
    public required Action<Selectable> Clicked { get; init; }

    /// <summary>null: there is none under the pointer</summary>
    public Selectable? Current => current.Alive();

    /// <summary>A click that meets nothing in the next frame is forgotten.</summary>
    public void Click() => isClick = true;

    public void PressDown()
    {
        isClick = isPress = true;
        isDrag = false;
    }

    public void PressUp()
    {
        isClick = isPress = isDrag = false;
        Select(null);
    }

    public void Update(Vector2 pixels)
    {
        pointer.Movement = pixels - pointer.Position;
        pointer.Position = pixels;
        stage.Canvases.FindHits(pixels, hits);
        pointer.Hit = hits.Count > 0 ? hits[0] : null;

        var under = pointer.Hit?.GameObject.GetAbove<Selectable>();
        if (under != Current)
        {
            Select(under);
            if (under is not null) hitOfCurrent = pointer.Hit;
        }

        if (Current is { } control) Use(control);
        isClick = false;
    }

    private void Use(Selectable control)
    {
        if (isClick && control is IPointerClick)
        {
            Clicked.Tell(control);
            stage.Pointers.Deliver(control.GameObject, PointerAct.Click, pointer);
            Select(null);
        }
        else if (isPress && control is IDrag)
        {
            isDrag = true;
            pointer.PressHit = hitOfCurrent;
            stage.Pointers.Deliver(control.GameObject, PointerAct.Drag, pointer);
        }
    }

    /// <summary>What is being dragged keeps the pointer, wherever that goes.</summary>
    private void Select(Selectable? control)
    {
        if (isDrag) return;
        current = control;
        if (control is not null) Entered.Tell(control);
    }
}
