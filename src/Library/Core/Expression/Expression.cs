using System.Reflection;
using Tree = System.Linq.Expressions.Expression;

namespace Lu.Expression;

/// <summary>
/// Binds a member to the callable type that a caller asks for. The types given besides are those the member really
/// takes and gives, in the order of the callable's own. Null always says: this does not fit, try the next.
/// </summary>
public static partial class Expression
{
    public static TDelagate? MakeDelagate<TDelagate>(ConstructorInfo constructor, params Type[] targetCallTypes)
        where TDelagate : Delegate
    {
        var signature = new Signature<TDelagate>(targetCallTypes);
        if (constructor.ReflectedType is not { IsAbstract: false } type || type != signature.Result) return null;
        return Bind(constructor.GetParameters(), signature.Arguments()) is { } arguments
            ? signature.Compile(Tree.New(constructor, arguments))
            : null;
    }

    /// <summary>Reads the field, or writes it when the callable hands over a value.</summary>
    public static TDelagate? MakeDelagate<TDelagate>(FieldInfo field, params Type[] targetCallTypes)
        where TDelagate : Delegate
    {
        var signature = new Signature<TDelagate>(targetCallTypes);
        if (signature.Result is { } result && result != field.FieldType) return null;

        var arguments = signature.Arguments();
        if (!TakeInstance(field, field.IsStatic, arguments, out var instance)) return null;
        var access = Tree.Field(instance, field);
        if (arguments.Count == 0) return signature.Result is null ? null : signature.Compile(access);

        var isReadOnly = field.IsInitOnly || field.IsLiteral;
        return !isReadOnly && Take(field.FieldType, arguments) is { } value && arguments.Count == 0
            ? signature.Compile(Tree.Assign(access, value))
            : null;
    }

    public static TDelagate? MakeDelagate<TDelagate>(MethodInfo method, params Type[] targetCallTypes)
        where TDelagate : Delegate
    {
        var signature = new Signature<TDelagate>(targetCallTypes);
        return Bind(method, signature) is { } call && (signature.Result is null || signature.Result == call.Method.ReturnType)
            ? signature.Compile(Tree.Call(call.Instance, call.Method, call.Arguments))
            : null;
    }

    /// <summary>Prefers the write for a callable without a result, the read for one with a result.</summary>
    public static TDelagate? MakeDelagate<TDelagate>(PropertyInfo property, params Type[] targetCallTypes)
        where TDelagate : Delegate
        => Reflection.Type<TDelagate>() == Reflection.DelagateType.Action
            ? MakeDelagateSet<TDelagate>(property, targetCallTypes) ?? MakeDelagateGet<TDelagate>(property, targetCallTypes)
            : MakeDelagateGet<TDelagate>(property, targetCallTypes) ?? MakeDelagateSet<TDelagate>(property, targetCallTypes);

    public static TDelagate? MakeDelagateGet<TDelagate>(PropertyInfo property, params Type[] targetCallTypes)
        where TDelagate : Delegate
        => property.GetGetMethod(nonPublic: true) is { } getter ? MakeDelagate<TDelagate>(getter, targetCallTypes) : null;

    /// <summary>A callable with a result answers the value it wrote.</summary>
    public static TDelagate? MakeDelagateSet<TDelagate>(PropertyInfo property, params Type[] targetCallTypes)
        where TDelagate : Delegate
    {
        var signature = new Signature<TDelagate>(targetCallTypes);
        if (signature.Result is { } result && result != property.PropertyType) return null;
        if (property.GetSetMethod(nonPublic: true) is not { } setter || Bind(setter, signature) is not { } call) return null;

        var indexed = call.Arguments[..^1];
        Tree access = indexed.Length == 0
            ? Tree.Property(call.Instance, property)
            : Tree.Property(call.Instance, property, indexed);
        return signature.Compile(Tree.Assign(access, call.Arguments[^1]));
    }

    private static (Tree? Instance, MethodInfo Method, Tree[] Arguments)? Bind<TDelagate>(
        MethodInfo method, Signature<TDelagate> signature) where TDelagate : Delegate
    {
        var open = signature.Arguments();
        if (!TakeInstance(method, method.IsStatic, open, out var instance)) return null;
        var closed = method.IsGenericMethodDefinition
            ? GenericArguments.Close(method, signature.Result, open.ConvertAll(argument => argument.Type))
            : method;
        return closed is not null && Bind(closed.GetParameters(), open) is { } arguments ? (instance, closed, arguments) : null;
    }

    /// <summary>Every parameter takes the first open argument of exactly its type, else its default. None may be left.</summary>
    private static Tree[]? Bind(ParameterInfo[] parameters, List<Tree> open)
    {
        var arguments = new Tree[parameters.Length];
        for (var i = 0; i < parameters.Length; i++)
        {
            if ((Take(parameters[i].ValueType(), open) ?? Default(parameters[i])) is not { } argument) return null;
            arguments[i] = argument;
        }
        return open.Count == 0 ? arguments : null;
    }

    private static bool TakeInstance(MemberInfo member, bool isStatic, List<Tree> open, out Tree? instance)
    {
        instance = isStatic || member.ReflectedType is not { } owner ? null : Take(owner, open);
        return isStatic || instance is not null;
    }

    private static Tree? Take(Type type, List<Tree> open)
    {
        var found = open.Find(argument => argument.Type == type);
        if (found is not null) open.Remove(found);
        return found;
    }

    private static Tree? Default(ParameterInfo parameter)
    {
        var type = parameter.ValueType();
        if (!parameter.HasDefaultValue || type.IsByRefLike) return null;
        return parameter.DefaultValue is { } value ? Tree.Convert(Tree.Constant(value), type) : Tree.Default(type);
    }
}
