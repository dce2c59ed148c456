/*
 * Chooses how each type is turned into bytes and keeps the resulting codec for later calls. The
 * indexer looks in the dictionary first; on a miss Make picks a codec for scalars and text, and
 * MakeObject handles byte arrays, object, nullable types, key and value pairs, and whatever has a
 * shape. Texts, byte arrays and nullable values start with a flag byte, values of unknown type
 * with their length.
 */
using System.Collections.Concurrent;
using System.Text;
using Shape = Lu.Serialization.Serialize;

namespace Lu.Serialization;

public partial class Binary
{
    /// <summary>The codec of every type, made when it is first asked for.</summary>
    public sealed class CSerializer
    {
        private readonly ConcurrentDictionary<Type, Binary> codecs = new();

        /// <summary>
        /// Two threads may both make a codec for the same type; GetOrAdd keeps the first and gives
        /// it to both.
        /// </summary>
        public Binary this[Type type] => codecs.TryGetValue(type, out var codec) ? codec : Add(type, Make(type));

        /// <summary>
        /// Doesn't replace: a codec that is already there stays and is returned, so a custom one
        /// must be added before the type is first used.
        /// </summary>
        public Binary Add(Type type, Binary serializer) => codecs.GetOrAdd(type, serializer);

        /// <summary>
        /// The enum arm has to come first, since GetTypeCode answers for an enum with the code of
        /// its underlying number.
        /// </summary>
        private Binary Make(Type type) => Type.GetTypeCode(type) switch
        {
            _ when type.IsEnum => MakeObject(type),
            TypeCode.Boolean => new Binary(Number<bool>().SerializeFunc, ReadBoolean),
            // The one number that keeps the byte order of the host.
            TypeCode.Char => Number<char>(isBigEndian: false),
            TypeCode.SByte => Number<sbyte>(),
            TypeCode.Byte => Number<byte>(),
            TypeCode.Int16 => Number<short>(),
            TypeCode.UInt16 => Number<ushort>(),
            TypeCode.Int32 => Number<int>(),
            TypeCode.UInt32 => Number<uint>(),
            TypeCode.Int64 => Number<long>(),
            TypeCode.UInt64 => Number<ulong>(),
            TypeCode.Single => Number<float>(),
            TypeCode.Double => Number<double>(),
            TypeCode.String => Optional<string>(
                (text, stream) => WriteBytes(stream, Encoding.UTF8.GetBytes(text)),
                stream => Encoding.UTF8.GetString(ReadBytes(stream))),
            _ => MakeObject(type),
        };

        private Binary MakeObject(Type type)
        {
            if (type == typeof(byte[])) return Optional<byte[]>((bytes, stream) => WriteBytes(stream, bytes), ReadBytes);
            if (type == typeof(object) || type == typeof(global::Lu.Serialize.Object))
                return new Binary(WriteAny, stream => new Object(stream));
            // A boxed int? is either null or a plain boxed int, so the codec of the held type can
            // take it: 5 becomes 01 00 00 00 05.
            if (Nullable.GetUnderlyingType(type) is { } held)
                return Optional<object>(this[held].Serialize, this[held].Deserialize);
            // Both readers share the stream and take whatever comes next, so the key must be read
            // before the value.
            if (type == typeof((IElementDeserializer, IElementDeserializer)))
                return new Binary(CannotWrite, stream => (Reader(stream), Reader(stream)));
            if (type == typeof((string, IElementDeserializer)))
                return new Binary(CannotWrite, stream => ((string?)this[typeof(string)].Deserialize(stream), Reader(stream)));

            return Shape.Serializer[type] switch
            {
                Shape.IAsArray shape => new Binary(shape),
                Shape.IAsType shape => new Binary(shape),
                _ => throw new NotSupportedException("Lu Binary: Cannot Auto Generate Serializer"),
            };
        }

        /// <summary>
        /// The unboxing cast needs exactly T: a boxed int in the codec of long throws.
        /// </summary>
        private static Binary Number<T>(bool isBigEndian = true) where T : unmanaged => new(
            (o, stream) => WriteNumber(stream, (T)o!, isBigEndian), stream => ReadNumber<T>(stream, isBigEndian));

        private static Binary Optional<T>(Action<T, ByteStream> write, Func<ByteStream, object?> read) where T : class => new(
            (o, stream) =>
            {
                if (!WriteNull(stream, o)) write((T)o, stream);
            },
            stream => ReadNull(stream) ? null : read(stream));

        private static object ReadBoolean(ByteStream stream) => stream.ReadByte() switch
        {
            0 => false,
            1 => true,
            _ => throw new InvalidDataException("Lu Binary DeserializeNew System.Boolean: Wrong Data"),
        };

        /// <summary>The length of the value, then the value as what it is at run time.</summary>
        private static void WriteAny(object? o, ByteStream stream)
        {
            ArgumentNullException.ThrowIfNull(o);
            var start = stream.Position;
            // The length isn't known yet, so four zero bytes hold its place until the value is
            // out. This needs a stream whose Position can be set. An int 7 ends up as 00 00 00 04
            // 00 00 00 07.
            WriteCount(stream, 0);
            var first = stream.Position;
            Serializer[o.GetType()].Serialize(o, stream);
            var end = stream.Position;
            stream.Position = start;
            WriteCount(stream, (int)(end - first));
            // Without this the next write would land on the value just written.
            stream.Position = end;
        }

        private static IElementDeserializer Reader(ByteStream stream) => new ElementDeserializer(stream);

        private static void CannotWrite(object? o, ByteStream stream) => throw new NotImplementedException();
    }
}
