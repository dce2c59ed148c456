using Fletchwise.Games.Range.Targets;

namespace Fletchwise.Games.Range.Modes;

/// <summary>
/// How a match at one target stands. Two players shoot in turns, three arrows each a set. A set is worth 2 points, a tied one
/// 1 for each; whoever has more than 5 wins, and after five tied sets one arrow each decides. Online it travels as it is:
/// older games read its fields by name and order.
/// </summary>
public sealed class GameLogic
{
    public const string Win = "胜利", Loss = "失败", Draw = "平局";

    private const int LastSet = 5, ShootOff = 6;
    private const int PointsToWin = 5, ArrowsPerSet = 3;

    public int currentPlayerIndex;

    /// <summary>Of the whole match.</summary>
    public int[] totalScores = new int[2];

    /// <summary>The rings of this set.</summary>
    public float[] currentScores = new float[2];

    /// <summary>From 1; the sixth is the shoot-off.</summary>
    public int round = 1;

    public int maxRound = LastSet;

    public int[] shootCount = new int[2];
    public int maxShootCount = ArrowsPerSet;

    /// <summary>What is left for this shot, in seconds.</summary>
    public float singleShootReadyTime = TargetMatch.singleShootReadyMaxTime;

    public float singleShootReadyMaxTime = TargetMatch.singleShootReadyMaxTime;
    public bool singleShootTimeRunning;

    /// <summary>For each player <see cref="Win"/>, <see cref="Loss"/> or <see cref="Draw"/>.</summary>
    public string[] gameRes = [Draw, Draw];

    public bool gameEnd;

    /// <summary>Who shoots next, and after that, until the end of the set.</summary>
    public List<int> appearPlayerIndexes = [];

    public int[] sequencePlayerIndexes = [0, 1];

    /// <summary>Counts the turns.</summary>
    public int nextPlayerExcuteID;

    /// <summary>Whether a match can stand like this: what comes from elsewhere may be anything.</summary>
    public bool IsSound => IsPlayer(currentPlayerIndex) && round is >= 1 and <= ShootOff && nextPlayerExcuteID > 0
        && totalScores is [>= 0, >= 0] && shootCount is [>= 0, >= 0] && currentScores is [>= 0 and < 1000, >= 0 and < 1000]
        && maxShootCount is >= 1 and <= ArrowsPerSet && maxRound is LastSet or ShootOff
        && singleShootReadyMaxTime is > 0 and < 1000 && singleShootReadyTime >= 0
        && singleShootReadyTime <= singleShootReadyMaxTime
        && gameRes is [Win or Loss or Draw, Win or Loss or Draw]
        && sequencePlayerIndexes is [0, 1] or [1, 0]
        && appearPlayerIndexes.Count <= 2 * ArrowsPerSet && appearPlayerIndexes.TrueForAll(IsPlayer);

    /// <summary>Whoever is behind shoots first.</summary>
    public void InitAppearPlayerIndexes()
    {
        if (totalScores[0] != totalScores[1])
        {
            var behind = totalScores[0] < totalScores[1] ? 0 : 1;
            sequencePlayerIndexes = [behind, 1 - behind];
        }

        appearPlayerIndexes.Clear();
        for (var i = 0; i < maxShootCount; i++) appearPlayerIndexes.AddRange(sequencePlayerIndexes);
    }

    public void SetCurrentPlayerIndexToNext()
    {
        currentPlayerIndex = appearPlayerIndexes[0];
        appearPlayerIndexes.RemoveAt(0);
        nextPlayerExcuteID++;
    }

    public void HitTarget(float score)
    {
        currentScores[currentPlayerIndex] = RingScore.Sum(currentScores[currentPlayerIndex], score);
        shootCount[currentPlayerIndex]++;
    }

    /// <returns>false: the match is decided</returns>
    public bool DoNextShoot()
    {
        if (gameEnd) return false;
        if (appearPlayerIndexes.Count == 0)
        {
            ScoreSet();
            gameEnd = IsDecided();
            if (gameEnd) return false;
            NextRound();
        }

        SetCurrentPlayerIndexToNext();
        return true;
    }

    /// <returns>true: the player has not shot in time, and that was a miss</returns>
    public bool RunOut(float seconds)
    {
        if (!singleShootTimeRunning) return false;
        singleShootReadyTime -= seconds;
        if (singleShootReadyTime > 0) return false;

        singleShootReadyTime = 0;
        singleShootTimeRunning = false;
        HitTarget(0);
        return true;
    }

    private static bool IsPlayer(int index) => index is 0 or 1;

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
        if (round == LastSet) (maxRound, maxShootCount) = (ShootOff, 1);
        round++;
        Array.Clear(currentScores);
        InitAppearPlayerIndexes();
    }
}
