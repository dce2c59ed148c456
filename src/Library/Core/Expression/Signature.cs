using System.Linq.Expressions;
using Tree = System.Linq.Expressions.Expression;

namespace Lu.Expression;

/// <summary>The callable that is asked for, as the member sees it: what it is handed and what it has to give.</summary>
internal sealed class Signature<TDelagate> where TDelagate : Delegate
{
    private readonly ParameterExpression[] parameters;
    private readonly Tree[] arguments;
    private readonly Type? returned; // null: the callable gives nothing back

    /// <param name="targets">The types the member works with, where they differ from the callable's own.</param>
    public Signature(Type[] targets)
    {
        var own = typeof(TDelagate).GetGenericArguments();
        if (targets.Length > own.Length)
            throw new Exception("Lu Reflection DelagateTypes targetCallTypes Cannot Longer Than delegateCallTypes");
        Type[] real = [.. targets, .. own[targets.Length..]];

        if (Reflection.Type<TDelagate>() == Reflection.DelagateType.Func)
        {
            returned = own[^1];
            Result = real[^1];
            own = own[..^1];
        }
        parameters = Array.ConvertAll(own, Tree.Parameter);
        arguments = [.. parameters.Select((parameter, i) => Converted(parameter, real[i]))];
    }

    /// <summary>What the member must give; null: anything, it is dropped.</summary>
    public Type? Result { get; }

    /// <summary>A fresh list of the arguments, for a member to take its own out of.</summary>
    public List<Tree> Arguments() => [.. arguments];

    public TDelagate Compile(Tree body)
        => Tree.Lambda<TDelagate>(returned is null ? body : Converted(body, returned), parameters).Compile();

    private static Tree Converted(Tree value, Type type)
    {
        if (value.Type == type) return value;
        if (!type.IsValueType || value.Type.IsValueType || !value.Type.IsAssignableFrom(type)) return Tree.Convert(value, type);
        // Unboxed in place, so that a write reaches the boxed value itself and not a copy.
        return Tree.Unbox(value.Type.IsInterface ? value : Tree.Convert(value, typeof(object)), type);
    }
}
