namespace DuckHunter;

/// <summary>The captions in the middle of the picture.</summary>
public enum TextName
{
    GAME_START, GAME_START_HIDE, GAME_START_FADEOUT, ROUND_X, SUPER_ARCHER, GAME_OVER, GAME_COMPLETED, FLY_AWAY,
}
