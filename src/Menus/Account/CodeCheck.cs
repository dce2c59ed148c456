using Fletchwise.App.Navigation;
using Fletchwise.App.Server;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Timing;
using Fletchwise.Ui.Widgets;
using Fletchwise.Ui.Widgets.Jigsaw;

namespace Fletchwise.Menus.Account;

/// <summary>Two fields that prove whose an address is, of phone or e-mail: the address, and the code that went there.</summary>
/// <param name="screen">on which they stand</param>
internal sealed class CodeCheck(Component screen, ValidateType type, SendPause pause, Throttler submissions)
{
    public const int CodeLength = 6;
    private const int PhoneLength = 11, LongestEmail = 32;

    public TextField Account { get; } = new()
    {
        Name = "Account", HintKey = type == ValidateType.Phone ? "RelateValidateView-phone1" : "RelateValidateView-email1",
        Icon = type == ValidateType.Phone ? Icons.Phone : Icons.Mail,
        Kind = type == ValidateType.Phone ? InputKind.WholeNumber : InputKind.Email,
        Limit = type == ValidateType.Phone ? PhoneLength : LongestEmail,
    };

    public TextField Code { get; } = new()
    {
        Name = "Code", HintKey = type == ValidateType.Phone ? "RelateValidateView-phone2" : "RelateValidateView-email2",
        Icon = Icons.Key, Limit = CodeLength, Share = 1,
    };

    /// <summary>The account at the last press of the send button.</summary>
    public string sendCodeAccount { get; private set; } = "";

    private bool IsPhone => type == ValidateType.Phone;

    /// <returns>false: the player was told what is wrong</returns>
    public bool HasAccount()
    {
        if (IsPhone ? ValidateHelper.IsMobilePhone(Account.Text) : ValidateHelper.IsEmail(Account.Text)) return true;
        Account.Refuse(IsPhone ? "RelateValidateView-a1" : "RelateValidateView-a0");
        return false;
    }

    /// <returns>false: the player was told what is wrong</returns>
    public bool HasCode()
    {
        if (Code.Text.Length == CodeLength) return true;
        Code.Refuse("RelateValidateView-a3");
        return false;
    }

    /// <summary>After a quick look whether it is a person who asks.</summary>
    public void Send()
    {
        sendCodeAccount = Account.Text;
        if (!HasAccount()) return;
        if (pause.IsOver) new ValidateJigsawView { onComplete = Request }.Open(screen);
        else Complaints.Tell("RelateValidateView-a2", Math.Max(pause.SecondsLeft, 1));
    }

    /// <summary>Asks the server whether the code is right.</summary>
    public void Submit(Action<Proof> proven)
    {
        if (HasAccount() && HasCode() && submissions.LetsThrough()) Validate(proven);
    }

    public void Validate(Action<Proof> proven) => screen.Start(IsPhone
        ? PhoneValidateController.Instance.ValidatePhone(Account.Text, Code.Text, result => Take(result, proven))
        : EmailValidateController.Instance.ValidateEmail(Account.Text, Code.Text, result => Take(result, proven)));

    private void Request()
    {
        // What was written while the puzzle lay over it counts.
        sendCodeAccount = Account.Text;
        pause.Begin();
        Code.Focus();
        screen.Start(IsPhone
            ? PhoneValidateController.Instance.SendPhoneValidateCode(sendCodeAccount, TellWhetherSent)
            : EmailValidateController.Instance.SendEmailValidateCode(sendCodeAccount, TellWhetherSent));
    }

    private void TellWhetherSent(RequestResult result)
    {
        // Then the code itself stands where the player would be told to look for it.
        if (CodeNotes.ins.Has(sendCodeAccount)) return;
        if (result is { code: 0, DataText: "host" })
        {
            PopupMgr.ins.ShowTipTop(Words.Of("code_with-host"), Icons.Key);
            return;
        }

        var isSent = result.code == 0;
        var key = (IsPhone, isSent) switch
        {
            (false, true) => "RelateValidateView-b0",
            (false, false) => "RelateValidateView-b1",
            (true, true) => "RelateValidateView-b2",
            (true, false) => "RelateValidateView-b3",
        };
        PopupMgr.ins.ShowTipTop(Words.Of(key), isSent ? Icons.Mail : null);
    }

    private void Take(RequestResult result, Action<Proof> proven)
    {
        if (result.code == 0 && result.Read<Proof>() is { } proof) proven(proof);
        else if (!result.IsAnswered) Complaints.Tell(result);
        else Code.Refuse(IsPhone ? "RelateValidateView-c1" : "RelateValidateView-c0");
    }
}
