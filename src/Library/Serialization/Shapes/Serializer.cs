using System.Collections.Concurrent;

namespace Lu.Serialization;

/// <summary>The registry that both formats ask in which shape a type is stored.</summary>
public sealed class Serializer
{
    /// <summary>On a tie the earlier one wins.</summary>
    public static IReadOnlyList<SerializerGenerator> SerializerGenerator { get; } =
        [new Serialize.ByInterface(), new Serialize.ByType(), new Serialize.ByMember(), new Serialize.ByEnumerator()];

    private readonly ConcurrentDictionary<Type, ISerializeAs?> descriptions = new();

    /// <summary>null: no generator can describe the type.</summary>
    public ISerializeAs? this[Type type] => descriptions.GetOrAdd(type, static type => SerializerGenerator
        .Select(generator => generator.Claim(type))
        .Where(claim => claim.Describe is not null)
        .OrderBy(claim => claim.Priority)
        .FirstOrDefault().Describe?.Invoke());
}
