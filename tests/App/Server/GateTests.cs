/*
 * Puts questions to the LoginController while a pretended server gives prepared answers, and
 * checks that a question calls back once with a fitting result, be it after an error status, a
 * page that is no JSON, a refusal or no server at all. Ask runs the question as a task, lets the
 * game go on until it is done and hands back code and message. Tests swap server.Answer between
 * questions, so their order matters.
 */
using Fletchwise.App.Server;
using Fletchwise.Engine.Time;
using Fletchwise.Game;
using Fletchwise.Staging.Online;
using Fletchwise.Ui.Timing;

namespace Fletchwise.App.Tests.Server;

public sealed class GateTests : IDisposable
{
    private readonly PretendServer server = new();
    private readonly GameStage game;

    public GateTests()
    {
        game = new GameStage(new GameStart { Scene = "Canvas", Server = server.Address });
        game.Advance(0.1f);
    }

    private static LoginController Login => LoginController.Instance;

    /// <summary>
    /// The failed-transfer test has disposed the server itself by now, so the server has to bear it
    /// twice.
    /// </summary>
    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void AFailedTransferIsOneAnswer()
    {
        server.Answer = _ => (500, """{"code":5,"msg":"坏了"}""");
        // The same 500 answer reads differently by question: GetUserInfo gives NotReached without
        // words, while LoginNormal passes on code 5 and the text from the body.
        Assert.Equal((RequestResult.NotReached, null), Ask(Login.GetUserInfo));
        Assert.Equal((5, "坏了"), Ask(answer => Login.LoginNormal("ann", "secret", answer)));
        server.Answer = _ => (429, """{"code":1,"msg":"操作过于频繁"}""");
        Assert.Equal((RequestResult.TurnedAway, "操作过于频繁"), Ask(Login.GetUserInfo));
        server.Answer = _ => (200, "<html>");
        Assert.Equal((RequestResult.NotReached, null), Ask(Login.GetUserInfo));
        Assert.Equal((RequestResult.NotReached, null), Ask(Login.LoginByToken));
        Assert.EndsWith("Something other than the server answered", game.Errors.Last());

        server.Dispose();
        Assert.Equal((RequestResult.NotReached, null), Ask(Login.GetUserInfo));
        Assert.Equal((RequestResult.NotReached, null), Ask(answer => Login.LoginNormal("ann", "secret", answer)));
        var (code, words) = Ask(answer => Login.PostRequest(server.Address, [], answer));
        Assert.Equal(RequestResult.NotReached, code);
        Assert.StartsWith("网络请求失败: ", words);
        Assert.DoesNotContain(game.Logged, line => line.Contains("secret"));
    }

    [Fact]
    public void TheLeaderboardWantsAPlayerAndAScore()
    {
        Assert.Equal((RequestResult.NotReached, "尚未登录"), Ask(answer => Login.GetCustomLeaderboard("s", 1, 0, 0, 0, 0, answer)));
        Assert.True(LoginToken.Accept("7&x&ws://h/b&y"));
        Assert.Equal((RequestResult.NotReached, "分数不能小于0"), Upload(-1));
        // Both refusals were given on this side, before anything was sent. A score of 0 is
        // allowed.
        Assert.Empty(server.Posted);

        Assert.Equal((0, null), Upload(0));
        // The token arrives escaped; a bare & in it would start a new form field.
        Assert.Equal(
            "/ArclumeSDK/UploadCustomLeaderboardScore token=7%26x%26ws%3A%2F%2Fh%2Fb%26y&tokenType=client&secret=s&taskId=1"
            + "&difficultType=2&modeType=0&deviceType=1&score=0",
            Assert.Single(server.Posted));

        (int, string?) Upload(int score) => Ask(answer => Login.UploadCustomLeaderboardScore("s", 1, 2, 0, 1, score, answer));
    }

    [Fact]
    public void ATokenSaysWhereTheSessionGoesOn()
    {
        Assert.False(LoginToken.Accept("7&x"));
        Assert.Equal("", LoginToken.Value);
        // The address is the third field between & signs, so y is not part of it, though the token
        // is kept whole.
        Assert.True(LoginToken.Accept("7&x&ws://h/b&y"));
        Assert.Equal(("ws://h/b", "7&x&ws://h/b&y"), (Settings.CommonConfig.businessServerWsURL, LoginToken.Value));
    }

    /// <summary>The only answer that comes.</summary>
    private (int Code, string? Words) Ask(Func<Action<RequestResult>, IEnumerator<Wait>> question)
    {
        List<RequestResult> answers = [];
        var task = TaskStarter.Start(question(answers.Add));
        game.WaitOutside(() => task.IsDone);
        var answer = Assert.Single(answers);
        return (answer.code, answer.msg);
    }
}
