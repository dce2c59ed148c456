using Fletchwise.App.Moments;
using Fletchwise.App.Playing;

namespace Fletchwise.Games.Range.Modes;

/// <summary>Two players against each other at the one target, at one machine or at two.</summary>
public abstract class TargetMatch : RangeMode
{
    public const string GameView = "Prefabs/Views/PKGameView",
        ReadyView = "Prefabs/Views/PKGameReadyView",
        SettleView = "Prefabs/Views/PKGameSettleView";

    public const string Win = GameLogic.Win, Loss = GameLogic.Loss, Draw = GameLogic.Draw;

    public const float singleShootReadyMaxTime = 20;

    private static readonly int[] targetDistancesOnRound = [10, 20, 30, 50, 70, 70];

    protected TargetMatch(GameMgr gameMgr) : base(gameMgr)
    {
        gameLogic.InitAppearPlayerIndexes();
        gameLogic.SetCurrentPlayerIndexToNext();
    }

    /// <summary>The player has not shot in time. The next turn comes when there was time to read that.</summary>
    public event Action? ShotTimedOut;

    public GameLogic gameLogic { get; protected set; } = new();

    public override bool HasTurns => true;

    public int PlayerOnTurn => gameLogic.currentPlayerIndex;

    public int[] totalScores => gameLogic.totalScores;

    public float[] currentScores => gameLogic.currentScores;

    public int round => gameLogic.round;

    /// <summary>The last round that the players were told of.</summary>
    public virtual int showRoundValue { get; set; }

    public float singleShootReadyTime => gameLogic.singleShootReadyTime;

    public override void onBowReady()
    {
        gameLogic.singleShootReadyTime = singleShootReadyMaxTime;
        gameLogic.singleShootTimeRunning = true;
    }

    public override void onBowShoot() => gameLogic.singleShootTimeRunning = false;

    public override object[] Settle() => gameLogic.gameRes;

    public string GetTimeStr() => TimeUtil.GetTimeStr(singleShootReadyTime, ceil: true);

    protected void TellTimeout() => ShotTimedOut?.Invoke();

    protected void PlaceTarget() => targetBody?.SetDistance(targetDistancesOnRound[round - 1]);
}
