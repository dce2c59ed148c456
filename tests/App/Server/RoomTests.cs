/*
 * Connects a SocketPlayer to a pretended room server and checks the line of a match: entering with
 * the room key, uploading data, taking in only proper OnReceivePKGameData calls, and leaving when
 * the line is lost. The address and the key are static and have to be set before NewInstance,
 * which is given neither. The server answers hello with the text under test and bye with a last
 * call that marks the end.
 */
using Fletchwise.App.Playing;
using Fletchwise.App.Server;
using Fletchwise.App.Settings;
using Fletchwise.Game;
using Fletchwise.Staging.Online;

namespace Fletchwise.App.Tests.Server;

public sealed class RoomTests : IDisposable
{
    private readonly PretendServer server = new();
    private readonly GameStage game = new(new GameStart { Scene = "Canvas" });
    private readonly List<string> heard = [];

    public RoomTests()
    {
        game.Advance(0.1f);
        CommonConfig.gamePKServerWsURL = $"ws://127.0.0.1:{server.Port}/room";
        GlobalData.roomKey = "key";
    }

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    [Theory]
    [InlineData("""{"type":1,"func":"OnReceivePKGameData","args":["score",12.5]}""", "score 12.5")]
    [InlineData("""{"type":1,"func":"OnReceivePKGameData","args":["over",true]}""", "over True")]
    [InlineData("""{"type":1,"func":"OnReceivePKGameData","args":["bow",[1]]}""", null)]
    [InlineData("""{"type":2,"func":"OnReceivePKGameData","args":["bow","1"]}""", null)]
    [InlineData("""{"type":1,"func":"connectServer","args":["ws://127.0.0.1:1"]}""", null)]
    [InlineData("""{"type":1,"func":"RequestEnterRoom","args":[]}""", null)]
    public void ARoomTellsWhatTheOtherDoes(string text, string? told)
    {
        server.Reply = heard => heard.Contains("hello") ? text : heard.Contains("bye")
            ? """{"type":1,"func":"OnReceivePKGameData","args":["bye",""]}""" : null;
        var room = SocketPlayer.NewInstance();
        room.onReceivePKGameData = (key, data) => heard.Add($"{key} {data}");
        // The line is not open yet, so this is dropped, not kept for later: the server never hears
        // it.
        room.UploadPKGameData("early", "is lost");
        game.WaitOutside(() => room.isValid);
        room.UploadPKGameData("hello", new MatchPlayerInfo { playerID = 7 });
        room.UploadPKGameData("bye", 1);
        // Texts keep their order, so once the bye is back the text before it has been told or
        // passed over. A room that breaks off ends the wait too, and then fails the next check.
        game.WaitOutside(() => heard.Contains("bye ") || !room.isValid);
        Assert.True(room.isValid, game.LastWords);

        Assert.Equal(told is null ? ["bye "] : [told, "bye "], heard);
        // A record goes out as JSON inside a string, while a plain number stays a number.
        Assert.Equal(
            [
                """{"type":1,"func":"RequestEnterRoom","args":["key"]}""",
                """{"type":1,"func":"UploadPKGameData","args":["hello","{\"playerID\":7,\"avatarID\":0,\"avatarUrl\":\"\",\"nickname\":\"\"}"]}""",
                """{"type":1,"func":"UploadPKGameData","args":["bye",1]}""",
            ],
            server.Heard);
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(false, "Home")]
    [InlineData(true, "Canvas")] // the result stands: whoever leaves now disturbs nobody
    public void ALostRoomEndsTheMatch(bool isGameOver, string scene)
    {
        using var cable = new Cable(server.Port);
        CommonConfig.gamePKServerWsURL = $"ws://{cable.Address}/room";
        var room = SocketPlayer.NewInstance();
        // Has to be set before the cable is pulled, since it decides whether the loss sends the
        // player Home or leaves him on Canvas.
        room.isGameOver = isGameOver;
        game.WaitOutside(() => room.isValid);
        cable.Pull();
        game.WaitOutside(() => game.Logged.Contains("onDestroy"));
        game.Advance(0.5f);
        Assert.Equal(scene, game.SceneName);
    }
}
