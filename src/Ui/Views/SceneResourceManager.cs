using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Sharing;

namespace Fletchwise.Ui.Views;

/// <summary>The templates that belong to one scene.</summary>
public sealed class SceneResourceManager : SceneSingleton<SceneResourceManager>
{
    public Template[] templates = [];

    /// <summary>null: none has this name</summary>
    public Template? GetTemplate(string templateName) => Array.Find(templates, template => template.Name == templateName);
}
