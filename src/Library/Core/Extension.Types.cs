using System.Reflection;
using System.Reflection.Metadata;

namespace Lu;

public static partial class Extension
{
    /// <summary>Finds a type by its full name, else by its simple name, among those that are loaded.</summary>
    public static Type? ToType(this string s)
    {
        if (!TypeName.TryParse(s, out var name) || name.AssemblyName is not null) return null;
        try
        {
            return ToType(name);
        }
        catch (Exception e) when (e is ArgumentException or NotSupportedException or TypeLoadException)
        {
            return null; // a list of nothing, for one, can be named, but not be
        }
    }

    // Put together by hand: the platform's own search would load the assemblies that a full name lists for its arguments.
    private static Type? ToType(TypeName name)
    {
        if (name.IsArray)
            return ToType(name.GetElementType()) is not { } element ? null
                : name.IsSZArray ? element.MakeArrayType()
                : element.MakeArrayType(name.GetArrayRank());
        if (!name.IsConstructedGenericType) return name.IsSimple ? ToLoadedType(name) : null;

        var arguments = name.GetGenericArguments().Select(ToType).OfType<Type>().ToArray();
        var definition = ToLoadedType(name.GetGenericTypeDefinition());
        return definition?.GetGenericArguments().Length == arguments.Length ? definition.MakeGenericType(arguments) : null;
    }

    private static Type? ToLoadedType(TypeName name)
    {
        var assemblies = AppDomain.CurrentDomain.GetAssemblies();
        // Two assemblies may each have a type of this name.
        if (name.AssemblyName is { } own) assemblies = [.. assemblies.OrderBy(assembly => assembly.GetName().Name != own.Name)];
        return assemblies.Select(assembly => assembly.GetType(name.FullName)).FirstOrDefault(type => type is not null)
            ?? assemblies.SelectMany(LoadedTypes).FirstOrDefault(type => type.Name == name.FullName);
    }

    private static IEnumerable<Type> LoadedTypes(Assembly assembly)
    {
        try
        {
            return assembly.GetTypes();
        }
        catch (ReflectionTypeLoadException partly)
        {
            return partly.Types.OfType<Type>();
        }
    }
}
