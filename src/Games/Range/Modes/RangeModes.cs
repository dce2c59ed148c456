using Fletchwise.App.Playing;

namespace Fletchwise.Games.Range.Modes;

/// <summary>The rules of the games that are played on the range.</summary>
public static class RangeModes
{
    /// <returns>null: no game of the range has this type</returns>
    public static GameMode? Create(GameMgr gameMgr, int gameType) => gameType switch
    {
        GameTypes.FreePractice => new GameModeTest(gameMgr),
        GameTypes.TimeLimit => new TimeLimitGameMode(gameMgr),
        GameTypes.LocalPK => new PKGameMode(gameMgr),
        _ => null,
    };
}
