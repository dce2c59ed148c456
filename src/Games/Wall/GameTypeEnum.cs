/*
 * Tells a game for one player from one for two locally.
 */
namespace Fletchwise.Games.Wall;

public enum GameTypeEnum { SinglePlayer, LocalTwoPlayer }
