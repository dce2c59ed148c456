using Fletchwise.App.Server;
using Fletchwise.Games.Simulator.Kit;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>The line to the boards of the drills. Only who is signed in has one.</summary>
public sealed class UserManager : MonoSingleton<UserManager>
{
    private const string SecretKey = "SimulatorSecret";

    // Whoever runs a server that asks for one writes it into the settings, where it lies locked.
    private string Secret => Stage.Store.Secret(SecretKey);

    public void GetCustomLeaderboard(RankingFilter filter, Action<RequestResult> callback)
        => Start(LoginController.Instance.GetCustomLeaderboard(Secret,
            (int)filter.trainTaskType, (int)filter.difficultyType, (int)filter.modeType, (int)filter.firearmDeviceType,
            (int)filter.timeFilterType, callback));

    /// <summary>Brings the board with the new score on it.</summary>
    public void UploadCustomLeaderboard(RankingFilter filter, int score, Action<RequestResult> callback)
        => Start(LoginController.Instance.UploadCustomLeaderboardScore(Secret,
            (int)filter.trainTaskType, (int)filter.difficultyType, (int)filter.modeType, (int)filter.firearmDeviceType, score,
            callback));
}
