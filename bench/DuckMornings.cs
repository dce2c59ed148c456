using DuckHunter;
using Fletchwise.App.Playing;
using Fletchwise.Staging;

namespace Fletchwise.Bench;

/// <summary>
/// Players of three skills hunt ducks with the bow and with the gun: <c>DuckMornings GAMES</c>. Whoever plays for the first time
/// should see the blue ducks, and only a master the last level.
/// </summary>
public static class DuckMornings
{
    private const float MostSeconds = 4000;

    public static void Run()
    {
        var games = Asked.Runs(least: 10);
        foreach (var controller in (string[])["TAVRO", "Pistol K7"])
            foreach (var error in (float[])[100, 60, 30])
                Play(controller, error, games);
    }

    /// <param name="errorUnits">a duck is 150 wide and 100 high</param>
    private static void Play(string controller, float errorUnits, int games)
    {
        var runs = new (int Level, int Score, double Minutes)[games];
        Parallel.For(0, games, new ParallelOptions { MaxDegreeOfParallelism = 4 }, seed =>
        {
            using var game = new GameStage(controller: controller);
            game.Advance(4);
            game.Load(GameManager.SceneName, GameTypes.DuckHunt);
            game.Advance(1);
            var (level, score) = new DuckPlayer(game, hasMouse: false, errorUnits, seed + 1).PlayRun(DuckLevel.Last, MostSeconds);
            runs[seed] = (level, score, game.Stage.Clock.GameSeconds / 60);
        });

        Array.Sort(runs);
        var ends = runs.GroupBy(static run => run.Level).Select(static all => $"{all.Key}:{all.Count()}");
        Console.WriteLine($"{controller}, {errorUnits} units, {games} runs: median level {runs[games / 2].Level}, "
            + $"{runs.Average(static run => run.Minutes):0.0} minutes, {runs.Average(static run => run.Score):0} points; "
            + $"ended in level {string.Join(" ", ends)}");
    }
}
