using Fletchwise.App.Playing;
using Fletchwise.Games.Range.Modes;

namespace Fletchwise.Games.Online;

/// <summary>The rules of the scenes in which two players can meet from two machines.</summary>
public static class OnlineModes
{
    /// <returns>null: no game of the range has this type</returns>
    public static GameMode? CreateOnRange(GameMgr gameMgr, int gameType)
        => gameType == GameTypes.OnlinePK ? new PKGameMode_OnlinePK(gameMgr) : RangeModes.Create(gameMgr, gameType);
}
