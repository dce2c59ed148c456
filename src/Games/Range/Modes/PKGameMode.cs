using Fletchwise.App.Moments;
using Fletchwise.App.Playing;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Range.Targets;

namespace Fletchwise.Games.Range.Modes;

/// <summary>
/// Two players at one target shoot in turns, three arrows each a set. A set is worth 2 points, a tied one 1 for each;
/// who has more than 5 wins, and after five tied sets one arrow each decides.
/// </summary>
public sealed class PKGameMode : RangeMode
{
    public const string GameView = "Prefabs/Views/PKGameView",
        ReadyView = "Prefabs/Views/PKGameReadyView",
        SettleView = "Prefabs/Views/PKGameSettleView";

    public const string Win = "胜利", Loss = "失败", Draw = "平局";

    public const float singleShootReadyMaxTime = 20;

    private const int LastSet = 5, ShootOff = 6;
    private const int PointsToWin = 5;
    private const float TimeoutTextSeconds = 2;

    private static readonly Slot<int[]> roles = new(static () => [1, 2]);

    /// <summary>The role of each player.</summary>
    public static ref int[] playerRoleIDs => ref roles.Value;

    private static readonly int[] targetDistancesOnRound = [10, 20, 30, 50, 70, 70];

    private readonly Queue<int> appearPlayerIndexes = [];
    private readonly int[] sequencePlayerIndexes = [0, 1];
    private readonly int[] shootCount = new int[2];
    private int shootingPlayer;
    private int maxShootCount = 3;
    private bool singleShootTimeRunning;

    public PKGameMode(GameMgr gameMgr) : base(gameMgr)
    {
        playerRoleIDs = GlobalData.localPK_playerRoleIDs;
        QueuePlayers();
        shootingPlayer = appearPlayerIndexes.Dequeue();
        PlaceTarget();
        Open(GameView);
        BanBowReady();
    }

    /// <summary>The player has not shot in time. The next turn comes when there was time to read that.</summary>
    public event Action? ShotTimedOut;

    public override bool HasTurns => true;

    public override int currentPlayerIndex => shootingPlayer;

    /// <summary>Of the whole match.</summary>
    public int[] totalScores { get; } = new int[2];

    /// <summary>The rings of this set.</summary>
    public float[] currentScores { get; } = new float[2];

    /// <summary>From 1; the sixth is the shoot-off.</summary>
    public int round { get; private set; } = 1;

    /// <summary>The last round that the players were told of.</summary>
    public int showRoundValue { get; set; }

    /// <summary>What is left for this shot, in seconds.</summary>
    public float singleShootReadyTime { get; private set; } = singleShootReadyMaxTime;

    /// <summary>For each player <see cref="Win"/>, <see cref="Loss"/> or <see cref="Draw"/>.</summary>
    public string[] gameRes { get; } = [Draw, Draw];

    public override void Start()
    {
        TargetView.ins?.Show(true);
        CallPlayer();
    }

    public override void Update()
    {
        if (!singleShootTimeRunning || pauseTimeCounting || gameMgr.gameOver) return;
        singleShootReadyTime -= gameMgr.Clock.FrameSeconds;
        if (singleShootReadyTime > 0) return;

        singleShootReadyTime = 0;
        singleShootTimeRunning = false;
        HitTarget(0);
        BanBowReady();
        ShotTimedOut?.Invoke();
        gameMgr.Start(PassTurn());
    }

    public override void onBowReady()
    {
        singleShootReadyTime = singleShootReadyMaxTime;
        singleShootTimeRunning = true;
    }

    public override void onBowShoot() => singleShootTimeRunning = false;

    public override void HitTarget(float score)
    {
        currentScores[currentPlayerIndex] = RingScore.Sum(currentScores[currentPlayerIndex], score);
        shootCount[currentPlayerIndex]++;
        HitTargetNumber.Create(score);
    }

    public override bool DoNextShoot()
    {
        if (gameMgr.gameOver) return false;
        if (shootCount[0] >= maxShootCount && shootCount[1] >= maxShootCount)
        {
            ScoreSet();
            if (IsDecided())
            {
                gameMgr.StopGame();
                Open(SettleView);
                return false;
            }

            NextRound();
        }

        shootingPlayer = appearPlayerIndexes.Dequeue();
        BanBowReady();
        Arrow.DestroyAll();
        CallPlayer();
        return true;
    }

    public override object[] Settle() => gameRes;

    public string GetTimeStr() => TimeUtil.GetTimeStr(singleShootReadyTime, ceil: true);

    // Only the end of the ready view releases the bow: nobody's time runs while the players still change places.
    private void CallPlayer() => Open(ReadyView);

    private IEnumerator<Wait> PassTurn()
    {
        yield return Wait.Seconds(TimeoutTextSeconds);
        DoNextShoot();
    }

    private void ScoreSet()
    {
        Array.Clear(shootCount);
        if (currentScores[0] == currentScores[1])
        {
            totalScores[0]++;
            totalScores[1]++;
        }
        else
        {
            totalScores[currentScores[0] > currentScores[1] ? 0 : 1] += 2;
        }
    }

    private bool IsDecided()
    {
        if (totalScores[0] == totalScores[1]) return round == ShootOff;
        var leader = totalScores[0] > totalScores[1] ? 0 : 1;
        if (totalScores[leader] <= PointsToWin) return false;
        (gameRes[leader], gameRes[1 - leader]) = (Win, Loss);
        return true;
    }

    private void NextRound()
    {
        if (round == LastSet) maxShootCount = 1;
        round++;
        Array.Clear(currentScores);
        QueuePlayers();
        PlaceTarget();
    }

    /// <summary>Who is behind shoots first.</summary>
    private void QueuePlayers()
    {
        if (totalScores[0] != totalScores[1])
        {
            var behind = totalScores[0] < totalScores[1] ? 0 : 1;
            (sequencePlayerIndexes[0], sequencePlayerIndexes[1]) = (behind, 1 - behind);
        }

        appearPlayerIndexes.Clear();
        for (var i = 0; i < maxShootCount; i++)
            foreach (var player in sequencePlayerIndexes)
                appearPlayerIndexes.Enqueue(player);
    }

    private void PlaceTarget() => targetBody?.SetDistance(targetDistancesOnRound[round - 1]);
}
