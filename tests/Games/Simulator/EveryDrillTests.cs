/*
 * Lets a simulated player take each drill from the list through a whole run to its result and back
 * again. The drill's number alone decides gun, difficulty, input and seed, so a failing case can
 * be repeated with the same choices.
 */
using Fletchwise.Games.Simulator;
using Fletchwise.Games.Simulator.Drills;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Screens;

namespace Fletchwise.Games.Tests.Simulator;

public sealed class EveryDrillTests
{
    private static readonly string[] guns = ["Pistol K3", "Pistol K7", "Rifle K52"];

    public static TheoryData<int> Drills => [.. Enumerable.Range(0, TrainInfos.Make().Length)];

    /// <summary>In turn with the gun alone, also on the screens, and with the mouse.</summary>
    [Theory, MemberData(nameof(Drills))]
    public void ADrillLeadsFromTheListToItsResult(int number)
    {
        using var game = new GameStage(controller: guns[number % guns.Length]);
        game.Advance(1);
        game.Load(SimulatorScene.Name);
        game.Advance(0.5f);
        var info = TrainTaskLoader.GetInstance().TrainInfos[number];
        // The player's own drill takes its targets from a file, which has to be there before the
        // drill begins; one target is enough.
        if (info.trainTaskType is null) File.WriteAllText(CustomPlaces.FilePath, """[{ "x": -1, "y": 0, "z": 8 }]""");
        // Number 7, for example, plays with guns[1], with the mouse and at difficulty 7 / 3 % 3 =
        // 2.
        var player = new DrillPlayer(game, Skill.Practised, seed: number, hasMouse: number % 2 == 1);
        player.Begin(info, (DifficultyType)(number / 3 % 3));
        player.PlayRun();
        game.Advance(1);

        Assert.NotNull(game.Stage.Find<TrainSettlementUIView>());
        // Read while the result is still shown: the way back to the list drops the handle.
        Assert.True(Score() > 0);
        Assert.Empty(game.Errors);

        player.Press("lab_to-drills");
        game.Advance(0.5f);
        Assert.NotNull(game.Stage.Find<TrainTaskInfoUIView>());
        Assert.Null(TrainTaskLoader.GetInstance().CurTrainHandle);
    }

    /// <summary>
    /// Without a run or a score it gives -1, which fails the check for more than 0.
    /// </summary>
    private static double Score()
        => TrainTaskLoader.GetInstance().CurTrainHandle?.GetTrainResultData().GetMetrics(MetricsType.Score)?.value ?? -1;
}
