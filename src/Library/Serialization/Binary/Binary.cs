/*
 * Pairs the delegates that write and read one type, and holds the byte primitives they are built
 * from. Serialize, Deserialize and ReadInto enter a nesting level and then call the delegate; for
 * arrays and substituted types it goes back through Serializer for the inner values, which is how
 * nested data is walked. Nothing in the bytes marks the end of a value, so reading must make the
 * same choices of flag, count and type as writing did.
 */
using System.Diagnostics.CodeAnalysis;
using System.Runtime.InteropServices;
using Shape = Lu.Serialization.Serialize;

namespace Lu.Serialization;

/// <summary>
/// Writes and reads the values of one type as bytes, back to back, without names or tags:
/// whoever reads must know the type that was written.
/// </summary>
public sealed partial class Binary(
    Action<object?, ByteStream> serialize,
    Func<ByteStream, object?>? deserializeNew,
    Binary.DDeserializeExsit? deserializeExist = null)
{
    /// <summary>
    /// A delegate the shape lacks stays null here, which Deserialize and ReadInto turn into a
    /// NotSupportedException.
    /// </summary>
    public Binary(Shape.IAsArray shape) : this(
        (o, stream) => WriteElements(shape, o, stream),
        shape.DeserializeNew is { } make
            ? stream => shape.Nullable && ReadNull(stream) ? null : make(Readers(shape, stream))
            : null,
        shape.DeserializeExist is { } fill ? (stream, ref o) => ReadElementsInto(shape, fill, stream, ref o) : null)
    {
    }

    public Binary(Shape.IAsType shape) : this(
        (o, stream) => Serializer[shape.DeserializeType].Serialize(shape.Serialize(o), stream),
        shape.DeserializeNew is { } make ? stream => make(Substitute(shape, stream)) : null,
        shape.DeserializeExist is { } fill ? (stream, ref o) => fill(Substitute(shape, stream), ref o) : null)
    {
    }

    public delegate void DDeserializeExsit(ByteStream stream, ref object o);

    public static CSerializer Serializer { get; } = new();

    public Action<object?, ByteStream> SerializeFunc => serialize;

    /// <summary>null: the type can be written, but not be read as a new value.</summary>
    public Func<ByteStream, object?>? DeserializeNew => deserializeNew;

    /// <summary>null: the type cannot be read into an existing value.</summary>
    public DDeserializeExsit? DeserializeExist => deserializeExist;

    /// <summary>Writes whether there is a value, and answers true when there is none.</summary>
    public static bool WriteNull(ByteStream stream, [NotNullWhen(false)] object? o)
    {
        // The flag is written in both cases, so each call needs a matching ReadNull.
        stream.WriteByte(o is null ? (byte)0 : (byte)1);
        return o is null;
    }

    public static bool ReadNull(ByteStream stream) => stream.ReadByte() switch
    {
        0 => true,
        1 => false,
        -1 => throw new EndOfStreamException("Lu Binary IsNull: End Of The Stream"),
        _ => throw new InvalidDataException("Lu Binary IsNull: Wrong Data"),
    };

    public static void WriteCount(ByteStream stream, int Count) => WriteNumber(stream, Count);

    /// <summary>
    /// Four bytes, high byte first. If the stream has 10 bytes and stands at 4 after the count, a
    /// count of 7 is refused because 6 bytes are left; a stream that cannot seek skips this check.
    /// </summary>
    public static int ReadCount(ByteStream stream)
    {
        var count = ReadNumber<int>(stream);
        if (count < 0) throw new InvalidDataException($"Lu Binary: A Count Of {count}");
        // Whatever is counted takes a byte at least. A damaged count must not ask for gigabytes before the first one is read.
        if (stream.CanSeek && count > stream.Length - stream.Position)
            throw new EndOfStreamException($"Lu Binary: A Count Of {count}, And {stream.Length - stream.Position} Bytes Left");
        return count;
    }

    public void Serialize(object? o, ByteStream s)
    {
        // Inner values come through here again, so each depth holds one level until its codec
        // returns or throws.
        using var level = Nesting.Enter();
        serialize(o, s);
    }

    public object? Deserialize(ByteStream s)
    {
        if (deserializeNew is null) throw new NotSupportedException("Lu Binary: The Type Do Not Support DeserializeNew");
        using var level = Nesting.Enter();
        return deserializeNew(s);
    }

    private void ReadInto(ByteStream s, ref object o)
    {
        if (deserializeExist is null) throw new NotSupportedException("Lu Binary: The Type Do Not Support DeserializeExist");
        using var level = Nesting.Enter();
        deserializeExist(s, ref o);
    }

    private static void WriteElements(Shape.IAsArray shape, object? o, ByteStream stream)
    {
        if (shape.Nullable && WriteNull(stream, o)) return;
        ArgumentNullException.ThrowIfNull(o);

        var elements = shape.Serialize(o);
        // Readers expects a stored count exactly when shape.Count is null. A shape with
        // CountByInstance must therefore leave Count null, and one with a fixed Count must yield
        // that many elements, as no count is written for it.
        if (shape.CountByInstance is { } countOf) WriteCount(stream, countOf(o));
        else if (shape.Count is null)
        {
            // The count goes ahead of the elements, so they are gathered first; writing from the
            // list spares a second enumeration.
            var gathered = elements.ToList();
            WriteCount(stream, gathered.Count);
            elements = gathered;
        }
        foreach (var (value, type) in elements) Serializer[type].Serialize(value, stream);
    }

    /// <summary>
    /// On a null flag fill isn't called and o keeps what it held.
    /// </summary>
    private static void ReadElementsInto(Shape.IAsArray shape, Shape.DAsArrayDeserialize fill, ByteStream stream, ref object o)
    {
        if (!shape.Nullable || !ReadNull(stream)) fill(Readers(shape, stream), ref o);
    }

    /// <summary>
    /// The count is read now, not at the first MoveNext. The enumerator then gives the same reader
    /// each time; progress lies in the stream, so the elements must be read once each and in order.
    /// </summary>
    private static IEnumerator<IElementDeserializer> Readers(Shape.IAsArray shape, ByteStream stream)
        => Enumerable.Repeat<IElementDeserializer>(new ElementDeserializer(stream), shape.Count?.Invoke() ?? ReadCount(stream))
            .GetEnumerator();

    /// <summary>
    /// With RequireInitialized nothing is read yet: the shape gets a delegate that reads into the
    /// object it passes in. Otherwise the substitute is read here and handed over complete.
    /// </summary>
    private static object? Substitute(Shape.IAsType shape, ByteStream stream)
    {
        var codec = Serializer[shape.DeserializeType];
        return shape.RequireInitialized
            ? (Shape.DFromInitialized)((ref o) => codec.ReadInto(stream, ref o))
            : codec.Deserialize(stream);
    }

    private static void WriteNumber<T>(ByteStream stream, T value, bool isBigEndian = true) where T : unmanaged
    {
        // The span covers the local copy, so turning it round leaves the caller's value alone. The
        // int 258 goes out as 00 00 01 02 on any host.
        var bytes = MemoryMarshal.AsBytes(new Span<T>(ref value));
        if (isBigEndian && BitConverter.IsLittleEndian) bytes.Reverse();
        stream.Write(bytes);
    }

    private static T ReadNumber<T>(ByteStream stream, bool isBigEndian = true) where T : unmanaged
    {
        var value = default(T);
        var bytes = MemoryMarshal.AsBytes(new Span<T>(ref value));
        stream.ReadExactly(bytes);
        if (isBigEndian && BitConverter.IsLittleEndian) bytes.Reverse();
        return value;
    }

    private static void WriteBytes(ByteStream stream, ReadOnlySpan<byte> bytes)
    {
        WriteCount(stream, bytes.Length);
        stream.Write(bytes);
    }

    private static byte[] ReadBytes(ByteStream stream)
    {
        var bytes = new byte[ReadCount(stream)];
        stream.ReadExactly(bytes);
        return bytes;
    }

    /// <summary>Reads one element after the other, each as the type it is asked for.</summary>
    public sealed class ElementDeserializer(ByteStream Stream) : IElementDeserializer
    {
        public object? DeserializeNew(Type type) => Serializer[type].Deserialize(Stream);
        public void DeserializeExist(Type type, ref object o) => Serializer[type].ReadInto(Stream, ref o);
    }
}
