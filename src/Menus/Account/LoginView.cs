/*
 * Shows the login screen and carries each way in as far as the scene Home. With a password, Login
 * checks the fields and asks the server; with a phone, ProvePhone first lets a dialog confirm the
 * number. Both requests run through Enter and end in Take, which complains at a field or passes
 * the token to GoToHome. Outside hands its tokens to GoToHome as well, while a guest goes through
 * PlayOn without a token being handled here. The static ins lets the helpers for outside accounts
 * reach the view when their answers arrive.
 */
using Fletchwise.App.Accounts;
using Fletchwise.App.Server;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Menus.Account.Outside;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Pointing;
using Fletchwise.Ui.Timing;
using Fletchwise.Ui.Views;
using Fletchwise.Ui.Widgets;
using Button = Fletchwise.Ui.Controls.Button;

namespace Fletchwise.Menus.Account;

/// <summary>The ways into the game for somebody who has an account, and to one for whoever has none.</summary>
public sealed class LoginView : ViewBase
{
    private const int AccountMode = 1, PhoneMode = 2;
    private const float CardUnits = 600, WelcomeUnits = 516;
    private const long PressMilliseconds = 2000;
    /// <summary>
    /// Caps what can be typed in the phone field; whether the number is well formed is checked in
    /// ProvePhone.
    /// </summary>
    private const int PhoneLength = 11;

    private static readonly Slot<LoginView?> sole = new(static () => null);

    private readonly Tabs tabs = new() { Name = "Tabs", Entries = ["login_tab-account", "login_tab-phone"] };
    private readonly TextField loginInUser = new() { Name = "loginInUser", HintKey = "login_account", Icon = Icons.User };
    private readonly TextField loginInPWD = PasswordField.Make("loginInPWD", "login_password");
    private readonly Captcha loginInCaptcha1 = new() { Name = "loginInCaptcha1" };
    private readonly TextField loginInPhone = new()
    {
        Name = "loginInPhone", HintKey = "RelateValidateView-phone1", Icon = Icons.Phone, Kind = InputKind.WholeNumber,
        Limit = PhoneLength, IsVisible = false,
    };
    private readonly PrimaryButton enter = new() { Name = "Login", Key = "login_enter", Share = 1 };
    private readonly Button guest = new() { Name = "Guest", Key = "login_guest" };
    private readonly QuietButton forgot = new() { Name = "ForgetPWD", Key = "login_forgot" };
    private readonly Throttler throttlerLoginNormal = new(PressMilliseconds);

    /// <summary>
    /// Made in the constructor and not in Build, because the section needs GoToHome of this very
    /// instance, and helpers reach it through ins.
    /// </summary>
    public LoginView() => Outside = new OutsideLogins { Name = "Outside", GoToHome = GoToHome };

    /// <summary>null: nobody is asked to sign in now</summary>
    public static LoginView? ins { get => sole.Value; private set => sole.Value = value; }

    /// <summary>1: with a password; 2: with a phone</summary>
    public int loginMode { get; private set; } = AccountMode;

    /// <summary>The ways in through an account that the player has elsewhere.</summary>
    public OutsideLogins Outside { get; }

    /// <summary>What the picture shows; empty: none came yet</summary>
    public string captcha_Login_str => loginInCaptcha1.Code;

    protected override int? SortOrder => 0;

    private LoginMgr? Manager => GameObject.GetAbove<LoginMgr>();

    /// <summary>
    /// Shows the fields of one way in and hides those of the other. What was typed stays in the
    /// hidden fields, since only their visibility changes.
    /// </summary>
    public void SelectLoginMode(int mode)
    {
        loginMode = mode;
        if (mode is not (AccountMode or PhoneMode)) return;
        // Modes count from 1 and tabs from 0, so PhoneMode, 2, marks tab 1. The tab is set without
        // notice because its Changed handler calls this method again.
        tabs.SetWithoutNotify(mode - 1);
        loginInUser.IsVisible = loginInPWD.IsVisible = loginInCaptcha1.IsVisible = mode == AccountMode;
        loginInPhone.IsVisible = mode == PhoneMode;
    }

    /// <summary>Draws another number.</summary>
    public void ChnageCaptcha1() => loginInCaptcha1.Draw();

    /// <summary>
    /// The checks stop at the first that fails, so the player hears one complaint at a time. The
    /// throttler comes last on purpose: a press that fails on an empty field or a missing agreement
    /// doesn't use up the two seconds, and can be repeated as soon as it is put right.
    /// </summary>
    public void Login()
    {
        if (loginMode == PhoneMode) ProvePhone();
        else if (HasAccount() && loginInCaptcha1.IsRead() && AgreenmentOption.IsGiven() && throttlerLoginNormal.LetsThrough())
            Enter(LoginController.Instance.LoginNormal(loginInUser.Text, loginInPWD.Text, result => Take(result, loginInPWD)));
    }

    /// <summary>Of an account that was made just now.</summary>
    public void FillLoginInput(string username, string password)
    {
        // The mode goes first, so that the fields about to be filled are the ones on show, even if
        // the player left the phone tab open.
        SelectLoginMode(AccountMode);
        (loginInUser.Text, loginInPWD.Text) = (username, password);
    }

    protected override Element Build()
    {
        var (side, end) = Margins.Of(Stage.Screen);
        // Turns a tab back into a mode: tab 0 gives 1, the account, and tab 1 gives 2, the phone.
        tabs.Changed = entry => SelectLoginMode(entry + 1);
        enter.Clicked = Login;
        guest.Clicked = PlayOn;
        forgot.Clicked = () => Manager?.showForgetPWD_View();
        // Submitting walks down the form, from account to password to captcha, and only the last
        // field signs in. The phone stands alone in its mode, so it signs in at once.
        loginInUser.Submitted = _ => loginInPWD.Focus();
        loginInPWD.Submitted = _ => loginInCaptcha1.Field.Focus();
        loginInCaptcha1.Field.Submitted = _ => Login();
        loginInPhone.Submitted = _ => Login();
        return new Area
        {
            Children =
            [
                new Backdrop { Path = "art/backdrop-home", IsFirst = true },
                new Card
                {
                    Name = "Card", Width = CardUnits, IsHigh = true, Spacing = 12, Padding = new Edges(32, 24),
                    Place = Place.At(Alignment.MiddleRight, new Edges(0, 0, side, 0)),
                    Children =
                    [
                        tabs, loginInUser, loginInPWD, loginInCaptcha1, loginInPhone,
                        new AgreenmentOption { Name = "AgreenmentOption" },
                        new Row { Spacing = 12, Children = [forgot, enter] },
                        Outside,
                    ],
                },
                new Column
                {
                    Name = "Welcome", Width = WelcomeUnits, Place = Place.Left(new Edges(side, end, 0, end)),
                    Children =
                    [
                        new Display { Key = "login_welcome" },
                        new Picture { Path = "art/welcome", IsWhole = true, Height = 100, Share = 1 },
                        new Row
                        {
                            IsEven = true,
                            Children =
                            [
                                new Button { Name = "Register", Key = "login_register", Clicked = Register },
                                guest,
                            ],
                        },
                    ],
                },
            ],
        };
    }

    protected override void OnCreated() => ins = this;

    // Whoever went to register meanwhile gets no answer to what he asked here.
    protected override void OnEnabled() => enter.IsBusy = guest.IsBusy = false;

    /// <summary>
    /// Brings the form into its first state: the fields of the account tab alone, with a captcha
    /// already drawn. The link for a forgotten password stays hidden if either setting,
    /// needToExamine or banBindRelateAccount, is on.
    /// </summary>
    protected override void OnStarted()
    {
        GameObject.Add(new KeyBoardNavigation());
        forgot.IsVisible = !CommonConfig.needToExamine && !CommonConfig.banBindRelateAccount;
        SelectLoginMode(AccountMode);
        ChnageCaptcha1();
    }

    /// <summary>
    /// Complains about the first empty field only, as Refuse also moves the focus there. Blanks
    /// alone count as empty.
    /// </summary>
    private bool HasAccount()
    {
        if (string.IsNullOrWhiteSpace(loginInUser.Text)) loginInUser.Refuse("请输入账号");
        else if (string.IsNullOrWhiteSpace(loginInPWD.Text)) loginInPWD.Refuse("请输入密码");
        else return true;
        return false;
    }

    /// <summary>Whoever names a number has to hold its phone, too.</summary>
    private void ProvePhone()
    {
        // A malformed number is refused before any dialog opens; the agreement is asked for next,
        // so that nobody proves a phone in vain.
        if (!ValidateHelper.IsMobilePhone(loginInPhone.Text))
        {
            loginInPhone.Refuse("手机号格式不正确");
            return;
        }

        if (!AgreenmentOption.IsGiven()) return;
        var dialog = RelateValidateView.InitForPhone();
        dialog.Account = loginInPhone.Text;
        // The dialog answers with the phone, a timestamp and a sign, which go to the server
        // together as they came. The phone is taken from this answer and not read again from the
        // field.
        dialog.onValidateSuccess = (phone, timestamp, sign) =>
        {
            dialog.CloseView();
            Enter(LoginController.Instance.LoginByPhone(phone, timestamp, sign, result => Take(result, loginInPhone)));
        };
        dialog.Open(this);
    }

    /// <summary>
    /// Marks the button busy before the request starts; Take frees it again when the answer comes.
    /// A new way of signing in that uses Enter has to end in Take, or the button stays busy.
    /// </summary>
    private void Enter(IEnumerator<Wait> request)
    {
        enter.IsBusy = true;
        Start(request);
    }

    /// <summary>
    /// Code 0 means success, and the data of the answer is then the login token. Otherwise the
    /// complaint goes to the field that the caller names: the password for an account, the number
    /// for a phone. If the server gave no answer, Refuse shows only a tip and blames no field.
    /// </summary>
    private void Take(RequestResult result, TextField field)
    {
        enter.IsBusy = false;
        if (result.code != 0) field.Refuse(result);
        else
        {
            Complaints.Tell(result);
            GoToHome(result.DataText);
        }
    }

    /// <summary>
    /// The last step for every token, from this form or from Outside. Home is loaded only after
    /// LoginToken has accepted the token; if it doesn't, the player is told and stays here.
    /// </summary>
    private void GoToHome(string loginToken)
    {
        if (!LoginToken.Accept(loginToken))
        {
            Complaints.Tell("网络出错");
            return;
        }

        Stage.Scenes.Load("Home");
    }

    private void Register() => Manager?.showRegisterView();

    /// <summary>As the player whom the game knows without a password.</summary>
    private void PlayOn()
    {
        // A second press while the first is under way is dropped, so only one request runs. The
        // mark is taken off before the result is looked at, so that a guest who was refused can
        // try again.
        if (guest.IsBusy) return;
        guest.IsBusy = true;
        Start(OwnAccount.Return(result =>
        {
            guest.IsBusy = false;
            if (result.code == 0) Stage.Scenes.Load("Home");
            else Complaints.Tell(result);
        }));
    }
}
