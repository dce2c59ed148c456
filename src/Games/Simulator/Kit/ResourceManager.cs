using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Simulator.Kit;

/// <summary>The templates that came with the program, by their paths.</summary>
public sealed class ResourceManager : BaseManager<ResourceManager>
{
    /// <returns>null: there is none of this path</returns>
    public Template? Load(string name) => Stage.Current.Templates.Find(name);
}
