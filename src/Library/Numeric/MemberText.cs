using System.Reflection;

namespace Lu;

/// <summary>Turns the descriptions of members into the text that messages show.</summary>
internal static class MemberText
{
    private static readonly Delegate[] conversions =
    [
        (FieldInfo field) => $"{Access(field.IsStatic, field.IsPublic, field.IsPrivate)}{field.FieldType.Name} {Place(field)}",
        (PropertyInfo property) => $"{property.PropertyType.Name} {Place(property)} {{ "
            + (property.CanRead ? "get; " : "") + (property.CanWrite ? "set; " : "") + "}",
        (MethodInfo method) => $"{Access(method)}{method.ReturnType.Name} {Place(method)}({Parameters(method)})",
        (ConstructorInfo constructor) => $"{Access(constructor)} {Place(constructor)}({Parameters(constructor)})",
        (ParameterInfo parameter) => Of(parameter),
        (MemberInfo member) => member switch
        {
            MethodInfo method => method.To<MethodInfo, string>(),
            PropertyInfo property => property.To<PropertyInfo, string>(),
            ConstructorInfo constructor => constructor.To<ConstructorInfo, string>(),
            FieldInfo field => field.To<FieldInfo, string>(),
            _ => $"UnknowMemberType: {member.MemberType}: {member.Name}",
        },
    ];

    /// <summary>Null: not from a member's description to text. A type is a member too, but keeps its own text.</summary>
    public static Func<T, ToT>? FindConversion<T, ToT>()
        => typeof(ToT) == typeof(string) && !typeof(T).IsAssignableTo(typeof(Type))
            ? conversions.OfType<Func<T, ToT>>().FirstOrDefault()
            : null;

    private static string Place(MemberInfo member) => $"{member.ReflectedType?.Name}::{member.Name}";

    private static string Access(MethodBase method) => Access(method.IsStatic, method.IsPublic, method.IsPrivate);

    private static string Access(bool isStatic, bool isPublic, bool isPrivate)
        => (isStatic ? "static " : "") + (isPublic ? "public " : "") + (isPrivate ? "private " : "");

    private static string Parameters(MethodBase method) => string.Join(", ", method.GetParameters().Select(Of));

    private static string Of(ParameterInfo parameter)
        => (parameter.IsIn ? "in " : "") + (parameter.IsOut ? "out " : "") + $"{parameter.ParameterType.Name} {parameter.Name}"
            + (parameter.HasDefaultValue ? $" = {parameter.DefaultValue?.ToJson() ?? "null"}" : "");
}
