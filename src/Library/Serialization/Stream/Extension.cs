/*
 * Looks up the serializer of a type for JSON or binary and passes the value through it. Writing
 * can fall back on the run-time type of the value, while reading has no value yet and must be
 * given a type.
 */
namespace Lu.Serialization.Stream;

public static class Extension
{
    /// <summary>Without a type the value is written as what it is at run time.</summary>
    public static string ToJsonStream(object? o, Type? type = null, bool Indent = false)
        => Json.Serializer[type ?? RunTimeType(o)].Serialize(o, Indent);

    public static void ToByteStream(object? o, ByteStream stream, Type? type = null)
        => Binary.Serializer[type ?? RunTimeType(o)].Serialize(o, stream);

    public static object? FromByteStream(ByteStream stream, Type? type)
        => Binary.Serializer[type ?? throw new ArgumentNullException(null, "Lu FromByte null Type")].Deserialize(stream);

    /// <summary>
    /// If null is read for a non-nullable value type, the cast throws.
    /// </summary>
    public static T? FromByteStream<T>(ByteStream stream) => (T?)FromByteStream(stream, typeof(T));

    private static Type RunTimeType(object? o)
        => o?.GetType() ?? throw new ArgumentNullException(nameof(o), "Lu Serialization: A Null Needs A Type");
}
