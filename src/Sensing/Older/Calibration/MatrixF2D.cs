/*
 * Holds floats in one row-major array and offers matrix arithmetic on it. Make fills a new matrix
 * from a function of row and column; the product, transpose, identity and inverse are built with
 * it, while sums and scalings work on the flat array. Trace, determinant and inverse go through
 * Square, which hands a double copy to MathNet. The operators return new matrices, whereas the
 * indexer, SetRow, SetColumn and writes into Element change this one.
 */
using System.Globalization;
using MathNet.Numerics.LinearAlgebra;

namespace LuProject;

/// <summary>A matrix whose indices go round: -1 is the last row or column.</summary>
public sealed class MatrixF2D
{
    public MatrixF2D(int width, int height) => (Width, Element) = (width, new float[width * height]);

    /// <summary>Copies the elements, row by row.</summary>
    public MatrixF2D(int width, float[] element) => (Width, Element) = (width, [.. element]);

    public MatrixF2D(MatrixF2D b) : this(b.Width, b.Element) { }

    public int Width { get; }
    /// <summary>
    /// A matrix of width 0 has no rows, which avoids a division by zero.
    /// </summary>
    public int Height => Width == 0 ? 0 : Element.Length / Width;

    /// <summary>The elements themselves, row by row.</summary>
    public float[] Element { get; }

    public MatrixF2D T => Make(Height, Width, (y, x) => this[x, y]);
    public float trace => (float)Square().Trace();
    public float det => (float)Square().Determinant();

    public MatrixF2D Inverse
    {
        get
        {
            var inverse = Square().Inverse();
            return Make(Width, Height, (y, x) => (float)inverse[y, x]);
        }
    }

    public float this[int y, int x]
    {
        get => Element[Index(y, x)];
        set => Element[Index(y, x)] = value;
    }

    public static MatrixF2D operator +(MatrixF2D a, MatrixF2D b) => Pairwise(a, b, (x, y) => x + y);
    public static MatrixF2D operator -(MatrixF2D a, MatrixF2D b) => Pairwise(a, b, (x, y) => x - y);
    public static MatrixF2D operator *(MatrixF2D a, float b) => new(a.Width, [.. a.Element.Select(element => element * b)]);
    public static MatrixF2D operator *(float a, MatrixF2D b) => b * a;
    public static MatrixF2D operator /(MatrixF2D a, float b) => a * (1 / b);

    public static MatrixF2D operator *(MatrixF2D a, MatrixF2D b)
    {
        if (a.Width != b.Height)
            throw new ArgumentException("Lu FMatrix 当矩阵A的列数（column）等于矩阵B的行数（row）时，A与B可以相乘");
        // The result has the rows of a and the columns of b: 2 rows by 3 columns times 3 by 4
        // gives 2 by 4.
        return Make(b.Width, a.Height, (y, x) =>
        {
            var sum = 0f;
            for (var k = 0; k < a.Width; k++) sum += a[y, k] * b[k, x];
            return sum;
        });
    }

    public static MatrixF2D Identity(int size) => Make(size, size, (y, x) => y == x ? 1 : 0);

    public float[] GetRow(int y) => [.. Enumerable.Range(0, Width).Select(x => this[y, x])];
    public float[] GetColumn(int x) => [.. Enumerable.Range(0, Height).Select(y => this[y, x])];

    public void SetRow(int y, IEnumerable<float> values)
    {
        // The values are read and counted first, so a wrong count leaves the matrix untouched.
        var row = Sized(values, Width);
        for (var x = 0; x < Width; x++) this[y, x] = row[x];
    }

    public void SetColumn(int x, IEnumerable<float> values)
    {
        var column = Sized(values, Height);
        for (var y = 0; y < Height; y++) this[y, x] = column[y];
    }

    public override string ToString() => $"[{string.Join(",\n", Enumerable.Range(0, Height).Select(RowText))}]";

    private static MatrixF2D Make(int width, int height, Func<int, int, float> element)
    {
        var matrix = new MatrixF2D(width, height);
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++) matrix[y, x] = element(y, x);
        return matrix;
    }

    private static MatrixF2D Pairwise(MatrixF2D a, MatrixF2D b, Func<float, float, float> operation)
    {
        // Both sides are compared because 2x3 and 3x2 have equally many elements, which Zip would
        // pair without complaint.
        if (a.Width != b.Width || a.Height != b.Height) throw new ArgumentException("Lu FMatrix size different");
        return new(a.Width, [.. a.Element.Zip(b.Element, operation)]);
    }

    private static float[] Sized(IEnumerable<float> values, int count)
    {
        float[] array = [.. values];
        return array.Length == count ? array : throw new ArgumentException("Lu FMatrix width different");
    }

    /// <summary>
    /// The remainder keeps the sign of the index: -1 % 4 is -1, then -1 + 4 = 3 and 3 % 4 = 3. A
    /// count of 0 throws DivideByZeroException, so an empty matrix has no element to reach.
    /// </summary>
    private static int Wrapped(int index, int count) => (index % count + count) % count;

    /// <summary>
    /// With width 4, row 1 and column 2 give 1 * 4 + 2 = 6.
    /// </summary>
    private int Index(int y, int x) => Wrapped(y, Height) * Width + Wrapped(x, Width);

    private Matrix<double> Square()
    {
        // Only the shape is tested; a square matrix need not be symmetric.
        if (Width != Height) throw new InvalidOperationException("Lu FMatrix 非实对称矩阵");
        return Matrix<double>.Build.Dense(Height, Width, (y, x) => this[y, x]);
    }

    /// <summary>
    /// The invariant culture keeps the decimal point from turning into a comma, which already
    /// separates the elements.
    /// </summary>
    private string RowText(int y)
        => $"[{string.Join(",\t", GetRow(y).Select(element => element.ToString("0.00000", CultureInfo.InvariantCulture)))}]";
}
