using System.Diagnostics.CodeAnalysis;
using Lu.Stream;

namespace Lu.Serialization;

public partial class Json
{
    public static string IndentToJson(int indent) => "\r\n" + new string('\t', indent);

    /// <summary>Whether it was null, and so is written already.</summary>
    public static bool WriteNull(IStringWriter stream, [NotNullWhen(false)] object? o)
    {
        if (o is null) stream.Write("null");
        return o is null;
    }

    private static void WriteCollection(
        IStringWriter stream, int indent, string brackets, Func<int>? count, IEnumerable<Entry> entries)
    {
        var isBroken = false;
        if (indent != NoIndent)
        {
            var gathered = entries.ToList();
            isBroken = DoIndent(count, gathered);
            entries = gathered;
        }

        var inner = isBroken ? indent + 1 : indent;
        var separator = "";
        stream.Write(brackets[0]);
        foreach (var (value, type, key, keyType) in entries)
        {
            stream.Write(separator);
            separator = indent == NoIndent || isBroken ? "," : ", ";
            if (isBroken) stream.Write(IndentToJson(inner));
            if (keyType is not null)
            {
                WriteKey(stream, key, keyType);
                stream.Write(indent == NoIndent ? ":" : ": ");
            }
            Serializer[type].Write(value, stream, inner);
        }
        if (isBroken) stream.Write(IndentToJson(indent));
        stream.Write(brackets[1]);
    }

    /// <summary>Lines are broken for two or more entries, unless all of them are declared as plain numbers and texts.</summary>
    private static bool DoIndent(Func<int>? count, List<Entry> entries)
        => (count is null || count() >= 2) && entries.Count >= 2
            && entries.Exists(entry => Type.GetTypeCode(entry.Type) == TypeCode.Object);

    private static void WriteKey(IStringWriter stream, object? key, Type type)
    {
        if (type == typeof(string))
        {
            Serializer[type].Write(key, stream, NoIndent);
            return;
        }

        // A name is a text: what is one already, or is absent, needs no quotes around it.
        var text = Serializer[type].Serialize(key);
        if (text is "null" or ['"', ..]) stream.Write(text);
        else WriteText(stream, text);
    }

    /// <summary>A value in a collection; without a key type it is an element.</summary>
    private readonly record struct Entry(object? Value, Type Type, object? Key = null, Type? KeyType = null);

    public static class Writer
    {
        /// <summary>Escapes whatever passes through it.</summary>
        public sealed class JsonToStream(IStringWriter s) : IStringWriter
        {
            public void Write(string value)
            {
                foreach (var unit in value) Write(unit);
            }

            public void Write(char value)
            {
                switch (value)
                {
                    case '\b': s.Write(@"\b"); break;
                    case '\t': s.Write(@"\t"); break;
                    case '\n': s.Write(@"\n"); break;
                    case '\f': s.Write(@"\f"); break;
                    case '\r': s.Write(@"\r"); break;
                    case '"': s.Write("\\\""); break;
                    case '\\': s.Write(@"\\"); break;
                    default: s.Write(value); break;
                }
            }
        }
    }
}
