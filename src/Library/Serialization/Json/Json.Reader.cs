using System.Globalization;
using Lu.Stream;
using StringReader = Lu.Stream.StringReader;

namespace Lu.Serialization;

// Tolerant on purpose: any bracket closes any other, "," and ":" separate alike, and a text needs no quotes.
public partial class Json
{
    /// <summary>Skips one value of any form.</summary>
    public static void ReadNull(IStringReader c)
    {
        Reader.SkipSpace(c);
        if (c.Current == '"') Reader.NullFromJsonString(c);
        else if (IsOpening(c.Current)) Reader.NullFromJsonCollection(c);
        else Reader.NullFromJsonObject(c);
    }

    /// <summary>The content of a quoted text, anything else as it stands; null: a bare null.</summary>
    public static string? ReadString(IStringReader c)
    {
        Reader.SkipSpace(c);
        var isQuoted = c.Current == '"';
        var text = ReadStringWithoutCheckingNull(c);
        return !isQuoted && IsNull(text) ? null : text;
    }

    public static string ReadStringWithoutCheckingNull(IStringReader c)
    {
        Reader.SkipSpace(c);
        if (c.Current == '"') return Reader.StringFromJsonString(c);
        c.Record();
        ReadNull(c);
        return c.Recorded;
    }

    /// <summary>The cursor, once on each element, which must be read before the next one. null: a null.</summary>
    public static IEnumerable<IStringReader>? ReadArray(IStringReader c)
        => ReadCollection(c, Reader.ArrayFromJsonCollection, ReadArray);

    /// <summary>Each name with the cursor on its value, which must be read before the next one. null: a null.</summary>
    public static IEnumerable<(string? Name, IStringReader Value)>? ReadStringDictionary(IStringReader c)
        => ReadCollection(c, Reader.StringDictionaryFromJsonCollection, ReadStringDictionary);

    private static IEnumerable<T>? ReadCollection<T>(
        IStringReader c, Func<IStringReader, IEnumerable<T>> items, Func<IStringReader, IEnumerable<T>?> readAgain)
    {
        Reader.SkipSpace(c);
        if (IsOpening(c.Current)) return items(c);
        if (c.Current != '"')
            return IsNull(Reader.StringFromJsonObject(c))
                ? null
                : throw new FormatException("Lu ReadArray Cannot Cast Object To Array");

        // A key, for one, holds its collection inside a text.
        var text = Reader.StringFromJsonString(c);
        return text.Length == 0 ? null : readAgain(new StringReader.FromString(text) { Position = 0 });
    }

    private static bool IsNull(string text) => text.Equals("null", StringComparison.OrdinalIgnoreCase);
    private static bool IsSpace(char unit) => unit is '\t' or '\n' or '\f' or '\r' or ' ';
    private static bool IsOpening(char unit) => unit is '(' or '[' or '{';
    private static bool IsClosing(char unit) => unit is ')' or ']' or '}';
    private static bool IsSeparator(char unit) => unit is ',' or ':';

    public static class Reader
    {
        public static void SkipSpace(IStringReader c)
        {
            while (IsSpace(c.Current) && c.MoveNext())
            {
            }
        }

        public static string StringFromJsonObject(IStringReader c)
        {
            c.Record();
            NullFromJsonObject(c);
            return c.Recorded;
        }

        public static string StringFromJsonString(IStringReader c) => string.Concat(EnumerateCharFromJsonString(c));

        public static IEnumerable<char> EnumerateCharFromJsonString(IStringReader c)
        {
            while (c.MoveNext())
            {
                var unit = c.Current;
                if (unit == '"')
                {
                    c.MoveNext();
                    yield break;
                }
                if (unit == '\\' && !c.MoveNext()) yield break;
                yield return unit == '\\' ? Unescaped(c) : unit;
            }
        }

        public static void NullFromJsonObject(IStringReader c)
        {
            while (!IsSpace(c.Current) && !IsClosing(c.Current) && !IsSeparator(c.Current) && c.MoveNext())
            {
            }
        }

        public static void NullFromJsonString(IStringReader c)
        {
            foreach (var _ in EnumerateCharFromJsonString(c))
            {
            }
        }

        public static void NullFromJsonCollection(IStringReader c)
        {
            // Counted, not recursive: what is only skipped may nest as deep as it likes.
            var open = 0;
            do
            {
                SkipSpace(c);
                var unit = c.Current;
                if (unit == '"') NullFromJsonString(c);
                else if (IsOpening(unit) || IsClosing(unit) || IsSeparator(unit))
                {
                    open += IsOpening(unit) ? 1 : IsClosing(unit) ? -1 : 0;
                    if (!c.MoveNext() && IsSeparator(unit)) return;
                }
                else NullFromJsonObject(c);
            }
            while (open > 0);
        }

        public static IEnumerable<IStringReader> ArrayFromJsonCollection(IStringReader c)
        {
            c.MoveNext();
            while (!SkipClosing(c))
            {
                if (IsSeparator(c.Current) && !c.MoveNext()) yield break;
                yield return c;
            }
        }

        public static IEnumerable<(string? Name, IStringReader Value)> StringDictionaryFromJsonCollection(IStringReader c)
        {
            string? name = null;
            c.MoveNext();
            while (!SkipClosing(c))
            {
                var unit = c.Current;
                if (!IsSeparator(unit)) name = ReadString(c);
                else if (!c.MoveNext()) yield break;
                else if (unit == ':')
                {
                    yield return (name, c);
                    name = null;
                }
            }
        }

        private static char Unescaped(IStringReader c) => c.Current switch
        {
            'b' => '\b',
            't' => '\t',
            'n' => '\n',
            'f' => '\f',
            'r' => '\r',
            'u' => CodeUnit(c),
            var other => other,
        };

        private static char CodeUnit(IStringReader c)
        {
            Span<char> digits = stackalloc char[4];
            foreach (ref var digit in digits) digit = c.MoveNext() ? c.Current : ' ';
            return ushort.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var unit)
                ? (char)unit
                : throw new FormatException($"Lu Json: '\\u{digits}' Is No Character");
        }

        private static bool SkipClosing(IStringReader c)
        {
            SkipSpace(c);
            if (!IsClosing(c.Current)) return false;
            c.MoveNext();
            return true;
        }
    }
}
