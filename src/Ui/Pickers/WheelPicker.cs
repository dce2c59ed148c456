using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Pointing;

namespace Kd.Picker;

/// <summary>
/// A run of values that one drags up and down. The one on the top line is chosen, and beyond the last there is nothing.
/// </summary>
public abstract class WheelPicker<T> : PickerColumn, IDrag, IEndDrag
{
    private const float CellUnits = 40, HeightUnits = CellUnits * 5;

    // From the top down.
    private readonly List<Item> itemList = [];

    protected abstract float WidthUnits { get; }

    protected abstract Lettering Lettering { get; }

    /// <summary>That of the whole group.</summary>
    protected abstract T Chosen { get; set; }

    protected abstract string TextOf(T value);

    /// <returns>false: the range ends here</returns>
    protected abstract bool TryStep(T value, int steps, out T next);

    /// <summary>Another value is chosen: the other columns may have to follow.</summary>
    protected abstract void OnChosen();

    public override Extent Wants(Axis axis)
        => axis == Axis.Across ? new(WidthUnits, WidthUnits, -1) : new(HeightUnits, HeightUnits, -1);

    protected sealed override (float Units, int Chosen) Lines => (CellUnits, 0);

    public override void Step(int steps)
    {
        MoveItems(CellUnits * steps);
        CheckSelect();
        OnChosen();
    }

    /// <summary>Builds the run anew around what is chosen now.</summary>
    public void Refresh()
    {
        foreach (var item in itemList) item.Label.GameObject.Destroy();
        itemList.Clear();
        itemList.Add(SpawnItem(0, Chosen));
        MoveItems(0);
        CheckSelect();
    }

    void IDrag.OnDrag(PointerEvent pointer) => MoveItems(pointer.WayIn(Rect, Canvas).Y);

    void IEndDrag.OnEndDrag(PointerEvent pointer)
    {
        CheckSelect();
        OnChosen();
    }

    protected override void Compose(Surround surround)
    {
        var theme = surround.Theme;
        GameObject.Add(new Box { Color = theme.Sunken, Radius = 14 });
        GameObject.Add(new Clip());
        var topLine = new RectTransform
        {
            AnchorMin = Vector2.UnitY, AnchorMax = Vector2.One, Pivot = new(0.5f, 1), SizeDelta = new(0, CellUnits),
        };
        Add("Top line", topLine, new Box { Color = theme.GreenSoft, Radius = 14, IsHitTarget = false });
        Refresh();
    }

    private void MoveItems(float way)
    {
        foreach (var item in itemList) item.Y += way;

        while (itemList[0].Y < 0 && TryStep(itemList[0].Value, -1, out var before))
            itemList.Insert(0, SpawnItem(itemList[0].Y + CellUnits, before));
        while (itemList.Count > 1 && itemList[0].Y > CellUnits) Remove(0);

        while (itemList[^1].Y > -HeightUnits && TryStep(itemList[^1].Value, 1, out var after))
            itemList.Add(SpawnItem(itemList[^1].Y - CellUnits, after));
        while (itemList.Count > 1 && itemList[^1].Y < -HeightUnits) Remove(itemList.Count - 1);
    }

    /// <summary>Brings the value nearest to the top line right onto it.</summary>
    private void CheckSelect()
    {
        var nearest = itemList[0];
        foreach (var item in itemList)
        {
            item.Label.Tone = Tone.Soft;
            if (MathF.Abs(item.Y) < MathF.Abs(nearest.Y)) nearest = item;
        }

        if (nearest.Y != 0) MoveItems(-nearest.Y);
        nearest.Label.Tone = Tone.Green;
        Chosen = nearest.Value;
    }

    private Item SpawnItem(float y, T value)
    {
        var label = new Inscription(Lettering)
        {
            Text = TextOf(value), Tone = Tone.Soft, Align = Alignment.MiddleCenter, Wraps = false, Place = Place.Top(),
            Height = CellUnits,
        };
        label.Raise(Transform, Surround with { Flow = null });
        return new Item(value, label) { Y = y };
    }

    private void Remove(int index)
    {
        itemList[index].Label.GameObject.Destroy();
        itemList.RemoveAt(index);
    }

    private sealed record Item(T Value, Inscription Label)
    {
        /// <summary>How far above the top line it stands.</summary>
        public float Y
        {
            get => Label.Rect.AnchoredPosition.Y;
            set => Label.Rect.AnchoredPosition = new Vector2(0, value);
        }
    }
}
