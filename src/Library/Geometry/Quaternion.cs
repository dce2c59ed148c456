namespace Lu.Geometry;

/// <summary>A rotation in single precision: (x, y, z) is the vector part, w the scalar part.</summary>
public readonly struct Quaternion : IComparable<Quaternion>, IEquatable<Quaternion>
{
    public Quaternion() : this(0, 0, 0, 1, true) { }

    public Quaternion(float x = 0, float y = 0, float z = 0, float w = 1, bool isNormalized = false)
        => (this.x, this.y, this.z, this.w) = isNormalized ? (x, y, z, w) : Rotation.Normalized(x, y, z, w);

    public static Quaternion Identity { get; } = new();

    public float x { get; }
    public float y { get; }
    public float z { get; }
    public float w { get; }

    public int Count => 4;

    public float this[int index]
        => index switch { 0 => x, 1 => y, 2 => z, 3 => w, _ => throw new IndexOutOfRangeException() };

    public Quaternion Inversed => new(-x, -y, -z, w, true);

    /// <summary>Turns by b first, then by a.</summary>
    public static Quaternion operator *(Quaternion a, Quaternion b) => new(
        a.w * b.x - a.z * b.y + a.y * b.z + a.x * b.w,
        a.z * b.x + a.w * b.y - a.x * b.z + a.y * b.w,
        a.z * b.w + (a.w * b.z + (a.x * b.y - a.y * b.x)),
        a.w * b.w + (-a.x * b.x - a.y * b.y - a.z * b.z),
        true);

    public static Vector<float> operator *(Quaternion a, Vector<float> b) => Rotation.Turned(a.x, a.y, a.z, a.w, b);

    /// <summary>The opposite rotation, not the four components negated.</summary>
    public static Quaternion operator -(Quaternion a) => a.Inversed;

    /// <summary>From angles about x, y and z in degrees; the turn about z comes first, then x, then y.</summary>
    public static Quaternion Euler(Vector<float> v)
    {
        var (x, y, z, w) = Rotation.Euler(v);
        return new(x, y, z, w, true);
    }

    /// <summary>The shortest rotation that turns one direction onto another.</summary>
    public static Quaternion FromToRotation(Vector<float> from, Vector<float> to)
    {
        var (f, t) = (from.Normalized, to.Normalized);
        if (f == t) return Identity;
        if (f == -t)
        {
            var half = f.Cross(AwayFrom(f)).Normalized;
            return new(half.x, half.y, half.z, 0, true);
        }

        var between = (f + t).Normalized;
        var axis = f.Cross(between);
        return new(axis.x, axis.y, axis.z, f.Dot(between), true);
    }

    /// <summary>Turns forward onto a direction, with up as close to another as that allows.</summary>
    public static Quaternion LookRotation(Vector<float> direction, Vector<float> up)
    {
        var forward = direction.Normalized;
        var right = up.Normalized.Cross(forward);
        var toDirection = FromToRotation(Vector<float>.Forward, forward);
        return FromToRotation(toDirection * Vector<float>.Up, forward.Cross(right)) * toDirection;
    }

    /// <summary>Goes along the shorter arc from a (t = 0) to b (t = 1), and beyond.</summary>
    public static Quaternion SLerp(Quaternion a, Quaternion b, float t)
    {
        var dot = a.Dot(b);
        var isNear = dot > 0;
        // Rounding can put the cosine of two equal rotations just above one.
        var angle = (float)Math.Acos(Math.Min(isNear ? dot : -dot, 1));
        var sine = (float)Math.Sin(angle);
        if (sine == 0) return a;

        var ofA = (float)Math.Sin((1 - t) * angle) / sine;
        var ofB = (float)Math.Sin(angle * t) / sine;
        if (!isNear) ofB = -ofB;
        return new(a.x * ofA + b.x * ofB, a.y * ofA + b.y * ofB, a.z * ofA + b.z * ofB, a.w * ofA + b.w * ofB, true);
    }

    /// <summary>
    /// The attitude that carries two measured directions onto the same two of the reference frame. They never fit both:
    /// rate 0 trusts the first, rate 1 the second.
    /// </summary>
    public static Quaternion FormQuaternion(
        Vector<float> Direction1InIdentity, Vector<float> Direction2InIdentity,
        Vector<float> Direction1InQuaternion, Vector<float> Direction2InQuaternion, float rate)
    {
        var first = LookRotation(Direction1InIdentity, Direction2InIdentity)
            * LookRotation(Direction1InQuaternion, Direction2InQuaternion).Inversed;
        var second = LookRotation(Direction2InIdentity, Direction1InIdentity)
            * LookRotation(Direction2InQuaternion, Direction1InQuaternion).Inversed;
        return SLerp(first, second, rate);
    }

    /// <summary>
    /// Turns an attitude part of the way so that a measured direction moves towards its reference. Where there is no way
    /// to turn, the attitude stays as it is.
    /// </summary>
    public static Quaternion FormQuaternion(
        Quaternion original, Vector<float> DirectionIdentity, Vector<float> Direction1New, float rate)
    {
        var carried = original * Direction1New;
        var reference = DirectionIdentity.Normalized;
        var moved = carried.RotateTowards(reference, carried.Angle(reference) * rate, 1);
        if (float.IsNaN(moved.x)) return original;

        var turn = FromToRotation(carried, moved);
        return float.IsNaN(turn.w) ? original : turn * original;
    }

    public float Dot(Quaternion b) => x * b.x + y * b.y + z * b.z + w * b.w;

    public int CompareTo(Quaternion b)
        => Components.Compare(x.CompareTo(b.x), y.CompareTo(b.y), z.CompareTo(b.z), w.CompareTo(b.w));

    // By ==: a rotation that is not a number equals nothing.
    public bool Equals(Quaternion b) => x == b.x && y == b.y && z == b.z && w == b.w;

    public override bool Equals(object? o) => o is Quaternion b && Equals(b);

    public override int GetHashCode() => Components.Hash(x.GetHashCode(), y.GetHashCode(), z.GetHashCode(), w.GetHashCode());

    public override string ToString() => this.ToJson();

    private static Vector<float> AwayFrom(Vector<float> f)
    {
        var (x, y, z) = (Math.Abs(f.x), Math.Abs(f.y), Math.Abs(f.z));
        if (z < y && z < x) return Vector<float>.Forward;
        return y < x ? Vector<float>.Up : Vector<float>.Right;
    }
}
