using Fletchwise.App.Playing;

namespace Fletchwise.Menus.Home;

/// <summary>Which game comes after which on the ways from the home screen. What each is, its card says.</summary>
internal static class HomeOrder
{
    public const int AtTarget = GameTypes.TimeLimit;

    /// <summary>Every edition has it.</summary>
    public static GameCard Target
        => GameCards.Of(AtTarget) ?? throw new InvalidOperationException("Nobody has added the game at the target.");

    public static readonly IReadOnlyList<int> Carousel =
    [
        AtTarget, GameTypes.WolfHunt, GameTypes.WaveDefence, GameTypes.FruitGame, GameTypes.Simulator, GameTypes.SpaceGame,
        GameTypes.DuckHunt, GameTypes.RabbitHunt, GameTypes.PheasantHunt,
    ];

    /// <summary>Against something living, or at least moving, with the name of each button.</summary>
    public static IReadOnlyList<(string Name, int GameType)> Challenges(bool isAlone, bool isAbroad) =>
    [
        ("Item", GameTypes.RabbitHunt), ("Item2", GameTypes.PheasantHunt),
        isAlone && !isAbroad ? ("Item3", GameTypes.WaveDefence) : ("Item1", GameTypes.WolfHunt),
        .. isAlone ? (ReadOnlySpan<(string, int)>)[("Item4", GameTypes.DuckHunt), ("BtnFruitMaster", GameTypes.FruitGame)] : [],
    ];
}
