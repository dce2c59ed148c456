/*
 * Tells which of two players a hit and its score count for.
 */
namespace Fletchwise.Games.Wall;

public enum PlayerTypeEnum { First, Second }
