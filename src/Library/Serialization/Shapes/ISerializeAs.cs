namespace Lu.Serialization;

/// <summary>Says in which shape the values of one type are stored.</summary>
public interface ISerializeAs;
