using System.Reflection;

namespace Lu.Expression;

internal static class ParameterExtension
{
    /// <summary>The type of the value that is handed over, also where that happens by reference.</summary>
    public static Type ValueType(this ParameterInfo parameter)
        => parameter.ParameterType is { IsByRef: true } reference ? reference.GetElementType()! : parameter.ParameterType;
}
