using Fletchwise.App.Events;
using Fletchwise.App.Playing;
using Fletchwise.Games.Hunt.Screens;

namespace Fletchwise.Games.Hunt.Modes;

/// <summary>
/// Two players against the same wolves. Bites hurt whose turn it is; whoever is left alone plays on without haste.
/// </summary>
public class WolfHuntGameMode_LocalPK : WolfHuntGameMode, ChallengeGameModeLocalPK
{
    private bool hasShootOut;

    public WolfHuntGameMode_LocalPK(GameMgr gameMgr) : base(gameMgr)
    {
        playerHpList = [hpMax, hpMax];
        turns = new HuntTurns(this);
        GameEventCenter.ins.onFletchwiseShootOut += (_, _) => hasShootOut = true;
        onHpZero = Die;
    }

    public HuntTurns turns { get; }

    /// <summary>Of the player whose turn it isn't; the other's are the hunter's own.</summary>
    public int[] playerHpList { get; }

    public bool[] playerDieList { get; } = new bool[2];

    public override bool DoNextShoot()
    {
        hasShootOut = false;
        if (!gameMgr.gameOver && IsAllPlayerDie())
        {
            AnnounceGameOver();
            return false;
        }

        return base.DoNextShoot();
    }

    public bool IsOtherPlayerNotDie() => playerHpList[turns.OtherPlayerIndex] > 0;

    public bool IsAllPlayerDie() => !IsOtherPlayerNotDie() && hp < 1;

    protected override void CountShotTime(HuntTurns turns, float seconds)
    {
        if (!IsOtherPlayerNotDie()) turns.ForgetTime();
        else if (!turns.HasTime(seconds)) PassTurn(turns.TimeOut);
    }

    protected override void PassOn(HuntTurns turns)
    {
        if (IsOtherPlayerNotDie()) PassTurn(turns.NextPlayerFinal);
    }

    private void Die()
    {
        playerDieList[turns.currentPlayerIndex] = true;
        // The arrow in the air may still decide the hunt.
        if (hasShootOut) return;
        if (IsOtherPlayerNotDie()) PassTurn(turns.TimeOut);
        else AnnounceGameOver();
    }

    private void PassTurn(Action pass)
    {
        RecordByCurPlayerIndex();
        pass();
        InitByCurPlayerIndex();
    }

    private void RecordByCurPlayerIndex() => playerHpList[turns.currentPlayerIndex] = hp;

    private void InitByCurPlayerIndex()
    {
        hp = playerHpList[turns.currentPlayerIndex];
        HunterGameView.ins?.RenderHPImmediate();
    }
}
