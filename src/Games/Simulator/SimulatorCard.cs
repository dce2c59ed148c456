/*
 * Holds the card that describes this game, for guns and not for bows, and puts it among the game
 * cards when Add is called.
 */
using Fletchwise.App.Playing;

namespace Fletchwise.Games.Simulator;

/// <summary>Drills for people who train.</summary>
public static class SimulatorCard
{
    internal static GameCard Card { get; } = new()
    {
        Number = GameTypes.Simulator, Scene = SimulatorScene.Name, Name = "射击实验室", Text = "ShotSimulator",
        Picture = "ShotSimulator_level", IsForBows = false, IsForGuns = true, HasSummary = false, EndsWithBackKey = false,
    };

    public static void Add() => GameCards.Add(Card);
}
