namespace Fletchwise.App.Server;

/// <summary>How long the player has played a game in all.</summary>
public sealed class GamePlayTime
{
    /// <summary>In seconds.</summary>
    public int totalDuration;

    public int gameType;
}
