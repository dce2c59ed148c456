namespace Lu;

/// <summary>Marks the fields and properties that make up a type's data, and the constructor that reads it back.</summary>
[AttributeUsage(AttributeTargets.All)]
public sealed partial class Serialize : Attribute
{
    public static CustomByFunction ByFunc { get; } = new();
    public static CustomByMember ByMember { get; } = new();

    /// <summary>A slot of this type holds any value, just as one declared as <see cref="object"/>.</summary>
    public readonly record struct Object(SerializeType Type, object? Data);
}
