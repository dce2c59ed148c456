using Fletchwise.App.Accounts;
using Fletchwise.App.Server;
using Fletchwise.Menus.Account;
using Fletchwise.Staging.Online;

namespace Fletchwise.Menus.Tests.Account;

public sealed class RegistrationTests
{
    private const string Robin = "robin@example.org";

    [Fact]
    public async Task WhoRegistersIsAtHomeUnderTheNameThatHeChose()
    {
        await using var club = new Club();
        using var robin = new Newcomer(club.Address);
        robin.Click("Register");
        robin.Click("agreement_agree");
        robin.Write("registerContainer/Row/Account", Robin);
        robin.Click("SendBtn");
        robin.SolvePuzzle();
        robin.Game.WaitOutside(() => club.Letters.ContainsKey(Robin));
        robin.Write("Code", club.Letters[Robin]);
        robin.Write("registerInPWD1", "ab_c-123");
        robin.Write("registerInPWD2", "abc123");
        robin.Write("registerInCaptcha/Row/Captcha", robin.Game.Find<RegisterView>().captcha_Register_str);
        robin.Click("btnNext");
        robin.Game.WaitOutside(() => robin.Sees("improveContainer"));
        Assert.Equal("rob***", robin.Text("registerInNickname"));

        robin.Write("registerInNickname", "Robin");
        robin.Click("btnSave");
        robin.Game.WaitOutside(() => robin.Sees("loginInUser"));
        robin.Write("loginInCaptcha1/Row/Captcha", robin.Game.Find<LoginView>().captcha_Login_str);
        robin.Click("Login");
        robin.Game.WaitOutside(() => UserPlayer.ins is { loginAuthed: true, hasGetUserInfo: true });
        Assert.Equal(("Home", "Robin"), (robin.Game.SceneName, LoginMgr.myUserInfo.nickname));
        Assert.Empty(robin.Game.Errors);
    }
}
