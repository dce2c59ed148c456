/*
 * Plays many games of fruit shooting for each of three aiming errors, and prints one line of
 * medians and means for each. The games run in parallel, each in its own stage with its own seed,
 * and gather their results in shared lists.
 */
using Fletchwise.Games.Fruit;
using Fletchwise.Staging;

namespace Fletchwise.Bench;

/// <summary>
/// Players of three skills shoot fruit: <c>FruitEvenings GAMES</c>. Whoever plays for the first time should see the waves with
/// helpers, and whoever is good should not play for ever.
/// </summary>
public static class FruitEvenings
{
    private const float MostSeconds = 900;

    public static void Run()
    {
        var games = Asked.Runs(least: 10);
        foreach (var error in (float[])[6, 3, 1]) Play(error, games);
    }

    private static void Play(float errorDegrees, int games)
    {
        var (scores, waves, minutes, shots) = (new List<int>(), new List<int>(), new List<double>(), 0);
        // Seeds run from 1 to the number of games, so every skill meets the same seeds.
        Parallel.For(1, games + 1, new ParallelOptions { MaxDegreeOfParallelism = 3 }, seed =>
        {
            using var game = new GameStage();
            game.Advance(4);
            game.Load("FruitMaster", 15);
            game.Advance(1.5f);
            game.Find<OverallLogics>().StartGame();
            var player = new FruitPlayer(game, errorDegrees, seed);
            var start = game.Stage.Clock.GameSeconds;
            player.Play(MostSeconds);
            var rules = game.Find<GamingManager>();
            // One lock guards all three lists and the sum of shots, not only the scores.
            lock (scores)
            {
                shots += player.Shots;
                scores.Add(rules.Scores);
                waves.Add(rules.FruitWaves);
                minutes.Add((game.Stage.Clock.GameSeconds - start) / 60);
            }
        });

        // Each list is sorted by itself, so equal places no longer belong to the same game.
        scores.Sort();
        waves.Sort();
        // With 10 games these are places 5, 1 and 9. Asked.Runs gives at least 10, so the lists
        // are not empty.
        Console.WriteLine($"{errorDegrees} degrees, {games} games: median wave {waves[games / 2]} ({waves[games / 10]} to "
            + $"{waves[games * 9 / 10]}), {scores[games / 2]} points ({scores[games / 10]} to {scores[games * 9 / 10]}), "
            + $"{minutes.Average():0.0} minutes, {shots / games} shots");
    }
}
