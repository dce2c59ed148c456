/*
 * Calls a delegate with arguments that came as JSON, once each has been turned into its
 * parameter's type. Call lets FormatArgsType build the whole list first, through Fit and
 * NothingFor, so a single misfit means that nothing runs. Conversion failures end as false, while
 * exceptions of the called method reach the caller.
 */
using System.Globalization;
using System.Reflection;
using System.Runtime.ExceptionServices;
using System.Text.Json;
using Fletchwise.Engine.Storage;

namespace Fletchwise.App.Server;

/// <summary>Turns what came as JSON into what a method wants.</summary>
internal static class Utility
{
    /// <summary>
    /// SocketIOClient sends these types as they are and others as JSON text, so this list steers
    /// both directions.
    /// </summary>
    public static bool IsBaseType(Type type) => type == typeof(int) || type == typeof(long) || type == typeof(float)
        || type == typeof(double) || type == typeof(string) || type == typeof(bool);

    /// <returns>false: the values don't fit the method, and it was not called</returns>
    public static bool Call(Delegate method, IReadOnlyList<object?> args)
    {
        if (FormatArgsType(args, method.Method.GetParameters()) is not { } values) return false;
        try { method.DynamicInvoke(values); }
        catch (TargetInvocationException exception) when (exception.InnerException is { } cause)
        {
            // DynamicInvoke wraps what the method throws; this rethrows the cause with its stack
            // trace kept.
            ExceptionDispatchInfo.Throw(cause);
        }

        return true;
    }

    /// <returns>null: they are too many or too few, or one of them can't be what the parameter wants</returns>
    public static object?[]? FormatArgsType(IReadOnlyList<object?> args, ParameterInfo[] parameters)
    {
        // Optional parameters count too: their defaults are not filled in.
        if (args.Count != parameters.Length) return null;
        var values = new object?[args.Count];
        for (var i = 0; i < values.Length; i++)
        {
            try { values[i] = Fit(args[i] as JsonElement?, parameters[i].ParameterType) ?? NothingFor(parameters[i]); }
            catch (Exception exception) when (exception is FormatException or OverflowException or InvalidCastException
                or JsonException or NotSupportedException)
            {
                return null;
            }
        }

        return values;
    }

    private static object? Fit(JsonElement? argument, Type type)
    {
        if (type == typeof(JsonElement)) return argument ?? default;
        // The text "12" becomes 12 for an int and 2.5 rounds to 2, but 3000000000 overflows, which
        // refuses the call.
        if (IsBaseType(type)) return Convert.ChangeType(Plain(argument), type, CultureInfo.InvariantCulture);
        if (argument is not { ValueKind: not JsonValueKind.Null } value) return null;
        return Json.Read(value, type) ?? throw new InvalidCastException($"It is no {type.Name}");
    }

    /// <summary>
    /// Null passes for string? or int?, and where nullability is unknown; a plain string refuses
    /// it.
    /// </summary>
    private static object? NothingFor(ParameterInfo parameter)
        => new NullabilityInfoContext().Create(parameter).WriteState != NullabilityState.NotNull
            ? null
            : throw new InvalidCastException("It has to be something");

    private static object? Plain(JsonElement? argument) => argument?.ValueKind switch
    {
        JsonValueKind.String => argument.Value.GetString(),
        JsonValueKind.True => true,
        JsonValueKind.False => false,
        JsonValueKind.Number => argument.Value.TryGetInt64(out var whole) ? whole : argument.Value.GetDouble(),
        null or JsonValueKind.Null => null,
        _ => throw new InvalidCastException("A list or a record is no plain value"),
    };
}
