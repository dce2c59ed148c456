using System.Buffers;
using System.Reflection;

namespace Lu;

public static partial class Extension
{
    // With these a name could describe a type that is not there yet, and make the runtime load what it names.
    private static readonly SearchValues<char> Composing = SearchValues.Create("[],*&\\");

    /// <summary>Finds a loaded type by its full name, else by its simple name.</summary>
    public static Type? ToType(this string s)
    {
        if (s.Length == 0 || s.AsSpan().ContainsAny(Composing)) return null;
        var assemblies = AppDomain.CurrentDomain.GetAssemblies();
        return assemblies.Select(assembly => assembly.GetType(s)).FirstOrDefault(type => type is not null)
            ?? assemblies.SelectMany(LoadedTypes).FirstOrDefault(type => type.Name == s);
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
