namespace Lu;

/// <summary>Stored as entries; read back by a constructor that takes an enumerator of (key reader, value reader).</summary>
public interface ISerializeAsDictionary
    : ISerializeAsType<IEnumerable<(object? Key, Type KeyType, object? Value, Type ValueType)>>;
