/*
 * Names the two ways a game can end.
 */
namespace Fletchwise.Games.Fruit.Rules;

public enum EndGameReason { UserExit, GameOver }
