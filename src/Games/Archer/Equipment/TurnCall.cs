using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Displays;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Archer.Equipment;

/// <summary>Calls the next of two players who take turns, and hands the bow over. Until then it is out of sight.</summary>
public abstract class TurnCall : ViewBase
{
    private static readonly Slot<TurnCall?> sole = new(static () => null);

    private readonly Curtain mask = new() { Name = "Mask" };
    private readonly Area panel;

    /// <param name="fromTop">what the player's card leaves free there</param>
    protected TurnCall(float fromTop = 0)
        => panel = new Area { Name = "Panel", IsVisible = false, Place = Place.Filling(new Edges(0, 0, 0, fromTop)) };

    /// <summary>null: nobody is called</summary>
    public static TurnCall? ins { get => sole.Value; private set => sole.Value = value; }

    protected override Theme Theme => Theme.Night;

    protected override int? SortOrder => ViewOrder.Turn;

    protected override Element Build() => new Area { Children = [panel, mask] };

    protected override void OnCreated()
    {
        // The one before hands the bow to nobody any more.
        ins?.GameObject.Destroy();
        ins = this;
        ArmBow.ins?.Hide();
    }

    /// <param name="story">what comes before</param>
    protected void Call(int player, Storyboard story)
    {
        panel.Add(MatchPlayers.Call(player));
        story.Next(mask.FadeTo(1, 0.5f))
            .Next(() => panel.IsVisible = true)
            .Next(mask.FadeTo(0, 1))
            .Wait(1)
            .Next(panel.Transform.ScaleTo(new Vector3(0, 1, 1), 0.4f))
            .Next(HandOver)
            .On(this);
    }

    private void HandOver()
    {
        GameObject.Destroy();
        if (GameMgr.ins is not { gameOver: false } game) return;
        ArmBow.ins?.Show();
        game.gameMode?.UnbanBowReady();
    }
}
