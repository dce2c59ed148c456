namespace Lu.Serialization;

public interface ISerializerGenerator
{
    /// <summary>The smaller the priority, the stronger the claim; without a description there is none.</summary>
    (int Priority, ISerializeAs? Description) Generate(Type type);
}
