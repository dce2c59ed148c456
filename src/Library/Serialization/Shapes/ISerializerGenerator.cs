namespace Lu.Serialization;

public interface ISerializerGenerator
{
    /// <summary>
    /// The smaller the priority, the stronger the claim; without a description there is none. Only the strongest claim's
    /// is made: a type that is stored in one shape may be impossible in another.
    /// </summary>
    (int Priority, Func<ISerializeAs>? Describe) Generate(Type type);
}
