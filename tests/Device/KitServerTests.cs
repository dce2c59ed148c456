/*
 * Tests what the device kit sends to the business server and what its callers hear, with a
 * PretendServer whose Answer each test sets. The constructor stores that server's address before
 * it creates the kit, and gathers log lines as they are written. Answers arrive while the stage is
 * stepped, so Ask and PlayUntil step it until a result is there. SignIn sets an Answer of its own,
 * so a test has to set its own after signing in.
 */
using System.Collections.Concurrent;
using System.Numerics;
using ArclumeSDK;
using ArclumeSDK.Bluetooth;
using ArclumeSDK.Virtual;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Scenes;
using Fletchwise.Staging.Online;

namespace Fletchwise.Device.Tests;

/// <summary>What the device kit asks of the business server.</summary>
public sealed class KitServerTests : IDisposable
{
    private readonly Stage stage = new();
    private readonly PretendServer server = new();
    /// <summary>
    /// Lines can be added from another thread while a test reads them.
    /// </summary>
    private readonly ConcurrentQueue<LogLine> logged = [];
    private readonly ArclumeHelper kit;

    public KitServerTests()
    {
        stage.Log.WrittenAtOnce += logged.Enqueue;
        stage.Store.Set(ArclumeNetwork.ServerKey, server.Address);
        kit = ArclumeHelper.NewInstance();
    }

    public void Dispose()
    {
        server.Dispose();
        stage.Dispose();
    }

    [Fact]
    public void EveryQuestionIsAnswered()
    {
        // Without a token the kit answers by itself, and nothing reaches the server.
        Assert.Equal("-9999 尚未登录", Ask(answer => kit.SaveUserName("Ann", answer)));
        Assert.Empty(server.Posted);

        Assert.False(SignIn("7")); // a number is no token
        Assert.Equal("-9999 尚未登录", Ask(answer => kit.SaveUserName("Ann", answer)));
        Assert.True(SignIn("\"t&k\""));
        Assert.Equal("-9999 分数不能小于0", Ask(answer => kit.UploadCustomLeaderboardScore("s", 1, 2, 3, 4, -1, answer)));
        // The sign-ins were posted too; without this they would fail the check that each posted
        // line is a request to save the name.
        server.Posted.Clear();
        // Only a JSON object sent with status 200 is passed on with its own code and message.
        // Status 500 counts as a network error even with a readable body, and so do HTML and a
        // JSON array.
        foreach (var (status, body, heard) in new[]
        {
            (200, """{"code":0,"msg":"好"}""", "0 好"), (500, """{"code":5}""", "-9999 网络出错"), (200, "<html>", "-9999 网络出错"),
            (200, "[]", "-9999 网络出错"),
        })
        {
            server.Answer = _ => (status, body);
            Assert.Equal(heard, Ask(answer => kit.SaveUserName("A&B", answer)));
        }

        // The name is escaped, A&B becoming A%26B, while the token goes out as it was received.
        Assert.All(server.Posted, static line => Assert.Equal("/ArclumeSDK/saveUserName?token=t&k&nickname=A%26B ", line));
        stage.Store.Delete(ArclumeNetwork.ServerKey);
        Assert.Equal("-9999 网络出错", Ask(answer => kit.SaveUserName("Ann", answer)));
        // Neither the password given to Login nor the token may show up in the log.
        Assert.DoesNotContain(logged, static line => $"{line}".Contains("secret") || $"{line}".Contains("t&k"));
    }

    [Fact]
    public void ACalibrationIsKeptHereWhateverTheServerDoes()
    {
        var radio = new VirtualBluetooth(new VirtualController("TAVRO Pro"));
        new GameObject("Radio") { With = [new Radio(radio)] }.Persist();
        var controller = radio.Controllers[0];
        stage.Store.Set(controller.CalibrationKey, controller.CalibrationRecord);
        Assert.True(SignIn("\"token\""));
        server.Answer = _ => (500, "");
        kit.OnBluetoothModuleInited += () => kit.StartRotationSensor();
        kit.Connect("ann", 1, false);
        PlayUntil(kit.IsMagCompleted);

        controller.HoldStill();
        kit.StartGyrCalibration();
        // The old record is removed once the calibration has begun, so a key found at the end can
        // only belong to a newly kept record.
        stage.Store.Delete(controller.CalibrationKey);
        // The server's refusal is logged as a warning, which has to name the controller by its
        // address.
        PlayUntil(() => logged.Any(static line => line.Level == LogLevel.Warning));
        Assert.Contains(controller.MacText, logged.First(static line => line.Level == LogLevel.Warning).Message);
        Assert.Contains(controller.CalibrationKey, stage.Store.Keys);
    }

    /// <summary>
    /// ANN matches neither account exactly and falls back to Ann, the first that differs only in
    /// case. Bob matches none: the last request is then the one for the list, signed with the s
    /// that the validation returned. Index 3 is refused before anything is posted.
    /// </summary>
    [Theory]
    [InlineData(0, "ann", "0 ", "username=ann")] // the exact name, not the first that sounds alike
    [InlineData(1, "ANN", "0 ", "username=Ann")]
    [InlineData(1, "Bob", "-12 未找到对应账号绑定", "sign=s")]
    [InlineData(3, "ann", "-10 serverIndex 错误！", null)]
    public void APasswordIsResetForTheNameThatIsMeant(int serverIndex, string account, string heard, string? lastPosted)
    {
        server.Answer = static path => (200, path switch
        {
            _ when path.Contains("validate") => """{"code":0,"data":{"phone":"1","email":"a@b","timestamp":5,"sign":"s"}}""",
            _ when path.Contains("list") => """
                {"code":0,"data":[{"username":"Ann","timestamp":6,"sign":"A"},{"username":"ann","timestamp":7,"sign":"a"}]}
                """,
            _ => """{"code":0,"msg":""}""",
        });
        Assert.Equal(heard, Ask(answer => kit.ResetPassword(serverIndex, account, "1", 1234, "secret", answer)));
        // With no expected request this line holds for any text, and the next one does the
        // checking.
        Assert.Contains(lastPosted ?? "", server.Posted.LastOrDefault() ?? "");
        Assert.Equal(lastPosted is null, server.Posted.IsEmpty);
    }

    [Fact]
    public void APictureComesOrNobodyIsCalledBack()
    {
        // Each character is below 128 and so is one byte when sent as text. A \x escape takes up
        // to four hex digits, so a digit or a letter from a to f must not directly follow one.
        const string Pixel = "GIF89a\x1\0\x1\0\0\0\0,\0\0\0\0\x1\0\x1\0\0\x2\x2\x44\x1\0;";
        server.Answer = static path => (200, path == "/face" ? Pixel : "no picture");
        List<Sprite> sprites = [];
        foreach (var path in new[] { "/none", "/face" }) kit.Start(ArclumeNetwork.LoadSprite(server.Address + path, sprites.Add));
        // Both outcomes are awaited: a sprite for /face, and for /none a warning instead of a
        // callback.
        PlayUntil(() => sprites.Count > 0 && logged.Any(static line => line.Level == LogLevel.Warning));
        Assert.Equal(Vector2.One, Assert.Single(sprites).Size);
    }

    /// <summary>
    /// The token is put into the answer as raw JSON, so a caller who means a string has to bring
    /// the quotes.
    /// </summary>
    private bool SignIn(string token)
    {
        server.Answer = _ => (200, $$"""{"code":0,"data":{{token}}}""");
        return Ask<LoginResult>(answer => kit.Login("1", "2", "ann", "secret", answer)).success;
    }

    private void PlayUntil(Func<bool> isDone)
        => Outside.Await(isDone, _ => stage.Advance(1 / 60f), () => string.Join(" | ", logged));

    private string Ask(Action<Action<RequestResult>> question)
    {
        var answer = Ask<RequestResult>(question);
        return $"{answer.code} {answer.msg}";
    }

    /// <summary>The only answer that comes.</summary>
    private T Ask<T>(Action<Action<T>> question)
    {
        // Answers are gathered in a list so that a second one arriving with the first is noticed.
        List<T> answers = [];
        question(answers.Add);
        Outside.Await(() => answers.Count > 0, stage.Step, () => string.Join(" | ", logged));
        return Assert.Single(answers);
    }
}
