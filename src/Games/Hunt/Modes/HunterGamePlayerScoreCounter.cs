using Fletchwise.App.Events;

namespace Fletchwise.Games.Hunt.Modes;

/// <summary>What each of two players has hurt the animals.</summary>
public sealed class HunterGamePlayerScoreCounter
{
    public int[] hitScores = new int[2];

    public HunterGamePlayerScoreCounter(HuntTurns turns)
        => GameEventCenter.ins.onTargetAnimalHurt += (_, hurtValue) => hitScores[turns.currentPlayerIndex] += hurtValue;
}
