/*
 * Plays whole games of the wall defence with simulated archers whose aim errs by 6, 3 or 1
 * degrees, and prints one summary for each error. Run hands every error to Play, which sets up a
 * new stage for each seed, lets a WallPlayer play it and gathers level, score, minutes and shots.
 * Level and score come from singletons, so they are read before the stage is disposed at the end
 * of the round.
 */
using Fletchwise.Games.Wall;
using Fletchwise.Games.Wall.Waves;
using Fletchwise.Staging;

namespace Fletchwise.Bench;

/// <summary>
/// Players of three skills defend the wall: <c>WallEvenings GAMES</c>. A first-time player should reach level 3 or 4, a practised
/// one see the end in about ten minutes.
/// </summary>
public static class WallEvenings
{
    private const float MostSeconds = 1500;

    public static void Run()
    {
        var games = Asked.Runs(least: 10);
        foreach (var error in (float[])[6, 3, 1]) Play(error, games);
    }

    private static void Play(float errorDegrees, int games)
    {
        var (levels, won, scores, minutes, shots) = (new List<int>(), 0, new List<int>(), new List<double>(), 0);
        for (var seed = 1; seed <= games; seed++)
        {
            using var game = new GameStage();
            game.Advance(4);
            game.Load("WildAttack", 14);
            game.Advance(1.5f);
            var player = new WallPlayer(game, errorDegrees, seed);
            var start = game.Stage.Clock.GameSeconds;
            player.Play(MostSeconds);
            shots += player.Shots;
            levels.Add(ProcessManager.GetInstance().CurrLevel);
            scores.Add(GameMananger.GetInstance().TotalScore);
            minutes.Add((game.Stage.Clock.GameSeconds - start) / 60);
            // A level beyond LevelCount means that the last one was passed.
            if (levels[^1] > ProcessManager.LevelCount) won++;
        }

        // Sorting serves both the median, which for 10 games is index 5, the sixth lowest, and the
        // groups, which then come out in rising order of level.
        levels.Sort();
        var ends = levels.GroupBy(static level => level).Select(static all => $"{all.Key}:{all.Count()}");
        Console.WriteLine($"{errorDegrees} degrees, {games} games: median level {levels[games / 2]}, {won} won, "
            + $"{minutes.Average():0.0} minutes, {scores.Average():0} points, {shots / games} shots; "
            + $"ended in level {string.Join(" ", ends)}");
    }
}
