using System.Collections.Concurrent;

namespace Lu.Serialization;

/// <summary>
/// The four shapes into which every value is broken that a format cannot write by itself:
/// a substitute, elements, entries, or named entries. The formats know nothing else about a type.
/// </summary>
public static partial class Serialize
{
    private static readonly ConcurrentDictionary<(Type, Type), (Type, Func<object?, object?, object>)> ValueTupleCreator = new();

    public static Serializer Serializer { get; } = new();

    public delegate void DFromInitialized(ref object o);
    public delegate void DAsTypeDeserializeExist(object? from, ref object o);
    public delegate void DAsArrayDeserialize(IEnumerator<IElementDeserializer> elements, ref object o);
    public delegate void DAsDictionaryDeserialize(
        IEnumerator<(IElementDeserializer Key, IElementDeserializer Value)> entries, ref object o);
    public delegate void DAsStringDictionaryDeserialize(
        IEnumerator<(string? Name, IElementDeserializer Value)> entries, ref object o);

    public interface IAsType : ISerializeAs
    {
        Type DeserializeType { get; }
        Func<object?, object?> Serialize { get; }

        /// <summary>Whether reading is handed a <see cref="DFromInitialized"/> in place of the substitute.</summary>
        bool RequireInitialized => false;

        Func<object?, object?>? DeserializeNew { get; }
        DAsTypeDeserializeExist? DeserializeExist => null;
    }

    public interface IAsCollection : ISerializeAs
    {
        bool Nullable { get; }

        /// <summary>The count that all values of the type share; null: each value has its own.</summary>
        Func<int>? Count { get; }

        /// <summary>null: a writer has to count what it is given.</summary>
        Func<object, int>? CountByInstance { get; }
    }

    public interface IAsArray : IAsCollection
    {
        IEnumerable<(object? Value, Type Type)> Serialize(object o);
        Func<IEnumerator<IElementDeserializer>, object>? DeserializeNew { get; }
        DAsArrayDeserialize? DeserializeExist => null;
    }

    public interface IAsDictionary : IAsCollection
    {
        IEnumerable<(object? Key, Type KeyType, object? Value, Type ValueType)> Serialize(object o);
        Func<IEnumerator<(IElementDeserializer Key, IElementDeserializer Value)>, object>? DeserializeNew { get; }
        DAsDictionaryDeserialize? DeserializeExist => null;
    }

    public interface IAsStringDictionary : IAsCollection
    {
        IEnumerable<(string? Name, object? Value, Type Type)> Serialize(object o);
        Func<IEnumerator<(string? Name, IElementDeserializer Value)>, object>? DeserializeNew { get; }
        DAsStringDictionaryDeserialize? DeserializeExist => null;
    }

    /// <summary>An entry as a two-element tuple, for formats that write a dictionary as its elements.</summary>
    public static (object? Value, Type Type) SerializeDictionaryElementAsArray(
        (object? Key, Type KeyType, object? Value, Type ValueType) entry)
    {
        var (type, create) = ValueTupleCreator.GetOrAdd((entry.KeyType, entry.ValueType), static types =>
        {
            var (key, value) = types;
            var pair = typeof(ValueTuple<,>).MakeGenericType(key, value);
            var constructor = pair.GetConstructor([key, value])!;
            return (pair, Expression.Expression.MakeDelagate<Func<object?, object?, object>>(constructor, key, value, pair)!);
        });
        return (create(entry.Key, entry.Value), type);
    }
}
