using Fletchwise.App.Playing;

namespace Fletchwise.Games.Hunt.Modes;

/// <summary>Two players hunt the same pheasants, shot by shot.</summary>
public class YejiHuntGameMode_LocalPK : YejiHuntGameMode, ChallengeGameModeLocalPK
{
    public YejiHuntGameMode_LocalPK(GameMgr gameMgr) : base(gameMgr) => turns = new HuntTurns(this);

    public HuntTurns turns { get; }
}
