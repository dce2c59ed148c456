/*
 * Checks a field or property once and then holds its type, its name and two access delegates, so
 * that Get and Set need no further lookup. DictionarySerializer also uses it for the two halves of
 * a pair.
 */
using System.Reflection;

namespace Lu.Serialization;

/// <summary>A field or property with compiled access.</summary>
public sealed class Member : IMember
{
    /// <summary>
    /// Unsupported types are refused before the accessors are made, so a bad member fails while its
    /// class is being described, not when a value is stored. A given Name replaces the declared
    /// one.
    /// </summary>
    public Member(MemberInfo Info, string? Name = null)
    {
        Type = Reflection.DeclaringType(Info);
        if (Type.IsInterface)
            throw new NotSupportedException(
                $"Lu Member Cannot Serialize Interface: {Type} {Name} , Do Not Support Polymorphism");
        if (Type == typeof(nint) || Type == typeof(nuint))
            throw new NotSupportedException("Lu Member Cannot Serialize IntPtr");

        this.Name = Name ?? Reflection.DeclaringName(Info);
        Getter = Reflection.MakeGetter(Info)
            ?? throw new NotSupportedException($"Lu Cannot Make Getter: {Info.To<MemberInfo, string>()}");
        // Compiled code may not write a read-only field, yet stored data must be able to restore it.
        Setter = (Info is FieldInfo { IsInitOnly: true } field ? field.SetValue : Reflection.MakeSetter(Info))
            ?? throw new NotSupportedException($"Lu Cannot Make Setter: {Info.To<MemberInfo, string>()}");
    }

    public Type Type { get; init; }
    public string Name { get; init; }
    public Func<object, object?> Getter { get; init; }
    public Action<object, object?> Setter { get; init; }

    public object? Get(object o)
        => Getter(o ?? throw new NullReferenceException($" Lu.Serialization Member: Type {Type.Name} is null"));

    public void Set(object o, object? v) => Setter(o, v);
}
