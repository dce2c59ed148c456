namespace Lu.Geometry.Double;

/// <summary>A rotation in double precision: (x, y, z) is the vector part, w the scalar part.</summary>
public readonly struct Quaternion : IComparable<Quaternion>, IEquatable<Quaternion>
{
    public Quaternion() : this(0, 0, 0, 1, true) { }

    public Quaternion(double x = 0, double y = 0, double z = 0, double w = 1, bool isNormalized = false)
        => (this.x, this.y, this.z, this.w) = isNormalized ? (x, y, z, w) : Rotation.Normalized(x, y, z, w);

    public double x { get; }
    public double y { get; }
    public double z { get; }
    public double w { get; }

    public int Count => 4;

    public double this[int index]
        => index switch { 0 => x, 1 => y, 2 => z, 3 => w, _ => throw new IndexOutOfRangeException() };

    public Quaternion Inversed => new(-x, -y, -z, w, true);

    public static Vector<double> operator *(Quaternion a, Vector<double> b) => Rotation.Turned(a.x, a.y, a.z, a.w, b);

    /// <summary>The opposite rotation, not the four components negated.</summary>
    public static Quaternion operator -(Quaternion a) => a.Inversed;

    /// <summary>From angles about x, y and z in degrees; the turn about z comes first, then x, then y.</summary>
    public static Quaternion Euler(Vector<double> v)
    {
        var (x, y, z, w) = Rotation.Euler(v);
        return new(x, y, z, w, true);
    }

    public int CompareTo(Quaternion b)
        => Components.Compare(x.CompareTo(b.x), y.CompareTo(b.y), z.CompareTo(b.z), w.CompareTo(b.w));

    // By ==: a rotation that is not a number equals nothing.
    public bool Equals(Quaternion b) => x == b.x && y == b.y && z == b.z && w == b.w;

    public override bool Equals(object? o) => o is Quaternion b && Equals(b);

    public override int GetHashCode() => Components.Hash(x.GetHashCode(), y.GetHashCode(), z.GetHashCode(), w.GetHashCode());

    public override string ToString() => this.ToJson();
}
