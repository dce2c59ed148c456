using System.Numerics;

namespace Fletchwise.Engine.Canvases;

/// <summary>Cells of one size, row by row from the upper left.</summary>
public sealed class GridLayout : LayoutGroup
{
    public Vector2 CellSize { get; set; } = new(100);

    public Vector2 Spacing { get; set; }

    /// <summary>0: as many as fit.</summary>
    public int Columns { get; set; }

    /// <summary>Whether the columns share all the width that there is; cells are then at least as wide as their size.</summary>
    public bool SharesWidth { get; set; }

    private protected override Extent Measure(List<RectTransform> items, Axis axis)
    {
        if (axis == Axis.Across)
        {
            var columns = Columns > 0 ? Columns : (int)MathF.Ceiling(MathF.Sqrt(items.Count));
            var wish = Padding.Across + Length(columns, axis);
            return new Extent(Columns > 0 ? wish : Padding.Across + CellSize.X, wish, -1);
        }

        var height = Padding.Upright + Length(Rows(items.Count), axis);
        return new Extent(height, height, -1);
    }

    private protected override void AddBasis(ref HashCode basis, List<RectTransform> items, Axis axis)
    {
        basis.Add(CellSize);
        basis.Add(Spacing);
        basis.Add(Columns);
        basis.Add(SharesWidth);
    }

    private protected override void Arrange(List<RectTransform> items, Axis axis)
    {
        var columns = FittingColumns();
        var (cell, gap) = axis == Axis.Across ? (CellSize.X, Spacing.X) : (CellSize.Y, Spacing.Y);
        var count = axis == Axis.Across ? Math.Min(columns, items.Count) : Rows(items.Count);
        var share = axis == Axis.Across ? ChildAlignment.Across() : 1 - ChildAlignment.Upright();
        if (SharesWidth && axis == Axis.Across)
        {
            cell = MathF.Max(cell, (InnerSize(axis) + gap) / columns - gap);
            share = 0;
        }

        var from = (axis == Axis.Across ? Padding.Left : Padding.Top) + (InnerSize(axis) - Length(count, axis)) * share;
        for (var i = 0; i < items.Count; i++)
            Place(items[i], axis, from + (axis == Axis.Across ? i % columns : i / columns) * (cell + gap), cell);
    }

    private int Rows(int count) => (count + FittingColumns() - 1) / FittingColumns();

    private int FittingColumns()
    {
        // A hair of tolerance: a group that was made for five columns must hold five.
        const float hair = 0.001f;
        if (Columns > 0) return Columns;
        return Math.Max(1, (int)((InnerSize(Axis.Across) + Spacing.X + hair) / MathF.Max(CellSize.X + Spacing.X, hair)));
    }

    private float Length(int cells, Axis axis)
    {
        var (cell, gap) = axis == Axis.Across ? (CellSize.X, Spacing.X) : (CellSize.Y, Spacing.Y);
        return cells == 0 ? 0 : cells * (cell + gap) - gap;
    }
}
