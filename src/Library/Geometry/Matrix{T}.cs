using System.Collections;
using Lu.Geometry2D;
using Lu.Geometry2D.Float;
using Point = Lu.Geometry2D.Float.Vector;

namespace Lu;

/// <summary>A grid of cells, kept row by row. A tiled one goes on at its opposite edge.</summary>
public class Matrix<T> : IEnumerable<(Vector<int> Position, T Value)>
{
    public Matrix(Vector<int> Size, T Init, bool Tiling)
    {
        this.Size = Size;
        this.Tiling = Tiling;
        Element = new T[Size.x * Size.y];
        if (!Init.IsDefault()) Array.Fill(Element, Init);
    }

    [Serialize] public Vector<int> Size { get; private set; }
    [Serialize] public T[] Element { get; private set; }
    [Serialize] public bool Tiling { get; set; }

    public virtual T this[int x, int y]
    {
        get => Element[Index(x, y)];
        set => Element[Index(x, y)] = value;
    }

    public T this[Vector<int> pos] => this[pos.x, pos.y];

    public static bool operator ==(Matrix<T>? a, Matrix<T>? b) => a is null || b is null
        ? a is null && b is null
        : a.Size == b.Size && a.Element.AsSpan().SequenceEqual(b.Element, EqualityComparer<T>.Default);

    public static bool operator !=(Matrix<T>? a, Matrix<T>? b) => !(a == b);

    /// <summary>The place of a cell in the store. Without tiling nothing keeps a column inside its row.</summary>
    public int Index(int x, int y) => !Tiling || (uint)x < (uint)Size.x && (uint)y < (uint)Size.y
        ? x + y * Size.x
        : Wrapped(x, Size.x) + Wrapped(y, Size.y) * Size.x;

    public (int x, int y) Position(int index) => (index % Size.x, index / Size.x);

    /// <summary>Draws a segment as a filled rectangle, asking for the value of every cell that it covers.</summary>
    /// <param name="size">Half of x is added to both ends, y is the thickness; zero draws a thin line.</param>
    public void DrawLine(Line line, Func<int, int, T> setValue, Point size)
        => EachCell(line, size, (x, y) => this[x, y] = setValue(x, y));

    /// <summary>Every cell that a drawn line covers, also those beyond any picture.</summary>
    public static void EachCell(Line line, Point size, Action<int, int> covered)
    {
        if (size == Point.Zero) size = new(0, 1);
        if (size.x != 0)
        {
            var longer = (line.B - line.A) * (size.x * 0.5f / line.Length);
            line = new Line(line.A - longer, line.B + longer);
        }

        var half = size.y * 0.5f;
        var (a, b) = (line.A, line.B);
        if (a.y == b.y)
        {
            foreach (var y in Extension.Range(Round(a.y - half), Round(a.y + half) + 1))
                for (var x = Round(a.x); x <= Round(b.x); x++) covered(x, y);
        }
        else if (a.x == b.x)
        {
            foreach (var x in Extension.Range(Round(a.x - half), Round(a.x + half) + 1))
                for (var y = Round(a.y); y <= Round(b.y); y++) covered(x, y);
        }
        else
        {
            EachSlantedCell(line, half, covered);
        }
    }

    public IEnumerator<(Vector<int> Position, T Value)> GetEnumerator()
    {
        for (var y = 0; y < Size.y; y++)
            for (var x = 0; x < Size.x; x++)
                yield return (new(x, y), this[x, y]);
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public override bool Equals(object? o) => o is Matrix<T> other && other.GetType() == GetType() && this == other;

    public override int GetHashCode() => Size.GetHashCode(); // the cells change, the size does not

    private static void EachSlantedCell(Line line, float half, Action<int, int> covered)
    {
        var (a, b) = (line.A, line.B);
        var across = new Point(a.y - b.y, b.x - a.x) * (half / line.Length);
        if (across.y < 0) across = -across;

        var isRising = across.x < 0;
        var (top, bottom) = isRising ? (b + across, a - across) : (a + across, b - across);
        var (left, right) = isRising ? (a + across, b - across) : (a - across, b + across);
        var (leftUp, leftDown) = (new Line(left, top), new Line(left, bottom));
        var (rightUp, rightDown) = (new Line(top, right), new Line(bottom, right));
        var (leftUpRate, leftDownRate) = (leftUp.XToYRate, leftDown.XToYRate);
        var (rightUpRate, rightDownRate) = (rightUp.XToYRate, rightDown.XToYRate);

        for (var y = Round(bottom.y); y <= Round(top.y); y++)
        {
            var first = (int)MathF.Max(leftUp.YToX(y, leftUpRate), leftDown.YToX(y, leftDownRate));
            var last = (int)MathF.Min(rightUp.YToX(y, rightUpRate), rightDown.YToX(y, rightDownRate));
            for (var x = first; x <= last; x++) covered(x, y);
        }
    }

    // Not by LuMod: a call, even one that hardly ever runs, costs a pixel loop its registers.
    private static int Wrapped(int place, int count)
    {
        var rest = place % count;
        return rest < 0 ? rest + count : rest;
    }

    private static int Round(float value) => (int)Math.Round((double)value);
}
