/*
 * Keeps a scene's list of root transforms in step with each root object's OwnScene: Take and Leave
 * change both together.
 */
namespace Fletchwise.Engine.Scenes;

/// <summary>The objects that come and go together.</summary>
public sealed class Scene(string name)
{
    public string Name { get; } = name;

    public IReadOnlyList<Transform> Roots => RootTransforms;

    internal List<Transform> RootTransforms { get; } = [];

    internal void Take(GameObject gameObject)
    {
        if (gameObject.OwnScene == this || gameObject.IsDestroyed) return;
        // Leaves the old scene before OwnScene is set, because Leave sets it to null.
        gameObject.OwnScene?.Leave(gameObject);
        gameObject.OwnScene = this;
        RootTransforms.Add(gameObject.Transform);
    }

    internal void Leave(GameObject gameObject)
    {
        gameObject.OwnScene = null;
        RootTransforms.Remove(gameObject.Transform);
    }
}
