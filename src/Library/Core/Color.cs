using System.Collections;
using Lu.Geometry;

namespace Lu;

/// <summary>Four channels from 0 to 1; a channel that is not a number stays so.</summary>
public readonly struct Color : IIndexedEnumerable<float>, IComparable<Color>, IEquatable<Color>
{
    public readonly float r;
    public readonly float g;
    public readonly float b;
    public readonly float a;

    public Color(float r, float g, float b, float a)
    {
        this.r = Math.Clamp(r, 0, 1);
        this.g = Math.Clamp(g, 0, 1);
        this.b = Math.Clamp(b, 0, 1);
        this.a = Math.Clamp(a, 0, 1);
    }

    /// <summary>Takes the first four items; a missing channel is 0.</summary>
    public Color(IEnumerable<float> channels)
    {
        using var items = channels.GetEnumerator();
        this = new(Components.Next(items), Components.Next(items), Components.Next(items), Components.Next(items));
    }

    public static Color Zero { get; } = new(0, 0, 0, 0);
    public static Color Black { get; } = new(0, 0, 0, 1);
    public static Color White { get; } = new(1, 1, 1, 1);
    public static Color Red { get; } = new(1, 0, 0, 1);
    public static Color Green { get; } = new(0, 1, 0, 1);
    public static Color Blue { get; } = new(0, 0, 1, 1);

    public int Count => 4;

    public float this[int index] => index switch { 0 => r, 1 => g, 2 => b, 3 => a, _ => throw new IndexOutOfRangeException() };

    public static bool operator ==(Color a, Color b) => a.Equals(b);
    public static bool operator !=(Color a, Color b) => !a.Equals(b);

    /// <summary>By red, then green, then blue, then alpha.</summary>
    public int CompareTo(Color b)
        => Components.Compare(r.CompareTo(b.r), g.CompareTo(b.g), this.b.CompareTo(b.b), a.CompareTo(b.a));

    public bool Equals(Color other) => CompareTo(other) == 0;

    public override bool Equals(object? o) => o is Color other && Equals(other);

    public override int GetHashCode()
        => Components.Hash(r.GetHashCode(), g.GetHashCode(), b.GetHashCode(), a.GetHashCode());

    public override string ToString() => Extension.ToJson(this, Indent: true);

    public IEnumerator<float> GetEnumerator() => new IndexedEnumerator<Color, float>(this);

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
