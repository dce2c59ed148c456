
namespace Fletchwise.App.Playing;

/// <summary>
/// The rules of one session: scores, turns, clocks and the end. Bow, arrows and targets report to it.
/// Its clocks run in <see cref="Update"/> and stand still while <see cref="pauseTimeCounting"/> or after the end.
/// </summary>
public abstract class GameMode(GameMgr gameMgr)
{
    public const float UsualAimFieldOfView = 25;

    private readonly HashSet<object> timeCountingPauseLockers = [];

    public GameMgr gameMgr { get; } = gameMgr;

    public bool pauseTimeCounting => timeCountingPauseLockers.Count > 0;

    /// <summary>The lens that the aim's pace is made for, in degrees.</summary>
    public virtual float AimFieldOfView => UsualAimFieldOfView;

    /// <summary>Players shoot one after the other: the next one waits until the shot has been counted.</summary>
    public virtual bool HasTurns => false;

    /// <summary>Who of the players at this machine shoots now.</summary>
    public virtual int currentPlayerIndex => 0;

    /// <summary>The outcome of a shot, once for each arrow: rings from 1.0 to 10.9, or 0 for a miss.</summary>
    public virtual void HitTarget(float score) { }

    /// <summary>The last arrow is done with. False: no other one is drawn.</summary>
    public virtual bool DoNextShoot() => true;

    /// <summary>What the result view shows; null: this game has no result.</summary>
    public virtual object[]? Settle() => null;

    /// <summary>Once, after the guides.</summary>
    public virtual void Start() { }

    /// <summary>Each physics step.</summary>
    public virtual void Update() { }

    public virtual void FrameUpdate() { }

    /// <summary>The player begins to draw.</summary>
    public virtual void onBowReady() { }

    public virtual void onBowShoot() { }

    /// <summary>The player has had enough. True: the game has taken him back where he came from.</summary>
    public virtual bool Leave() => false;

    public void PauseTimeCounting(object locker) => timeCountingPauseLockers.Add(locker);

    public void ResumeTimeCounting(object locker) => timeCountingPauseLockers.Remove(locker);

    public void BanBowReady()
    {
        PauseTimeCounting(this);
        if (FindBow() is { } bow) bow.banReady = bow.banShoot = true;
    }

    /// <summary>A new draw starts at once.</summary>
    public void UnbanBowReady()
    {
        ResumeTimeCounting(this);
        if (FindBow() is not { } bow) return;
        bow.banReady = bow.banShoot = false;
        bow.readyShoot();
    }

    private IGameBow? FindBow() => gameMgr.Stage.Find<IGameBow>();
}
