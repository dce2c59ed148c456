using Fletchwise.App.Playing;
using Fletchwise.Engine.Storage;
using Fletchwise.Games.Archer.Aiming;
using Fletchwise.Games.Archer.Mirrors;
using Fletchwise.Games.Range.Modes;
using Fletchwise.Games.Range.Targets;

namespace Fletchwise.Games.Online;

/// <summary>
/// A match at one target between two machines. Nobody judges it: the machine of whoever is on turn knows how the match stands,
/// and the other one takes that over.
/// </summary>
public sealed partial class PKGameMode_OnlinePK : TargetMatch
{
    // The board has room for no more.
    private const int LongestSpeed = 8;

    private readonly RemoteArcher archer = new();
    private readonly MatchRoom room;
    private bool hasStart;
    private float uploadGameDataTime, uploadBowTime;
    private string? scoreWillSend; // null: told already
    private bool hasShot;

    public PKGameMode_OnlinePK(GameMgr gameMgr) : base(gameMgr)
    {
        room = new MatchRoom { Ready = () => Open(GameView), Heard = onReceivePKGameData, CanGoOn = IsMyPlayerRunning };
        BanBowReady();
        archer.AutoSwitchBanUserControlBow(IsMyPlayerRunning());
    }

    public GameDisplay gameDisplay { get; } = new();

    public override int showRoundValue
    {
        get => gameDisplay.showRoundValueOnReadyView;
        set => gameDisplay.showRoundValueOnReadyView = value;
    }

    /// <summary>Of the last arrow; null: told already</summary>
    public string? shootSpeedWillSend => hasShot ? Billboard.ins?.GetShootSpeedText() : null;

    /// <summary>0 or 1, as the players are listed; less than 0: the other one isn't here yet</summary>
    public int myPlayerIndex => room.myPlayerIndex;

    public bool IsMyPlayerInited() => myPlayerIndex >= 0;

    public bool IsMyPlayerRunning() => myPlayerIndex == PlayerOnTurn;

    public override void Start()
    {
        hasStart = true;
        TargetView.ins?.Show(true);
    }

    public override void Update()
    {
        if (!IsMyPlayerInited() || !hasStart) return;
        archer.AutoSwitchBanUserControlBow(IsMyPlayerRunning());
        var seconds = gameMgr.Clock.FrameSeconds;
        if (IsMyPlayerRunning())
        {
            if (!pauseTimeCounting && !gameMgr.gameOver && gameLogic.RunOut(seconds)) DoNextShoot();
            if (IsDue(ref uploadBowTime, seconds)) room.Tell("bow", archer.DescribeBow());
        }

        if (IsDue(ref uploadGameDataTime, seconds)) TellAll();
        gameDisplay.Update(this);
    }

    public override void FrameUpdate()
    {
        if (!IsMyPlayerRunning()) archer.Follow(gameMgr.Clock.FrameSeconds);
    }

    public override void onBowShoot()
    {
        base.onBowShoot();
        hasShot = true;
    }

    public override void HitTarget(float score)
    {
        gameLogic.HitTarget(score);
        HitTargetNumber.Create(score);
        scoreWillSend = SyncDataUtil.NumberToStr(score);
    }

    public override bool DoNextShoot()
    {
        if (gameMgr.gameOver || !gameLogic.DoNextShoot()) return false;
        // At once: the view is back at the bow, which is not his any more.
        gameDisplay.Update(this);
        return true;
    }

    private static bool IsDue(ref float left, float seconds)
    {
        left -= seconds;
        if (left > 0) return false;
        left = MatchRoom.UploadSeconds;
        return true;
    }

    private void TellAll()
    {
        room.Tell("logic", gameLogic);
        room.Tell("arrow", archer.DescribeArrows());
        if (scoreWillSend is { } score) room.Tell("score", score);
        if (shootSpeedWillSend is { } speed) room.Tell("shootSpeed", speed);
        (scoreWillSend, hasShot) = (null, false);
    }

    /// <returns>false: it makes no sense</returns>
    private bool onReceivePKGameData(string key, string data)
    {
        switch (key)
        {
            case "logic":
                return TakeLogic(data);
            case "bow":
                return IsMyPlayerRunning() || archer.TakeBow(data);
            case "arrow":
                return archer.TakeArrows(data);
            case "score":
                if (SyncDataUtil.StrToNumber(data) is not (>= 0 and < 11 and var score)) return false;
                HitTargetNumber.Create(score);
                return true;
            case "shootSpeed" when data.Length <= LongestSpeed:
                Billboard.ins?.SetShootSpeedText(data);
                return true;
            default:
                return false;
        }
    }

    private bool TakeLogic(string data)
    {
        if (Json.Read<GameLogic>(data, out var isWhole) is not { IsSound: true } logic || !isWhole) return false;
        var isNewer = logic.nextPlayerExcuteID > gameLogic.nextPlayerExcuteID;
        var isFromPlayerOnTurn = logic.nextPlayerExcuteID == gameLogic.nextPlayerExcuteID
            && logic.currentPlayerIndex != myPlayerIndex;
        if (!isNewer && !isFromPlayerOnTurn) return true;

        gameLogic = logic;
        archer.AutoSwitchBanUserControlBow(IsMyPlayerRunning());
        // At once: the other one has left a drawn bow here, which must not shoot.
        if (isNewer) BanBowReady();
        // The end, too: whoever tells it may be gone with the next word.
        if (hasStart) gameDisplay.Update(this);
        return true;
    }
}
