/*
 * Checks which play times are reported to the server, by listening to the calls that a
 * UserGameAnalyse record makes while the game clock is moved on. Reports picks the game type and
 * the seconds out of each call's arguments, in the order of the calls.
 */
using System.Text.Json.Nodes;
using Fletchwise.App.Playing;
using Fletchwise.Engine.Scenes;
using Fletchwise.Game;

namespace Fletchwise.App.Tests;

public sealed class PlayRecordTests : IDisposable
{
    private readonly GameStage game = new(new GameStart { Scene = "Canvas" });
    private readonly HeardCalls server;

    public PlayRecordTests()
    {
        game.Advance(0.1f);
        server = new HeardCalls();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void AGameIsReportedEveryMinuteAndOnceAtItsEnd()
    {
        var record = UserGameAnalyse.CreateWhenGameStartAndReturn(3);
        // Reports are due at 0, 60 and 120 seconds. Destroying the record sends the last one, with
        // 150.2 cut to 150.
        game.Advance(150.2f);
        record.GameObject.Destroy();
        game.Advance(1);
        Assert.Equal([(3, 0), (3, 60), (3, 120), (3, 150)], Reports());
    }

    [Fact]
    public void TheEndOfTheGameEndsItsRecord()
    {
        // Set before the manager is added, as the manager's record reports this type.
        GameMgr.gameType = 1;
        var manager = new GameObject("GameMgr").Add<GameMgr>();
        var record = manager.userGameAnalyse!;
        record.onShootEvent();
        game.Advance(10.1f);
        manager.StopGame();
        // Long enough for another report by the minute, had the record gone on after StopGame.
        game.Advance(100);
        Assert.Equal([(1, 0), (1, 10)], Reports());
        Assert.Equal((true, 1), (record.gameIsEnd, record.shootingCount));
    }

    private IEnumerable<(int Type, int Seconds)> Reports()
        => server.Arguments("UserGameAnalyseComp.uploadUserGameRecord")
            .Select(static arguments => JsonNode.Parse(arguments)!)
            .Select(static arguments => ((int)arguments[0]!, (int)arguments[2]!));
}
