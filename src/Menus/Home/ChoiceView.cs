using Fletchwise.App.Navigation;
using Fletchwise.Device.Aiming;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Home;

/// <summary>A step between the home screen and a game: a few large cards, of which one is shot.</summary>
public abstract class ChoiceView<T> : ViewBase where T : ChoiceView<T>
{
    private const float CardUnits = 420;

    public void Back()
    {
        PopupMgr.ins.ClearAllTip();
        ViewMgr.Instance.DestroyView<T>();
    }

    /// <summary>At the upper right.</summary>
    protected virtual Element[] Tools => [];

    /// <summary>Whether the top bar lies over it.</summary>
    protected virtual bool HasTopBar => true;

    protected Page PageOf(string key, params Element[] cards) => new()
    {
        Key = key, Back = Back, Tools = Tools,
        // There lies the pointer of a bow that can't aim yet.
        StartAt = () => cards[0].Get<Selectable>(),
        Annex = HasTopBar ? static () => TopBarView.Bar : null,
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
        if (HasTopBar) TopBarView.NeedShowIt(this);
    }

    protected override void OnDestroyed()
    {
        if (HasTopBar) TopBarView.DontNeedShowIt(this);
    }

    // Whoever holds the mouse knows what to do with a card; and a long phone has no room for more words.
    private bool NeedsHint()
        => WhoAims.Now.Hint == AimHint.Aim && Margins.Of(Stage.Screen) != Margins.Long;
}
