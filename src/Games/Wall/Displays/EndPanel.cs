/*
 * Gives the end panels of the game their two buttons, home and restart. A derived panel puts
 * WaysOn into its own layout and calls ShowWaysOn when the end is to be seen, which words the
 * buttons, wires them and makes the panel visible. Restart goes to UIManager, home to the Leave
 * that the derived panel supplies.
 */
using Fletchwise.Device.Pointing;
using Fletchwise.Games.Wall.Tables;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Pointing;

namespace Fletchwise.Games.Wall.Displays;

/// <summary>The end of a game, with the ways on. While it is seen, the aim moves a pointer over its buttons.</summary>
public abstract class EndPanel : Section
{
    private readonly PrimaryButton restart = new() { Name = "btn_restart", Icon = Icons.Restart };
    private readonly Button back = new() { Name = "btn_back", Icon = Icons.Home };

    protected static GameMananger Game => GameMananger.GetInstance();

    protected Row WaysOn() => new() { Name = "WaysOn", Children = [back, restart] };

    protected static string Words(string key) => StringModule.GetInstance().GetData(key);

    /// <summary>Leaves the game.</summary>
    protected abstract void Leave();

    protected void ShowWaysOn()
    {
        (restart.Text, back.Text) = (Words("restart"), Words("back"));
        restart.Clicked = OnBtnRestartClick;
        back.Clicked = OnBtnBackClick;
        IsVisible = true;
    }

    protected override void OnStarted() => GameObject.Add(new KeyBoardNavigation());

    /// <summary>
    /// The panel itself is what gets registered, so OnDisabled has to hand over the same object;
    /// without a controller both do nothing.
    /// </summary>
    protected override void OnEnabled() => SimulateMouseController.ins?.AddOpenLocker(this);

    protected override void OnDisabled() => SimulateMouseController.ins?.RemoveOpenLocker(this);

    private void OnBtnBackClick() => Leave();

    private static void OnBtnRestartClick() => UIManager.GetInstance().StartAgain();
}
