using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Simulator.Screens;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Pointing;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Simulator.Kit;

/// <summary>
/// A screen of the room. <see cref="Build"/> says what stands on it. The <see cref="UIManager"/> opens it, tells it something,
/// covers and closes it, and calls the other operations when it does.
/// </summary>
public abstract class BaseUIView : CanvasPart, MenuBackInterface
{
    // Far behind everything: put away, it goes on with what it does.
    private const float HiddenZ = 2147483648;

    private const float SecondsToRead = 0.4f;

    private KeyBoardNavigation? keys; // null: nothing on it can be pressed
    private bool refreshed; // it was told something that it hasn't shown yet
    private double shownSeconds;

    public required SOUIViewConfig uiViewConfig { get; init; }

    /// <summary>null: it is not open</summary>
    public UIViewLayerController? viewLayerController { get; internal set; }

    public UIViewState ViewState { get; private set; }

    /// <summary>Nothing of the place around the player shines through it.</summary>
    public bool HidesWorld { get; private set; }

    public int ViewSortOrder
    {
        get => canvas.SortOrder;
        set => (canvas.OverridesOrder, canvas.SortOrder) = (true, value);
    }

    /// <summary>It came into sight just now: a shot was meant for what stood there before.</summary>
    public bool IsUnread => Clock.RealSeconds - shownSeconds < SecondsToNotice;

    /// <summary>How long a player needs to see what a shot would choose.</summary>
    protected virtual float SecondsToNotice => SecondsToRead;

    /// <summary>Whether the back key does something here.</summary>
    protected virtual bool HasWayBack => true;

    private Canvas canvas => Need<Canvas>();

    /// <summary>Its template.</summary>
    public static GameObject Make(BaseUIView view) => Stage.Current.Build(() =>
    {
        var screen = Sheets.Make(view.uiViewConfig.viewName, view.Build(), Theme.Night);
        if (view.HasWayBack) screen.Add(view.keys = new KeyBoardNavigation { WaitsForKeys = true });
        view.HidesWorld = screen.GetBelow<LabPage>() is not null;
        screen.Add(view);
        return screen;
    });

    /// <summary>Hands over what the screen is about, and shows it as soon as somebody can see it.</summary>
    public void SetArguments(object?[] args)
    {
        refreshed = true;
        UpdateArguments(args);
        if (uiViewConfig.alwaysUpdate || ViewState == UIViewState.Visible) UpdateView();
    }

    public void UpdateView()
    {
        refreshed = false;
        UpdateViewCallBack();
    }

    /// <summary>The back key was pressed.</summary>
    /// <returns>false: it stays open</returns>
    public virtual bool OnMenuBack()
    {
        Leave();
        return true;
    }

    protected abstract Element Build();

    /// <summary>Once, when it is new.</summary>
    protected internal virtual void InitUIObjects() { }

    protected internal virtual void OnPush()
    {
        ViewState = UIViewState.Nonvisible;
        UpdateSortLayer();
    }

    /// <summary>By its button, or with the back key.</summary>
    protected virtual void Leave() => UIManager.GetInstance().HideUIView(this);

    /// <summary>Closes this screen, and opens another one.</summary>
    protected void GoTo(string view)
    {
        UIManager.GetInstance().HideUIView(this);
        UIManager.GetInstance().ShowUIView(view);
    }

    protected virtual void OnShowCallBack() { }

    protected virtual void OnHideCallBack() { }

    protected internal virtual void OnPopup()
    {
        if (ViewState == UIViewState.Cache) return;
        if (ViewState == UIViewState.Visible) OnHide();
        ViewState = UIViewState.Cache;
    }

    protected internal virtual void OnExit()
    {
        if (ViewState != UIViewState.Cache) OnPopup();
    }

    /// <summary>It has come into sight, or something on it that nobody has read yet.</summary>
    protected void Arrive() => shownSeconds = Clock.RealSeconds;

    protected virtual void UpdateArguments(object?[] args) { }

    protected virtual void UpdateViewCallBack() { }

    internal void OnShow()
    {
        if (ViewState == UIViewState.Visible) return;
        GameObject.IsSwitchedOn = true;
        MoveTo(0);
        ListenToKeys(true);
        Arrive();
        if (HasWayBack) Threshold.Over(Transform, SecondsToNotice);
        foreach (var part in GameObject.GetAllBelow<Arrival>()) part.Play();
        OnShowCallBack();
        ViewState = UIViewState.Visible;
        if (refreshed) UpdateView();
    }

    internal void OnHide()
    {
        if (ViewState == UIViewState.Nonvisible) return;
        MoveTo(HiddenZ);
        ListenToKeys(false);
        OnHideCallBack();
        ViewState = UIViewState.Nonvisible;
    }

    protected override void OnDestroyed()
    {
        // The player may be called away from the middle of a drill.
        if (ViewState == UIViewState.Visible) OnHide();
    }

    private void MoveTo(float z) => Transform.LocalPosition = Transform.LocalPosition with { Z = z };

    private void UpdateSortLayer()
    {
        canvas.OverridesOrder = true;
        if (uiViewConfig.viewLayer != UIViewLayer.None) canvas.SortingLayer = uiViewConfig.viewLayer.ToString();
    }

    /// <summary>Out of sight, it is out of reach.</summary>
    private void ListenToKeys(bool isSeen)
    {
        if (keys is null) return;
        keys.Enabled = isSeen;
        OpenPages.All.Remove(this);
        if (isSeen) OpenPages.All.Add(this);
    }
}
