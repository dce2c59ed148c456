using Fletchwise.App.Playing;

namespace Fletchwise.Games.Duck;

/// <summary>Ducks over a lake, and a dog that laughs at who misses them.</summary>
public static class DuckCard
{
    private static readonly GameCard card = new()
    {
        Number = GameTypes.DuckHunt, Scene = "DuckHunter", Name = "野鸭关卡", Text = "LevelDuckHunter", Picture = "duck_level",
        IsForGuns = true,
    };

    public static void Add() => GameCards.Add(card);
}
