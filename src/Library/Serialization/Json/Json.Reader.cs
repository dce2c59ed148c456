/*
 * Walks JSON text with a forward-moving cursor, without building a tree. The first character after
 * the spaces tells three forms apart: a quoted text, a bracketed collection or a bare word, and a
 * finished read leaves the cursor just behind the value. The collection readers are lazy and yield
 * the cursor itself, so it is the caller's reading of an element that moves them on. Raw pieces
 * are cut out with Record and Recorded.
 */
using System.Globalization;
using Lu.Stream;
using StringReader = Lu.Stream.StringReader;

namespace Lu.Serialization;

// Tolerant on purpose: any bracket closes any other, "," and ":" separate alike, and a text needs no quotes.
public partial class Json
{
    /// <summary>Skips one value of any form.</summary>
    public static void ReadNull(IStringReader cursor)
    {
        Reader.SkipSpace(cursor);
        if (cursor.Current == '"') Reader.NullFromJsonString(cursor);
        else if (IsOpening(cursor.Current)) Reader.NullFromJsonCollection(cursor);
        else Reader.NullFromJsonObject(cursor);
    }

    /// <summary>The content of a quoted text, anything else as it stands; null: a bare null.</summary>
    public static string? ReadString(IStringReader cursor)
    {
        Reader.SkipSpace(cursor);
        // Asked before reading, since reading moves the cursor off the quote. "null" in quotes is
        // a text, a bare null or NULL is none.
        var isQuoted = cursor.Current == '"';
        var text = ReadStringWithoutCheckingNull(cursor);
        return !isQuoted && IsNull(text) ? null : text;
    }

    public static string ReadStringWithoutCheckingNull(IStringReader cursor)
    {
        Reader.SkipSpace(cursor);
        if (cursor.Current == '"') return Reader.StringFromJsonString(cursor);
        // Record follows SkipSpace, so the result has no leading spaces; [1, 2] comes back as
        // written, brackets included.
        cursor.Record();
        ReadNull(cursor);
        return cursor.Recorded;
    }

    /// <summary>The cursor, once on each element, which must be read before the next one. null: a null.</summary>
    public static IEnumerable<IStringReader>? ReadArray(IStringReader cursor)
        => ReadCollection(cursor, Reader.ArrayFromJsonCollection, Reader.ArrayFromJsonString);

    /// <summary>Each name with the cursor on its value, which must be read before the next one. null: a null.</summary>
    public static IEnumerable<(string? Name, IStringReader Value)>? ReadStringDictionary(IStringReader cursor)
        => ReadCollection(cursor, Reader.StringDictionaryFromJsonCollection, Reader.StringDictionaryFromJsonString);

    /// <summary>
    /// The quoted form is unpacked at once, the bare one moves the cursor while it is enumerated. A
    /// bare word other than null, such as 12, throws.
    /// </summary>
    private static IEnumerable<T>? ReadCollection<T>(
        IStringReader cursor, Func<IStringReader, IEnumerable<T>> bare, Func<IStringReader, IEnumerable<T>?> quoted)
    {
        Reader.SkipSpace(cursor);
        if (IsOpening(cursor.Current)) return bare(cursor);
        if (cursor.Current == '"') return quoted(cursor);
        return IsNull(Reader.StringFromJsonObject(cursor))
            ? null
            : throw new FormatException("Lu ReadArray Cannot Cast Object To Array");
    }

    private static bool IsNull(string text) => text.Equals("null", StringComparison.OrdinalIgnoreCase);
    private static bool IsSpace(char unit) => unit is '\t' or '\n' or '\f' or '\r' or ' ';
    private static bool IsOpening(char unit) => unit is '(' or '[' or '{';
    private static bool IsClosing(char unit) => unit is ')' or ']' or '}';
    private static bool IsSeparator(char unit) => unit is ',' or ':';

    public static class Reader
    {
        public static void SkipSpace(IStringReader cursor)
        {
            while (IsSpace(cursor.Current) && cursor.MoveNext())
            {
            }
        }

        public static string StringFromJsonObject(IStringReader cursor)
        {
            cursor.Record();
            NullFromJsonObject(cursor);
            return cursor.Recorded;
        }

        public static string StringFromJsonString(IStringReader cursor) => string.Concat(EnumerateCharFromJsonString(cursor));

        /// <summary>
        /// Starts on the opening quote, which the first MoveNext leaves. The cursor gets behind the
        /// closing quote only when the sequence is enumerated to its end; input that stops before
        /// that quote ends the text without an error.
        /// </summary>
        public static IEnumerable<char> EnumerateCharFromJsonString(IStringReader cursor)
        {
            while (cursor.MoveNext())
            {
                var unit = cursor.Current;
                if (unit == '"')
                {
                    cursor.MoveNext();
                    yield break;
                }
                // The character after a backslash is consumed here, so an escaped quote doesn't
                // end the text.
                if (unit == '\\' && !cursor.MoveNext()) yield break;
                yield return unit == '\\' ? Unescaped(cursor) : unit;
            }
        }

        /// <summary>
        /// Opening brackets don't end a bare word: a[1] is read up to the closing bracket, and 12,
        /// up to the comma.
        /// </summary>
        public static void NullFromJsonObject(IStringReader cursor)
        {
            while (!IsSpace(cursor.Current) && !IsClosing(cursor.Current) && !IsSeparator(cursor.Current) && cursor.MoveNext())
            {
            }
        }

        public static void NullFromJsonString(IStringReader cursor)
        {
            foreach (var _ in EnumerateCharFromJsonString(cursor))
            {
            }
        }

        public static void NullFromJsonCollection(IStringReader cursor)
        {
            // Counted, not recursive: what is only skipped may nest as deep as it likes.
            var open = 0;
            // For [1,[2]] open goes 1, 2, 1, 0, and the bracket that brings it to 0 ends the loop.
            // The test comes last because open is 0 at the start too.
            do
            {
                SkipSpace(cursor);
                var unit = cursor.Current;
                if (unit == '"') NullFromJsonString(cursor);
                else if (IsOpening(unit) || IsClosing(unit) || IsSeparator(unit))
                {
                    open += IsOpening(unit) ? 1 : IsClosing(unit) ? -1 : 0;
                    // The outermost closing bracket may be the last character, so a failed step
                    // there is normal and the loop condition ends it.
                    if (!cursor.MoveNext() && IsSeparator(unit)) return;
                }
                else NullFromJsonObject(cursor);
            }
            while (open > 0);
        }

        public static IEnumerable<IStringReader> ArrayFromJsonCollection(IStringReader cursor)
        {
            cursor.MoveNext();
            while (!SkipClosing(cursor))
            {
                // In [1,2] the caller reads 1 and leaves the cursor on the comma, which is skipped
                // here before 2 is yielded. A caller that reads nothing gets the same place again.
                if (IsSeparator(cursor.Current) && !cursor.MoveNext()) yield break;
                yield return cursor;
            }
        }

        public static IEnumerable<(string? Name, IStringReader Value)> StringDictionaryFromJsonCollection(IStringReader cursor)
        {
            string? name = null;
            cursor.MoveNext();
            while (!SkipClosing(cursor))
            {
                var unit = cursor.Current;
                // The name is kept until its colon is met. One without a colon is replaced by the
                // next: {a,b:1} yields b alone.
                if (!IsSeparator(unit)) name = ReadString(cursor);
                else if (!cursor.MoveNext()) yield break;
                else if (unit == ':')
                {
                    yield return (name, cursor);
                    // Otherwise a value without a name would get the one before it: {a:1,:2}
                    // yields a, then null.
                    name = null;
                }
            }
        }

        /// <summary>A collection inside a text, as a key holds it; null: the text is empty.</summary>
        public static IEnumerable<IStringReader>? ArrayFromJsonString(IStringReader cursor)
            => Inside(cursor) is { } text ? ReadArray(text) : null;

        /// <inheritdoc cref="ArrayFromJsonString"/>
        public static IEnumerable<(string? Name, IStringReader Value)>? StringDictionaryFromJsonString(IStringReader cursor)
            => Inside(cursor) is { } text ? ReadStringDictionary(text) : null;

        /// <summary>
        /// The text is unescaped first and then read with a cursor of its own, so the outer cursor
        /// is already behind it when the inner elements are read.
        /// </summary>
        private static StringReader.FromString? Inside(IStringReader cursor)
            => StringFromJsonString(cursor) is { Length: > 0 } text ? new(text) { Position = 0 } : null;

        private static char Unescaped(IStringReader cursor) => cursor.Current switch
        {
            'b' => '\b',
            't' => '\t',
            'n' => '\n',
            'f' => '\f',
            'r' => '\r',
            'u' => CodeUnit(cursor),
            var other => other,
        };

        /// <summary>
        /// Leaves the cursor on the last digit, as the loop in EnumerateCharFromJsonString steps
        /// on. Missing digits become spaces, which the hex style refuses. A character beyond 16
        /// bits comes as two escapes and gives two units.
        /// </summary>
        private static char CodeUnit(IStringReader cursor)
        {
            Span<char> digits = stackalloc char[4];
            foreach (ref var digit in digits) digit = cursor.MoveNext() ? cursor.Current : ' ';
            return ushort.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var unit)
                ? (char)unit
                : throw new FormatException($"Lu Json: '\\u{digits}' Is No Character");
        }

        private static bool SkipClosing(IStringReader cursor)
        {
            SkipSpace(cursor);
            if (!IsClosing(cursor.Current)) return false;
            // The result is ignored, because the bracket may be the last character.
            cursor.MoveNext();
            return true;
        }
    }
}
