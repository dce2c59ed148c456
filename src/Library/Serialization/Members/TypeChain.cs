namespace Lu.Serialization;

/// <summary>The type, its base, the base's base, and so on up to the root.</summary>
internal static class TypeChain
{
    public static IEnumerable<Type> Of(Type type)
    {
        for (var link = type; link is not null; link = link.BaseType) yield return link;
    }

    /// <summary>Steps up to the nearest class that implements the contract; the chain's length if none does.</summary>
    public static int StepsToImplementation(Type type, Type contract)
    {
        var implementations = type.GetInterfaceMap(contract).TargetMethods;
        return Of(type).TakeWhile(link => implementations.All(method => method.DeclaringType != link)).Count();
    }
}
