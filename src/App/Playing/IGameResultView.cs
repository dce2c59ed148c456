namespace Fletchwise.App.Playing;

/// <summary>Sums up a session before the player leaves a game.</summary>
public interface IGameResultView
{
    /// <summary>The player has seen it and goes on.</summary>
    Action? OnBackClicked { get; set; }

    /// <param name="gameNameID">the key of the game's name; empty: it has none</param>
    /// <param name="time">in seconds</param>
    void setGameResultInfo(string gameNameID, int time, int shootCount);
}
