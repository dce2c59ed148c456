namespace Fletchwise.Engine.Scenes;

/// <summary>Templates by their paths, as "Prefabs/Views/GameResultView". Case matters on every system.</summary>
public sealed class TemplateSet
{
    private readonly Dictionary<string, Template> templates = [];

    public void Add(string path, Func<GameObject> build) => templates[path] = new Template(path, build);

    /// <summary>null: there is none of this path</summary>
    public Template? Find(string path) => templates.GetValueOrDefault(path);

    public GameObject Make(string path, Transform? parent = null)
        => (Find(path) ?? throw new TemplateMissingException(path)).Make(parent);
}
