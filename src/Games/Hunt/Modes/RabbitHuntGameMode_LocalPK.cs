using Fletchwise.App.Playing;

namespace Fletchwise.Games.Hunt.Modes;

/// <summary>Two players hunt the same rabbits, shot by shot.</summary>
public class RabbitHuntGameMode_LocalPK : RabbitHuntGameMode, ChallengeGameModeLocalPK
{
    public RabbitHuntGameMode_LocalPK(GameMgr gameMgr) : base(gameMgr) => turns = new HuntTurns(this);

    public HuntTurns turns { get; }
}
