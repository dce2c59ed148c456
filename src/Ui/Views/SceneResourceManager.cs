using Fletchwise.Engine.Scenes;

namespace Fletchwise.Ui.Views;

/// <summary>The templates that belong to one scene.</summary>
public sealed class SceneResourceManager : Component
{
    private static SceneResourceManager? s_Instance;

    public Template[] templates = [];

    /// <summary>null: no scene has an active one</summary>
    public static SceneResourceManager? Instance => s_Instance.Alive() ?? (s_Instance = Stage.Current.Find<SceneResourceManager>());

    /// <summary>null: none has this name</summary>
    public Template? GetTemplate(string templateName) => Array.Find(templates, template => template.Name == templateName);

    protected override void OnDestroyed()
    {
        if (s_Instance == this) s_Instance = null;
    }
}
