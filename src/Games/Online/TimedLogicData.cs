using Fletchwise.Games.Hunt.Modes;

namespace Fletchwise.Games.Online;

/// <summary>How an online hunt of rabbits or pheasants stands: arrows and time run out.</summary>
internal sealed class TimedLogicData : SyncLogicData
{
    public int arrowCount;

    /// <summary>What is left, in seconds.</summary>
    public float time = 60;

    public override bool IsSound => base.IsSound && arrowCount >= 0 && float.IsFinite(time);

    public override void Input(ChallengeGameMode mode, HuntTurns turns)
    {
        base.Input(mode, turns);
        (arrowCount, time) = (mode.arrowCount, mode.time);
    }

    public override void Output(ChallengeGameMode mode, HuntTurns turns)
    {
        base.Output(mode, turns);
        (mode.arrowCount, mode.time) = (arrowCount, time);
    }
}
