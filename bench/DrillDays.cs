using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Simulator;
using Fletchwise.Games.Simulator.Drills;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Screens;
using Fletchwise.Staging;

namespace Fletchwise.Bench;

/// <summary>
/// Players of three skills try all drills at all difficulties: <c>DrillDays RUNS [parts of names] [difficulty=0]</c>. Each
/// number tells how much of the result's chart is filled, in percent. A beginner should fill about half of it at the easiest,
/// and an expert not quite all of it at the hardest. Where the result has a reaction time, a stopwatch beside the drill says
/// if it is true.
/// </summary>
public static class DrillDays
{
    private const int AtOnce = 3;

    public static void Run()
    {
        var parts = Environment.GetCommandLineArgs().Skip(3).Where(static word => !word.Contains('=')).ToArray();
        var runs = Asked.Runs(least: 3);
        // One's own drill is as hard as one makes it.
        var all = from info in TrainInfos.Make().Where(static info => info.trainType != TrainType.Customize)
                  let name = info.trainHandleClassName.Replace("TrainHandle", "")
                  where parts.Length == 0 || parts.Any(part => name.Contains(part, StringComparison.OrdinalIgnoreCase))
                  from difficulty in Enum.GetValues<DifficultyType>()
                  where Asked.Wants("difficulty", (int)difficulty)
                  from skill in (Skill[])[Skill.Beginner, Skill.Practised, Skill.Expert]
                  select (name, info, difficulty, skill);
        var played = all.AsParallel().AsOrdered().WithDegreeOfParallelism(AtOnce)
            .WithMergeOptions(ParallelMergeOptions.NotBuffered)
            .Select(one => Play(one.name, one.info, one.difficulty, one.skill, runs));
        foreach (var line in played) Console.WriteLine(line);
    }

    private static string Play(string name, BaseTrainInfo info, DifficultyType difficulty, Skill skill, int runs)
    {
        var (sums, fill, seconds, seen) = (new Dictionary<MetricsType, double>(), 0.0, 0.0, 0.0);
        for (var seed = 1; seed <= runs; seed++)
        {
            using var game = new GameStage(controller: "Pistol K3");
            game.Advance(1);
            game.Load(SimulatorScene.Name);
            game.Advance(0.5f);
            var player = new DrillPlayer(game, skill, seed);
            player.Begin(info, difficulty);
            game.Wait(() => TrainTaskLoader.GetInstance().CurTrainHandle is { IsRunning: true }, 10);
            var start = game.Stage.Clock.GameSeconds;
            var onlooker = new GameObject("Onlooker").Add(new Onlooker(player, info.trainTaskType));
            player.PlayRun();
            seen += onlooker.MeanSeconds / runs;
            seconds += (game.Stage.Clock.GameSeconds - start) / runs;
            var metrics = TrainTaskLoader.GetInstance().CurTrainHandle?.GetTrainResultData().Metrics
                ?? throw new InvalidOperationException("The run has no result.");
            foreach (var (type, data) in metrics)
            {
                sums[type] = sums.GetValueOrDefault(type) + data.value / runs;
                fill += 100 * new GraphData("", "", (float)data.value, data.StageValues).Rate / metrics.Count;
            }
        }

        return $"{name,-28} {difficulty,-13} {skill.Name,-10} {fill / runs,4:0} %  {seconds,4:0} s  "
            + string.Join("  ", sums.Select(static each => $"{each.Key} {each.Value:0.##}"))
            + (Onlooker.Times(info.trainTaskType) ? $"  by the stopwatch {seen:0.##}" : "");
    }
}
