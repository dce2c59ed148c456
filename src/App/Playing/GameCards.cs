using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Playing;

/// <summary>The cards of all games that this program knows, also of those that are still to come.</summary>
public static class GameCards
{
    private static readonly Slot<List<GameCard>> cards = new(static () => []);

    public static IReadOnlyList<GameCard> All => cards.Value;

    public static void Add(GameCard card) => cards.Value.Add(card);

    /// <param name="gameType">for one, for two or online</param>
    /// <returns>null: no game has this number</returns>
    public static GameCard? Of(int gameType)
        => cards.Value.Find(card => gameType == card.Number || gameType == card.ForTwo || gameType == card.Online);

    /// <returns>null: no game is played there</returns>
    public static GameCard? In(string scene) => cards.Value.Find(card => card.IsPlayedIn(scene));
}
