using Fletchwise.App.Playing;
using Fletchwise.Games.Hunt.Modes;
using Fletchwise.Games.Range.Modes;

namespace Fletchwise.Games.Online;

/// <summary>The rules of the scenes in which two players can meet from two machines.</summary>
public static class OnlineModes
{
    /// <returns>null: no game of the range has this type</returns>
    public static GameMode? CreateOnRange(GameMgr gameMgr, int gameType)
        => gameType == GameTypes.OnlinePK ? new PKGameMode_OnlinePK(gameMgr) : RangeModes.Create(gameMgr, gameType);

    /// <returns>null: no hunt has this type</returns>
    public static GameMode? CreateInHunt(GameMgr gameMgr, int gameType) => gameType switch
    {
        GameTypes.RabbitHuntOnlinePK => new RabbitHuntGameMode_OnlinePK(gameMgr),
        GameTypes.PheasantHuntOnlinePK => new YejiHuntGameMode_OnlinePK(gameMgr),
        GameTypes.WolfHuntOnlinePK => new WolfHuntGameMode_OnlinePK(gameMgr),
        _ => HuntModes.Create(gameMgr, gameType),
    };
}
