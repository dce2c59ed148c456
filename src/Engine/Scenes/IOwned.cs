namespace Fletchwise.Engine.Scenes;

/// <summary>Belongs to one component alone: a copy of the component gets a copy of this too.</summary>
public interface IOwned
{
    object Copy();
}
