using Fletchwise.Engine.Maths;
using Fletchwise.Staging;

namespace Fletchwise.Bench;

/// <summary>
/// Plays matches of two side by side to their end, without a window: with mouse and keys, and with the bytes of two bows.
/// Tells how each went, and what was logged as an error: <c>PairMatches 10</c>.
/// </summary>
public static class PairMatches
{
    private const float ErrorDegrees = 0.4f;

    private static readonly int[] distances = [10, 20, 30, 50, 70];

    public static void Run()
    {
        var matches = Asked.Runs(least: 1);
        foreach (var hasBows in (bool[])[false, true])
        {
            using var pair = new ArcherPair(hasBows);
            var dice = new Dice(matches);
            for (var i = 0; i < matches; i++)
            {
                // Half of them want revenge at the same distance.
                if (i == 0) pair.Choose(distances[0]);
                else if (i % 2 == 1) pair.Click("common_again");
                else
                {
                    pair.Click("common_back");
                    pair.Game.Wait(() => pair.Game.Stage.Find("Item10") is not null, 10);
                    pair.Choose(dice.Pick(distances));
                }

                var arrows = new int[2];
                while (!pair.Match.gameOver)
                    for (var player = 0; player < 2; player++)
                        if (pair.Shoot(player, ErrorDegrees)) arrows[player]++;
                        else pair.Game.Advance(dice.Real(0, 0.3f));
                pair.Game.Advance(1);
                var (match, scores) = (pair.Match, pair.Match.scores);
                Console.WriteLine($"{(hasBows ? "two bows" : "mouse and keys"),-15} {match.targetDistance} m: "
                    + $"{scores[0]:0.0} with {arrows[0]} arrows, {scores[1]:0.0} with {arrows[1]}, winner {match.Winner + 1}");
            }

            foreach (var error in pair.Game.Errors) Console.WriteLine($"ERROR {error}");
        }
    }
}
