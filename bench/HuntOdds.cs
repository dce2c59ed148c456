/*
 * Plays the chosen game types and levels with three simulated skills and prints a line of odds for
 * each combination. Run lists the combinations and plays several at once; Play keeps one Hunter
 * through all hunts of its combination and adds up the results. For each shot it picks the nearest
 * animal, rests, and lets Guess turn the skill's error and lead into a point to aim at.
 */
using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Games.Hunt.Animals;
using Fletchwise.Games.Hunt.Modes;
using Fletchwise.Staging;

namespace Fletchwise.Bench;

/// <summary>
/// Lets players of three skills hunt through every level again and again, without a window: how often they win, and with what.
/// <c>HuntOdds HUNTS game=3 level=1</c> plays only that one.
/// </summary>
public static class HuntOdds
{
    private const int LongestSeconds = 900, AtOnce = 3;

    /// <summary>
    /// The error scales how far a shot strays, the rest is waited between choosing an animal and
    /// aiming, and Leads says whether to aim ahead of a moving one.
    /// </summary>
    private static readonly (string Name, float ErrorDegrees, float RestSeconds, bool Leads)[] skills =
        [("first evening", 0.9f, 1.5f, false), ("some weeks", 0.4f, 0.8f, true), ("archer", 0.15f, 0.5f, true)];

    public static void Run()
    {
        var hunts = Asked.Runs(least: 12);
        var all = from gameType in Enumerable.Range(3, 3)
                  where Asked.Wants("game", gameType)
                  from level in Enumerable.Range(1, HuntLevel.Last)
                  where Asked.Wants("level", level)
                  from skill in skills
                  select (gameType, level, skill);
        // Lines keep the order of the query although three are played at once, and without
        // buffering each is printed as soon as its turn has come.
        var played = all.AsParallel().AsOrdered().WithDegreeOfParallelism(AtOnce)
            .WithMergeOptions(ParallelMergeOptions.NotBuffered)
            .Select(one => Play(one.gameType, one.level, hunts, one.skill));
        foreach (var line in played) Console.WriteLine(line);
    }

    private static string Play(
        int gameType, int level, int hunts, (string Name, float ErrorDegrees, float RestSeconds, bool Leads) skill)
    {
        var (name, errorDegrees, restSeconds, leads) = skill;
        var (won, arrows, hits, bitten, seconds) = (0, 0, 0, 0, 0.0);
        using var hunter = new Hunter(gameType);
        for (var hunt = 0; hunt < hunts; hunt++)
        {
            // The new Hunter already stands in its first hunt.
            if (hunt > 0) hunter.Open(gameType);
            hunter.Choose(level);
            var start = hunter.Stage.Clock.GameSeconds;
            while (!hunter.Manager.gameOver && hunter.Stage.Clock.GameSeconds - start < LongestSeconds)
            {
                // Time must pass before the checks below, or their continue would repeat the same
                // moment for ever.
                hunter.Game.Advance(0.1f);
                if (!hunter.Bow.IsCanShoot() || Nearest(hunter) is not { } animal) continue;
                hunter.Game.Advance(restSeconds);
                // The hunt may end or the animal die during the rest; then no arrow is shot or
                // counted.
                if (hunter.Manager.gameOver || animal.IsDead) continue;
                var arrow = hunter.ShootAt(Guess(hunter, animal, errorDegrees, leads));
                arrows++;
                // Waits at most 200 x 0.1 = 20 game seconds for the arrow to hit or vanish.
                for (var wait = 0; wait < 200 && !arrow.isHit && !arrow.IsDestroyed; wait++) hunter.Game.Advance(0.1f);
                if (arrow.hitType == Fletchwise.Games.Archer.Shooting.HitType.Animal) hits++;
            }

            seconds += hunter.Stage.Clock.GameSeconds - start;
            // A hunt that ran out of time with animals left is not won.
            if (hunter.Hunt.animalCount == 0) won++;
            if (hunter.Hunt is WolfHuntGameMode wolves) bitten += wolves.hpMax - wolves.hp;
        }

        // Whole numbers, rounded down: 5 of 12 won is 41 %. The Max keeps hunts without a single
        // arrow from dividing by zero.
        return $"game {gameType}, level {level}, {name,-13}: {won * 100 / hunts,3} % won, "
            + $"{hits * 100 / Math.Max(arrows, 1),3} % of {arrows / (float)hunts:0.0} arrows hit, "
            + $"{seconds / hunts:0} s{(gameType == 5 ? $", bitten for {bitten / (float)hunts:0.0} hp" : "")}";
    }

    /// <summary>
    /// Null when there are no animals; the caller then lets time go on.
    /// </summary>
    private static TargetAnimal? Nearest(Hunter hunter)
        => hunter.Animals.MinBy(static animal => animal.GetPointerHunterToMe().Length());

    /// <summary>Where the animal will be when the arrow is there, as well as a hand can say.</summary>
    private static Vector3 Guess(Hunter hunter, TargetAnimal animal, float errorDegrees, bool leads)
    {
        var body = animal.targetAnimalParts.First(static zone => zone.Name.EndsWith("Body")).Transform;
        var before = body.Position;
        // Lets the game run on, so that the two positions show how the animal moves.
        hunter.Game.Advance(0.1f);
        var eye = hunter.Hunt.animalsBaseT.Position + new Vector3(0, 1.69f, 0);
        var meters = Vector3.Distance(eye, body.Position);
        // Ten times the way of 0.1 s is the speed per second; the arrow is reckoned to need 0.25 s
        // and a second for each 60 m. At 30 m that is 0.75 s, so an animal at 2 m/s is led by 1.5
        // m.
        var aim = body.Position + (leads ? (body.Position - before) * 10 * (0.25f + meters / 60) : Vector3.Zero);
        // The error as a length at that distance: 0.9 degrees at 30 m is about 0.47 m, 0.15
        // degrees about 0.08 m.
        var slip = meters * MathF.Tan(float.DegreesToRadians(errorDegrees));
        return aim + new Vector3(Bell(hunter), Bell(hunter), 0) * slip;
    }

    /// <summary>
    /// The sum of three draws lies between -3 and 3 and mostly near 0, so small slips are common
    /// and large ones rare.
    /// </summary>
    private static float Bell(Hunter hunter)
        => hunter.Stage.Dice.Real(-1, 1) + hunter.Stage.Dice.Real(-1, 1) + hunter.Stage.Dice.Real(-1, 1);
}
