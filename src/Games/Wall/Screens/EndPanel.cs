/*
 * Holds what the end panels have in common: a row with a back and a restart button, the lookup of
 * their words, and the hold on the mouse simulation. A subclass puts WaysOn() into its Build and
 * decides where back leads, while restart goes to UIManager.StartAgain from here.
 */
using Fletchwise.Device.Pointing;
using Fletchwise.Games.Wall.Tables;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Pointing;

namespace Fletchwise.Games.Wall.Screens;

/// <summary>The end of a game, with the ways on. While it is seen, the aim moves a pointer over its buttons.</summary>
public abstract class EndPanel : Section
{
    protected static GameMananger Game => GameMananger.GetInstance();

    protected Row WaysOn() => new()
    {
        Name = "WaysOn",
        Children =
        [
            new Button { Name = "btn_back", Icon = Icons.Home, Text = Words("back"), Clicked = OnBtnBackClick },
            new PrimaryButton
            {
                Name = "btn_restart", Icon = Icons.Restart, Text = Words("restart"), Clicked = OnBtnRestartClick,
            },
        ],
    };

    protected static string Words(string key) => StringModule.GetInstance().GetData(key);

    /// <summary>Leaves the game.</summary>
    public abstract void OnBtnBackClick();

    public void OnBtnRestartClick() => UIManager.GetInstance().StartAgain();

    protected override void OnStarted() => GameObject.Add(new KeyBoardNavigation());

    /// <summary>
    /// The panel itself is the key, so OnDisabled has to hand over the same object. Without a
    /// controller neither call does anything.
    /// </summary>
    protected override void OnEnabled() => SimulateMouseController.ins?.AddOpenLocker(this);

    protected override void OnDisabled() => SimulateMouseController.ins?.RemoveOpenLocker(this);
}
