using Fletchwise.App.Server;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Timing;
using Fletchwise.Ui.Widgets;

namespace Fletchwise.Menus.Account;

/// <summary>Asks the player to prove that a phone or an e-mail address is his. What the proof is for, its opener knows.</summary>
public sealed class RelateValidateView : Popup
{
    private const long SubmitMilliseconds = 3000;

    private static readonly Slot<SendPause> _throttlerBtnSend_email = new(() => new());
    private static readonly Slot<SendPause> _throttlerBtnSend_phone = new(() => new());

    private readonly CodeCheck check;
    private readonly Heading _textTitle = new() { Name = "Title", Align = Alignment.MiddleLeft, Share = 1 };
    private readonly Button _btnSend;
    private readonly PrimaryButton _btnSubmit;

    private RelateValidateView(ValidateType type, string titleKey)
    {
        var isPhone = type == ValidateType.Phone;
        var pause = isPhone ? _throttlerBtnSend_phone : _throttlerBtnSend_email;
        check = new CodeCheck(this, type, pause.Value, new Throttler(SubmitMilliseconds));
        _textTitle.Key = titleKey;
        _btnSend = new Button
        {
            Name = "Send", Key = isPhone ? "RelateValidateView-phone3" : "RelateValidateView-email3", Clicked = check.Send,
        };
        _btnSubmit = new PrimaryButton
        {
            Name = "Submit", Key = isPhone ? "RelateValidateView-phone4" : "RelateValidateView-email4", Clicked = Submit,
        };
        check.Code.Submitted = _ => Submit();
    }

    /// <summary>
    /// Told the account, the time stamp and the sign of the proof. The dialog stays: whoever opened it closes it.
    /// </summary>
    public Action<string, long, string>? onValidateSuccess { get; set; }

    public string Account { get => check.Account.Text; set => check.Account.Text = value; }

    public static RelateValidateView InitForEmail() => new(ValidateType.Email, "RelateValidateView-email0");

    /// <summary>To bind an address to an account.</summary>
    public static RelateValidateView InitForEmail2() => new(ValidateType.Email, "RelateValidateView-email00");

    public static RelateValidateView InitForPhone() => new(ValidateType.Phone, "RelateValidateView-phone0");

    /// <summary>To bind a number to an account.</summary>
    public static RelateValidateView InitForPhone2() => new(ValidateType.Phone, "RelateValidateView-phone00");

    /// <summary>
    /// The proven address shall belong to an account. The dialog goes when it does; until then, there is another try.
    /// </summary>
    /// <param name="save">asks the server for it, with account, time stamp and sign</param>
    /// <param name="bound">told the account</param>
    public void Bind(Func<string, long, string, Action<RequestResult>, IEnumerator<Wait>> save, Action<string> bound)
        => onValidateSuccess = (account, timestamp, sign) =>
        {
            BanButtons();
            Start(save(account, timestamp, sign, result =>
            {
                if (result.code != 0)
                {
                    FreeButtons();
                    Complaints.Tell(result);
                    return;
                }

                Complaints.Tell("RelateValidateView-pass1");
                CloseView();
                bound(account);
            }));
        };

    /// <summary>While a request with the proof is under way.</summary>
    public void BanButtons() => _btnSend.IsOff = _btnSubmit.IsOff = true;

    public void CloseView() => Close();

    // A key that slips doesn't throw away a code that was paid for with a minute.
    protected override bool IsFree => false;

    protected override Dialog Build() => new()
    {
        Width = 640, Spacing = 16,
        Children =
        [
            new Row { Children = [_textTitle, new IconButton { Icon = Icons.Close, IsSmall = true, Clicked = CloseView }] },
            check.Account,
            FormRows.Beside(check.Code, _btnSend),
            _btnSubmit,
        ],
    };

    private void FreeButtons() => _btnSend.IsOff = _btnSubmit.IsOff = false;

    private void Submit() => check.Submit(proof
        => onValidateSuccess?.Invoke(proof.phone.Length > 0 ? proof.phone : proof.email, proof.timestamp, proof.sign));
}
