using Lu.Stream;
using StringWriter = Lu.Stream.StringWriter;

namespace Lu.Serialization;

/// <summary>Writes and reads the values of one type as JSON text.</summary>
public sealed partial class Json(
    Action<object?, IStringWriter, int> serialize,
    Func<IStringReader, object?>? deserializeNew,
    Json.DDeserializeExsit? deserializeExist = null)
{
    /// <summary>The indent of the compact layout; from 0 on it is the depth of the collection being written.</summary>
    public const int NoIndent = -1;

    public delegate void DDeserializeExsit(IStringReader stream, ref object o);

    public static CSerializer Serializer { get; } = new();

    public Action<object?, IStringWriter, int> SerializeFunc => serialize;

    /// <summary>
    /// Reads what begins under the cursor: of a text, <c>new StringReader.FromString(text) { Position = 0 }</c>.
    /// null: the type can be written, but not be read as a new value.
    /// </summary>
    public Func<IStringReader, object?>? DeserializeNew => deserializeNew;

    /// <summary>null: the type cannot be read into an existing value.</summary>
    public DDeserializeExsit? DeserializeExist => deserializeExist;

    public string Serialize(object? o, bool Indent = false)
    {
        var text = new StringWriter.ToStream();
        Write(o, text, Indent ? 0 : NoIndent);
        return text.Value;
    }

    private void Write(object? o, IStringWriter stream, int indent)
    {
        using var level = Nesting.Enter();
        serialize(o, stream, indent);
    }

    private object? Read(IStringReader stream)
    {
        if (deserializeNew is null) throw new NotSupportedException("Lu Json: The Type Do Not Support DeserializeNew");
        using var level = Nesting.Enter();
        return deserializeNew(stream);
    }

    private void ReadInto(IStringReader stream, ref object o)
    {
        if (deserializeExist is null) throw new NotSupportedException("Lu Json: The Type Do Not Support DeserializeExist");
        using var level = Nesting.Enter();
        deserializeExist(stream, ref o);
    }
}
