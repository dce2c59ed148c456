/*
 * Turns the shape of a type into the three delegates that the primary constructor of Json takes:
 * write, read new, and read into an existing value. Writing passes a shape's contents to
 * WriteCollection as Entry values. For reading, a Take method opens the collection in the text,
 * wraps its items as element readers and hands them to the shape, which pulls them in order. Fill
 * uses the same path for existing values.
 */
using Lu.Stream;
using Shape = Lu.Serialization.Serialize;

namespace Lu.Serialization;

public partial class Json
{
    /// <summary>
    /// A delegate the shape lacks stays null here, and Read or ReadInto then throws
    /// NotSupportedException. Elements get no key type, which tells WriteCollection to write no
    /// key.
    /// </summary>
    public Json(Shape.IAsArray shape) : this(
        Writing(shape, "[]", o => shape.Serialize(o).Select(element => new Entry(element.Value, element.Type))),
        shape.DeserializeNew is { } make ? stream => TakeElements(stream, make) : null,
        shape.DeserializeExist is { } fill
            ? (stream, ref o) => Fill<IElementDeserializer>(ref o, use => TakeElements(stream, use), fill.Invoke)
            : null)
    {
    }

    public Json(Shape.IAsDictionary shape) : this(
        Writing(shape, "{}", o => shape.Serialize(o)
            .Select(entry => new Entry(entry.Value, entry.ValueType, entry.Key, entry.KeyType))),
        shape.DeserializeNew is { } make ? stream => TakeEntries(stream, make) : null,
        shape.DeserializeExist is { } fill
            ? (stream, ref o) => Fill<(IElementDeserializer, IElementDeserializer)>(
                ref o, use => TakeEntries(stream, use), fill.Invoke)
            : null)
    {
    }

    public Json(Shape.IAsStringDictionary shape) : this(
        Writing(shape, "{}", o => shape.Serialize(o)
            .Select(entry => new Entry(entry.Value, entry.Type, entry.Name, typeof(string)))),
        shape.DeserializeNew is { } make ? stream => TakeNamedEntries(stream, make) : null,
        shape.DeserializeExist is { } fill
            ? (stream, ref o) => Fill<(string?, IElementDeserializer)>(
                ref o, use => TakeNamedEntries(stream, use), fill.Invoke)
            : null)
    {
    }

    /// <summary>
    /// The substitute goes through the Json of its own type, looked up when a value arrives. That
    /// inner call enters Nesting again, so such a value takes two of the 512 levels.
    /// </summary>
    public Json(Shape.IAsType shape) : this(
        (o, stream, indent) => Serializer[shape.DeserializeType].Write(shape.Serialize(o), stream, indent),
        shape.DeserializeNew is { } make ? stream => make(Substitute(shape, stream)) : null,
        shape.DeserializeExist is { } fill ? (stream, ref o) => fill(Substitute(shape, stream), ref o) : null)
    {
    }

    private delegate void Filler<T>(IEnumerator<T> readers, ref object o);

    private static Action<object?, IStringWriter, int> Writing(
        Shape.IAsCollection shape, string brackets, Func<object, IEnumerable<Entry>> entriesOf)
        => (o, stream, indent) =>
        {
            if (o is null) stream.Write("null");
            else WriteCollection(stream, indent, brackets, shape.Count, entriesOf(o));
        };

    private static object? TakeElements(IStringReader stream, Func<IEnumerator<IElementDeserializer>, object> use)
        => Take(ReadArray(stream), ReadNull, elements => use(Readers(elements)));

    private static object? TakeEntries(
        IStringReader stream, Func<IEnumerator<(IElementDeserializer Key, IElementDeserializer Value)>, object> use)
        => Take(ReadArray(stream), ReadNull, elements => use(DeserializeMembers(elements)));

    private static object? TakeNamedEntries(
        IStringReader stream, Func<IEnumerator<(string? Name, IElementDeserializer Value)>, object> use)
        => Take(ReadStringDictionary(stream), SkipValue, entries => use(Readers(entries)));

    /// <summary>
    /// make must pull what it needs before it returns, because the enumerator is then run to its
    /// end and disposed. If it takes 2 of 5 items, the other 3 are skipped; an item already handed
    /// out is not visited again.
    /// </summary>
    private static object? Take<T>(IEnumerable<T>? items, Action<T> skip, Func<IEnumerator<T>, object> make)
    {
        if (items is null) return null;
        using var unread = items.GetEnumerator();
        var value = make(unread);
        // The shape may stop early; the next reader still has to start behind the whole collection.
        Skip(unread, skip);
        return value;
    }

    private static void Skip<T>(IEnumerator<T> unread, Action<T> skip)
    {
        while (unread.MoveNext()) skip(unread.Current);
    }

    /// <summary>A null in the text leaves the value as it is.</summary>
    private static void Fill<T>(ref object o, Func<Func<IEnumerator<T>, object>, object?> take, Filler<T> fill)
    {
        // A lambda cannot capture a ref parameter, so fill works on this local and may replace it.
        // If fill throws, the caller keeps its reference, though the object may be partly changed.
        var existing = o;
        o = take(readers =>
        {
            fill(readers, ref existing);
            return existing;
        }) ?? o;
    }

    private static object? Substitute(Shape.IAsType shape, IStringReader stream)
    {
        var codec = Serializer[shape.DeserializeType];
        // With RequireInitialized nothing is read yet: the shape gets a delegate that reads the
        // text into the instance it is called with.
        return shape.RequireInitialized ? (Shape.DFromInitialized)((ref o) => codec.ReadInto(stream, ref o)) : codec.Read(stream);
    }

    private static void SkipValue((string? Name, IStringReader Value) entry) => ReadNull(entry.Value);

    private static IEnumerator<IElementDeserializer> Readers(IEnumerator<IStringReader> elements)
    {
        while (elements.MoveNext()) yield return new ElementDeserializer(elements.Current);
    }

    private static IEnumerator<(string? Name, IElementDeserializer Value)> Readers(
        IEnumerator<(string? Name, IStringReader Value)> entries)
    {
        while (entries.MoveNext()) yield return (entries.Current.Name, new ElementDeserializer(entries.Current.Value));
    }

    /// <summary>Keys and values alternate: what stands between them is just another separator.</summary>
    private static IEnumerator<(IElementDeserializer Key, IElementDeserializer Value)> DeserializeMembers(
        IEnumerator<IStringReader> elements)
    {
        // One pass covers two elements: MoveNext here steps to the key, and the step on to the
        // value is handed to the key reader. So a key must be read before its value.
        while (elements.MoveNext())
            yield return (new KeyDeserializer(elements.Current, elements.MoveNext), new ElementDeserializer(elements.Current));
    }
}
