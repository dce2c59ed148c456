using Fletchwise.App.Playing;
using Fletchwise.Games.Archer.Shooting;

namespace Fletchwise.Games.Hunt.Modes;

/// <summary>Two players who shoot in turns: whose turn it is, for how long, and how it goes to the other.</summary>
public sealed class HuntTurns
{
    public const float singleShootReadyTimeMax = 30;

    public const string ReadyView = ChallengeGameMode.Views + "PKGameReadyView_Challenge";

    private readonly GameMode mode;

    public HuntTurns(GameMode mode)
    {
        this.mode = mode;
        hunterGamePlayerScoreCounter = new HunterGamePlayerScoreCounter(this);
    }

    public HunterGamePlayerScoreCounter hunterGamePlayerScoreCounter { get; }

    /// <summary>In place of the banner; null: both players look at this screen</summary>
    public Action? Called { get; set; }

    public int currentPlayerIndex { get; set; }

    public int OtherPlayerIndex => 1 - currentPlayerIndex;

    public float singleShootReadyTime { get; set; } = singleShootReadyTimeMax;

    /// <summary>Each physics step in which the player aims.</summary>
    /// <returns>false: the time for this shot is over</returns>
    public bool HasTime(float seconds) => (singleShootReadyTime -= seconds) > 0;

    public void ForgetTime() => singleShootReadyTime = singleShootReadyTimeMax;

    public void NextPlayer()
    {
        currentPlayerIndex = OtherPlayerIndex;
        ForgetTime();
    }

    /// <summary>The same, and he is called before he shoots.</summary>
    public void NextPlayerFinal()
    {
        NextPlayer();
        mode.BanBowReady();
        CallPlayer();
    }

    /// <summary>The string goes back, and the other player takes the bow.</summary>
    public void TimeOut()
    {
        ArmBow.ins?.readyShoot();
        NextPlayerFinal();
    }

    /// <summary>When the banner ends the bow is free.</summary>
    public void AddReadyView() => mode.gameMgr.Stage.Templates.Make(ReadyView);

    /// <summary>Somebody begins.</summary>
    public void CallPlayer() => (Called ?? AddReadyView)();
}
