using Lu.Stream;

namespace Lu.Serialization;

public partial class Json
{
    /// <summary>Reads the value under the cursor.</summary>
    public class ElementDeserializer(IStringReader Stream) : IElementDeserializer
    {
        public object? DeserializeNew(Type type)
        {
            var value = Serializer[type].Read(Stream);
            Continue();
            return value;
        }

        public void DeserializeExist(Type type, ref object o)
        {
            Serializer[type].ReadInto(Stream, ref o);
            Continue();
        }

        public void DeserializeNull() => ReadNull(Stream);

        /// <summary>Does what the collection around the value needs next.</summary>
        protected virtual void Continue() { }
    }

    /// <summary>Reads a key and steps on to its value.</summary>
    public sealed class KeyDeserializer(IStringReader Stream, Func<bool> advance) : ElementDeserializer(Stream)
    {
        protected override void Continue()
        {
            if (!advance()) throw new FormatException("KeyDeserializer: Value Not Exist");
        }
    }

    /// <summary>Reads the one value that is wanted, and then leaves the collection.</summary>
    public sealed class ElementDeserializerThenAction(IStringReader Stream, Action Action) : ElementDeserializer(Stream)
    {
        protected override void Continue() => Action();
    }
}
