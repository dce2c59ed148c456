/*
 * Draws five lines of one date part, with the group's selected date in the middle and its
 * neighbours above and below. The date is kept in the group, and the column reads and changes it
 * there. Drags, clicks and arrow presses all end in Step, which stays within the group's limits.
 * Compose has to fill the slots before RefreshDateList can write to them.
 */
using System.Globalization;
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Kd.Picker;

/// <summary>Shows a part of its group's date between its neighbours. A drag steps it with every line that it passes.</summary>
public sealed class DatePickerNew(DateType type, DatePickerGroupNew group) : PickerColumn, IBeginDrag, IDrag
{
    private const int _itemNum = 5, Middle = _itemNum / 2;
    private const float LineUnits = 38, HeightUnits = LineUnits * _itemNum, WidthUnits = 130;

    private readonly Strong[] slots = new Strong[_itemNum];
    private float oldDragPos;

    protected override (float Units, int Chosen) Lines => (LineUnits, Middle);

    /// <summary>
    /// Halves a step that would leave the range until it fits or is 0: with 10 days left, 32
    /// becomes 16, then 8, and the date moves by 8.
    /// </summary>
    public override void Step(int steps)
    {
        while (steps != 0 && !IsInRange(type.Step(group._selectDate, steps))) steps /= 2;
        if (steps != 0) group._selectDate = type.Step(group._selectDate, steps);
    }

    public override Extent Wants(Axis axis)
        => axis == Axis.Across ? new(WidthUnits, WidthUnits, -1) : new(HeightUnits, HeightUnits, -1);

    /// <summary>Values beyond the range stay blank.</summary>
    public void RefreshDateList()
    {
        for (var i = 0; i < _itemNum; i++)
        {
            var date = type.Step(group._selectDate, i - Middle);
            slots[i].Text = IsInRange(date) ? type.Of(date).ToString(CultureInfo.InvariantCulture) : "";
        }
    }

    void IBeginDrag.OnBeginDrag(PointerEvent pointer) => oldDragPos = HeightOf(pointer);

    void IDrag.OnDrag(PointerEvent pointer)
    {
        var way = HeightOf(pointer) - oldDragPos;
        if (MathF.Abs(way) < LineUnits) return;

        var before = group._selectDate;
        // Only the sign counts, so one event that covers 100 units still steps once.
        Step(MathF.Sign(way));
        // At the end of the range the mark stays where the last step left it, and the way back is
        // measured from there.
        if (group._selectDate != before) oldDragPos = HeightOf(pointer);
    }

    protected override void Compose(Surround surround)
    {
        GameObject.Add(new Box { Color = surround.Theme.Sunken, Radius = 14 });
        for (var i = 0; i < _itemNum; i++)
        {
            // The further from the chosen one, the smaller and fainter.
            var distance = Math.Abs(i - Middle);
            var place = RectTransform.Filling(new Edges(0, HeightUnits - LineUnits * (i + 1), 0, LineUnits * i));
            // Distances 0, 1 and 2 give scales of 1, 0.8 and 0.6, and below an alpha of 1, 0.47
            // and 0.13.
            place.LocalScale = new Vector3(1 - distance / (Middle + 3f));
            Add($"{i - Middle}", place, new CanvasGroup { Alpha = distance == 0 ? 1 : 0.8f - distance / (Middle + 1f) });

            slots[i] = new Strong
            {
                Tone = distance == 0 ? Tone.Plain : Tone.Soft, Align = Alignment.MiddleCenter, Wraps = false,
            };
            slots[i].Raise(place, surround with { Flow = null });
        }

        RefreshDateList();
    }

    private bool IsInRange(DateTime date) => date >= group._minDate && date <= group._maxDate;

    /// <summary>
    /// A position that can't be mapped returns the old mark, so OnDrag sees a way of 0.
    /// </summary>
    private float HeightOf(PointerEvent pointer)
        => Rect.TryToLocal(pointer.Position, Canvas?.Viewer, out var local) ? local.Y : oldDragPos;
}
