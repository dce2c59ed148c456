using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Lu;

/// <summary>
/// Answers questions about fields and properties and compiles access to them. An automatic property and its storage are one.
/// </summary>
public static class Reflection
{
    private const BindingFlags Anyone = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public;

    private static readonly ConcurrentDictionary<MemberInfo, Func<object, object?>?> Getter = new();
    private static readonly ConcurrentDictionary<MemberInfo, Action<object, object?>?> Setter = new();
    private static readonly ConcurrentDictionary<Type, Dictionary<FieldInfo, PropertyInfo>> AutoProperty = new();

    public enum DelagateType
    {
        UnKnow,
        Action,
        Func,
    }

    /// <summary>Null: the member cannot be read.</summary>
    public static Func<object, object?>? MakeGetter(MemberInfo Info) => Getter.GetOrAdd(Info, static member => member switch
    {
        FieldInfo field => Expression.Expression.MakeDelagate<Func<object, object?>>(field, OwnerAndValue(field)),
        PropertyInfo property => Expression.Expression.MakeDelagate<Func<object, object?>>(property, OwnerAndValue(property)),
        _ => null,
    });

    /// <summary>Writes into the very object it is given, also into a boxed value. Null: the member cannot be written.</summary>
    public static Action<object, object?>? MakeSetter(MemberInfo Info) => Setter.GetOrAdd(Info, static member => member switch
    {
        FieldInfo field => Expression.Expression.MakeDelagate<Action<object, object?>>(field, OwnerAndValue(field)),
        PropertyInfo property => Expression.Expression.MakeDelagate<Action<object, object?>>(property, OwnerAndValue(property)),
        _ => null,
    });

    /// <summary>Whether the member is the storage of a public automatic property.</summary>
    public static bool IsAutoField(MemberInfo Info) => Declared(Info) != Info;

    public static string DeclaringName(MemberInfo Info) => Declared(Info).Name;

    public static Type DeclaringType(MemberInfo Info) => Info switch
    {
        FieldInfo field => field.FieldType,
        PropertyInfo property => property.PropertyType,
        _ => throw new Exception("Lu MemberInfo Not Support"),
    };

    public static Attribute? DeclaringAttribute(MemberInfo? Info, Type Attribute, bool inherit)
        => Info is null
            ? throw new Exception("Lu MemberInfo Not Support")
            : System.Attribute.GetCustomAttribute(Declared(Info), Attribute, inherit);

    public static T? DeclaringAttribute<T>(MemberInfo? Info, bool inherit) where T : Attribute
        => (T?)DeclaringAttribute(Info, typeof(T), inherit);

    public static object? GetValue(MemberInfo Info, object? o) => Info switch
    {
        FieldInfo field => field.GetValue(o),
        PropertyInfo property => property.GetValue(o),
        _ => throw new Exception("Lu MemberInfo Not Support"),
    };

    public static bool IsNullable(Type type) => !type.IsValueType || Nullable.GetUnderlyingType(type) is not null;

    /// <summary>What a sequence of this type yields: object when that is open, null when the type is no sequence.</summary>
    public static Type? EnumerateItemType(Type type)
    {
        if (!type.IsAssignableTo(typeof(IEnumerable))) return null;
        var items = type.GetInterfaces().Prepend(type)
            .Where(i => i.IsGenericType && i.GetGenericTypeDefinition() == typeof(IEnumerable<>))
            .Select(i => i.GenericTypeArguments[0])
            .ToArray();
        return items is [var only] ? only : typeof(object);
    }

    public static DelagateType Type<TDelagate>() where TDelagate : Delegate => typeof(TDelagate).Name switch
    {
        var name when name.Contains("Action") => DelagateType.Action,
        var name when name.Contains("Func") => DelagateType.Func,
        _ => throw new Exception("Lu Reflection Cannot Identify TDelagate Type"),
    };

    /// <summary>Finds a type's automatic properties ahead of the first question about one of its members.</summary>
    public static void TryAddBuffer(Type t) => AutoProperty.GetOrAdd(t, Storage);

    private static Type[] OwnerAndValue(MemberInfo member)
        => member.ReflectedType is { } owner ? [owner, DeclaringType(member)] : throw new Exception("Lu MemberInfo Not Support");

    /// <summary>The member as its author wrote it: the property in place of its storage field.</summary>
    private static MemberInfo Declared(MemberInfo member)
        => member is FieldInfo { DeclaringType: { } owner } field
            && AutoProperty.GetOrAdd(owner, Storage).TryGetValue(field, out var property)
                ? property
                : member;

    private static Dictionary<FieldInfo, PropertyInfo> Storage(Type type)
    {
        var storage = new Dictionary<FieldInfo, PropertyInfo>();
        foreach (var property in type.GetProperties(Anyone))
        {
            var field = type.GetField($"<{property.Name}>k__BackingField", BindingFlags.Instance | BindingFlags.NonPublic);
            if (field?.IsDefined(typeof(CompilerGeneratedAttribute)) == true) storage[field] = property;
        }
        return storage;
    }
}
