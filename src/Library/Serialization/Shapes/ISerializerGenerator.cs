namespace Lu.Serialization;

public interface ISerializerGenerator
{
    /// <summary>The smaller the priority, the stronger the claim; no description means that the generator does not apply.</summary>
    (int Priority, ISerializeAs? Description) Generate(Type type);
}
