using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Views;

namespace Fletchwise.App.Navigation;

/// <summary>The screens of the app, each by its class.</summary>
public sealed class ViewMgr : ViewManager<ViewMgr>
{
    private const string Screens = "Prefabs/Views/Home/";

    /// <summary>Screens whose templates the home scene holds itself.</summary>
    private static readonly string[] scenePrefabs = ["HomeView", "PKMatchView", "RoleSelectView"];

    /// <summary>Whether this build has a screen of this class.</summary>
    public bool HasView(string viewName) => Stage.Templates.Find(Screens + viewName) is not null;

    protected override void OnInited()
    {
        var scaler = Need<CanvasScaler>();
        scaler.Mode = ScaleMode.Match;
        scaler.ReferenceResolution = new Vector2(2532, 1170);
        scaler.Match = 0;
        Need<Canvas>().SortOrder = 1;
        AddLayer("0");
        // For what lies over all other screens, as the page that finds the corners of the picture.
        AddLayer("1");

        Log.Info("初始化绑定ViewManager2.HideAllView");
        Stage.Scenes.Unloaded += HideViewsOfPaths;
    }

    protected override Template LoadViewTemplate(string viewName)
        => (scenePrefabs.Contains(viewName) ? SceneResourceManager.Instance?.GetTemplate(viewName) : null)
        ?? Need(Screens + viewName);

    protected override void OnDestroyed()
    {
        Stage.Scenes.Unloaded -= HideViewsOfPaths;
        base.OnDestroyed();
    }

    private void AddLayer(string name)
        => new GameObject(name, RectTransform.Filling()) { Layer = Layers.Ui }
            .Transform.SetParent(Transform, keepWorldPose: false);

    private static void HideViewsOfPaths(string scene) => ViewManager2.HideAllView();
}
