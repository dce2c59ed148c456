using System.Diagnostics;
using Fletchwise.Game;
using Fletchwise.Staging;

namespace Fletchwise.Bench;

/// <summary>
/// Plays the whole game at random, an hour in half a minute, and tells every fault and what piles up: <c>Monkeys SEED
/// HOURS</c>, or only one of its games: <c>Monkeys SEED HOURS scene=FruitMaster</c>, or the pages of its controllers while
/// these come and go: <c>scene=Home</c>, or one screen of the menus: <c>view=ShopView</c>. What it did lies beside its data,
/// as scripts that the real program plays with --input.
/// </summary>
public static class Monkeys
{
    private const float RoundSeconds = 300;
    private const int RoundsOfOneStart = 6;

    private static readonly string[] controllers = ["TAVRO", "Pistol K3", "TAVRO Pro", "Rifle K52"];

    public static void Run()
    {
        var (seed, hours) = Asked.SeedAnd(usual: 1);
        var (rounds, start) = ((int)(hours * 3600 / RoundSeconds), Stopwatch.GetTimestamp());
        var folder = Directory.CreateTempSubdirectory("monkeys-").FullName;
        for (var round = 0; round < rounds; round += RoundsOfOneStart)
            Play(folder, seed, round, Math.Min(round + RoundsOfOneStart, rounds));
        var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        Console.WriteLine($"Seed {seed}, {hours} h in {seconds:0} s. Data and scripts lie in {folder}");
    }

    /// <summary>From one start to its end, with what the start before has left.</summary>
    private static void Play(string folder, int seed, int from, int to)
    {
        var (favourite, view) = (Asked.Text("scene"), Asked.Text("view"));
        var controller = controllers[from / RoundsOfOneStart % controllers.Length];
        var unpacker = favourite == "Home" ? new Unpacker(controller, folder) : null;
        using var game = unpacker?.Game ?? new GameStage(dataFolder: folder, controller: controller);
        game.Advance(5);
        var monkey = new Monkey(game, seed + from, favourite,
            unpacker is not null ? unpacker.DoAny : view is not null ? _ => Visit(game, view) : null);
        for (var round = from; round < to; round++)
        {
            monkey.Play(RoundSeconds);
            monkey.PlayOn();
            Console.WriteLine($"{round,4} {monkey.GoHome()}, {GC.GetTotalMemory(forceFullCollection: true) >> 20} MB, " +
                $"store of {new FileInfo(Path.Combine(folder, "store.json")).Length} bytes");
        }

        foreach (var fault in monkey.Faults) Console.WriteLine($"FAULT {fault}");
        File.WriteAllLines(Path.Combine(folder, $"{from}.txt"), monkey.Script);
    }

    /// <returns>what it did</returns>
    private static string Visit(GameStage game, string view)
    {
        if (game.SceneName != "Home") game.Load("Home");
        GameSetup.Show(view);
        return view;
    }
}
