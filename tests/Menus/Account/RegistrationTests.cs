/*
 * Takes newcomers through registration, sign-in, guest play and a forgotten password. Most tests
 * run against a Club, whose Letters hold the codes sent to each address; PretendServer serves
 * where a refusal has to be scripted. The helpers build on each other: Register opens the form,
 * proves the address, fills in the rest and waits for the page that asks for a name. SignIn then
 * expects the login screen. Game time is advanced by the test, while WaitOutside is used for what
 * depends on a server or a device.
 */
using Fletchwise.App.Accounts;
using Fletchwise.App.Server;
using Fletchwise.Device.Linking;
using Fletchwise.Engine.Canvases;
using Fletchwise.Menus.Account;
using Fletchwise.Staging.Online;

namespace Fletchwise.Menus.Tests.Account;

public sealed class RegistrationTests
{
    private const string Robin = "robin@example.org";

    /// <summary>
    /// The second case starts with traces of earlier play in the store. They must neither stop the
    /// guest's progress from passing on nor be overwritten by something worse.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoRegistersIsAtHomeWithAllThatHeReachedBefore(bool hasPlayedAtAnotherServer)
    {
        await using var club = new Club();
        using var robin = new Newcomer(club.Address);
        if (hasPlayedAtAnotherServer) robin.Game.Stage.Store.Set("HeirOf_0", 1001);
        robin.Click("Guest");
        robin.Game.WaitOutside(GameStage.IsSignedIn);
        // The controller is connected before the accounts change, so that the check further down
        // can show that it still is.
        robin.Game.WaitOutside(() => BluetoothAim.ins is { status: BluetoothStatusEnum.ConnectSuccess });
        LoginMgr.myUserInfo.timeLimitGameScores["30"] = 88;
        // Progress lies in two places: scores within the saved player, and single entries in the
        // store whose keys hold his number. Both have to reach the new account.
        LoginMgr.myUserInfo.Save();
        var guest = LoginMgr.myUserInfo.id;
        robin.Game.Stage.Store.Set($"DuckHunter_{guest}_1", 4200);
        // Somebody had the number that he gets, before the server lost its players.
        var best = hasPlayedAtAnotherServer ? 5000 : 4200;
        // The new account is expected to get the guest's number plus one. If that key already
        // holds 5000, the guest's 4200 must not replace it; otherwise 4200 is carried over.
        if (hasPlayedAtAnotherServer) robin.Game.Stage.Store.Set($"DuckHunter_{guest + 1}_1", best);
        UserPlayer.SignOut();
        robin.Game.WaitOutside(() => robin.Sees("loginInUser"));

        Register(robin, club, Robin);
        Assert.Equal("rob***", robin.Text("registerInNickname"));
        robin.Write("registerInNickname", "Robin");
        robin.Click("btnSave");
        robin.Game.WaitOutside(() => robin.Sees("loginInUser"));
        SignIn(robin);
        Assert.Equal(("Home", "Robin"), (robin.Game.SceneName, LoginMgr.myUserInfo.nickname));
        Assert.Equal(88, LoginMgr.myUserInfo.timeLimitGameScores["30"]);
        Assert.Equal(best, robin.Game.Stage.Store.Whole($"DuckHunter_{LoginMgr.myUserInfo.id}_1"));
        robin.Game.Advance(3);
        // Changing accounts and coming home must not cost the connection to the controller.
        Assert.Equal(BluetoothStatusEnum.ConnectSuccess, BluetoothAim.ins?.status);

        UserPlayer.SignOut();
        robin.Game.WaitOutside(() => robin.Sees("loginInUser"));
        robin.Click("Guest");
        robin.Game.WaitOutside(GameStage.IsSignedIn);
        // Handing on his progress does not use up the guest: playing without an account again
        // leads to the same number.
        Assert.Equal(guest, LoginMgr.myUserInfo.id);
        Assert.Empty(robin.Game.Errors);
    }

    [Fact]
    public async Task WhoTellsNothingOfHimselfHasANameAllTheSame()
    {
        await using var club = new Club();
        using var robin = new Newcomer(club.Address);
        Register(robin, club, Robin);
        // Leaves the page without saving a name. The account exists by then, so signing in works
        // and the suggested name is used.
        robin.Click("back");
        robin.Game.WaitOutside(() => robin.Sees("loginInUser"));
        SignIn(robin);
        Assert.Equal("rob***", LoginMgr.myUserInfo.nickname);
    }

    [Fact]
    public async Task AProofIsWorthNothingForAnotherAccount()
    {
        await using var club = new Club();
        using var robin = new Newcomer(club.Address);
        OpenForm(robin);
        Prove(robin, club, Robin);
        // Five characters are too few, so the form stays open with the first address's code in it.
        // Fill then repairs the passwords and leaves the address as the one thing wrong.
        robin.Write("registerInPWD1", "abc12");
        robin.Click("btnNext");
        robin.Game.WaitOutside(() => robin.FaultAt("registerInPWD1") is not null);
        Fill(robin);

        const string other = "marian@example.org";
        robin.Write("registerContainer/Row/Account", other);
        robin.Click("btnNext");
        Assert.Equal("The account has changed. Get a new code.", robin.Tip);
        robin.Click("SendBtn");
        // Another address does not shorten the wait that began with the first code.
        Assert.StartsWith("You can send a new code in ", robin.Tip);
        robin.Game.Advance(3.1f);
        // Pressing on after the warning does not help either: the code was sent to the first
        // address.
        robin.Click("btnNext");
        robin.Game.WaitOutside(() => robin.Tip == "Check the code, or send a new one.");

        // Asks the server directly, past the screens: no account may have come into being for the
        // second address. A code of 0 would mean success.
        var reply = await club.Post("/gameLogin/loginNormal", ("username", other), ("password", "abc123"));
        Assert.NotEqual(0, (int)reply["code"]!);
    }

    [Fact]
    public void ARefusedProofIsForgotten()
    {
        using var server = new PretendServer();
        // The address is proven without trouble, but the registration itself is refused, with a
        // request for a new code.
        server.Answer = path => (200, path switch
        {
            "/emailValidate/validateEmail" => $$"""{"code":0,"data":{"email":"{{Robin}}","timestamp":1,"sign":"x"} }""",
            "/gameLogin/register2" => """{"code":1,"msg":"请重新获取验证码"}""",
            _ => """{"code":0}""",
        });
        using var robin = new Newcomer($"127.0.0.1:{server.Port}");
        OpenForm(robin);
        robin.Write("registerContainer/Row/Account", Robin);
        robin.Click("SendBtn");
        robin.SolvePuzzle();
        robin.Write("Code", "111111");
        Fill(robin);
        robin.Click("btnNext");
        robin.Game.WaitOutside(() => robin.FaultAt("registerContainer/Row/Account") is not null);

        // From here on everything is accepted, so the outcome depends on whether the form asks for
        // a new proof.
        server.Answer = _ => (200, """{"code":0,"data":{"email":"robin@example.org"} }""");
        robin.Game.Advance(3.1f);
        robin.Write("Code", "222222");
        // Fill is repeated because it reads the captcha that the view holds now.
        Fill(robin);
        robin.Click("btnNext");
        robin.Game.WaitOutside(() => robin.Sees("improveContainer"));
        // The second code must have been sent for checking. Had the form kept its first proof, it
        // could have reached the next page without this post.
        Assert.Contains(server.Posted, post => post.StartsWith("/emailValidate/validateEmail") && post.Contains("222222"));
    }

    [Fact]
    public async Task WhereARegistrationIsNeededNobodyJustPlays()
    {
        await using var club = new Club(settings => settings with { NeedsContact = true });
        using var robin = new Newcomer(club.Address);
        robin.Click("Guest");
        // The tip may come late, but the player must still be on the login scene after it.
        robin.Game.WaitOutside(() => robin.Tip == "Please register first", isPatient: true);
        Assert.Equal("Login", robin.Game.SceneName);
    }

    [Fact]
    public async Task AMinutePassesBetweenTwoCodes()
    {
        await using var club = new Club();
        using var robin = new Newcomer(club.Address);
        OpenForm(robin);
        robin.Write("registerContainer/Row/Account", Robin);
        robin.Click("SendBtn");
        robin.SolvePuzzle();
        // Both waits below are counted from here. Of the minute, 50 s are left after 10 s; after
        // 59.5 s half a second is left, which is rounded up to 1 s.
        var sent = robin.Game.Stage.Clock.UnixMilliseconds;
        Assert.Equal("You can send a new code in 50 s", TipAfter(10));
        robin.Game.WaitOutside(() => club.Letters.ContainsKey(Robin));
        // Another screen is no way round it.
        robin.Click("back");
        OpenForm(robin);
        Assert.Equal("You can send a new code in 1 s", TipAfter(59.5f));

        string? TipAfter(float seconds)
        {
            // The puzzle went a moment after the code was on its way.
            robin.Game.Wait(() => robin.Game.Stage.Clock.UnixMilliseconds - sent >= seconds * 1000 - 100, mostSeconds: 60);
            robin.Click("SendBtn");
            return robin.Tip;
        }
    }

    /// <summary>
    /// The same request ends in one of two sentences, depending on whether the club is a host that
    /// shows its codes on its own screen.
    /// </summary>
    [Theory]
    [InlineData(false, "Code sent. Check your e-mail.")]
    [InlineData(true, "Your code is on the host’s screen. Ask there.")] // no letters go out
    public async Task WhoNeedsACodeReadsWhereItIs(bool isWithHost, string message)
    {
        await using var club = new Club { IsHost = isWithHost };
        using var robin = new Newcomer(club.Address);
        robin.Click("ForgetPWD");
        robin.Write("Account", Robin);
        robin.Click("Send");
        robin.SolvePuzzle();
        robin.Game.WaitOutside(() => Banner() is not null);
        Assert.Equal(message, Banner());

        // Gives null as long as no banner is up, which is what the wait above goes by.
        string? Banner() => robin.Game.Stage.Find("TipGroupTop")?.GetBelow<TextGraphic>()?.Content;
    }

    [Fact]
    public async Task WhoForgotHisPasswordGetsInWithANewOne()
    {
        await using var club = new Club();
        await club.Join("robin");
        // Emptied after joining, so that the later wait for a letter cannot end on an earlier one.
        club.Letters.Clear();
        using var robin = new Newcomer(club.Address);
        robin.Click("ForgetPWD");
        robin.Write("Account", Robin);
        robin.Click("Send");
        robin.SolvePuzzle();
        // A made-up code will do for now: the differing passwords are what this press has to
        // report.
        robin.Write("Code", "123456");
        robin.Write("newPwdField", "longer7");
        robin.Write("conPwdField", "longer8");
        robin.Click("Reset");
        Assert.Equal("The two passwords don’t match", robin.FaultAt("conPwdField"));

        robin.Write("conPwdField", "longer7");
        robin.Game.WaitOutside(() => club.Letters.ContainsKey(Robin));
        robin.Write("Code", club.Letters[Robin]);
        robin.Click("Reset");
        robin.Game.WaitOutside(() => robin.Tip == "Your password is changed");
        // The tip comes first and the form goes shortly after; the login fields are written once
        // it has gone.
        robin.Game.Wait(() => !robin.Sees("newPwdField"), mostSeconds: 1.1f);
        robin.Write("loginInUser", Robin);
        robin.Write("loginInPWD", "longer7");
        SignIn(robin);
        // The name given on joining shows that the new password opened the same account.
        Assert.Equal("robin", LoginMgr.myUserInfo.nickname);
    }

    /// <summary>
    /// Needs the login screen. The agreement opens on the way and has to be accepted before the
    /// form can be used.
    /// </summary>
    private static void OpenForm(Newcomer who)
    {
        who.Game.Advance(0.1f);
        who.Click("Register");
        who.Click("agreement_agree");
    }

    /// <summary>Up to the code, which nobody has looked at yet.</summary>
    private static void Prove(Newcomer who, Club club, string email)
    {
        who.Write("registerContainer/Row/Account", email);
        who.Click("SendBtn");
        who.SolvePuzzle();
        // The code can be read once the letter has arrived under its address. It is typed in but
        // not submitted, so each caller decides what happens to it.
        who.Game.WaitOutside(() => club.Letters.ContainsKey(email));
        who.Write("Code", club.Letters[email]);
    }

    /// <summary>
    /// Passwords that pass, written twice, and the captcha as the view holds it at this moment.
    /// </summary>
    private static void Fill(Newcomer who)
    {
        who.Write("registerInPWD1", "abc123");
        who.Write("registerInPWD2", "abc123");
        who.Write("Captcha", who.Game.Find<RegisterView>().captcha_Register_str);
    }

    /// <summary>
    /// Ends on the page for name and place, where the account has already been made; callers may
    /// fill that in or leave.
    /// </summary>
    private static void Register(Newcomer who, Club club, string email)
    {
        OpenForm(who);
        Prove(who, club, email);
        Fill(who);
        who.Click("btnNext");
        who.Game.WaitOutside(() => who.Sees("improveContainer"));
    }

    /// <summary>The name stands in its field already.</summary>
    private static void SignIn(Newcomer who)
    {
        // Neither name nor password is written here: registering leaves them in place, and whoever
        // comes another way writes them first.
        who.Write("Captcha", who.Game.Find<LoginView>().captcha_Login_str);
        who.Click("Login");
        who.Game.WaitOutside(GameStage.IsSignedIn);
    }
}
