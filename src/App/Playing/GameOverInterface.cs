using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Playing;

/// <summary>Hears of the end of every game.</summary>
public static class GameOverInterface
{
    public static void OnGameOver(int gameType) => Stage.Current.Log.Info($"OnGameOver! GameType:{gameType}");
}
