using Fletchwise.App.Playing;

namespace Fletchwise.Games.Hunt.Modes;

/// <summary>The rules of all hunts.</summary>
public static class HuntModes
{
    /// <returns>null: no hunt has this type</returns>
    public static GameMode? Create(GameMgr gameMgr, int gameType) => gameType switch
    {
        GameTypes.RabbitHunt => new RabbitHuntGameMode(gameMgr),
        GameTypes.PheasantHunt => new YejiHuntGameMode(gameMgr),
        GameTypes.WolfHunt => new WolfHuntGameMode(gameMgr),
        GameTypes.RabbitHuntLocalPK => new RabbitHuntGameMode_LocalPK(gameMgr),
        GameTypes.PheasantHuntLocalPK => new YejiHuntGameMode_LocalPK(gameMgr),
        GameTypes.WolfHuntLocalPK => new WolfHuntGameMode_LocalPK(gameMgr),
        _ => null,
    };
}
