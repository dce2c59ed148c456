using System.Globalization;
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Fitting;

namespace Fletchwise.Ui.Views;

/// <summary>
/// Screens by their path, for those that need no memory: to hide one is to destroy it. They stand in the layers of the typed
/// manager that the game names with <see cref="Use{CT}"/>.
/// </summary>
public static class ViewManager2
{
    public const string Path_SettingsView = "Home/SettingsView";
    public const string Path_SocialView = "Home/SocialView";
    public const string Path_PersonalView = "Home/PersonalView";
    public const string Path_RankingView = "Home/RankingView";
    public const string Path_ConnectGuidanceView = "Home/ConnectGuidanceView";
    public const string Path_GyrGuidanceView = "Home/GyrGuidanceView";
    public const string Path_MagGuidanceView = "Home/MagGuidanceView";
    public const string Path_InfraredView = "Home/InfraredView";
    public const string Path_InfraredScreenPositioningView = "Home/InfraredScreenPositioningView";
    public const string Path_HomeViewTip = "Home/HomeView_Tip";
    public const string Path_GameResultView = "GameResultView";

    private const string Root = "Arclume/Prefabs/Views/";

    private static readonly Slot<List<ViewCacheInfo>> CacheInfos = new(() => []);
    private static readonly Slot<GameObject?> lastParent = new(static () => null);
    private static readonly Slot<Func<Transform>?> layers = new(static () => null); // null: the game hasn't named its manager

    /// <summary>The layer that took the last screen; null: none yet.</summary>
    public static GameObject? currentViewParent { get => lastParent.Value; private set => lastParent.Value = value; }

    /// <summary>Every screen that was made and not forgotten, oldest first.</summary>
    public static List<ViewCacheInfo> _ViewCacheInfos => CacheInfos.Value;

    public static void Use<CT>() where CT : ViewManager<CT>, new()
        => layers.Value = static () => ViewManager<CT>.Instance.Transform;

    /// <summary>Whether this program has a screen of this path.</summary>
    public static bool HasView(string path) => Stage.Current.Templates.Find(Root + path) is not null;

    public static void ShowView(string path) => InstantiateView(path);

    public static GameObject getObjectAndShowView(string path) => InstantiateView(path);

    public static GameObject InstantiateView(string path)
    {
        var group = path == Path_InfraredScreenPositioningView ? 1 : 0;
        var manager = layers.Value?.Invoke()
            ?? throw new InvalidOperationException("Name the manager whose layers take the screens: ViewManager2.Use<...>().");
        var container = manager.GameObject.NeedChild(group.ToString(CultureInfo.InvariantCulture));
        currentViewParent = container;

        var fullPath = Root + path;
        _DestroyExistViews(fullPath);
        var view = Stage.Current.Templates.Make(fullPath, container.Transform);
        if (path == Path_GameResultView) view.GetOrAdd<Canvas>().OverridesOrder = true;
        if (RemoveCanvasScaler(view.Transform) is { } rect)
        {
            rect.LocalScale = Vector3.One;
            if (rect == view.Transform) RectTransformUtils.MakeRectTransformFullScreen(rect);
            else CentreIn(rect, container.Need<RectTransform>());
        }

        Sheets.KeepToMiddle(view);
        _ViewCacheInfos.Add(new ViewCacheInfo(fullPath, view));
        return view;
    }

    /// <summary>Destroys a screen.</summary>
    public static void HideView(string path) => _DestroyExistViews(Root + path);

    /// <summary>Forgets a screen, which stays: somebody else destroys it.</summary>
    public static void RemoveView(string path) => _RemoveView(Root + path);

    public static void HideAllView()
    {
        foreach (var info in _ViewCacheInfos.ToArray()) info.viewObject.Alive()?.Destroy();
        _ViewCacheInfos.Clear();
    }

    /// <summary>The wizard that finds the screen, inside a panel.</summary>
    public static GameObject ShowTestInfraredScreenPositioningView(Transform mParent)
    {
        var fullPath = Root + Path_InfraredScreenPositioningView;
        var view = Stage.Current.Templates.Make(fullPath, mParent);
        var wizard = view.NeedChild("ScreenPositioningView");
        wizard.Get<CanvasScaler>()?.Destroy();

        var rect = wizard.Need<RectTransform>();
        rect.LocalScale = Vector3.One;
        var room = mParent.Parent as RectTransform
            ?? throw new InvalidOperationException($"'{mParent.Path}' stands in no rectangle.");
        CentreIn(rect, room);
        _ViewCacheInfos.Add(new ViewCacheInfo(fullPath, view));
        return view;
    }

    public static void _DestroyExistViews(string fullPath)
    {
        foreach (var info in _ViewCacheInfos.ToArray())
            if (info.fullPath == fullPath)
                info.viewObject.Alive()?.Destroy();
        _RemoveView(fullPath);
    }

    public static void _RemoveView(string fullPath) => _ViewCacheInfos.RemoveAll(info => info.fullPath == fullPath);

    /// <summary>Takes the scaler from the first canvas, since the manager's canvas scales.</summary>
    /// <returns>the rectangle that had it; null: there was none</returns>
    public static RectTransform? RemoveCanvasScaler(Transform t)
    {
        if (t.GameObject.Get<Canvas>() is not null)
        {
            if (t.GameObject.Get<CanvasScaler>() is not { } scaler) return null;
            scaler.Destroy();
            return t as RectTransform;
        }

        foreach (var child in t.Children)
            if (RemoveCanvasScaler(child) is { } found)
                return found;
        return null;
    }

    private static void CentreIn(RectTransform rect, RectTransform room)
    {
        rect.Pivot = new Vector2(0.5f);
        rect.Resize(room.Size);
        rect.AnchoredPosition = Vector2.Zero;
    }

    public sealed record ViewCacheInfo(string fullPath, GameObject viewObject);
}
