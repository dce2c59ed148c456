/*
 * Describes this game to the app as one card, for guns only, with its first scene and the two
 * later ones, and Add enters it in GameCards.
 */
using Fletchwise.App.Playing;

namespace HyperspaceGame;

/// <summary>Rings that move before the stars.</summary>
public static class SpaceCard
{
    internal static GameCard Card { get; } = new()
    {
        Number = GameTypes.SpaceGame, Scene = "Hyperspace01", LaterScenes = ["Hyperspace02", "Hyperspace03"],
        Name = "移动靶", Text = "MovingTarget", Picture = "movingTarget_level", LanguageType = 2,
        IsForBows = false, IsForGuns = true, EndsWithBackKey = false,
    };

    public static void Add() => GameCards.Add(Card);
}
