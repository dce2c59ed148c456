using Fletchwise.App.Server;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Timing;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Account;

/// <summary>A new password for somebody who forgot his, but can still be reached.</summary>
public sealed class RetrievePasswordView : ViewBase
{
    private const long SubmitMilliseconds = 2000;
    private const float FarewellSeconds = 1;

    private static readonly Slot<SendPause> _throttlerBtnSend_phone_reset = new(() => new());

    private readonly ValidateType _retrieveValidateType = CommonConfig.serverIndex == 0 ? ValidateType.Phone : ValidateType.Email;
    private readonly Throttler _throttlerBtnSubmit = new(SubmitMilliseconds);
    private readonly CodeCheck check;
    private readonly TextField newPwdField = PasswordField.Make("newPwdField", "register_password");
    private readonly TextField conPwdField = PasswordField.Make("conPwdField", "register_password2");

    public RetrievePasswordView()
    {
        check = new CodeCheck(this, _retrieveValidateType, _throttlerBtnSend_phone_reset.Value, _throttlerBtnSubmit);
        newPwdField.Ended = conPwdField.Ended = _ => onDetectPassword();
    }

    protected override int? SortOrder => 1;

    private bool IsPhone => _retrieveValidateType == ValidateType.Phone;

    public void OnClickBack() => GameObject.Destroy();

    public void OnClick_SendCode() => check.Send();

    public void onDetectPassword() => PasswordField.Compare(newPwdField, conPwdField);

    public void OnResetPassword()
    {
        if (!check.HasAccount()) return;
        if (check.Account.Text != check.sendCodeAccount) check.Account.Refuse("RelateValidateView-a11");
        else if (check.HasCode() && PasswordField.AreGood(newPwdField, conPwdField)) check.Submit(ListNames);
    }

    protected override Element Build() => new Page
    {
        Key = "RetrievePasswordView-title", Back = OnClickBack,
        // A card alone would fill the page.
        Content = new Column
        {
            Children =
            [
                new Card
                {
                    Children =
                    [
                        FormRows.Pair(
                            check.Account,
                            FormRows.Beside(check.Code,
                                new Button { Name = "Send", Key = "common_send", Clicked = OnClick_SendCode })),
                        FormRows.Pair(newPwdField, conPwdField),
                        new PrimaryButton { Name = "Reset", Key = "RetrievePasswordView-reset", Clicked = OnResetPassword },
                    ],
                },
            ],
        },
    };

    private void ListNames(Proof proof)
    {
        var account = IsPhone ? proof.phone : proof.email;
        var controller = LoginController.Instance;
        Start(IsPhone
            ? controller.ListUsernamesByPhone(account, proof.timestamp, proof.sign, result => Reset(result, account))
            : controller.ListUsernamesByEmail(account, proof.timestamp, proof.sign, result => Reset(result, account)));
    }

    private void Reset(RequestResult result, string account)
    {
        switch (result.code)
        {
            case 0: break;
            case -1: Complaints.Tell("RetrievePasswordView-tip0"); return;
            case -2: check.Account.Refuse(IsPhone ? "RetrievePasswordView-tip2" : "RetrievePasswordView-tip1"); return;
            default: Complaints.Tell(result); return;
        }

        Complaints.Tell("RelateValidateView-pass0");
        var names = (result.Read<ProvenName[]>() ?? [])
            .Where(name => string.Equals(name.username, account, StringComparison.OrdinalIgnoreCase)).ToArray();
        if (names.Length == 0) check.Account.Refuse("RetrievePasswordView-tip5");
        foreach (var name in names)
            Start(LoginController.Instance.ResetPassword(name.sign, name.timestamp, name.username, newPwdField.Text, Finish));
    }

    private void Finish(RequestResult result)
    {
        Complaints.Tell(result.code == 0 ? "RetrievePasswordView-tip3" : "RetrievePasswordView-tip4");
        if (result.code == 0) GameObject.Destroy(FarewellSeconds);
    }
}
