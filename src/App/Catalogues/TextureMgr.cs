using Fletchwise.App.Playing;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Catalogues;

/// <summary>The names and pictures of all games that keep records.</summary>
public sealed class TextureMgr
{
    private static readonly Slot<TextureMgr> Made = new(() => new TextureMgr());

    public static TextureMgr ins => Made.Value;

    /// <summary>null: free practice, the simulator and numbers that no game has</summary>
    public GameInfo? GetGameInfos(int gameType)
    {
        if (GameCards.Of(gameType) is not { HasSummary: true } card) return null;
        var players = gameType == card.ForTwo ? "本地PK" : gameType == card.Online ? "联机PK" : "单人";
        return new GameInfo(gameType, $"{card.Name} ({players})", card.TextNow, card.LanguageType, card.PictureNow,
            Stage.Current.Resources.Sprite(card.PictureNow));
    }
}
