using System.Text.Json.Serialization;
using Fletchwise.Games.Hunt.Modes;

namespace Fletchwise.Games.Online;

/// <summary>How an online hunt stands. Older games read its fields by name and order.</summary>
internal abstract class SyncLogicData
{
    private const int First = -1, Scores = 1, Last = 3;

    /// <summary>Counts the turns.</summary>
    [JsonPropertyOrder(First)] public int roundID;

    [JsonPropertyOrder(First)] public int currentPlayerIndex;

    [JsonPropertyOrder(First)] public float singleShootReadyTime;

    /// <summary>Of the level, those still to come included.</summary>
    [JsonPropertyOrder(First)] public int animalCount;

    [JsonPropertyOrder(Scores)] public int[] hitScores = new int[2];

    [JsonPropertyOrder(Last)] public bool gameEnd;

    /// <summary>A hunt can stand so.</summary>
    public virtual bool IsSound => currentPlayerIndex is 0 or 1 && roundID >= 0 && animalCount >= 0
        && float.IsFinite(singleShootReadyTime) && hitScores.Length == 2;

    public virtual void Input(ChallengeGameMode mode, HuntTurns turns)
    {
        (currentPlayerIndex, singleShootReadyTime) = (turns.currentPlayerIndex, turns.singleShootReadyTime);
        (animalCount, hitScores) = (mode.animalCount, turns.hunterGamePlayerScoreCounter.hitScores);
        gameEnd = mode.gameMgr.gameOver;
    }

    public virtual void Output(ChallengeGameMode mode, HuntTurns turns)
    {
        (turns.currentPlayerIndex, turns.singleShootReadyTime) = (currentPlayerIndex, singleShootReadyTime);
        (mode.animalCount, turns.hunterGamePlayerScoreCounter.hitScores) = (animalCount, hitScores);
    }
}
