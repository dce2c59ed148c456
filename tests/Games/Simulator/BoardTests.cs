/*
 * Runs a real club server beside the game and checks that a drill's result reaches the ranking of
 * that drill only. Finish writes a score into a run that was never played and opens the settlement
 * screen for it; Shown then reads the newest board as a player would see it. Answers come over the
 * network, so the test waits for texts to appear instead of counting frames.
 */
using Fletchwise.App.Server;
using Fletchwise.Game;
using Fletchwise.Games.Simulator;
using Fletchwise.Games.Simulator.Drills;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Games.Simulator.Screens;
using Fletchwise.Staging.Online;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Games.Tests.Simulator;

public sealed class BoardTests
{
    [Fact]
    public async Task AResultStandsOnItsBoardAndOnNoOther()
    {
        await using var club = new Club(static settings => settings with { SimulatorSecret = "steel" });
        var ann = await club.Join("Ann");
        using var game = new GameStage(new GameStart { Server = $"http://{club.Address}", Scene = "Canvas", Language = 1 });
        LoginToken.Accept(ann.Token);
        // Game and club have to hold the same secret, so it is set on both sides before a result
        // is sent.
        game.Stage.Store.SetSecret("SimulatorSecret", "steel");
        game.Load(SimulatorScene.Name).Advance(0.1f);
        var loader = TrainTaskLoader.GetInstance();

        Finish(TrainTaskType.SpiderShot, 8420);
        game.WaitOutside(() => Shown("UserName") == "Ann");
        Assert.Equal("8420", Shown("Score"));

        Finish(null, 14);
        Assert.Equal("Own drills have no ranking", Shown("Message"));

        // The ranking opens on another drill's board, which must be empty; only after the switch
        // to SpiderShot may Ann turn up.
        UIManager.GetInstance().HideAllUIView();
        var ranking = (RankingUIView)UIManager.GetInstance().ShowUIView(nameof(RankingUIView))!;
        game.WaitOutside(() => Shown("Message") == "Nobody is on this board yet");
        ranking.Current_TrainTaskType = TrainTaskType.SpiderShot;
        game.WaitOutside(() => Shown("UserName") == "Ann");
        Assert.DoesNotContain(game.Logged, static line => line.Contains("steel") || line.Contains("token="));

        void Finish(TrainTaskType? task, int score)
        {
            // A null task finds the player's own drill, the entry without a task type.
            var info = Array.Find(loader.TrainInfos, info => info.trainTaskType == task)!;
            var run = TrainHandles.Make(new BaseTrainCallBack(), info, DifficultyType.Standard)!;
            run.GetTrainResultData().SetMetricsDataValue(MetricsType.Score, score);
            // Old screens go first, so that the last board found is the one of this run.
            UIManager.GetInstance().HideAllUIView();
            UIManager.GetInstance().ShowUIView(nameof(TrainSettlementUIView), run);
        }

        // Gives null while there is no board or its label is still empty, so a wait simply goes
        // on. Where several labels share the name, the last one with text counts.
        static string? Shown(string name)
            => UIManager.GetInstance().GameObject.GetAllBelow<RankBoard>() is [.., var board]
                ? board.GameObject.GetAllBelow<Label>().LastOrDefault(label => label.Name == name && label.Text.Length > 0)?.Text
                : null;
    }
}
