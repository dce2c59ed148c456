namespace Lu.Geometry2D.Float;

/// <summary>A straight line through two ends, or the segment between them. The ends stay ordered: A is the left one.</summary>
public class Line : Geometry<Line>
{
    protected Vector _A;
    protected Vector _B;

    public Line(Vector A, Vector B) => Assign(A, B);

    public Vector A
    {
        get => _A;
        set => Assign(value, _B);
    }

    public Vector B
    {
        get => _B;
        set => Assign(_A, value);
    }

    public override int Count => 2;

    public override Vector this[int index]
    {
        get => index switch { 0 => _A, 1 => _B, _ => throw new IndexOutOfRangeException() };
        set
        {
            if (index == 0) A = value;
            else if (index == 1) B = value;
            else throw new IndexOutOfRangeException();
        }
    }

    public float Length => (_A - _B).Length;

    /// <summary>How much y changes for every x; infinite for an upright line.</summary>
    public float XToYRate => (_B.y - _A.y) / (_B.x - _A.x);

    public static Line operator +(Line a, Vector b) => new(a._A + b, a._B + b);

    /// <summary>The x at which the line reaches y. The rate is handed in: a loop over y takes it once.</summary>
    public float YToX(float y, float XToYRate) => _A.x + (y - _A.y) / XToYRate;

    public Vector? Intersect(Line L, bool LineSegment) => Intersect(L, out _, out _, LineSegment);

    /// <summary>
    /// Where two lines cross; null if they are parallel, or if as segments they do not reach each other. tA and tB say how
    /// far along this line and the other the crossing lies, 0 at A and 1 at B.
    /// </summary>
    public Vector? Intersect(Line L, out float tA, out float tB, bool LineSegment)
    {
        tA = tB = 0;
        var (e, d) = (_B - _A, L._B - L._A);
        var cross = d.y * e.x - d.x * e.y;
        if (cross == 0) return null;

        var w = _A - L._A;
        tA = (d.x * w.y - d.y * w.x) / cross;
        tB = (e.x * w.y - w.x * e.y) / cross;
        return LineSegment && (tA < 0 || tA > 1 || tB < 0 || tB > 1) ? null : _A + e * tA;
    }

    public override string ToString() => this.ToJson(Indent: true);

    protected void Assign(Vector A, Vector B)
    {
        (_A, _B) = A.CompareTo(B) < 0 ? (A, B) : (B, A);
        HashCode = null;
    }
}
