using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Scenes;

namespace Kd;

/// <summary>
/// Turns the horizontal scroll view on its object into a row without end: what leaves at one side comes back at the other,
/// and the item nearest to the middle glides there when the player lets go.
/// </summary>
public sealed class ScrollPanel : CanvasPart, IBeginDrag, IDrag, IEndDrag, IPointerPress, IPointerRelease
{
    private const float GlideSharesPerSecond = 5;
    private const float ArrivedUnits = 1;

    private ScrollView? scrollView; // null: not asked for yet

    /// <summary>An item and its index, when another one becomes the current one: at the start of its glide.</summary>
    public event Action<RectTransform, int>? onItemChange;

    /// <summary>
    /// An item, its place as seen from the middle, and the size of the panel: for looks that go by the distance.
    /// </summary>
    public event Action<RectTransform, Vector3, Vector2>? onReceiveItemViewInfo;

    public enum InitType { Statics, Dynamic }

    public InitType initType { get; init; }

    /// <summary>How far to the right of the middle items come to rest.</summary>
    public int offset { get; set; }

    public int spacing { get; set; }

    public int startIndex { get; set; }

    public bool openReceiveItemViewInfo { get; set; }

    /// <summary>Stay hidden below the content, to be copied.</summary>
    public List<GameObject> templates { get; init; } = [];

    /// <summary>In the order of the ring, wherever they are now.</summary>
    public List<RectTransform> itemList { get; } = [];

    /// <summary>-1: none</summary>
    public int currentItemIndex { get; private set; } = -1;

    public bool snapping { get; private set; }

    public int snapIndex { get; private set; }

    private ScrollView Scroller => scrollView ??= Need<ScrollView>();

    private RectTransform Content => Scroller.Content;

    /// <summary>Where the content stands, as seen from where items come to rest.</summary>
    private Vector3 ContentPlace
    {
        get => Content.LocalPosition - Middle;
        set => Content.LocalPosition = value + Middle;
    }

    private Vector3 Middle => new(((Content.Parent as RectTransform)?.Rect.Centre ?? default) + new Vector2(offset, 0), 0);

    public void AddItem(RectTransform item)
    {
        if (Scroller.IsHorizontal)
        {
            item.SetParent(Content);
            var x = 0f;
            if (itemList.Count > 0)
            {
                var last = itemList[^1].LocalPosition.X;
                foreach (var other in itemList)
                    if (other.LocalPosition.X > last)
                        Shift(other, other.Width + spacing);
                x = last + item.Width + spacing;
            }

            item.LocalPosition = new Vector3(x, 0, 0);
        }

        itemList.Add(item);
    }

    public void RemoveItem(RectTransform item)
    {
        var index = itemList.IndexOf(item);
        if (index < 0) return;
        if (index == currentItemIndex) currentItemIndex = -1;
        itemList.RemoveAt(index);

        if (Scroller.IsHorizontal)
            foreach (var other in itemList)
                if (other.LocalPosition.X > item.LocalPosition.X)
                    Shift(other, -other.Width - spacing);
        item.GameObject.Destroy();
    }

    public void ClearItems()
    {
        foreach (var item in itemList) item.GameObject.Destroy();
        itemList.Clear();
        currentItemIndex = -1;
    }

    /// <summary>Brings items that have left at one side to the other, and tells where all of them are.</summary>
    public void UpdateItems()
    {
        if (itemList.Count == 0 || !Scroller.IsHorizontal) return;

        var (first, last) = (itemList[0], itemList[0]);
        foreach (var item in itemList)
        {
            if (item.LocalPosition.X < first.LocalPosition.X) first = item;
            if (item.LocalPosition.X > last.LocalPosition.X) last = item;
        }

        var (toFirst, toLast) = (MathF.Abs(FromMiddle(first)), MathF.Abs(FromMiddle(last)));
        var half = Rect.Width / 2;
        if (toFirst < toLast)
            for (var edge = first; edge is not null && FromMiddle(edge) - edge.Width / 2 > -half;)
                edge = RenderNextItem(edge, -1);
        else if (toFirst > toLast)
            for (var edge = last; edge is not null && FromMiddle(edge) + edge.Width / 2 < half;) edge = RenderNextItem(edge, 1);

        if (!openReceiveItemViewInfo || onReceiveItemViewInfo is not { } report) return;
        var place = ContentPlace;
        foreach (var item in itemList) report(item, place + item.LocalPosition, Rect.Size);
    }

    public void SelectItemByStartIndex()
    {
        if (startIndex < 0 || startIndex >= itemList.Count) return;
        MakeCurrent(startIndex);
        MoveItemToCenter(itemList[startIndex]);
    }

    public void MoveNearestItemToCenter()
    {
        if (itemList.Count > 0) MoveToCenter(NearestIndex());
    }

    /// <param name="direction">less than 0: to the one on the left; 0: to the nearest</param>
    public void MoveNextToCenter(int direction)
    {
        if (itemList.Count > 0) MoveToCenter((NearestIndex() + Math.Sign(direction) + itemList.Count) % itemList.Count);
    }

    /// <summary>Begins the glide of one item, which becomes the current one at once.</summary>
    public void MoveToCenter(int index)
    {
        Scroller.Stop();
        snapping = true;
        snapIndex = index;
        MakeCurrent(index);
    }

    void IBeginDrag.OnBeginDrag(PointerEvent pointer) => snapping = false;

    void IDrag.OnDrag(PointerEvent pointer) => UpdateItems();

    void IEndDrag.OnEndDrag(PointerEvent pointer) => MoveNearestItemToCenter();

    void IPointerPress.OnPointerPress(PointerEvent pointer) => snapping = false;

    void IPointerRelease.OnPointerRelease(PointerEvent pointer) => snapping = true;

    protected override void OnStarted()
    {
        Scroller.IsEndless = true;
        foreach (var child in Content.Children.ToArray())
        {
            if (templates.Contains(child.GameObject)) child.GameObject.IsSwitchedOn = false;
            else if (initType == InitType.Statics && child is RectTransform item) AddItem(item);
        }

        UpdateItems();
        SelectItemByStartIndex();
    }

    protected override void OnFrame()
    {
        if (!snapping || snapIndex < 0) return;
        if (snapIndex < itemList.Count) MoveItemToCenter(itemList[snapIndex]);
        else snapIndex = itemList.Count - 1;
    }

    private static void Shift(RectTransform item, float way) => item.LocalPosition += new Vector3(way, 0, 0);

    private float FromMiddle(RectTransform item) => item.LocalPosition.X + ContentPlace.X;

    private int NearestIndex()
    {
        var nearest = 0;
        for (var i = 1; i < itemList.Count; i++)
            if (MathF.Abs(FromMiddle(itemList[i])) < MathF.Abs(FromMiddle(itemList[nearest])))
                nearest = i;
        return nearest;
    }

    private void MakeCurrent(int index)
    {
        if (index == currentItemIndex) return;
        currentItemIndex = index;
        onItemChange?.Invoke(itemList[index], index);
    }

    /// <summary>One step of a glide; without one, a jump.</summary>
    private void MoveItemToCenter(RectTransform item)
    {
        var way = -FromMiddle(item);
        if (MathF.Abs(way) < ArrivedUnits) snapping = false;
        else if (snapping) way *= Math.Clamp(GlideSharesPerSecond * Clock.UnscaledFrameSeconds, 0, 1);

        ContentPlace += new Vector3(way, 0, 0);
        UpdateItems();
    }

    /// <summary>Brings the neighbour in the ring beside an item at the edge.</summary>
    /// <returns>null: the neighbour is still to be seen</returns>
    private RectTransform? RenderNextItem(RectTransform item, int relativeIndex)
    {
        var next = itemList[(itemList.IndexOf(item) + relativeIndex + itemList.Count) % itemList.Count];
        if (MathF.Abs(FromMiddle(next)) - next.Width / 2 <= Rect.Width / 2) return null;

        next.LocalPosition = next.LocalPosition with { X = item.LocalPosition.X + (next.Width + spacing) * relativeIndex };
        return next;
    }
}
