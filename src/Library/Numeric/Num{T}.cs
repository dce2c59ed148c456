using System.Reflection;

namespace Lu.Num;

/// <summary>
/// The operations by which generic code computes with a type that it knows nothing else about. An entry finds its
/// operation on the first call; any code may store another one.
/// </summary>
public static class Num<T>
{
    public static Func<T, T, T> Plus { get; set => Store(out field, value); }
        = (a, b) => (Plus = Operator2Param("op_Addition"))(a, b);

    public static Func<T, T, T> Minus { get; set => Store(out field, value); }
        = (a, b) => (Minus = Operator2Param("op_Subtraction"))(a, b);

    public static Func<T, T, T> Multiply { get; set => Store(out field, value); }
        = (a, b) => (Multiply = Operator2Param("op_Multiply"))(a, b);

    public static Func<T, T, T> Divide { get; set => Store(out field, value); }
        = (a, b) => (Divide = Operator2Param("op_Division"))(a, b);

    /// <summary>A value scaled by a real factor.</summary>
    public static Func<T, double, T> Rate { get; set => Store(out field, value); }
        = (a, rate) => (Rate = Operator<Func<T, double, T>>("op_Multiply"))(a, rate);

    public static Func<T, T, T> Mod = (a, b) => (Mod = Operator2Param("op_Modulus"))(a, b);
    public static Func<T, T> Negative = a => (Negative = Operator<Func<T, T>>("op_UnaryNegation"))(a);
    public static Func<T, T> Abs = a => (Abs = CustomFunc<Func<T, T>>("abs"))(a);
    public static Func<T, T> Sqrt = a => (Sqrt = CustomFunc<Func<T, T>>("sqrt"))(a);

    public static Func<IEnumerable<T>, T> DelegateMean =
        values => (DelegateMean = CustomFunc<Func<IEnumerable<T>, T>>("mean", MeanOf))(values);

    public static Func<IEnumerable<T>, T> DelegateVariance =
        values => (DelegateVariance = CustomFunc<Func<IEnumerable<T>, T>>("variance", VarianceOf))(values);

    /// <summary>The sum of values, each scaled by its rate.</summary>
    public static Func<IEnumerable<(T Value, double Rate)>, T> DelegateRateSum =
        pairs => (DelegateRateSum = CustomFunc<Func<IEnumerable<(T, double)>, T>>("sum", RateSumOf))(pairs);

    public static T Zero = default!; // null for a class type, which then has to add to it
    public static T One = default!; // null for a class type without a member named one

    // What generic code calls until an operation is stored: as a constant of the runtime its calls are inlined, those of
    // stored functions would cost more than the sum itself.
    internal static readonly Operations<T> Own;

    /// <summary>Whether somebody has replaced an operation, so that every call has to ask the table.</summary>
    internal static bool IsStored { get; private set; }

    // Pulling the fixed operations in, instead of having them stored from outside, keeps two threads that start
    // at different types from waiting for, or overtaking, each other.
    static Num()
    {
        Own = Primitives.Fill<T>() ?? new Operations<T>();
        IsStored = false;
        if (One.IsDefault()) One = FindOne();
    }

    private static void Store<TOperation>(out TOperation entry, TOperation operation)
    {
        entry = operation;
        IsStored = true;
    }

    private static Func<T, T, T> Operator2Param(string MemberName) => Operator<Func<T, T, T>>(MemberName);

    private static TDelagate Operator<TDelagate>(string MemberName) where TDelagate : Delegate
        => Expression.Expression.MakeDelagate<TDelagate>(MemberTypes.Method, true, MemberName, null, true)
           ?? throw NotFound(MemberName);

    private static TDelagate CustomFunc<TDelagate>(string LowerName, TDelagate? BackUp = null) where TDelagate : Delegate
    {
        return Find(MemberTypes.Property, false) ?? Find(MemberTypes.Method, true) ?? Find(MemberTypes.Method, false)
            ?? BackUp ?? throw NotFound(LowerName);

        TDelagate? Find(MemberTypes kind, bool isStatic) => Expression.Expression.MakeDelagate<TDelagate>(
            kind, isStatic, null, name => name.Equals(LowerName, StringComparison.OrdinalIgnoreCase), false);
    }

    private static Exception NotFound(string name) => new($"Lu Num {name} Not Found");

    private static T MeanOf(IEnumerable<T> values)
    {
        var (sum, count) = (Zero, 0);
        foreach (var value in values)
        {
            sum = sum.Plus(value);
            count++;
        }
        return Rate(sum, 1.0 / count);
    }

    private static T VarianceOf(IEnumerable<T> values)
    {
        var mean = DelegateMean(values);
        var squares = new List<T>();
        foreach (var value in values)
        {
            var deviation = Minus(mean, value);
            squares.Add(Multiply(deviation, deviation));
        }
        return DelegateMean(squares);
    }

    private static T RateSumOf(IEnumerable<(T Value, double Rate)> pairs)
    {
        var sum = Zero;
        foreach (var (value, rate) in pairs) sum = Plus(sum, Rate(value, rate));
        return sum;
    }

    private static T FindOne()
    {
        const BindingFlags OwnStatics =
            BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

        var fields = typeof(T).GetFields(OwnStatics)
            .Where(field => IsOne(field, field.FieldType))
            .Select(field => field.GetValue(null));
        var properties = typeof(T).GetProperties(OwnStatics)
            .Where(property => IsOne(property, property.PropertyType) && property.CanRead)
            .Select(property => property.GetValue(null));
        var methods = typeof(T).GetMethods(OwnStatics)
            .Where(method => IsOne(method, method.ReturnType) && method.GetParameters().Length == 0)
            .Select(method => method.Invoke(null, null));

        return fields.Take(1).Concat(properties.Take(1)).Concat(methods.Take(1))
            .OfType<T>().FirstOrDefault(one => !one.IsDefault(), One);

        static bool IsOne(MemberInfo member, Type type) => type == typeof(T) && member.Name.Equals("one", StringComparison.OrdinalIgnoreCase);
    }
}
