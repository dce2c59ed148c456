using Fletchwise.App.Boot;
using Fletchwise.App.Navigation;
using Fletchwise.App.Sound;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Home;

/// <summary>A step between the home screen and a game: a few large cards, of which one is shot.</summary>
public abstract class ChoiceView<T> : ViewBase, MenuBackInterface where T : ChoiceView<T>
{
    private const float CardUnits = 420;

    public bool OnMenuBack()
    {
        PopupMgr.ins.ClearAllTip();
        ViewMgr.Instance.DestroyView<T>();
        return true;
    }

    public void Back()
    {
        AudioMgr.ins.PlayBtn();
        OnMenuBack();
    }

    /// <summary>At the upper right.</summary>
    protected virtual Element[] Tools => [];

    /// <summary>Whether the back key closes it, and the top bar lies over it.</summary>
    protected virtual bool IsRegistered => true;

    protected Page PageOf(string key, params Element[] cards) => new()
    {
        Key = key, Back = Back, Tools = Tools,
        Content = new Column
        {
            Align = Alignment.MiddleCenter, Spacing = 24,
            Children =
            [
                new Row { Name = "EntryList", Spacing = 24, Height = CardUnits, Stretches = true, Children = cards },
                new Row
                {
                    Name = "Hint", Spacing = 12, IsVisible = NeedsHint(),
                    Children = [new Symbol { Icon = Icons.Target }, new Strong { Key = "home_aim-to-choose" }],
                },
            ],
        },
    };

    protected override void OnStarted()
    {
        // It was said of the screen before.
        PopupMgr.ins.ClearAllTip();
        GameObject.Add(new KeyBoardNavigation { buttons = [.. ButtonsOf("Content"), .. ButtonsOf("Header")] });
        if (!IsRegistered) return;
        PersistenHandler.ins.menuBackCtr.views.Add(this);
        TopBarView.NeedShowIt(this);
    }

    protected override void OnDestroyed()
    {
        if (!IsRegistered) return;
        PersistenHandler.ins.menuBackCtr.views.Remove(this);
        TopBarView.DontNeedShowIt(this);
    }

    private IEnumerable<Engine.Controls.Button> ButtonsOf(string part)
        => GameObject.NeedChild("Sheet/Page/" + part).GetAllBelow<Engine.Controls.Button>();

    // Whoever holds the mouse knows what to do with a card; and a long phone has no room for more words.
    private bool NeedsHint()
        => SimulateMouseController.ins is not { IsMouseInHand: true } && Margins.Of(Stage.Screen) != Margins.Long;
}
