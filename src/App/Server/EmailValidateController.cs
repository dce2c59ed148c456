using Fletchwise.Engine.Network;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Sharing;

namespace Fletchwise.App.Server;

/// <summary>Proves whose an e-mail address is, with a code that goes there.</summary>
public sealed class EmailValidateController : Singleton<EmailValidateController>
{
    public IEnumerator<Wait> SendEmailValidateCode(string email, Action<RequestResult>? callback)
        => Gate.Post("/emailValidate/sendEmailValidateCode",
            new Form { { "email", email }, { "language", Gate.Language } }, callback);

    /// <summary>Brings a <see cref="Proof"/>.</summary>
    public IEnumerator<Wait> ValidateEmail(string email, string code, Action<RequestResult>? callback)
        => Gate.Post("/emailValidate/validateEmail", new Form { { "email", email }, { "code", code } }, callback);
}
