/*
 * Describes the game in one shared card: Add registers it with GameCards, and GamingManager begins
 * its session of points from it.
 */
using Fletchwise.App.Playing;

namespace Fletchwise.Games.Fruit;

/// <summary>Fruit that a cannon lobs towards the player.</summary>
public static class FruitCard
{
    internal static GameCard Card { get; } = new()
    {
        Number = GameTypes.FruitGame, Scene = "FruitMaster", Name = "水果达人", Text = "FruitExpert", Picture = "FruitExpert",
        PictureForGuns = "art/fruit-gun", IsForGuns = true,
    };

    public static void Add() => GameCards.Add(Card);
}
