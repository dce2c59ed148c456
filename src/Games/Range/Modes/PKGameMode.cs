/*
 * Runs a match in which two players take turns at one target. Each turn begins with the bow banned
 * and the ready view open. A shot that runs out of time shows a 0, waits in PassTurn and then
 * calls DoNextShoot, which sets up the next turn or stops the game and opens the settle view.
 * Round, turn and scores live in the inherited gameLogic.
 */
using Fletchwise.App.Playing;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Range.Targets;

namespace Fletchwise.Games.Range.Modes;

/// <summary>A match between two players who hand each other the one bow.</summary>
public sealed class PKGameMode : TargetMatch
{
    private const float TimeoutTextSeconds = 2;

    public PKGameMode(GameMgr gameMgr) : base(gameMgr)
    {
        PlaceTarget();
        Open(GameView);
        BanBowReady();
    }

    public override int currentPlayerIndex => PlayerOnTurn;

    public override void Start()
    {
        TargetView.ins?.Show(true);
        CallPlayer();
    }

    public override void Update()
    {
        // RunOut stands last, so a paused or finished game hands it no frame time.
        if (pauseTimeCounting || gameMgr.gameOver || !gameLogic.RunOut(gameMgr.Clock.FrameSeconds)) return;
        // This 0 is only shown; gameLogic.HitTarget is not called for a timeout.
        HitTargetNumber.Create(0);
        BanBowReady();
        TellTimeout();
        gameMgr.Start(PassTurn());
    }

    public override void HitTarget(float score)
    {
        gameLogic.HitTarget(score);
        HitTargetNumber.Create(score);
    }

    public override bool DoNextShoot()
    {
        if (gameMgr.gameOver) return false;
        if (!gameLogic.DoNextShoot())
        {
            gameMgr.StopGame();
            Open(SettleView);
            return false;
        }

        PlaceTarget();
        BanBowReady();
        Arrow.DestroyAll();
        CallPlayer();
        return true;
    }

    // Only the end of the ready view releases the bow: nobody's time runs while the players still change places.
    private void CallPlayer() => Open(ReadyView);

    private IEnumerator<Wait> PassTurn()
    {
        yield return Wait.Seconds(TimeoutTextSeconds);
        DoNextShoot();
    }
}
