using System.Globalization;
using Fletchwise.App.Events;
using Fletchwise.App.Playing;
using Fletchwise.Engine.Storage;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Hunt.Modes;
using Fletchwise.Games.Online.Mirrors;
using Fletchwise.Ui.Timing;

namespace Fletchwise.Games.Online;

/// <summary>
/// One hunt at two machines. That of the first player runs it: animals, clocks, hits and turns. The other one shows what it hears
/// of them, and tells how its own player aims, shoots and hits, and that time passes for him.
/// </summary>
internal sealed class OnlineHelper<TLogic> where TLogic : SyncLogicData, new()
{
    // After a halt nobody wants to hear of all the time that has passed.
    private const int MostUpdates = 6;

    private readonly ChallengeGameMode mode;
    private readonly HuntTurns turns;
    private readonly IAnimalMirrors animals;
    private readonly RemoteArcher archer = new();
    private MatchRoom? room; // null: the hunt has not started
    private int roundID = -1, lastRoundID = -1, lastRoundTipPlayerIndex = -1;
    private double toldSeconds;
    private bool canHit; // the other player has shot, and hit nothing yet

    public OnlineHelper(ChallengeGameMode mode, HuntTurns turns, IAnimalMirrors animals)
    {
        (this.mode, this.turns, this.animals) = (mode, turns, animals);
        turns.Called = () =>
        {
            roundID++;
            // At once: the view is back at the bow, which is not his any more.
            ShowTurn();
        };
        archer.Missed = mode.Frighten;
    }

    /// <summary>The other player was bitten; null: nothing bites here</summary>
    public Action? Hurt { get; init; }

    /// <summary>Time passes here, and not where the other player is.</summary>
    public bool RunsClocks => IsMainHost && IsMyPlayerRunning;

    private int MyPlayerIndex => room?.myPlayerIndex ?? MatchRoom.NotReady;

    private bool IsMainHost => MyPlayerIndex == 0;

    private bool IsCopyHost => MyPlayerIndex > 0;

    private bool IsMyPlayerRunning => MyPlayerIndex == turns.currentPlayerIndex;

    /// <summary>What the other player does now, counts here.</summary>
    private bool IsOthersTurn => IsMainHost && !IsMyPlayerRunning && !mode.gameMgr.gameOver;

    /// <param name="begin">when both are here</param>
    public void InitSocketPlayer(Action begin)
    {
        room = new MatchRoom { Ready = () => OnStart(begin), Heard = onReceivePKGameData, CanGoOn = CanGoOn };
        archer.AutoSwitchBanUserControlBow(IsMyPlayerRunning);
        TaskStarter.Start(CheckAndUpload());
    }

    public void OnFrameUpdate()
    {
        if (MyPlayerIndex < 0) return;
        ShowTurn();
        if (!IsMyPlayerRunning) archer.Follow(mode.gameMgr.Clock.FrameSeconds);
    }

    public void OnBowShoot()
    {
        if (IsCopyHost) Tell("onBowShoot", "");
    }

    /// <summary>The hunter was bitten here.</summary>
    public void TellHurt() => Tell("onHurtEffect", "");

    /// <param name="passOn">goes on to the next shot, if there is one</param>
    public bool DoNextShoot(Func<bool> passOn)
    {
        if (!IsMainHost)
        {
            Tell("DoNextShoot", "");
            return false;
        }

        animals.ClearDead();
        var round = roundID;
        if (!passOn()) return false;
        // Whoever hunts on alone is called, too: his own machine may be waiting for it.
        if (roundID == round) roundID++;
        return true;
    }

    /// <summary>Whoever has shot elsewhere has to hear what became of it.</summary>
    private bool CanGoOn() => RunsClocks || (IsMyPlayerRunning && ArmBow.ins?.IsCanShoot() == true);

    private void OnStart(Action begin)
    {
        mode.banCreateAnimal = mode.banOnFletchwiseShootOut = IsCopyHost;
        begin();
    }

    private IEnumerator<Wait> CheckAndUpload()
    {
        var log = mode.gameMgr.Log;
        log.Info("协程-同步数据-开始");
        while (IsCanUpload())
        {
            try { Upload(); }
            catch (Exception exception) { log.Error("The other player was not told everything", exception); }

            yield return Wait.RealSeconds(MatchRoom.UploadSeconds);
        }

        log.Info("协程-同步数据-停止");
    }

    /// <summary>The hunt stands yet.</summary>
    private bool IsCanUpload() => GameMgr.ins == mode.gameMgr && !mode.gameMgr.IsDestroyed;

    private void Upload()
    {
        if (MyPlayerIndex < 0) return;
        UploadLogic();
        UploadBow();
        UploadArrows();
        UploadAnimals();
        UploadRequestUpdate();
        UploadOnHit();
    }

    private void UploadLogic()
    {
        if (!IsMainHost) return;
        var logic = new TLogic { roundID = roundID };
        logic.Input(mode, turns);
        Tell("logic", logic);
    }

    private void UploadBow()
    {
        if (IsMyPlayerRunning) Tell("bow", archer.DescribeBow());
    }

    private void UploadArrows() => Tell("arrow", archer.DescribeArrows());

    private void UploadAnimals()
    {
        if (IsMainHost) Tell("animals", animals.Describe());
    }

    /// <summary>Time passes for whoever aims here: told as often as it takes, however long a picture takes.</summary>
    private void UploadRequestUpdate()
    {
        if (IsMainHost) return;
        var now = mode.gameMgr.Clock.RealSeconds;
        var isAiming = IsMyPlayerRunning && !mode.pauseTimeCounting;
        toldSeconds = Math.Max(toldSeconds, isAiming ? now - MostUpdates * MatchRoom.UploadSeconds : now);
        for (; now - toldSeconds >= MatchRoom.UploadSeconds; toldSeconds += MatchRoom.UploadSeconds) Tell("RUpdate", roundID);
    }

    private void UploadOnHit()
    {
        while (animals.TakeHit() is { } hit) Tell("OnHit", hit);
    }

    private void Tell(string key, object data) => room?.Tell(key, data);

    /// <summary>Whoever begins is called at both machines, and only he has the bow.</summary>
    private void ShowTurn()
    {
        archer.AutoSwitchBanUserControlBow(IsMyPlayerRunning);
        if (lastRoundID >= roundID) return;
        lastRoundID = roundID;
        if (lastRoundTipPlayerIndex == turns.currentPlayerIndex)
        {
            if (IsCopyHost) mode.UnbanBowReady();
            return;
        }

        lastRoundTipPlayerIndex = turns.currentPlayerIndex;
        mode.BanBowReady();
        archer.EndShots();
        turns.AddReadyView();
    }

    /// <returns>false: it makes no sense, or this player's machine has the say there</returns>
    private bool onReceivePKGameData(string key, string data)
    {
        if (MyPlayerIndex < 0) return true;
        switch (key)
        {
            case "bow":
                return IsMyPlayerRunning || archer.TakeBow(data);
            case "arrow":
                return archer.TakeArrows(data);
            case "logic":
                return IsCopyHost && TakeLogic(data);
            case "animals":
                return IsCopyHost && animals.Take(data);
            case "onHurtEffect" when IsCopyHost && Hurt is not null:
                Hurt();
                return true;
            case "RUpdate":
                return IsMainHost && TakeTime(data);
            // The time for a shot may run out while it is told of: then it was too late.
            case "OnHit" when IsMainHost:
                return !IsOthersTurn || TakeHit(data);
            case "onBowShoot" when IsMainHost:
                if (!IsOthersTurn) return true;
                canHit = true;
                GameEventCenter.ins.onFletchwiseShootOut?.Invoke(null, null);
                return true;
            case "DoNextShoot" when IsMainHost:
                canHit = false;
                if (IsOthersTurn) mode.DoNextShoot();
                return true;
            default:
                return false;
        }
    }

    /// <summary>An arrow hits once.</summary>
    private bool TakeHit(string data)
    {
        if (!canHit) return false;
        canHit = false;
        return animals.Hit(data);
    }

    private bool TakeLogic(string data)
    {
        if (Json.Read<TLogic>(data, out var isWhole) is not { IsSound: true } logic || !isWhole) return false;
        roundID = logic.roundID;
        logic.Output(mode, turns);
        // At once: the other one has left a drawn bow here, which must not shoot.
        ShowTurn();
        // The end, too: whoever tells it may be gone with the next word.
        if (logic.gameEnd) mode.AnnounceGameOver();
        return true;
    }

    private bool TakeTime(string data)
    {
        if (!int.TryParse(data, NumberStyles.None, CultureInfo.InvariantCulture, out var round)) return false;
        if (IsOthersTurn && round == roundID) mode.OnUpdate(MatchRoom.UploadSeconds, isPaused: false);
        return true;
    }
}
