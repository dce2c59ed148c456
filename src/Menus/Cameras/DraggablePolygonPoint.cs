using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Look;

namespace Fletchwise.Menus.Cameras;

/// <summary>
/// A corner of the screen that can be dragged. Whoever can't drag chooses it, and moves it with buttons or with a click on
/// its place.
/// </summary>
internal sealed class DraggablePolygonPoint : Selectable, IBeginDrag, IDrag, IEndDrag, IPointerClick
{
    private const float Units = 76, BarUnits = 10;

    private readonly List<Image> bars = [];
    private Vector2 pointerOffset;
    private bool dragging, isChosen;

    /// <summary>Lower left, lower right, upper right, upper left.</summary>
    public required int Index { get; init; }

    /// <summary>From the middle of the picture to the outer corner.</summary>
    public Vector2 Position { get => Rect.AnchoredPosition; set => Rect.AnchoredPosition = value; }

    /// <summary>The buttons move this one.</summary>
    public bool IsChosen
    {
        get => isChosen;
        set
        {
            isChosen = value;
            ShowState(State);
        }
    }

    public event Action<int, Vector2>? OnBeginDragEvent;
    public event Action<int, Vector2>? OnDragEvent;
    public event Action<int, Vector2>? OnEndDragEvent;
    public event Action<int>? Chosen;

    private static Vector2 Outwards(int index) => new(index is 1 or 2 ? 1 : 0, index >= 2 ? 1 : 0);

    /// <summary>Its pivot is its outer corner, which marks the screen's.</summary>
    public static RectTransform RectOf(int index) => new() { Pivot = Outwards(index), SizeDelta = new Vector2(Units) };

    public void OnBeginDrag(PointerEvent pointer)
    {
        // It was taken where it was pressed, a little before.
        dragging = TryFind(pointer.PressPosition, out var place);
        pointerOffset = place - Position;
        OnBeginDragEvent?.Invoke(Index, Position);
        Chosen?.Invoke(Index);
        OnDrag(pointer);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (!dragging || !TryFind(pointer.Position, out var place)) return;
        Position = place - pointerOffset;
        OnDragEvent?.Invoke(Index, Position);
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        dragging = false;
        OnEndDragEvent?.Invoke(Index, Position);
    }

    public void OnPointerClick(PointerEvent pointer) => Chosen?.Invoke(Index);

    protected override void OnCreated()
    {
        GameObject.Add(new Plate { Color = Color.Clear, Radius = 12, Reach = 10 });
        var corner = Outwards(Index);
        AddBar(corner, new Vector2(Units, BarUnits));
        AddBar(corner, new Vector2(BarUnits, Units));
        StateChanged += ShowState;
        ShowState(State);
    }

    protected override void OnDestroyed() => StateChanged -= ShowState;

    private void AddBar(Vector2 corner, Vector2 size)
    {
        var bar = new Image { IsHitTarget = false, Radius = BarUnits / 2 };
        bars.Add(bar);
        var place = new RectTransform { AnchorMin = corner, AnchorMax = corner, Pivot = corner, SizeDelta = size };
        new GameObject("Bar", place) { Layer = Layers.Ui, With = [bar] }.Transform.SetParent(Transform, keepWorldPose: false);
    }

    private void ShowState(ControlState state)
    {
        var isAimedAt = state is ControlState.Highlighted or ControlState.Pressed;
        foreach (var bar in bars) bar.Color = isChosen ? Theme.Gold : isAimedAt ? Color.White : Theme.Night.Blue;
        Get<Plate>()?.Aim = isAimedAt ? 1 : 0;
    }

    private bool TryFind(Vector2 pixel, out Vector2 place)
    {
        place = default;
        return Transform.Parent is RectTransform parent && parent.TryToLocal(pixel, Canvas?.Viewer, out place);
    }
}
