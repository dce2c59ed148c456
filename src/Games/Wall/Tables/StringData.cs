/*
 * One text in three languages, filled by StringModule from cells 1 to 3.
 */
namespace Fletchwise.Games.Wall.Tables;

public readonly record struct StringData(string CH, string EN, string JP);
