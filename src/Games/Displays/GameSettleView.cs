using Fletchwise.App.Playing;
using Fletchwise.App.Sound;
using Fletchwise.Device.Pointing;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Pointing;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Displays;

/// <summary>How a game went, and the ways on from there.</summary>
public abstract class GameSettleView : ViewBase
{
    protected override int? SortOrder => ViewOrder.Result;

    /// <summary>Somebody has reason to cheer.</summary>
    protected virtual bool IsWon => true;

    public void OnClick_Back()
    {
        Shade.Linger();
        GameDisplays.LeaveFrom(this);
    }

    public abstract void OnClick_Again();

    protected Row WaysOn() => new()
    {
        Name = "WaysOn",
        Children =
        [
            new Button { Key = "common_back", Icon = Icons.Home, Clicked = OnClick_Back, Width = 240 },
            new PrimaryButton { Key = "common_again", Icon = Icons.Restart, Clicked = OnClick_Again, Width = 280 },
        ],
    };

    protected override void OnStarted()
    {
        GameDisplays.Show(false);
        GameObject.Add(new KeyBoardNavigation());
        if (IsWon) AudioMgr.ins.PlayWin();
        SimulateMouseController.ins?.AddOpenLocker(SimulateMouseController.NotGame);
        GameOverInterface.OnGameOver(GameMgr.gameType);
    }
}
