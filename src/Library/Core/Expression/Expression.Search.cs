using System.Reflection;

namespace Lu.Expression;

public static partial class Expression
{
    private const BindingFlags Anyone = BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>The first member that fits, looked for on the types that the callable works with.</summary>
    public static TDelagate? MakeDelagate<TDelagate>(
        MemberTypes memberType, bool Static, string? MemberName, Func<string, bool>? NameFilter, bool SpecialNameCheck,
        params Type[] targetCallTypes)
        where TDelagate : Delegate
        => MakeDelagate<TDelagate>(
            memberType,
            Static,
            member => (MemberName is null || member.Name == MemberName)
                && (NameFilter is null || NameFilter(member.Name))
                && (!SpecialNameCheck || HasSpecialName(member)),
            targetCallTypes);

    /// <summary>The same search with a free choice among the members; constructors are not asked about.</summary>
    internal static TDelagate? MakeDelagate<TDelagate>(
        MemberTypes memberType, bool Static, Func<MemberInfo, bool> accepts, params Type[] targetCallTypes)
        where TDelagate : Delegate
    {
        var isFunc = Reflection.Type<TDelagate>() == Reflection.DelagateType.Func;
        if (memberType == MemberTypes.Constructor)
        {
            if (!isFunc) throw new Exception("Lu MakeDelagateConstructor Do Not Support Action");
            var constructors = new Signature<TDelagate>(targetCallTypes).Result!.GetConstructors(BindingFlags.Instance | Anyone);
            return FirstFit(ByParameterCount(constructors), c => MakeDelagate<TDelagate>(c, targetCallTypes));
        }

        var types = targetCallTypes.Length > 0 ? targetCallTypes : typeof(TDelagate).GetGenericArguments();
        if (!Static && isFunc) types = types[..^1];
        var members = types
            .SelectMany(type => type.GetMembers((Static ? BindingFlags.Static : BindingFlags.Instance) | Anyone))
            .Where(member => member.MemberType == memberType && accepts(member));
        return memberType switch
        {
            MemberTypes.Field => FirstFit(members.Cast<FieldInfo>(), f => MakeDelagate<TDelagate>(f, targetCallTypes)),
            MemberTypes.Property => FirstFit(members.Cast<PropertyInfo>(), p => MakeDelagate<TDelagate>(p, targetCallTypes)),
            MemberTypes.Method
                => FirstFit(ByParameterCount(members.Cast<MethodInfo>()), m => MakeDelagate<TDelagate>(m, targetCallTypes)),
            _ => throw new Exception("Lu MakeDelagate Know Defined MemberType"),
        };
    }

    private static IEnumerable<T> ByParameterCount<T>(IEnumerable<T> members) where T : MethodBase
        => members.OrderBy(member => member.GetParameters().Length);

    private static TDelagate? FirstFit<T, TDelagate>(IEnumerable<T> members, Func<T, TDelagate?> bind) where TDelagate : Delegate
        => members.Select(bind).FirstOrDefault(callable => callable is not null);

    private static bool HasSpecialName(MemberInfo member) => member switch
    {
        MethodBase method => method.IsSpecialName,
        PropertyInfo property => property.IsSpecialName,
        FieldInfo field => field.IsSpecialName,
        _ => false,
    };
}
