using System.Reflection;

namespace Lu;

public static partial class Cast
{
    /// <summary>One rule: which kind of member may convert, and by which name it is known.</summary>
    public readonly record struct MethodFinder(
        MemberTypes MemberType, bool Static, string? MemberName, Func<string, bool>? NameFilter, bool SpecialNameCheck)
    {
        /// <summary>The conversion through the first member that fits; null: none does.</summary>
        public Func<T, ToT>? MakeDelagate<T, ToT>()
            => Expression.Expression.MakeDelagate<Func<T, ToT>>(MemberType, Static, MemberName, NameFilter, SpecialNameCheck);

        /// <summary>The same between two types that are known only at run time.</summary>
        public Func<object?, object?>? MakeDelagate(Type from, Type to) => Expression.Expression
            .MakeDelagate<Func<object?, object?>>(MemberType, Static, MemberName, NameFilter, SpecialNameCheck, from, to);
    }
}
