using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Displays;
using Fletchwise.Games.Hunt.Modes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Hunt.Screens;

/// <summary>Hands the bow to the next hunter. The animals wait; when it is over, the bow is ready.</summary>
[Template(HuntTurns.ReadyView)]
public sealed class PKGameReadyView_Challenge : ViewBase
{
    private static readonly Slot<PKGameReadyView_Challenge?> sole = new(static () => null);

    private readonly Curtain mask = new() { Name = "Mask" };
    // Below the clock, which a low screen has in its middle.
    private readonly Area panel = new() { Name = "Panel", IsVisible = false, Place = Place.Filling(new Edges(0, 0, 0, 232)) };
    private bool isDiscarded;

    /// <summary>null: nobody is called</summary>
    public static PKGameReadyView_Challenge? ins { get => sole.Value; private set => sole.Value = value; }

    protected override Theme Theme => Theme.Night;

    protected override int? SortOrder => ViewOrder.Turn;

    protected override Element Build() => new Area { Children = [panel, mask] };

    protected override void OnCreated()
    {
        if (ins is { } before)
        {
            // It hands the bow to nobody any more.
            before.isDiscarded = true;
            before.GameObject.Destroy();
        }

        ins = this;
        GameMgr.ins?.addLockerForGamePause(this);
        ArmBow.ins?.Hide();
    }

    protected override void OnStarted()
    {
        if (GameMgr.ins?.gameMode is not ChallengeGameModeLocalPK match) return;
        panel.Add(MatchPlayers.Call(match.GetCurrentPlayIndex()));
        Stage.Tweens.Storyboard()
            .Next(mask.FadeTo(1, 0.5f))
            .Next(() => panel.IsVisible = true)
            .Next(mask.FadeTo(0, 1))
            .Wait(1)
            .Next(panel.Transform.ScaleTo(new Vector3(0, 1, 1), 0.4f))
            .Next(() => GameObject.Destroy())
            .Unscaled().On(this);
    }

    protected override void OnDestroyed()
    {
        GameMgr.ins?.removeLockerForGamePause(this);
        if (isDiscarded || GameMgr.ins is not { gameOver: false } game) return;
        ArmBow.ins?.Show();
        game.gameMode?.UnbanBowReady();
    }
}
