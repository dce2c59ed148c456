/*
 * Keeps screens in a dictionary by class name and leads each through load, init, show, hide and
 * destroy. The public methods look a screen up by name and hand it to the protected ShowView,
 * HideView or NotifyView, which call the hooks of ViewBase. Showing loads a missing screen;
 * hiding, resuming, notifying and destroying skip it. A hidden screen stays in the dictionary with
 * its state, while a destroyed one leaves it, so that the next show loads a new one. Layers are
 * children of the manager, named by their number.
 */
using System.Globalization;
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Ui.Views;

/// <summary>
/// Screens by their class: one of each, in numbered layers on one canvas that survives the scenes. A game derives its own manager
/// and reaches it through <see cref="Instance"/>, which makes it at the first call.
/// </summary>
public abstract class ViewManager<CT> : Component where CT : ViewManager<CT>, new()
{
    private static readonly Slot<CT?> sole = new(static () => null);

    /// <summary>
    /// Layer by class name, 0 for a class not listed. Load alone reads it, so a number set while
    /// the screen exists counts only from its next load.
    /// </summary>
    private readonly Dictionary<string, int> viewGroupDict = [];
    private readonly Dictionary<string, ViewBase> viewDict = [];
    private readonly HashSet<string> viewDontDestroySet = [];

    public static CT Instance
    {
        get
        {
            if (sole.Value is { } living) return living;
            var manager = new GameObject(typeof(CT).Name, new RectTransform()).Add<CT>();
            // Stored before Init and OnInited run, so that a call to Instance from inside them
            // finds this manager and makes no second one.
            sole.Value = manager;
            manager.GameObject.Persist();
            manager.Init();
            manager.OnInited();
            return manager;
        }
    }

    public static bool HasInstance() => sole.Value is not null;

    protected virtual void Init()
    {
        GameObject.Layer = Layers.Ui;
        GameObject.Add(new CanvasScaler { Mode = ScaleMode.Expand, ReferenceResolution = new Vector2(1280, 720) });
        GameObject.Add(new Canvas { Kind = CanvasKind.Overlay });
    }

    protected abstract void OnInited();

    protected virtual Template LoadViewTemplate(string viewName) => Need($"Prefabs/Views/{viewName}");

    protected virtual void ShowView(ViewBase viewBase, object[] args)
    {
        if (!viewBase.viewInited)
        {
            // Set before the hook, so that a screen shown again from within OnInitView isn't
            // initialised twice.
            viewBase.viewInited = true;
            viewBase.OnInitView();
        }

        viewBase.GameObject.IsSwitchedOn = true;
        viewBase.OnShowView(args);
    }

    /// <summary>
    /// Destroying a screen that is already hidden comes through here as well and calls OnHideView
    /// again, so that hook must bear repetition.
    /// </summary>
    protected virtual void HideView(ViewBase viewBase, bool destroy, object[] args)
    {
        // Comes first, so that OnHideView can tell an end from a mere hide; Destroy comes last, so
        // that the hook still has its object.
        if (destroy) viewBase.viewDestroyed = true;
        viewBase.GameObject.IsSwitchedOn = false;
        viewBase.OnHideView(args);
        if (destroy) viewBase.GameObject.Destroy();
    }

    protected virtual void NotifyView(ViewBase viewBase, string eventName, object[] args)
        => viewBase.OnNotifyView(eventName, args);

    /// <summary>Shows a screen; the first time, or after its end, a new one.</summary>
    public virtual void ShowView<T>(params object[] args) where T : ViewBase => ShowView(typeof(T).Name, args);

    /// <param name="viewName">of its class</param>
    public void ShowView(string viewName, params object[] args)
        => ShowView(viewDict.GetValueOrDefault(viewName) ?? Load(viewName), args);

    public virtual void HideView<T>(params object[] args) where T : ViewBase
    {
        if (Find<T>() is { } view) HideView(view, destroy: false, args);
    }

    /// <summary>Shows a screen again, if there is one.</summary>
    public virtual void ResumeView<T>(params object[] args) where T : ViewBase
    {
        if (Find<T>() is { } view) ShowView(view, args);
    }

    public virtual void NotifyView<T>(string eventName, params object[] args) where T : ViewBase
    {
        if (Find<T>() is { } view) NotifyView(view, eventName, args);
    }

    public virtual void NotifyAllViews(string eventName, params object[] args)
    {
        // A copy: a screen may show or destroy others when it hears the news.
        foreach (var view in viewDict.Values.ToArray())
            if (!view.viewDestroyed)
                NotifyView(view, eventName, args);
    }

    public virtual void DestroyView<T>(params object[] args) where T : ViewBase
    {
        // The cover goes on the layer, since one on the screen would vanish with it.
        if (Find<T>() is { Transform.Parent: { } layer }) Threshold.Over(layer);
        DestroyView(typeof(T).Name, args);
    }

    public virtual void DestroyAllViews(params object[] args)
    {
        // A copy of the names, as DestroyView removes entries and OnHideView may show other
        // screens. One shown under a name that isn't in the copy survives.
        foreach (var name in viewDict.Keys.ToArray()) DestroyView(name, args);
    }

    /// <summary>Spares those that <see cref="SetViewDontDestroy{T}"/> names.</summary>
    public virtual void DestroyAllViewsExcludeDontDestroy(params object[] args)
    {
        foreach (var name in viewDict.Keys.ToArray())
            if (!viewDontDestroySet.Contains(name))
                DestroyView(name, args);
    }

    public virtual void SetViewDontDestroy<T>(bool dontDestroy) where T : ViewBase
    {
        if (dontDestroy) viewDontDestroySet.Add(typeof(T).Name);
        else viewDontDestroySet.Remove(typeof(T).Name);
    }

    /// <summary>The layer of a screen that is still to come; higher numbers lie over lower ones. Once for each screen.</summary>
    public void SetViewGroup<T>(int groupIndex) where T : ViewBase => viewGroupDict.Add(typeof(T).Name, groupIndex);

    protected Template Need(string path) => Stage.Templates.Find(path) ?? throw new TemplateMissingException(path);

    private ViewBase? Find<T>() => viewDict.GetValueOrDefault(typeof(T).Name);

    private void DestroyView(string name, object[] args)
    {
        // Leaves the dictionary before the hook runs: an OnHideView that shows the same class gets
        // a new screen, not the one about to go.
        if (viewDict.Remove(name, out var view)) HideView(view, destroy: true, args);
    }

    private ViewBase Load(string name)
    {
        var template = LoadViewTemplate(name);
        var screen = template.Make(ContainerOf(viewGroupDict.GetValueOrDefault(name)));
        var view = screen.Need<ViewBase>();
        viewDict[name] = view;
        screen.Name = name;

        var rect = screen.Need<RectTransform>();
        rect.AnchorMin = Vector2.Zero;
        rect.AnchorMax = Vector2.One;
        rect.Pivot = new Vector2(0.5f);
        rect.LocalScale = Vector3.One;
        screen.Get<CanvasScaler>()?.Destroy();
        Sheets.KeepToMiddle(screen);
        return view;
    }

    private RectTransform ContainerOf(int group)
    {
        var name = group.ToString(CultureInfo.InvariantCulture);
        foreach (var child in Transform.Children)
            if (child is RectTransform known && known.GameObject.Name == name)
                return known;

        var container = RectTransform.Filling();
        _ = new GameObject(name, container) { Layer = Layers.Ui };
        container.SetParent(Transform, keepWorldPose: false);
        // Finds the new layer's place by number; the last child is the new layer itself and is
        // left out. With layers 0, 2 and 5, a new 3 passes 0 and 2, stops at 5 and takes index 2.
        // With none higher it stays last.
        for (var i = 0; i < Transform.Children.Count - 1; i++)
        {
            // Parse throws on a name that is no whole number, so only layers may stand directly
            // under the manager.
            if (int.Parse(Transform.Children[i].GameObject.Name, CultureInfo.InvariantCulture) <= group) continue;
            container.Index = i;
            break;
        }

        return container;
    }
}
