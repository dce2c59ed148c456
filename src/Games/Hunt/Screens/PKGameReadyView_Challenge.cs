using Fletchwise.App.Playing;
using Fletchwise.Games.Archer.Equipment;
using Fletchwise.Games.Hunt.Modes;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Hunt.Screens;

/// <summary>Calls the next hunter, below the clock, which a low screen has in its middle. The animals wait.</summary>
[Template(HuntTurns.ReadyView)]
public sealed class PKGameReadyView_Challenge() : TurnCall(fromTop: 232)
{
    protected override void OnCreated()
    {
        base.OnCreated();
        GameMgr.ins?.addLockerForGamePause(this);
    }

    protected override void OnStarted()
    {
        if (GameMgr.ins?.gameMode is not ChallengeGameModeLocalPK match) return;
        var story = Stage.Tweens.Storyboard();
        story.Unscaled();
        Call(match.GetCurrentPlayIndex(), story);
    }

    protected override void OnDestroyed() => GameMgr.ins?.removeLockerForGamePause(this);
}
