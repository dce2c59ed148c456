using Lu.Stream;
using StringReader = Lu.Stream.StringReader;

namespace Lu.Serialization;

public partial class Json
{
    /// <summary>A value whose type nobody knew when it was read.</summary>
    public readonly struct Object
    {
        // Kept as it stood: "a b" in quotes is one text, without them it would be two.
        private readonly string? json;

        public Object(IStringReader stream)
        {
            Reader.SkipSpace(stream);
            stream.Record();
            ReadNull(stream);
            json = stream.Recorded;
        }

        /// <summary>The content of a text, anything else as it stood; null: there was no value.</summary>
        public string? s => string.IsNullOrEmpty(json) ? null : ReadString(Cursor);

        private StringReader.FromString Cursor => new(json ?? "") { Position = 0 };

        public object? To(Type type)
        {
            var codec = Serializer[type];
            if (codec.DeserializeNew is null) throw new NotSupportedException("Lu Json: The Type Do Not Support DeserializeNew");
            // An empty text is a text, but no number.
            return s is null || (s.Length == 0 && type.IsValueType) ? null : codec.Read(Cursor);
        }

        /// <summary>The value as it stood, so that it can be written again.</summary>
        public override string ToString() => string.IsNullOrEmpty(json) ? "null" : json;
    }
}
