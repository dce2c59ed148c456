using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Views;

/// <summary>
/// A screen. <see cref="Build"/> says what stands on it; the view manager calls the other four when it shows, hides or tells it
/// something. Its template is made by <see cref="ViewTemplates"/>.
/// </summary>
public abstract class ViewBase : Component
{
    /// <summary>Whether <see cref="OnInitView"/> has run.</summary>
    public bool viewInited { get; internal set; }

    /// <summary>Whether it goes for good with the hide that comes now.</summary>
    public bool viewDestroyed { get; internal set; }

    /// <summary>Menus are light; what stands over a game is dark.</summary>
    protected virtual Theme Theme => Theme.Day;

    /// <summary>
    /// Of a canvas of its own, as the displays of a game have it; null: it stands on the canvas of whoever shows it.
    /// </summary>
    protected internal virtual int? SortOrder => null;

    /// <summary>Once, at the first show.</summary>
    public virtual void OnInitView() { }

    /// <summary>At every show, also when it was seen already.</summary>
    public virtual void OnShowView(object[] args) { }

    /// <summary>At every hide, and before its end.</summary>
    public virtual void OnHideView(object[] args) { }

    public virtual void OnNotifyView(string eventName, object[] args) { }

    /// <summary>What stands on the screen, written in its shape. null: its objects come from elsewhere.</summary>
    protected virtual Element? Build() => null;

    /// <summary>Before any hook runs, so that every hook finds the whole screen.</summary>
    internal void Compose()
    {
        if (Build() is not { } content) return;
        var sheet = new GameObject("Sheet", RectTransform.Filling())
        {
            Layer = Layers.Ui,
            With =
            [
                new DesignUnits { LeastSize = Sheets.LeastSize }, new CanvasGroup(), new Entrance { IsMenu = !Theme.IsNight },
            ],
        };
        sheet.Transform.SetParent(Transform, keepWorldPose: false);
        content.Raise(sheet.Transform, new Surround(Theme));
    }
}
