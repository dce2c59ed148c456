using System.Reflection;

namespace Lu.Expression;

/// <summary>Works out the type arguments of a generic method from the types it would be called with.</summary>
internal static class GenericArguments
{
    /// <summary>Null: the types leave an argument open or break one of its constraints.</summary>
    public static MethodInfo? Close(MethodInfo definition, Type? result, List<Type> given)
    {
        var found = new Type?[definition.GetGenericArguments().Length];
        if (result is not null) Unify(definition.ReturnType, result, found);
        foreach (var parameter in definition.GetParameters())
        {
            var match = given.FindIndex(type => Unify(parameter.ValueType(), type, found));
            if (match >= 0) given.RemoveAt(match);
        }

        var complete = found.OfType<Type>().ToArray();
        if (complete.Length < found.Length) return null;
        try
        {
            return definition.MakeGenericMethod(complete);
        }
        catch (ArgumentException)
        {
            return null; // the constraints can only be asked by trying
        }
    }

    /// <summary>Whether the pair told something new. A parameter only ever stands for a type that is not generic.</summary>
    private static bool Unify(Type pattern, Type given, Type?[] found)
    {
        if (pattern.IsGenericMethodParameter)
        {
            if (given.IsGenericType || found[pattern.GenericParameterPosition] is not null) return false;
            found[pattern.GenericParameterPosition] = given;
            return true;
        }
        if (!pattern.IsGenericType || !given.IsGenericType) return false;
        if (pattern.GetGenericTypeDefinition() != given.GetGenericTypeDefinition()) return false;

        var told = false;
        foreach (var (inner, type) in pattern.GenericTypeArguments.Zip(given.GenericTypeArguments))
            told |= Unify(inner, type, found);
        return told;
    }
}
