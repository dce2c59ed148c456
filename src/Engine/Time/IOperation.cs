namespace Fletchwise.Engine.Time;

/// <summary>Something that takes a while and that a sequence can wait for.</summary>
public interface IOperation
{
    bool IsDone { get; }
}
