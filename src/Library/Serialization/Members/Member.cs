using System.Reflection;

namespace Lu.Serialization;

public sealed class Member : IMember
{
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
            ?? throw new NotSupportedException($"Lu Cannot Make Getter: {Info.DeclaringType?.Name}::{Info}");
        // Compiled code may not write a read-only field, yet stored data must be able to restore it.
        Setter = (Info is FieldInfo { IsInitOnly: true } field ? field.SetValue : Reflection.MakeSetter(Info))
            ?? throw new NotSupportedException($"Lu Cannot Make Setter: {Info.DeclaringType?.Name}::{Info}");
    }

    public Type Type { get; }
    public string Name { get; }
    public Func<object, object?> Getter { get; }
    public Action<object, object?> Setter { get; }

    public object? Get(object o)
        => Getter(o ?? throw new NullReferenceException($" Lu.Serialization Member: Type {Type.Name} is null"));

    public void Set(object o, object? v) => Setter(o, v);
}
