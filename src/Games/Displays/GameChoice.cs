using Fletchwise.App.Playing;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Displays;

/// <summary>What the player chooses before a game goes on. Time waits, and nothing of the game lies over it.</summary>
public abstract class GameChoice : ViewBase
{
    protected override int? SortOrder => ViewOrder.Choice;

    public void OnClick_Back()
    {
        Shade.Linger(ViewOrder.Choice);
        GameDisplays.LeaveFrom(this);
    }

    /// <param name="onShade">is written in light colours</param>
    protected Area Page(string titleKey, Element[] onShade, params Element[] cards) => new()
    {
        Children =
        [
            new Shade { Children = [new Title { Key = titleKey, Place = TopLeft(140, 38) }, .. onShade] },
            new IconButton { Icon = Icons.Back, Clicked = OnClick_Back, Place = TopLeft(48, 28) },
            .. cards,
        ],
    };

    protected override void OnCreated()
    {
        SimulateMouseController.ins?.AddOpenLocker(this);
        // The rules have just brought the displays back: for a single picture they would flash up.
        GameDisplays.Show(false);
    }

    protected override void OnStarted()
    {
        // Some displays have come only since then.
        GameDisplays.Show(false);
        GameMgr.ins?.addLockerForGamePause(this);
    }

    protected override void OnDestroyed()
    {
        SimulateMouseController.ins?.RemoveOpenLocker(this);
        GameMgr.ins?.removeLockerForGamePause(this);
    }

    /// <summary>The player has chosen.</summary>
    protected void Close()
    {
        GameDisplays.Show(true);
        Shade.Linger(ViewOrder.Choice);
        GameObject.Destroy();
    }

    private static Place TopLeft(float fromLeft, float fromTop)
        => Place.At(Alignment.UpperLeft, new Edges(fromLeft, 0, 0, fromTop));
}
