namespace Fletchwise.Games.Hunt.Modes;

/// <summary>A hunt in which two players take turns.</summary>
public interface ChallengeGameModeLocalPK
{
    HuntTurns turns { get; }

    /// <summary>Whose turn it is: 0 or 1.</summary>
    int GetCurrentPlayIndex() => turns.currentPlayerIndex;

    /// <summary>What is left for this shot, and what there was, in seconds.</summary>
    (float Left, float Full) GetSingleShootReadyTime() => (turns.singleShootReadyTime, HuntTurns.singleShootReadyTimeMax);

    HunterGamePlayerScoreCounter getHunterGamePlayerScoreCounter() => turns.hunterGamePlayerScoreCounter;
}
