/*
 * Chooses how each type is turned into JSON text and keeps the resulting codec for later calls.
 * The indexer makes a codec on a miss: Make covers scalars and text, MakeObject the special types
 * and, through Shape.Serializer, collections and types written as another type. If two threads
 * make one at once, the first stored is given to both.
 */
using System.Collections.Concurrent;
using Shape = Lu.Serialization.Serialize;

namespace Lu.Serialization;

public partial class Json
{
    /// <summary>The codec of every type, made when it is first asked for.</summary>
    public sealed class CSerializer
    {
        private readonly ConcurrentDictionary<Type, Json> codecs = new();

        public Json this[Type type] => codecs.TryGetValue(type, out var codec) ? codec : Add(type, Make(type));

        /// <summary>
        /// An existing codec is kept and returned, not replaced.
        /// </summary>
        public Json Add(Type type, Json serializer) => codecs.GetOrAdd(type, serializer);

        /// <summary>
        /// Enums go first, because GetTypeCode reports their underlying number.
        /// </summary>
        private Json Make(Type type) => Type.GetTypeCode(type) switch
        {
            _ when type.IsEnum => MakeObject(type),
            TypeCode.Boolean => Scalar<bool>(value => value ? "true" : "false", ReadBoolean),
            TypeCode.Char => new Json((o, stream, _) => WriteText(stream, o?.ToString()), ReadChar),
            TypeCode.SByte => Integer<sbyte>(),
            TypeCode.Byte => Integer<byte>(),
            TypeCode.Int16 => Integer<short>(),
            TypeCode.UInt16 => Integer<ushort>(),
            TypeCode.Int32 => Integer<int>(),
            TypeCode.UInt32 => Integer<uint>(),
            TypeCode.Int64 => new Json(Integer<long>().SerializeFunc, ReadLong),
            TypeCode.UInt64 => Integer<ulong>(),
            TypeCode.Single => Real<float>("G7"),
            TypeCode.Double => Real<double>("G15"),
            TypeCode.String => new Json((o, stream, _) => WriteText(stream, (string?)o), ReadString),
            _ => MakeObject(type),
        };

        private Json MakeObject(Type type)
        {
            if (type == typeof(byte[]))
                return new Json(
                    (o, stream, _) => WriteText(stream, ((byte[]?)o).ToBase64()), stream => ReadString(stream).FromBase64());
            // Written as its run-time type, read back as raw JSON that To can convert later.
            if (type == typeof(object) || type == typeof(global::Lu.Serialize.Object))
                return new Json(WriteAny, stream => new Object(stream));
            if (type == typeof(Object)) return Scalar<Object>(value => value.ToString(), stream => new Object(stream));
            // WriteAny fits, as a boxed nullable is null or the plain value. Reading goes through
            // Object, whose To answers null for a bare null and also for an empty text, so "" read
            // as int? is null rather than an error.
            if (Nullable.GetUnderlyingType(type) is { } held)
                return new Json(WriteAny, stream => new Object(stream).To(held));
            if (type == typeof((IElementDeserializer, IElementDeserializer))) return new Json(CannotWrite, ReadEntry);
            if (type == typeof((string, IElementDeserializer))) return new Json(CannotWrite, ReadNamedEntry);

            // The first matching shape wins, so the dictionary forms are asked before the plain
            // array.
            return Shape.Serializer[type] switch
            {
                Shape.IAsStringDictionary shape => new Json(shape),
                Shape.IAsDictionary shape => new Json(shape),
                Shape.IAsArray shape => new Json(shape),
                Shape.IAsType shape => new Json(shape),
                _ => throw new NotSupportedException("Lu Binary: Cannot Auto Generate Serializer"),
            };
        }
    }
}
