/*
 * Keeps each open screen in two places: in one list across all layers, in the order of showing,
 * and in the controller of its layer, which numbers it for sorting. InitManager fills the lookups
 * by name and by layer, so it must run after Configs is set and before the first ShowUIView.
 * Showing raises an open unique screen, or takes a cached or a newly made one; hiding puts a
 * screen into the cache or destroys it. Both end in RefreshViewHideState, which works out anew
 * what can be seen.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Simulator.Kit;

/// <summary>Opens and closes the screens of the room by their names, and hides what others cover.</summary>
public sealed class UIManager : MonoSingleton<UIManager>
{
    private readonly Dictionary<string, SOUIViewConfig> uiViewConfigDic = [];
    private readonly Dictionary<UIViewLayer, UIViewLayerController> viewLayerControllerDic = [];
    private readonly List<BaseUIView> onShowUIViews = []; // the one that was shown last is the last
    /// <summary>
    /// By name, a queue: several copies of one screen may wait, and the one closed first is opened
    /// first.
    /// </summary>
    private readonly Dictionary<string, Queue<BaseUIView>> uiViewCacheDic = [];

    /// <summary>All screens that there are.</summary>
    public IReadOnlyList<SOUIViewConfig> Configs { get; init; } = [];

    /// <summary>It, and a layer for each kind of screen.</summary>
    public static GameObject Build(IReadOnlyList<SOUIViewConfig> configs) => Stage.Current.Build(() =>
        new GameObject("UIManager", new RectTransform())
        {
            Layer = Layers.Ui, With = [new Canvas(), new UIManager { Configs = configs }],
            Children = Array.ConvertAll(Enum.GetValues<UIViewLayer>()[1..], static layer =>
                new GameObject(layer.ToString(), RectTransform.Filling())
                {
                    Layer = Layers.Ui, With = [new UIViewLayerController { viewLayer = layer }],
                }),
        });

    /// <summary>
    /// Of two configs with one name the later wins. None gets no controller in Build, so no config
    /// may name it as its layer.
    /// </summary>
    public override void InitManager()
    {
        foreach (var layer in GameObject.GetAllBelow<UIViewLayerController>()) viewLayerControllerDic[layer.viewLayer] = layer;
        foreach (var config in Configs) uiViewConfigDic[config.viewName] = config;
    }

    /// <returns>null: there is no screen of this name</returns>
    public BaseUIView? ShowUIView(string viewName, params object?[] args)
    {
        if (!uiViewConfigDic.TryGetValue(viewName, out var config)) return null;
        // A unique screen that is open already is taken out of the list and added again at its
        // end, instead of being made twice.
        var view = config.unique ? GetOnShowUIView(viewName) : null;
        if (view is not null) onShowUIViews.Remove(view);
        else view = Cached(viewName) ?? Create(config);
        if (view is not null)
        {
            // Before the push and the refresh, so that the arguments are there when OnPush and
            // OnShow run.
            view.SetArguments(args);
            onShowUIViews.Add(view);
            viewLayerControllerDic[view.uiViewConfig.viewLayer].PushUIView(view);
        }

        RefreshViewHideState();
        return view;
    }

    public void HideUIView(BaseUIView? view)
    {
        // A closed screen has no layer any more, so hiding it twice doesn't put it into the cache
        // twice.
        if (view?.viewLayerController is not { } layer) return;
        onShowUIViews.Remove(view);
        layer.PopupUIView(view);
        if (view.uiViewConfig.cacheScheme == UIViewCacheScheme.Cache)
        {
            if (!uiViewCacheDic.TryGetValue(view.uiViewConfig.viewName, out var closed))
                uiViewCacheDic[view.uiViewConfig.viewName] = closed = [];
            closed.Enqueue(view);
        }
        else
        {
            view.OnExit();
            view.GameObject.Destroy();
        }

        RefreshViewHideState();
    }

    public void HideAllUIView()
    {
        while (onShowUIViews.Count > 0) HideUIView(onShowUIViews[^1]);
    }

    /// <returns>null: it is not open</returns>
    public BaseUIView? GetOnShowUIView(string viewName)
    {
        foreach (var view in onShowUIViews)
            if (view.uiViewConfig.viewName == viewName)
                return view;
        return null;
    }

    /// <summary>null: none was closed yet, or they are open again</summary>
    private BaseUIView? Cached(string viewName)
        => uiViewCacheDic.TryGetValue(viewName, out var closed) && closed.TryDequeue(out var view) ? view : null;

    /// <summary>
    /// Null if the asset or its BaseUIView is missing. A screen from the cache doesn't come through
    /// here, so InitUIObjects isn't repeated for it.
    /// </summary>
    private static BaseUIView? Create(SOUIViewConfig config)
    {
        var view = ResourceManager.GetInstance().Load<Template>(config.assetName)?.Make().Get<BaseUIView>();
        view?.InitUIObjects();
        return view;
    }

    private void RefreshViewHideState()
    {
        // From the top down: a Popup screen that covers leaves Base and BackGround covered, but
        // not Top.
        var isCovered = false;
        for (var layer = UIViewLayer.Debug; layer > UIViewLayer.None; layer--)
            isCovered = viewLayerControllerDic[layer].RefreshView(isCovered);
        // Only after the loop, which may have changed what is visible.
        if (Camera.Main is { } eye)
            eye.IsCovered = onShowUIViews.Exists(static view => view is { HidesWorld: true, ViewState: UIViewState.Visible });
    }
}
