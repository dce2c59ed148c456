using Fletchwise.Engine.Network;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Sharing;

namespace Fletchwise.App.Server;

/// <summary>Proves whose a phone number is, with a code that goes there.</summary>
public sealed class PhoneValidateController : Singleton<PhoneValidateController>
{
    public IEnumerator<Wait> SendPhoneValidateCode(string phone, Action<RequestResult>? callback)
        => Gate.Post("/phoneValidate/sendPhoneValidateCode",
            new Form { { "phone", phone }, { "language", Gate.Language } }, callback);

    /// <summary>Brings a <see cref="Proof"/>.</summary>
    public IEnumerator<Wait> ValidatePhone(string phone, string code, Action<RequestResult>? callback)
        => Gate.Post("/phoneValidate/validatePhone", new Form { { "phone", phone }, { "code", code } }, callback);
}
