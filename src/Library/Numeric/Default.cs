namespace Lu;

/// <summary>Tells whether a value is its type's default: zero, false, all components zero, or null.</summary>
public static class Default<T>
{
    // The type's own equality decides, so that -0 is a default and NaN is not.
    public static Func<T, bool> IsDefault = value => EqualityComparer<T?>.Default.Equals(value, default);
}
