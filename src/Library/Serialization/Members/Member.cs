using System.Reflection;

namespace Lu.Serialization;

/// <summary>A field or property with compiled access.</summary>
public sealed class Member : IMember
{
    public Member(MemberInfo info, string? name = null)
    {
        Type = Reflection.DeclaringType(info);
        if (Type.IsInterface)
            throw new NotSupportedException(
                $"Lu Member Cannot Serialize Interface: {Type} {name} , Do Not Support Polymorphism");
        if (Type == typeof(nint) || Type == typeof(nuint))
            throw new NotSupportedException("Lu Member Cannot Serialize IntPtr");

        Name = name ?? Reflection.DeclaringName(info);
        Getter = Reflection.MakeGetter(info)
            ?? throw new NotSupportedException($"Lu Cannot Make Getter: {info.To<MemberInfo, string>()}");
        // Compiled code may not write a read-only field, yet stored data must be able to restore it.
        Setter = (info is FieldInfo { IsInitOnly: true } field ? field.SetValue : Reflection.MakeSetter(info))
            ?? throw new NotSupportedException($"Lu Cannot Make Setter: {info.To<MemberInfo, string>()}");
    }

    public Type Type { get; }
    public string Name { get; }
    public Func<object, object?> Getter { get; }
    public Action<object, object?> Setter { get; }

    public object? Get(object o)
        => Getter(o ?? throw new NullReferenceException($" Lu.Serialization Member: Type {Type.Name} is null"));

    public void Set(object o, object? v) => Setter(o, v);
}
