/*
 * Times the wave defence twice, each time on a new stage: first without monsters, then with
 * thirty. Run reports the slowest of the first 60 frames after loading, then starts a level, adds
 * the monsters and lets them settle for 3 game seconds. Only after that does it measure the
 * average frame, so loading and spawning stay out of that figure.
 */
using Fletchwise.Games.Wall.Tables;
using Fletchwise.Games.Wall.Waves;
using Fletchwise.Staging;
using Stopwatch = System.Diagnostics.Stopwatch;

namespace Fletchwise.Bench;

/// <summary>What a frame of the wave defence costs without a window, with no monster on the plain and with thirty.</summary>
public static class WallField
{
    private const int Frames = 300;

    public static void Run()
    {
        foreach (var monsters in new[] { 0, 30 })
        {
            using var game = new GameStage();
            game.Advance(4);
            game.Load("WildAttack", 14);
            Console.WriteLine($"The longest frame after its first picture: {LongestOf(game, 60):0} ms");
            ProcessModule.GetInstance().SaveData(["title", "1,x,1,0|99|0,900"]);
            ProcessManager.GetInstance().ChangeLevel(1);
            // The remainder cycles both arguments through 1, 2, 3, so thirty monsters are ten of
            // each pair.
            for (var i = 0; i < monsters; i++) EnemyManager.GetInstance().CreateEnemy(i % 3 + 1, i % 3 + 1);
            game.Advance(3);

            var start = Stopwatch.GetTimestamp();
            game.Advance(Frames / 60f);
            var milliseconds = Stopwatch.GetElapsedTime(start).TotalMilliseconds / Frames;
            Console.WriteLine($"{monsters} monsters: {milliseconds:0.00} ms a frame");
        }
    }

    /// <summary>
    /// Times each frame on its own, since an average would hide a single slow one.
    /// </summary>
    private static double LongestOf(GameStage game, int frames)
    {
        var longest = 0.0;
        for (var frame = 0; frame < frames; frame++)
        {
            var start = Stopwatch.GetTimestamp();
            game.Advance(1 / 60f);
            longest = Math.Max(longest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }

        return longest;
    }
}
