namespace Lu;

/// <summary>Stored as elements; read back by a constructor that takes an enumerator of element readers.</summary>
public interface ISerializeAsArray : ISerializeAsType<IEnumerable<(object? Value, Type Type)>>;
