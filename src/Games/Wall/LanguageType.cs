/*
 * Names the languages by code; CH is 0, the enum's default.
 */
namespace Fletchwise.Games.Wall;

public enum LanguageType { CH, EN, JP }
