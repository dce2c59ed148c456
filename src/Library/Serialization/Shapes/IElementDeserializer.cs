namespace Lu;

/// <summary>Reads the next element of a collection. A reader is used exactly once, in order.</summary>
public interface IElementDeserializer
{
    object? DeserializeNew(Type type);
    void DeserializeExist(Type type, ref object o);
}
