using System.Reflection;

namespace Lu;

/// <summary>How the members of a type read in a log, and the type that a text names.</summary>
internal static class MemberText
{
    private static readonly Func<MemberInfo, string> OfMember = member => member switch
    {
        MethodInfo method => Cast<MethodInfo, string>.To(method),
        PropertyInfo property => Cast<PropertyInfo, string>.To(property),
        ConstructorInfo constructor => Cast<ConstructorInfo, string>.To(constructor),
        FieldInfo field => Cast<FieldInfo, string>.To(field),
        _ => $"UnknowMemberType: {member.MemberType}: {member.Name}",
    };

    private static readonly Delegate[] Texts =
    [
        (ParameterInfo parameter) => Of(parameter),
        (FieldInfo field) => $"{Access(field.IsStatic, field.IsPublic, field.IsPrivate)}{field.FieldType.Name} {Place(field)}",
        (PropertyInfo property) => $"{property.PropertyType.Name} {Place(property)} {{ "
            + $"{(property.CanRead ? "get; " : "")}{(property.CanWrite ? "set; " : "")}}}",
        (MethodInfo method) => $"{Access(method)}{method.ReturnType.Name} {Place(method)}{Parameters(method)}",
        (ConstructorInfo constructor) => $"{Access(constructor)} {Place(constructor)}{Parameters(constructor)}",
    ];

    // Only among the loaded types: the platform's own search would load an assembly that the text names.
    private static readonly Func<string, Type?> ToNamedType = Extension.ToType;

    /// <summary>Null: not a text, or not of a member.</summary>
    public static Func<T, ToT>? Find<T, ToT>()
    {
        if (typeof(ToT) == typeof(Type)) return ToNamedType as Func<T, ToT>;
        if (typeof(ToT) != typeof(string)) return null;
        // Only what is asked for as a member in general: a type is one as well, and has a better text.
        if (typeof(T) == typeof(MemberInfo)) return OfMember as Func<T, ToT>;
        return Texts.OfType<Func<T, ToT>>().FirstOrDefault();
    }

    private static string Of(ParameterInfo parameter)
    {
        var direction = (parameter.IsIn ? "in " : "") + (parameter.IsOut ? "out " : "");
        var text = $"{direction}{parameter.ParameterType.Name} {parameter.Name}";
        return parameter.HasDefaultValue ? $"{text} = {Json(parameter.DefaultValue)}" : text;
    }

    private static string Json(object? value)
    {
        if (value is null) return "null";
        try
        {
            return value.ToJson();
        }
        catch (Exception) // a value without a JSON text still has one of its own
        {
            return value.ToString() ?? "";
        }
    }

    private static string Access(MethodBase method) => Access(method.IsStatic, method.IsPublic, method.IsPrivate);

    private static string Access(bool isStatic, bool isPublic, bool isPrivate)
        => $"{(isStatic ? "static " : "")}{(isPublic ? "public " : "")}{(isPrivate ? "private " : "")}";

    private static string Place(MemberInfo member) => $"{member.ReflectedType?.Name}::{member.Name}";

    private static string Parameters(MethodBase method) => $"({string.Join(", ", method.GetParameters().Select(Of))})";
}
