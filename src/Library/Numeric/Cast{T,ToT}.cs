namespace Lu;

/// <summary>The conversion from one type to another. It is found on the first call; any code may store another one.</summary>
public static class Cast<T, ToT>
{
    public static Func<T, ToT> To = PrimitiveCast.Find<T, ToT>()
        ?? Num.Rational.FindConversion<T, ToT>()
        ?? MemberText.FindConversion<T, ToT>()
        ?? Bind;

    private static ToT Bind(T value)
    {
        To = typeof(T) == typeof(ToT)
            ? (Func<T, ToT>)(object)(Func<T, T>)(same => same)
            : Cast.CastRule(typeof(ToT)).Select(rule => rule.MakeDelagate<T, ToT>()).FirstOrDefault(found => found != null)
              ?? (_ => throw Cast.NotFound(typeof(T), typeof(ToT)));
        return To(value);
    }
}
