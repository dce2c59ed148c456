namespace Lu.Serialization;

/// <summary>One data member of a type. A boxed value type is written in its box, not in a copy.</summary>
public interface IMember
{
    Type Type { get; }
    string Name { get; }

    object? Get(object o);
    void Set(object o, object? v);
}
