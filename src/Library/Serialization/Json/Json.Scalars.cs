/*
 * Builds the JSON codecs for numbers, truth values, characters, texts and key-value entries.
 * Scalars are read through ReadString or its variant, so numbers are accepted with or without
 * quotes, and a bare null comes back as null, except for bool. Entries are handed out as
 * deserializers that work on the live cursor, so the key must be read before the value.
 */
using System.Globalization;
using System.Numerics;
using Lu.Stream;

namespace Lu.Serialization;

public partial class Json
{
    // Stored texts outlive the language of the device, so numbers look the same in all of them.
    private static readonly CultureInfo Culture = CultureInfo.InvariantCulture;

    // Only references and nullable types can be absent, and their codecs write the null themselves.
    private static Json Scalar<T>(Func<T, string> text, Func<IStringReader, object?> read) where T : struct
        => new((o, stream, _) => stream.Write(text((T)o!)), read);

    /// <summary>
    /// A number out of range, such as 300 for a byte, throws OverflowException from Parse.
    /// </summary>
    private static Json Integer<T>() where T : struct, INumber<T> => Scalar<T>(
        number => number.ToString(null, Culture),
        stream => ReadString(stream) is { } text ? T.Parse(text, NumberStyles.Integer, Culture) : null);

    /// <summary>
    /// Thousands separators are accepted: "1,234.5" in quotes gives 1234.5, while without quotes
    /// the comma ends the number.
    /// </summary>
    private static Json Real<T>(string digits) where T : struct, INumber<T> => Scalar<T>(
        number => number.ToString(digits, Culture),
        stream => ReadString(stream) is { } text
            ? T.Parse(text, NumberStyles.Float | NumberStyles.AllowThousands, Culture)
            : null);

    /// <summary>
    /// Here a number out of range throws FormatException with the text in it, not
    /// OverflowException.
    /// </summary>
    private static object? ReadLong(IStringReader stream)
    {
        if (ReadString(stream) is not { } text) return null;
        return long.TryParse(text, NumberStyles.Integer, Culture, out var number) ? number : throw new FormatException(text);
    }

    private static object ReadBoolean(IStringReader stream) => ReadStringWithoutCheckingNull(stream).ToLowerInvariant() switch
    {
        "true" => true,
        "false" or "null" => false,
        _ => throw new FormatException("Json Derializer Boolean: Convert Bool Fail"),
    };

    /// <summary>
    /// Takes exactly one UTF-16 unit; an empty text or a surrogate pair throws.
    /// </summary>
    private static object? ReadChar(IStringReader stream) => ReadString(stream) switch
    {
        null => null,
        [var unit] => unit,
        _ => throw new FormatException("Json Derializer Char: Json Length Not 1"),
    };

    private static void WriteText(IStringWriter stream, string? text)
    {
        if (WriteNull(stream, text)) return;
        stream.Write('"');
        new Writer.JsonToStream(stream).Write(text);
        stream.Write('"');
    }

    private static void WriteAny(object? o, IStringWriter stream, int indent)
    {
        if (!WriteNull(stream, o)) Serializer[o.GetType()].Write(o, stream, indent);
    }

    private static void CannotWrite(object? o, IStringWriter stream, int indent) => throw new NotImplementedException();

    private static object? ReadEntry(IStringReader stream)
    {
        if (ReadArray(stream)?.GetEnumerator() is not { } elements || !elements.MoveNext()) return null;
        // Reading the key calls MoveNext, which steps over the comma to the value; both
        // deserializers share the one cursor. After the value, Skip works off the elements that
        // are left, so that the cursor leaves the array.
        IElementDeserializer key = new KeyDeserializer(elements.Current, elements.MoveNext);
        IElementDeserializer value = new ElementDeserializerThenAction(elements.Current, () => Skip(elements, ReadNull));
        return (key, value);
    }

    /// <summary>
    /// The name was read while stepping to the first entry, so just the value is handed out as a
    /// deserializer.
    /// </summary>
    private static object? ReadNamedEntry(IStringReader stream)
    {
        if (ReadStringDictionary(stream)?.GetEnumerator() is not { } entries || !entries.MoveNext()) return null;
        IElementDeserializer value = new ElementDeserializerThenAction(entries.Current.Value, () => Skip(entries, SkipValue));
        return (entries.Current.Name, value);
    }
}
