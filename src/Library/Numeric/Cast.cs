using System.Reflection;

namespace Lu;

/// <summary>The rules by which a conversion between two types is found among their members.</summary>
public static partial class Cast
{
    private static readonly Func<string, bool> IsTo = name => name.Equals("to", StringComparison.OrdinalIgnoreCase);
    private static readonly Func<string, bool> StartsWithTo = name => name.StartsWith("to", StringComparison.OrdinalIgnoreCase);

    /// <summary>Every pair's conversion is in place on first use, so there is nothing left to prepare.</summary>
    public static void Init() { }

    /// <summary>Ten rules, the most telling member first.</summary>
    public static MethodFinder[] CastRule(Type ToT) =>
    [
        new(MemberTypes.Method, true, "op_Implicit", null, true),
        new(MemberTypes.Method, true, "op_Explicit", null, true),
        new(MemberTypes.Method, false, "To" + ToT.Name, null, false),
        new(MemberTypes.Constructor, false, null, null, false),
        new(MemberTypes.Method, true, "Parse", null, false),
        new(MemberTypes.Method, false, null, IsTo, false),
        new(MemberTypes.Property, false, null, null, false),
        new(MemberTypes.Method, false, null, StartsWithTo, false),
        new(MemberTypes.Method, true, null, null, false),
        new(MemberTypes.Method, false, null, null, false),
    ];
}
