/*
 * Checks the login screen against a local server whose answer each test sets itself. A Newcomer
 * runs the game, and the tests fill in fields, click, and read back the tip and the fault at a
 * field. Posted shows what reached the login addresses, which matters as much as the screen: a
 * mistake the game can see for itself must not be sent. Work with the server goes on outside the
 * game's own clock, so such results are awaited with WaitOutside before they are checked. The test
 * with the bow uses a BowPlayer and no server.
 */
using Fletchwise.App.Accounts;
using Fletchwise.App.Server;
using Fletchwise.App.Settings;
using Fletchwise.Device.Linking;
using Fletchwise.Engine.Scenes;
using Fletchwise.Menus.Account;
using Fletchwise.Staging.Online;
using Fletchwise.Ui.Controls;

namespace Fletchwise.Menus.Tests.Account;

public sealed class LoginTests : IDisposable
{
    /// <summary>
    /// xUnit builds a new instance for each test case, so none shares its folder or server with
    /// another.
    /// </summary>
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("fletchwise-tests-");
    private readonly PretendServer server = new();

    private string Gate => $"127.0.0.1:{server.Port}";

    /// <summary>
    /// A post is recorded as its path, a blank and its form, so the start of the text tells where
    /// it went.
    /// </summary>
    private IEnumerable<string> Posted => server.Posted.Where(post => post.StartsWith("/gameLogin"));

    public void Dispose()
    {
        server.Dispose();
        folder.Delete(recursive: true);
    }

    [Fact]
    public void EachFieldSaysWhatIsWrongWithItAndNothingIsPosted()
    {
        // Nothing is filled in or agreed to at first, and each click reports just the first
        // obstacle: account, password, captcha, then the agreement. Each step below removes one
        // obstacle to reach the next.
        using var robin = new Newcomer(Gate, accepts: false);
        Assert.Equal(("Please enter your account", "Please enter your account"), Try("loginInUser"));
        robin.Write("loginInUser", "robin@example.org");
        Assert.Null(robin.FaultAt("loginInUser"));
        Assert.Equal(("Please enter your password", "Please enter your password"), Try("loginInPWD"));

        robin.Write("loginInPWD", "ab_c-1");
        // The underscore and the hyphen are dropped while writing, so "ab_c-1" becomes "abc1", and
        // the field says what it accepts.
        Assert.Equal(("abc1", "Only letters A–Z and digits"), (robin.Text("loginInPWD"), robin.FaultAt("loginInPWD")));
        var captcha = robin.Game.Find<LoginView>().captcha_Login_str;
        // A blank in front is enough to make the right code wrong.
        robin.Write("Captcha", " " + captcha);
        Assert.Equal(("Wrong code", "Wrong code"), Try("Captcha"));

        robin.Write("Captcha", captcha);
        robin.Click("Login");
        Assert.Equal("Please read and accept the agreement", robin.Tip);
        Assert.Empty(Posted);

        (string?, string?) Try(string field)
        {
            robin.Click("Login");
            return (robin.Tip, robin.FaultAt(field));
        }
    }

    [Fact]
    public void TheTokenSaysWhereTheGameGoesOnAndIsNotReadableOnTheDisk()
    {
        var data = Path.Combine(folder.FullName, "data");
        // Of the parts between the & signs, the third becomes the address of the business server,
        // while LoginToken keeps the whole text.
        const string token = "7&x&ws://h/b&y";
        server.Answer = _ => (200, $$"""{"code":0,"msg":"登录成功","data":"{{token}}"}""");
        using var robin = new Newcomer(Gate, data);
        SignIn(robin);
        robin.Game.WaitOutside(() => robin.Game.SceneName == "Home");
        Assert.Equal((token, "ws://h/b"), (LoginToken.Value, CommonConfig.businessServerWsURL));
        // Writes the store to disk first; otherwise the file could lack the token simply because
        // it was not saved yet.
        robin.Game.Stage.Store.Flush();
        Assert.DoesNotContain("ws://h/b", File.ReadAllText(Path.Combine(data, "store.json")));
    }

    /// <summary>
    /// A refusal by the server is shown at the password as well. An answer that is not JSON says
    /// nothing about a field, so there is a tip but no fault.
    /// </summary>
    [Theory]
    [InlineData("""{"code":1,"msg":"账号或密码错误"}""", "Wrong account or password", "Wrong account or password")]
    [InlineData("<html>", "Something went wrong with the network. Please try again.", null)]
    public void ARefusalLeavesWhatWasTyped(string answer, string tip, string? fault)
    {
        server.Answer = _ => (200, answer);
        using var robin = new Newcomer(Gate);
        SignIn(robin);
        robin.Game.WaitOutside(() => robin.Tip is not null);
        // Meanwhile his bow is linked.
        robin.Game.Advance(2);
        Assert.Equal((tip, fault), (robin.Tip, robin.FaultAt("loginInPWD")));
        Assert.Equal(("robin@example.org", "abc123"), (robin.Text("loginInUser"), robin.Text("loginInPWD")));
        Assert.Equal("Login", robin.Game.SceneName);

        // Holds the server's answer back, so the first click is still waiting when the second one
        // comes and is told to wait.
        using var answers = new ManualResetEventSlim();
        server.Answer = _ =>
        {
            answers.Wait();
            return (200, answer);
        };
        robin.Click("Login");
        robin.Click("Login");
        Assert.Equal("Please wait a moment", robin.Tip);
        // Whoever looks at the registration meanwhile can try again.
        foreach (var button in new[] { "Register", "agreement_agree", "back" }) robin.Click(button);
        Assert.False(robin.Game.Stage.Find("Login")?.Need<PrimaryButton>().IsBusy);
        // Lets the held request finish; its handler would otherwise go on waiting.
        answers.Set();
    }

    [Fact]
    public void ABowOpensTheDoorAndIsLinkedAnewBehindIt()
    {
        using var player = new BowPlayer(gameType: 0, hasBow: true, scene: "Login");
        Assert.NotEqual(BluetoothStatusEnum.ConnectSuccess, BluetoothAim.ins?.status);
        player.Click("agreement_agree");
        player.Click("Guest");
        player.Wait(() => player.Game.SceneName == "Home");
        // Right after the door the link is down and no address of a bow is kept, although one is
        // present. It must then come up by itself within 3 seconds.
        Assert.Equal((BluetoothStatusEnum.ConnectFail, ""), (BluetoothAim.ins?.status, LoginMgr.myUserInfo.mac));
        player.Wait(() => BluetoothAim.ins is { status: BluetoothStatusEnum.ConnectSuccess }, mostSeconds: 3);
    }

    [Fact]
    public void APhoneIsProvenBeforeItOpensAnAccount()
    {
        // The answer depends on the path: the phone check succeeds and hands out signed data, and
        // whatever else is asked is told that the account does not exist.
        server.Answer = path => (200, path == "/phoneValidate/validatePhone"
            ? """{"code":0,"data":{"phone":"13800000000","timestamp":5,"sign":"s"}}"""
            : """{"code":1,"msg":"账号不存在"}""");
        using var robin = new Newcomer(Gate);
        robin.Click("login_tab-phone");
        robin.Write("loginInPhone", "1380000000");
        robin.Click("Login");
        Assert.Equal("Please check the phone number", robin.Tip);

        robin.Write("loginInPhone", "13800000000");
        robin.Game.Find<AgreenmentOption>().SetAgreementChecked(false);
        robin.Click("Login");
        Assert.Equal("Please read and accept the agreement", robin.Tip);

        robin.Game.Find<AgreenmentOption>().SetAgreementChecked(true);
        robin.Click("Login");
        robin.Game.Stage.Input.Press(Engine.Input.Key.Escape);
        robin.Game.Advance(0.1f);
        robin.Write("Code", "12345");
        robin.Click("Submit");
        Assert.Equal("The code has 6 characters", robin.Tip);
        // Neither ten digits, nor the missing consent, nor a code of five characters may reach the
        // server.
        Assert.DoesNotContain(server.Posted, post => post.StartsWith("/phone"));

        robin.Write("Code", "123456");
        robin.Click("Submit");
        robin.Game.WaitOutside(() => robin.FaultAt("loginInPhone") is not null);
        // The phone, timestamp and sign are those from the answer of the phone check, passed on
        // unchanged to the login.
        Assert.Equal("/gameLogin/loginByPhone phone=13800000000&timestamp=5&sign=s", Posted.Last());
    }

    [Fact]
    public void ConsentIsAskedOnceAndNothingGoesWithoutIt()
    {
        var data = Path.Combine(folder.FullName, "data");
        // Three runs share one data folder, and each is closed before the next starts, so the
        // later ones know only what was stored. Escape counts as no consent, the second run
        // agrees, and the third is not asked again.
        using (var robin = new Newcomer(Gate, data, accepts: false))
        {
            robin.Game.Stage.Input.Press(Engine.Input.Key.Escape);
            robin.Game.Advance(0.1f);
            Assert.False(robin.Sees("agreement_agree"));
            Assert.False(robin.Game.Find<AgreenmentOption>().IsAgreementChecked());
        }

        using (var robin = new Newcomer(Gate, data)) Assert.True(robin.Game.Find<AgreenmentOption>().IsAgreementChecked());
        using (var robin = new Newcomer(Gate, data, accepts: false))
        {
            Assert.False(robin.Sees("agreement_agree"));
            Assert.True(robin.Game.Find<AgreenmentOption>().IsAgreementChecked());

            robin.Click("Register");
            // Refusing at the registration leads back to the login and also takes back the consent
            // given earlier.
            robin.Click("agreement_disagree");
            Assert.True(robin.Sees("loginInUser"));
            Assert.False(robin.Game.Find<AgreenmentOption>().IsAgreementChecked());
        }
    }

    /// <summary>
    /// Only clicks and does not wait for the answer, so callers wait for the outcome they expect.
    /// The captcha is read from the view, because it has to match what is shown at that moment.
    /// </summary>
    private static void SignIn(Newcomer who)
    {
        who.Write("loginInUser", "robin@example.org");
        who.Write("loginInPWD", "abc123");
        who.Write("Captcha", who.Game.Find<LoginView>().captcha_Login_str);
        who.Click("Login");
    }
}
