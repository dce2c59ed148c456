namespace Lu.Serialization;

/// <summary>Claims a type before it describes it: what is stored in one shape may be impossible in another.</summary>
public abstract class SerializerGenerator : ISerializerGenerator
{
    public (int Priority, ISerializeAs? Description) Generate(Type type)
    {
        var (priority, describe) = Claim(type);
        return (priority, describe?.Invoke());
    }

    internal abstract (int Priority, Func<ISerializeAs>? Describe) Claim(Type type);
}
