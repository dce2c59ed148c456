using Lu.Stream;

namespace Lu.Serialization;

public partial class Json
{
    /// <summary>Reads the value under the cursor, then does what the collection around it needs.</summary>
    private sealed class ElementDeserializer(IStringReader stream, Action? then = null) : IElementDeserializer
    {
        public static ElementDeserializer ForKey(IEnumerator<IStringReader> elements) => new(elements.Current, () =>
        {
            if (!elements.MoveNext()) throw new FormatException("KeyDeserializer: Value Not Exist");
        });

        public object? DeserializeNew(Type type)
        {
            var value = Serializer[type].Read(stream);
            then?.Invoke();
            return value;
        }

        public void DeserializeExist(Type type, ref object o)
        {
            Serializer[type].ReadInto(stream, ref o);
            then?.Invoke();
        }
    }
}
