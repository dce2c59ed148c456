using System.Reflection;

namespace Lu;

public static partial class Cast
{
    /// <summary>One rule: which kind of member may convert, and by which name it is known.</summary>
    public readonly record struct MethodFinder(
        MemberTypes MemberType, bool Static, string? MemberName, Func<string, bool>? NameFilter, bool SpecialNameCheck)
    {
        /// <summary>The conversion through the first member that fits; null: none does.</summary>
        public Func<T, ToT>? MakeDelagate<T, ToT>() => MakeDelagate<Func<T, ToT>>([]);

        /// <summary>The same between two types that are known only at run time.</summary>
        public Func<object?, object?>? MakeDelagate(Type from, Type to) => MakeDelagate<Func<object?, object?>>([from, to]);

        private TDelagate? MakeDelagate<TDelagate>(Type[] types) where TDelagate : Delegate
        {
            var isGuess = MemberType != MemberTypes.Constructor && MemberName is null && NameFilter is null;
            return isGuess
                ? Expression.Expression.MakeDelagate<TDelagate>(MemberType, Static, member => !IsOfPlatform(member), types)
                : Expression.Expression.MakeDelagate<TDelagate>(
                    MemberType, Static, MemberName, NameFilter, SpecialNameCheck, types);
        }

        // By its type alone, a hash code would pass for any int, and the day of the month for a date. What is generic
        // may stay: it holds the value that is asked for.
        private static bool IsOfPlatform(MemberInfo member)
        {
            var type = member is MethodInfo method ? method.GetBaseDefinition().DeclaringType : member.DeclaringType;
            return type is null || (type.Assembly == typeof(object).Assembly && !type.IsGenericType);
        }
    }
}
