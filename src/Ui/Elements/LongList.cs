using System.Numerics;
using Fletchwise.Engine.Canvases;

namespace Fletchwise.Ui.Elements;

/// <summary>
/// A list of any length in a <see cref="Scroll"/>. It has as many rows as can be seen, which show other things as it is scrolled.
/// </summary>
public sealed class LongList<T, TRow> : Element where TRow : Element, IListRow<T>
{
    // So that the keys find the next row, and nobody sees one come.
    private const int LinesBeyond = 1;

    private readonly List<(TRow Row, int Number)> rows = []; // in the order of the screen, each with what it shows
    private IReadOnlyList<T> items = [];
    private int first; // of the things that have a row

    public required Func<TRow> Row { get; init; }

    public required float RowUnits { get; init; }

    public Vector2 Spacing { get; init; }

    public int Columns { get; init; } = 1;

    public IReadOnlyList<T> Items
    {
        get => items;
        set
        {
            items = value;
            if (!Stands) return;
            Fit(isNew: true);
            // Its window learns at once how long it is: it would show too much for a moment.
            Stage.Canvases.Rebuild();
        }
    }

    protected override string UsualName => "Rows";

    private float LineUnits => RowUnits + Spacing.Y;

    private int Lines => (items.Count + Columns - 1) / Columns;

    public override Extent Wants(Axis axis)
        => axis == Axis.Across ? Extent.None : new Extent(-1, MathF.Max(0, Lines * LineUnits - Spacing.Y), -1);

    protected override void Compose(Surround surround) { /* rows come with the first things to show */ }

    protected override void OnAfterFrame() => Fit(isNew: false);

    /// <summary>Has rows where the window is.</summary>
    private void Fit(bool isNew)
    {
        var window = GameObject.GetAbove<Clip>() ?? throw new InvalidOperationException("A long list needs a Scroll around it.");
        var view = window.Rect.Rect;
        var above = (int)((Rect.BoundsIn(window.Rect).Max.Y - view.Max.Y) / LineUnits) - LinesBeyond;
        var seen = (int)MathF.Ceiling(view.Height / LineUnits) + 1 + 2 * LinesBeyond;
        var start = Math.Clamp(above, 0, Math.Max(0, Lines - seen)) * Columns;
        var count = Math.Min(seen * Columns, items.Count - start);
        if (!isNew && start == first && count == rows.Count) return;

        // What is still seen keeps its row: the player may be about to press a button on it.
        for (; first < start; first++) Move(0, rows.Count - 1);
        for (; first > start; first--) Move(rows.Count - 1, 0);
        for (var i = rows.Count - 1; i >= count; i--)
        {
            rows[i].Row.Destroy();
            rows.RemoveAt(i);
        }

        for (var i = 0; i < count; i++)
        {
            var number = start + i;
            if (i == rows.Count) rows.Add((Raised(), -1));
            else if (!isNew && rows[i].Number == number) continue;
            var row = rows[i].Row;
            rows[i] = (row, number);
            Put(row.Rect, number);
            row.Show(items[number]);
        }
    }

    private void Move(int from, int to)
    {
        if (rows.Count == 0) return;
        var row = rows[from];
        rows.RemoveAt(from);
        rows.Insert(to, row);
        row.Row.Transform.Index = to;
    }

    private TRow Raised()
    {
        var row = Row();
        row.Raise(Transform, Surround with { Flow = null });
        return row;
    }

    private void Put(RectTransform row, int number)
    {
        var (line, column) = (number / Columns, number % Columns);
        var top = -line * LineUnits;
        row.AnchorMin = new Vector2((float)column / Columns, 1);
        row.AnchorMax = new Vector2((column + 1f) / Columns, 1);
        row.OffsetMin = new Vector2(Spacing.X * column / Columns, top - RowUnits);
        row.OffsetMax = new Vector2(-Spacing.X * (Columns - 1 - column) / Columns, top);
    }
}
