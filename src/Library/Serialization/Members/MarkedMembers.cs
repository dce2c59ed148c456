using System.Reflection;

namespace Lu.Serialization;

/// <summary>Finds the members that a class itself declares, and which of them carry the mark.</summary>
internal static class MarkedMembers
{
    private const BindingFlags Declared =
        BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    public static FieldInfo[] Fields(Type declaring) => declaring.GetFields(Declared);

    public static bool Any(Type declaring) => Marked(declaring.GetProperties(Declared)).Any() || Marked(Fields(declaring)).Any();

    /// <summary>The marked members of one class; a property overridden along the chain is taken once.</summary>
    public static IEnumerable<MemberInfo> Take(Type declaring, HashSet<MethodInfo> takenGetters)
    {
        foreach (var property in Marked(declaring.GetProperties(Declared)))
        {
            var getter = property.GetMethod ?? throw Unusable(property, "Getter");
            if (takenGetters.Contains(getter.GetBaseDefinition())) continue;
            if (!property.CanWrite) throw Unusable(property, "Setter");
            takenGetters.Add(getter.GetBaseDefinition());
            yield return property;
        }

        foreach (var field in Marked(Fields(declaring))) yield return field;
    }

    private static IEnumerable<T> Marked<T>(T[] members) where T : MemberInfo
        => members.Where(member => member.IsDefined(typeof(global::Lu.Serialize), inherit: false));

    private static NotSupportedException Unusable(PropertyInfo property, string missing)
        => new($"Lu TryAddSerializeInfo: {property.To<PropertyInfo, string>()} Do Not Have {missing}");
}
