namespace Lu;

/// <summary>The conversion from one type to another. It is found on the first call; any code may store another one.</summary>
public static class Cast<T, ToT>
{
    // Pulled in from here: stored from outside, a first use on two threads could miss them.
    private static Func<T, ToT> conversion
        = PrimitiveCast.Find<T, ToT>() ?? Num.Rational.Find<T, ToT>() ?? MemberText.Find<T, ToT>() ?? Bind;

    public static Func<T, ToT> To
    {
        get => conversion;
        set => (conversion, IsStored) = (value, true);
    }

    /// <summary>Whether somebody has replaced the conversion, so that nobody may take a shorter way.</summary>
    internal static bool IsStored { get; private set; }

    private static ToT Bind(T value)
    {
        conversion = (Delegate)(Func<T, T>)(same => same) as Func<T, ToT>
            ?? Cast.CastRule(typeof(ToT)).Select(rule => rule.MakeDelagate<T, ToT>()).FirstOrDefault(found => found is not null)
            ?? (_ => throw new Exception($"Lu To Convert Method Not Found: {typeof(T).FullName} To {typeof(ToT).FullName}"));
        return conversion(value);
    }
}
