/*
 * Leads a new player through two cards: the first makes the account, the second adds his profile.
 * RegisterNext drives the first. Without a proof it has the code checked by OnClick_BtnSubmit,
 * which stores the proof and calls RegisterNext again; then Register sends the request. Success
 * shows the second card, from which RegisterSave or Leave sends the profile through Complete.
 * OnEnabled goes back to the first card, and OnFrame counts down the wait on the send button.
 */
using System.Globalization;
using Fletchwise.App.Accounts;
using Fletchwise.App.Server;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Menus.Dialogs;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Timing;
using Fletchwise.Ui.Views;
using Kd.Picker;

namespace Fletchwise.Menus.Account;

/// <summary>Makes an account of an address that is proven to be the player's, and then asks who he is.</summary>
public sealed class RegisterView : ViewBase
{
    private const long SubmitMilliseconds = 3000, PressMilliseconds = 2000;
    private const int ShownLetters = 3, DateLength = 10;
    private const string BirthdayOfNobody = "2000-01-01";

    /// <summary>
    /// Static, so that the pause doesn't start over with a new view: closing and opening the page
    /// is no way around the wait.
    /// </summary>
    private static readonly Slot<SendPause> _throttlerBtnSend_phone_reg = new(() => new());

    /// <summary>
    /// Server 0 registers by phone, the others by e-mail. This also decides whether the row for
    /// binding an e-mail address is shown.
    /// </summary>
    private readonly ValidateType _LoginValidateType = CommonConfig.serverIndex == 0 ? ValidateType.Phone : ValidateType.Email;
    private readonly SendPause pause = _throttlerBtnSend_phone_reg.Value;
    private readonly CodeCheck check;
    private readonly Button SendBtn;
    private readonly TextField registerInPWD1 = PasswordField.Make("registerInPWD1", "register_password");
    private readonly TextField registerInPWD2 = PasswordField.Make("registerInPWD2", "register_password2");
    private readonly Captcha registerInCaptcha = new() { Name = "registerInCaptcha" };
    private readonly PrimaryButton btnNext = new() { Name = "btnNext", Key = "common_next" };
    private readonly Card registerContainer;

    private readonly TextField registerInEmail = new()
    {
        Name = "registerInEmail", HintKey = "RelateValidateView-email1", Icon = Icons.Mail, IsOff = true, Share = 1,
    };

    private readonly TextField registerInNickname = new()
    {
        Name = "registerInNickname", HintKey = "register_nickname", Icon = Icons.User, Limit = 20,
    };
    private readonly Options registerInGender = new()
    {
        Name = "registerInGender", Chosen = -1, Height = FormRows.FieldUnits,
        Entries = [new Entry("register_male") { Icon = Icons.Male }, new Entry("register_female") { Icon = Icons.Female }],
    };
    private readonly TextField registerInBirthday = new()
    {
        Name = "registerInBirthday", HintKey = "register_birthday", Icon = Icons.Calendar, Limit = DateLength, Share = 1,
    };
    private readonly Button registerInLocation = new()
    {
        Name = "registerInLocation", Key = "register_location", Icon = Icons.Place,
    };
    private readonly PrimaryButton btnSave = new() { Name = "btnSave", Key = "common_save" };
    private readonly Card improveContainer;

    private readonly Throttler throttlerRegisterNext = new(PressMilliseconds);
    private readonly Throttler throttlerRegisterSave = new(PressMilliseconds);

    /// <summary>
    /// Compared with the account field in RegisterNext, since the player can change the field after
    /// the proof came.
    /// </summary>
    private string provenAccount = ""; // as it was typed when the proof came
    private Proof? proof; // null: no address is proven yet
    /// <summary>
    /// Filled by OnClick_BindEmail and sent along as the last argument of Register2.
    /// </summary>
    private Proof? boundEmail; // null: the player can only be reached by phone
    /// <summary>
    /// Set in Register before the request goes out, and read by Complete.
    /// </summary>
    private (string Account, string Password) made; // what page 2 completes
    private string[] address = ["", "", ""]; // the codes of country, state and city
    /// <summary>
    /// What the send button shows now; OnFrame compares with it to leave the button alone between
    /// two seconds.
    /// </summary>
    private long shownSeconds;
    private bool isLeaving; // its last words are on their way

    public RegisterView()
    {
        // Has to come before the cards, which take their account and code fields from it. It
        // shares pause with OnFrame, which reads the remaining seconds.
        check = new CodeCheck(this, _LoginValidateType, pause, new Throttler(SubmitMilliseconds));
        SendBtn = new Button { Name = "SendBtn", Key = "common_send", Clicked = OnClick_SendCode };
        registerInPWD1.Ended = registerInPWD2.Ended = _ => onDetectPassword();
        btnNext.Clicked = RegisterNext;
        btnSave.Clicked = RegisterSave;
        registerInLocation.Clicked = OpenLocationPicker;
        var bind = new Button { Name = "BindEmail", Key = "register_bind-email", Clicked = OnClick_BindEmail };
        var email = FormRows.Beside(registerInEmail, bind);
        email.IsVisible = _LoginValidateType == ValidateType.Phone;
        registerContainer = new Card
        {
            Name = "registerContainer",
            Children =
            [
                FormRows.Pair(check.Account, FormRows.Beside(check.Code, SendBtn)),
                FormRows.Pair(registerInPWD1, registerInPWD2),
                FormRows.Pair(registerInCaptcha, new AgreenmentOption { Name = "agreenment" }),
                email,
                btnNext,
            ],
        };
        improveContainer = new Card
        {
            Name = "improveContainer", IsVisible = false,
            Children =
            [
                new Heading { Key = "register_profile" },
                FormRows.Pair(registerInNickname, registerInGender),
                FormRows.Pair(
                    FormRows.Beside(registerInBirthday, new IconButton { Icon = Icons.Calendar, Clicked = OpenDatePicker }),
                    registerInLocation),
                FormRows.Pair(new AgreenmentOption { Name = "agreenment" }, btnSave),
            ],
        };
    }

    /// <summary>Stands over it each time that it opens.</summary>
    public required AgreementPopup Agreement { get; init; }

    /// <summary>What the picture shows; empty: none came yet</summary>
    public string captcha_Register_str => registerInCaptcha.Code;

    protected override int? SortOrder => 0;

    /// <summary>
    /// Null when no LoginMgr stands above this view; the calls that go back to the login are then
    /// skipped.
    /// </summary>
    private LoginMgr? Manager => GameObject.GetAbove<LoginMgr>();

    public void OnClick_SendCode() => check.Send();

    /// <summary>Has the code validated, and goes on with it.</summary>
    public void OnClick_BtnSubmit() => check.Submit(given =>
    {
        (proof, provenAccount) = (given, check.Account.Text);
        // Goes on with the press that asked for the check. The proof is set now, so RegisterNext
        // gets past its first test.
        RegisterNext();
    });

    /// <summary>Draws another number.</summary>
    public void ChnageCaptcha() => registerInCaptcha.Draw();

    public void onDetectPassword() => PasswordField.Compare(registerInPWD1, registerInPWD2);

    /// <summary>
    /// Runs up to twice for one press: once to get the proof, and again from the callback to use
    /// it.
    /// </summary>
    public void RegisterNext()
    {
        // A proof is worth something only for the account that it came for.
        if (proof is null)
        {
            OnClick_BtnSubmit();
            return;
        }

        if (!check.HasAccount()) return;
        // Three cases. If the code was sent to A and the field now says B, the field is refused.
        // If a code went to B as well but the proof is for A, the code is checked again. If all
        // three agree, the passwords, the captcha and the agreement are tested, with the throttler
        // last, so that a press that fails one of them doesn't reach it.
        if (check.Account.Text != check.sendCodeAccount) check.Account.Refuse("RelateValidateView-a11");
        else if (check.Account.Text != provenAccount) OnClick_BtnSubmit();
        else if (PasswordField.AreGood(registerInPWD1, registerInPWD2) && registerInCaptcha.IsRead()
            && AgreenmentOption.IsGiven() && throttlerRegisterNext.LetsThrough())
            Register(proof);
    }

    public void RegisterSave()
    {
        var nickname = registerInNickname.Text.Trim();
        if (nickname.Length == 0)
        {
            registerInNickname.Refuse("请输入游戏昵称");
            return;
        }

        // The agreement has a box on this card, too, and is asked for again. The throttler comes
        // second, so a press without consent doesn't reach it.
        if (!AgreenmentOption.IsGiven() || !throttlerRegisterSave.LetsThrough()) return;
        btnSave.IsBusy = true;
        Start(Complete(nickname, result =>
        {
            btnSave.IsBusy = false;
            Complaints.Tell(result);
            // After a refusal the card stays, with the button free for another try.
            if (result.code == 0) Manager?.showLoginView();
        }));
    }

    public void OpenDatePicker() => new DatePickerGroupNew(registerInBirthday.Text)
    {
        onEnter = picker => registerInBirthday.Text = picker.GetSelectDateStr(),
    }.Open(this);

    public void OpenLocationPicker() => GPSTool.GetAddress(this, codes =>
    {
        // Complete sends the codes; the button shows the names that belong to them.
        address = codes;
        registerInLocation.Text = GPSTool.NameOf(codes[0], codes[1], codes[2]);
    });

    /// <summary>To be reached by it, too. It proves nothing about the number that the account is made of.</summary>
    public void OnClick_BindEmail()
    {
        var dialog = RelateValidateView.InitForEmail2();
        dialog.onValidateSuccess = (email, timestamp, sign) =>
        {
            // Kept apart from proof, which RegisterNext relies on for the account itself.
            boundEmail = new Proof { email = email, timestamp = timestamp, sign = sign };
            Complaints.Tell("RelateValidateView-pass1");
            // The dialog doesn't close itself after a proof when onValidateSuccess is set
            // directly, as it is here.
            dialog.CloseView();
            registerInEmail.Text = email;
        };
        dialog.Open(this);
    }

    protected override Element Build() => new Page
    {
        Key = "register_title", Back = Leave,
        Content = new Column { Children = [registerContainer, improveContainer] },
    };

    protected override void OnEnabled()
    {
        ShowPage(registerContainer);
        // What was asked when it was left gets no answer.
        btnNext.IsBusy = btnSave.IsBusy = false;
        ChnageCaptcha();
        Agreement.onDisagree = () =>
        {
            // Taken off before leaving, so that it runs once for each opening; the next OnEnabled
            // sets it again.
            Agreement.onDisagree = null;
            Manager?.showLoginView();
        };
        Agreement.Show();
    }

    protected override void OnFrame()
    {
        // A pause that is over may give a negative number, which counts as 0 and so as free to
        // send.
        var seconds = Math.Max(pause.SecondsLeft, 0);
        if (seconds == shownSeconds) return;
        shownSeconds = seconds;
        SendBtn.IsOff = seconds > 0;
        // At 0 the button gets its key back; before that it shows the seconds, as in "42 S".
        if (seconds == 0) SendBtn.Key = "common_send";
        else SendBtn.Text = seconds.ToString(CultureInfo.InvariantCulture) + " S";
    }

    private void Leave()
    {
        var nickname = registerInNickname.Text.Trim();
        // Goes straight to the login when no account was made yet, when there is no name to send,
        // or when the profile is already on its way.
        if (isLeaving || !improveContainer.IsVisible || nickname.Length == 0)
        {
            isLeaving = false;
            Manager?.showLoginView();
            return;
        }

        // The account stands already: what is written so far is better than a player without a name. Whoever signs in before the
        // server knows it is called something else; but nobody has to wait who presses again.
        isLeaving = true;
        // The result is ignored, whether good or bad. The answer calls Leave again, which finds
        // isLeaving set, clears it and shows the login. If the player pressed again in the
        // meantime, that press has done so already, and the late answer finds the flag cleared and
        // does nothing.
        TaskStarter.Start(Complete(nickname, _ =>
        {
            if (isLeaving) Leave();
        }));
    }

    private IEnumerator<Wait> Complete(string nickname, Action<RequestResult> callback)
    {
        // Goes by length alone: "2001-5-3" has 8 characters, not 10, and is sent as 2000-01-01,
        // just like an empty field.
        var birthday = registerInBirthday.Text.Length == DateLength ? registerInBirthday.Text : BirthdayOfNobody;
        // Chosen starts at -1, so adding 1 sends 0 for no choice, 1 for male and 2 for female.
        // Places that were not picked go out as empty strings.
        return LoginController.Instance.CompleteUserInfo(made.Account, made.Password, nickname, registerInGender.Chosen + 1,
            birthday, address[0], address[1], address[2], callback);
    }

    private void Register(Proof shown)
    {
        // Copied before the request, so that the second card completes the account that was asked
        // for, even if the fields are edited while the answer is on its way.
        made = (check.Account.Text, registerInPWD1.Text);
        btnNext.IsBusy = true;
        Start(LoginController.Instance.Register2(
            made.Account, made.Password, EmailOf(shown), shown.phone, shown.timestamp, shown.sign, result =>
            {
                btnNext.IsBusy = false;
                // A request without an answer keeps the proof, so the next press can use it again
                // without another check of the code.
                if (result.code != 0)
                {
                    // It will be refused again: the next press has the code checked that is written then.
                    if (result.IsAnswered) proof = null;
                    check.Account.Refuse(result);
                    return;
                }

                Complaints.Tell(result);
                // Keeps at most three characters: "abcdef" becomes "abc***" and "ab" becomes
                // "ab***". The player can write over this suggestion.
                registerInNickname.Text = Shortened(made.Account);
                ShowPage(improveContainer);
                // If there is a login view, it gets the new account and password, so that the
                // player needn't type them again.
                LoginView.ins?.FillLoginInput(made.Account, made.Password);
            }, boundEmail));
    }

    /// <summary>
    /// A proof by phone has no e-mail address in it; then the field counts, which the binding
    /// dialog fills and which may be empty.
    /// </summary>
    private string EmailOf(Proof shown) => shown.email.Length > 0 ? shown.email : registerInEmail.Text;

    /// <summary>Others see the nickname: how to reach a player is nothing for them.</summary>
    private static string Shortened(string account) => account[..Math.Min(ShownLetters, account.Length)] + "***";

    /// <summary>
    /// Shows one card and hides the other. Leave takes a visible second card as the sign that the
    /// account exists, so the cards shouldn't be switched in another way.
    /// </summary>
    private void ShowPage(Card page)
    {
        registerContainer.IsVisible = page == registerContainer;
        improveContainer.IsVisible = page == improveContainer;
    }
}
