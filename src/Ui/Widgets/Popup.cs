using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Pointing;
using Fletchwise.Ui.Views;

namespace Fletchwise.Ui.Widgets;

/// <summary>A dialog that comes with a canvas of its own, and goes with it. The back key closes it, too.</summary>
public abstract class Popup : Element, MenuBackInterface
{
    /// <summary>Shows it over the screen of whoever asks for it.</summary>
    public void Open(Component opener) => Sheets.Make(Name, this, Theme.Day, Sheets.OrderAbove(opener));

    bool MenuBackInterface.OnMenuBack()
    {
        if (!IsFree) return false;
        Close();
        return true;
    }

    public void Close()
    {
        if (Canvas is not { } canvas) return;
        Shade.Linger(canvas.SortOrder);
        canvas.GameObject.Destroy();
    }

    /// <summary>The back key may close it now.</summary>
    protected virtual bool IsFree => true;

    /// <summary>Where the keys begin; null: as everywhere</summary>
    protected virtual Func<Selectable?>? StartAt => null;

    protected abstract Dialog Build();

    protected override void OnEnabled() => OpenPages.All.Add(this);

    protected override void OnDisabled() => OpenPages.All.Remove(this);

    protected override void Compose(Surround surround)
    {
        GameObject.Add(new KeyBoardNavigation { StartAt = StartAt });
        Build().Raise(Transform, surround with { Flow = null });
    }
}
