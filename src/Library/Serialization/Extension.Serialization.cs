/*
 * Hangs JSON and binary serialization on objects and byte streams as extension methods that pass
 * their arguments unchanged to Lu.Serialization.Stream.Extension.
 */
using Formats = Lu.Serialization.Stream.Extension;

namespace Lu;

public static partial class Extension
{
    public static string ToJson(this object? o, Type? type = null, bool Indent = false) => Formats.ToJsonStream(o, type, Indent);

    public static void ToByte(this object? o, ByteStream stream, Type? type = null) => Formats.ToByteStream(o, stream, type);

    public static T? FromByte<T>(this ByteStream stream) => Formats.FromByteStream<T>(stream);
}
