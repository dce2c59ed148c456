/*
 * Checks signing in through a chat app or a platform account, with a scripted server in place of a
 * real one. Come puts a Newcomer on the login scene under a chosen edition with Chat as the chat
 * app, and a test then sets server.Answer to steer each reply. Chat answers within its Login call,
 * whereas Platform keeps its answer until its next Update. The edition, the chat app and the
 * helper have to be in place before the login scene is loaded.
 */
using System.Text;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Scenes;
using Fletchwise.Menus.Account.Outside;
using Fletchwise.Staging.Online;

namespace Fletchwise.Menus.Tests.Account;

public sealed class OutsideTests : IDisposable
{
    private const string Domestic = "com.qtrvalp.Fletchwise.mi";

    /// <summary>
    /// xUnit makes a new instance of the class for each case, so the answers and the recorded posts
    /// start afresh every time.
    /// </summary>
    private readonly PretendServer server = new();

    public void Dispose() => server.Dispose();

    [Fact]
    public void NeitherWayIsOpenOnADesktop()
    {
        // Made without Come, so this test sets neither an edition nor a chat app.
        using var robin = new Newcomer($"127.0.0.1:{server.Port}");
        Assert.False(robin.Sees("LoginByWX"));
        Assert.False(robin.Sees("LoginByApple"));
    }

    [Theory]
    [InlineData(Domestic, true)]
    [InlineData("com.example.abroad", false)]
    public void AChatAppOpensTheGameAtHomeOnly(string edition, bool isOffered)
    {
        using var robin = Come(edition);
        Assert.Equal(isOffered, robin.Sees("LoginByWX"));
        if (!isOffered) return;

        // Paths choose the replies: needBindPhone sends the player on to the phone form, and
        // savePhone is refused at first, which he reads as a request for a new code.
        server.Answer = path => (200, path.StartsWith("/gameUser/savePhone") ? """{"code":1,"msg":"请重新获取验证码"}""" : path switch
        {
            "/gameLogin/loginAppIDByWX" => """{"code":0,"data":{"token":"7&x&ws://h/b&y","needBindPhone":true}}""",
            _ => """{"code":0,"data":{"phone":"13800000000","timestamp":5,"sign":"s"}}""",
        });
        robin.Click("LoginByWX");
        robin.Game.WaitOutside(() => robin.Sees("Submit"));
        // The code comes from Chat.Login and the id is AppId, not TabletAppId.
        Assert.Contains("/gameLogin/loginAppIDByWX loginCode=it-is-me&serverIndex=0&appid=phones", server.Posted);

        robin.Write("Account", "13800000000");
        robin.Write("Code", "123456");
        robin.Click("Submit");
        robin.Game.WaitOutside(() => robin.Tip == "Please ask for a new code");
        // After a refusal the button has to be on again, or the second attempt below could not be
        // made.
        Assert.False(robin.Game.Stage.Find("Submit")!.Need<Ui.Controls.PrimaryButton>().IsOff);

        server.Answer = path => (200, """{"code":0,"data":{"phone":"13800000000","timestamp":5,"sign":"s"}}""");
        robin.Game.Advance(3.1f);
        robin.Click("Submit");
        robin.Game.WaitOutside(() => robin.Game.SceneName == "Home");
    }

    [Fact]
    public void APlatformThatIsRefusedIsForgotten()
    {
        using var robin = Come("com.example.abroad");
        var platform = new Platform();
        var helper = new GameObject("Helper").Add(new AppleLoginHelper(platform));
        // The scene is loaded again now that the helper exists, so that it comes up with the
        // helper in place.
        robin.Game.Load("Login").Advance(0.5f);
        server.Answer = _ => (200, """{"code":0,"data":{"token":"7&x&ws://h/b&y","needBindPhone":true}}""");
        robin.Click("LoginByApple");
        robin.Game.WaitOutside(() => robin.Sees("Submit"));
        // The key is kept from the sign-in itself, before a phone is bound.
        Assert.True(helper.HasAppleKey());

        robin.Click("close");
        robin.Game.Advance(2.1f);
        // A refusal without a message: the player reads the general sentence, and the remembered
        // key has to go.
        server.Answer = _ => (200, """{"code":1}""");
        robin.Click("LoginByApple");
        robin.Game.WaitOutside(() => !helper.HasAppleKey());
        Assert.Equal("Couldn’t sign in. Please try again.", robin.Tip);
        Assert.DoesNotContain(robin.Game.Logged, line => line.Contains(Platform.Token));

        List<string> told = [];
        // Set before the call, because SignIn looks at Fails when it is asked and not when it
        // answers. The failure must end in the second callback alone.
        platform.Fails = true;
        helper.SignInWithAppleButtonPressedDelete(() => told.Add("gone"), () => told.Add("kept"));
        robin.Game.Advance(0.1f);
        Assert.Equal(["kept"], told);
    }

    private Newcomer Come(string edition)
    {
        // The newcomer comes first and the static settings after him; loading the login scene
        // again then builds it with them. The caller disposes of him.
        var robin = new Newcomer($"127.0.0.1:{server.Port}");
        CommonConfig.ApplicationIdentifier = edition;
        WeChatLoginHelper.App = new Chat();
        robin.Game.Load("Login").Advance(0.5f);
        return robin;
    }

    private sealed class Chat : IChatApp
    {
        public bool IsInstalled => true;
        public string AppId => "phones";
        public string TabletAppId => "tablets";

        public void Login() => WeChatLoginHelper.OnLoginResp("it-is-me");
    }

    private sealed class Platform : IPlatformAccounts
    {
        public const string Token = "secret-token";

        private Action? answer; // null: nobody asked

        public bool Fails { get; set; }

        /// <summary>
        /// Nothing is called back here; the chosen outcome is stored until Update. A second request
        /// before that replaces the first.
        /// </summary>
        public void SignIn(Action<PlatformCredential> signedIn, Action<string> failed) => answer = Fails
            ? () => failed("cancelled")
            : () => signedIn(new("17", null, "Robin", Encoding.UTF8.GetBytes(Token), null));

        public void Update()
        {
            var now = answer;
            // Cleared before the call, so an answer is given once and a SignIn made inside the
            // callback is not wiped out.
            answer = null;
            now?.Invoke();
        }
    }
}
